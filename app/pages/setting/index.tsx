export { UserSetting as default } from '../../../pages/setting/UserSetting';
