import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { createVipReview } from '@/api/battle';
import { Dialog, showDialog } from '@/component/boxes';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { useCloseOverlay } from '@/component/overlay';
import { CheckBox, GlossyButton } from '@/component/widgets';
import { useOneAtATime } from '@/hooks/useOneAtATime';
import { getDefReviewCoin } from '@/models/user';
import { configured, REVIEW_DAYS } from '@/school';
import { getRouter } from '@/store';
import { Appcfg } from '@/utils/appcfg';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { coverWhile, showErrorToast, showToast } from '@/utils/feedback';
import { commonFiles } from '@/utils/image/commonFiles';
import { reviewSelectImages } from '@/utils/image/reviewSelectImages';

export interface ReviewedGame {
  resultTxt: string;
  /** 1 when the player held Black, 0 for White */
  qiz: number;
  /** the game's global id */
  reviewId?: string;
  nick: string;
}

/** Asks a teacher for a review, at one of the prices. Gives the remover. */
export const showVIPReviewSelect = (game: ReviewedGame) => showDialog(<VIPReviewSelect {...game} />);

const shownPrices = () => [...configured(Appcfg, 'reviewCoin')].sort((a, b) => a.sort - b.sort).slice(0, 4);

function VIPReviewSelect({ resultTxt, qiz, reviewId, nick }: ReviewedGame) {
  const close = useCloseOverlay();
  const [payIdx, choose] = useState(getDefReviewCoin);

  const confirm = useOneAtATime(async () => {
    if (!reviewId) return;
    const desc = `${resultTxt}-${qiz > 0 ? '执黑' : '执白'}`;
    const reply = await coverWhile(createVipReview({ nick, desc, reviewId, payIdx })).catch(() => undefined);
    if (!reply) return;
    if (reply.errcode) return showErrorToast(reply);
    showToast('申请成功!');
    close();
    getRouter()?.push('/pages/home/reviewList');
  });

  return (
    <Dialog picture={reviewSelectImages.modalBg} title="申请老师复盘" style={styles.panel}>
      <View style={styles.prices}>
        {shownPrices().map(({ pay_idx, title, coin }) => (
          <View key={pay_idx} style={styles.price}>
            <CheckBox
              title={`${title}（${coin}币）`}
              value={pay_idx}
              isCheck={pay_idx === payIdx}
              callback={choose}
              style={styles.priceText}
            />
          </View>
        ))}
      </View>
      <View style={styles.notes}>
        <CText style={styles.note}>注: 有效期{REVIEW_DAYS}天，由于老师时间有限，如未复盘，围棋币将退回</CText>
        <View style={appStyles.rowHC}>
          <Image source={reviewSelectImages.notice} style={styles.notice} />
          <CText style={styles.note}>{'老师复盘顺序（紧急 > 加快 > 一般 > 随时）'}</CText>
        </View>
      </View>
      <GlossyButton img={commonFiles.btn_orange_498_160} text="确认" onClick={confirm} />
    </Dialog>
  );
}

const styles = StyleSheet.create({
  panel: { paddingVertical: 90, justifyContent: 'space-evenly' },
  prices: { width: 1320, marginTop: 70, flexDirection: 'row', flexWrap: 'wrap', rowGap: 70 },
  price: { width: '50%', paddingLeft: 40 },
  priceText: { marginLeft: 20, fontSize: 54, fontWeight: 'bold' },
  notes: { alignItems: 'center', gap: 24 },
  note: { fontSize: 40, color: colours.softInk },
  notice: { width: 60, height: 60, marginRight: 16 },
});
