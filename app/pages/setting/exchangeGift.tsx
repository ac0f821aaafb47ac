export { ExchangeGift as default } from '../../../pages/setting/exchange/ExchangeGift';
