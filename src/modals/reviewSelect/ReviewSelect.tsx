import { StyleSheet } from 'react-native';
import { getReviewCounts } from '@/api/battle';
import { Dialog, showDialog } from '@/component/boxes';
import { useCloseOverlay } from '@/component/overlay';
import { ImagePressable } from '@/component/widgets';
import { useOneAtATime } from '@/hooks/useOneAtATime';
import { getStoreBindPhone } from '@/models/user';
import { coverWhile, showToast } from '@/utils/feedback';
import { reviewSelectImages } from '@/utils/image/reviewSelectImages';
import { type ReviewedGame, showVIPReviewSelect } from './VIPReviewSelect';

interface ReviewSelectProps extends ReviewedGame {
  aiCallBack: () => void;
  /** the user is one of the game's players */
  isMe: boolean;
}

/** Who shall look back at the game: Dr. Owl or a teacher? The remover also closes the request that follows. */
export function showReviewSelect({ aiCallBack, isMe, ...game }: ReviewSelectProps): () => void {
  const toTeacher = () => void (close = showVIPReviewSelect(game));
  let close = showDialog(<ReviewSelect {...{ aiCallBack, isMe, toTeacher }} />);
  return () => close();
}

type ChoiceProps = Pick<ReviewSelectProps, 'aiCallBack' | 'isMe'> & { toTeacher: () => void };

function ReviewSelect({ aiCallBack, isMe, toTeacher }: ChoiceProps) {
  const close = useCloseOverlay();

  const chooseComputer = () => {
    close();
    aiCallBack();
  };
  const chooseTeacher = useOneAtATime(async () => {
    if (!isMe) return showToast('只能复盘自己的对局!');
    if (!getStoreBindPhone()) return showToast('需要绑定手机号');
    const reply = await coverWhile(getReviewCounts()).catch(() => undefined);
    if (!reply || reply.errcode) return;
    close();
    toTeacher();
  });

  return (
    <Dialog picture={reviewSelectImages.modalBg} style={styles.panel}>
      <ImagePressable
        img={reviewSelectImages.AIreview}
        accessibilityLabel="AI复盘"
        onClick={chooseComputer}
        pressAbleStyle={styles.choice}
      />
      <ImagePressable
        img={reviewSelectImages.vipReview}
        accessibilityLabel="老师复盘"
        onClick={chooseTeacher}
        pressAbleStyle={styles.choice}
      />
    </Dialog>
  );
}

const styles = StyleSheet.create({
  panel: { paddingVertical: 90, justifyContent: 'space-evenly' },
  choice: { width: 1240, height: 400 },
});
