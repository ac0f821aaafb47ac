import { FlatList, StyleSheet, View } from 'react-native';
import { deleteReviewItem, getReviewList } from '@/api/battle';
import { useMSafeAreaInsets, useMWindowDimension } from '@/component/canvas';
import { EmptyShow } from '@/component/widgets';
import { useLoaded } from '@/hooks/useLoaded';
import { reviewFilmName, type ReviewRequest } from '@/school';
import { colours } from '@/utils/colours';
import { showAskBoxTs, showErrorToast, showToast } from '@/utils/feedback';
import { RecordPage } from './RecordPage';
import { CARD, ReviewCard } from './ReviewCard';

const PANEL_WIDTH = 0.92;
const GAP = 60;

async function loadRequests(): Promise<ReviewRequest[] | undefined> {
  const { errcode, data } = await getReviewList();
  return errcode ? undefined : [...(data ?? [])].sort((a, b) => b.pay_coin - a.pay_coin);
}

/** The reviews that one has asked for; a teacher sees everybody's, the best paid first. */
export function ReviewList() {
  const { value: requests, setValue: setRequests, retry } = useLoaded(loadRequests);
  const { left, right } = useMSafeAreaInsets();
  const width = useMWindowDimension().width - left - right;
  const columns = Math.max(1, Math.floor((PANEL_WIDTH * width) / CARD.width));

  async function remove({ review_id: reviewId, creator_id: creatorId }: ReviewRequest) {
    const reply = await deleteReviewItem({ reviewId, creatorId }).catch(() => undefined);
    if (!reply || reply.errcode) return showErrorToast(reply);
    showToast('删除成功');
    setRequests((shown) => shown?.filter((other) => other.review_id !== reviewId));
  }
  const askToRemove = (request: ReviewRequest) =>
    showAskBoxTs({ content: '是否确定删除', callback: (confirmed) => confirmed && void remove(request) });

  return (
    <RecordPage title="待复盘">
      <View style={[styles.panel, !!requests?.length && styles.haze]}>
        {retry || requests?.length === 0 ? (
          <EmptyShow retry={retry} onMeadow={320} />
        ) : (
          <FlatList
            key={columns}
            numColumns={columns}
            data={requests}
            keyExtractor={reviewFilmName}
            renderItem={({ item }) => <ReviewCard request={item} share={1 / columns} onDelete={askToRemove} />}
            contentContainerStyle={[styles.cards, { maxWidth: columns * (CARD.width + GAP) }]}
            showsVerticalScrollIndicator={false}
          />
        )}
      </View>
    </RecordPage>
  );
}

const styles = StyleSheet.create({
  panel: {
    marginTop: 260,
    width: `${PANEL_WIDTH * 100}%`,
    height: '80%',
    overflow: 'hidden',
    borderRadius: 70,
  },
  haze: { backgroundColor: colours.haze },
  cards: { width: '100%', alignSelf: 'center', paddingVertical: 30 },
});
