// Written by tools/art/tables.ts from tools/pictures.txt.
import BBBBB from '@assets/exchangeGift/BBBBB.png';
import already from '@assets/exchangeGift/already.png';
import bg from '@assets/exchangeGift/bg.webp';
import close from '@assets/exchangeGift/close.png';
import coin from '@assets/exchangeGift/coin.png';
import coinBg from '@assets/exchangeGift/coinBg.png';
import confirm from '@assets/exchangeGift/confirm.png';
import exchangeHistory from '@assets/exchangeGift/exchangeHistory.png';
import exchange from '@assets/exchangeGift/exchange.png';
import exchangeLater from '@assets/exchangeGift/exchangeLater.png';
import exchangeStatus from '@assets/exchangeGift/exchangeStatus.png';
import locked from '@assets/exchangeGift/locked.png';
import name from '@assets/exchangeGift/name.png';
import okTick from '@assets/exchangeGift/okTick.png';
import cardBg from '@assets/exchangeGift/cardBg.png';
import title from '@assets/exchangeGift/title.png';
import unlocked from '@assets/exchangeGift/unlocked.png';
import updateTime from '@assets/exchangeGift/updateTime.png';
import used from '@assets/exchangeGift/used.png';
import using from '@assets/exchangeGift/using.png';
import wait from '@assets/exchangeGift/wait.png';
import sent from '@assets/exchangeGift/sent.png';
import received from '@assets/exchangeGift/received.png';
import addressBg from '@assets/exchangeGift/addressBg.png';

/** The coin-exchange pages, the exchange history and the address input; `close` and `confirm` are the close and confirm buttons of many popups. */
export const exchangeGiftImages = {
  BBBBB,
  already,
  bg,
  close,
  coin,
  coinBg,
  confirm,
  exchangeHistory,
  exchange,
  exchangeLater,
  exchangeStatus,
  locked,
  name,
  okTick,
  cardBg,
  title,
  unlocked,
  updateTime,
  used,
  using,
  wait,
  sent,
  received,
  addressBg,
};
