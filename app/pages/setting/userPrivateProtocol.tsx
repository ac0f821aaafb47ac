export { UserPrivateProtocol as default } from '../../../pages/setting/agreements/UserPrivateProtocol';
