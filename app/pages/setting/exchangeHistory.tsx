export { ExchangeHistory as default } from '../../../pages/setting/exchange/ExchangeHistory';
