export { UserAppProtocol as default } from '../../../pages/setting/agreements/UserAppProtocol';
