export { Personalise as default } from '../../../pages/setting/exchange/Personalise';
