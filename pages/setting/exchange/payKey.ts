import { useAppSelector } from '@/hooks/store';
import { getCoin } from '@/models/user';
import type { RootState } from '@/store';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { exchangeGiftImages as pictures } from '@/utils/image/exchangeGiftImages';

export const canPay = (price: number) => (state: RootState) => (getCoin(state) ?? 0) >= price;

const looks = {
  now: { img: pictures.exchange, textStyle: appStyles.btn_font },
  later: { img: pictures.exchangeLater, textStyle: [appStyles.btn_font, { color: colours.softInk }] },
};

/** The look of a button that spends coins: orange when they suffice. The other one says why not. */
export const usePayKey = (price: number) => looks[useAppSelector(canPay(price)) ? 'now' : 'later'];
