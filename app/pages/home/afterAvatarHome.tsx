export { AfterAvatarHome as default } from '../../../pages/setting/AfterAvatarHome';
