import { Pressable, StyleSheet, View } from 'react-native';
import { zhanJiDetailApi } from '@/api/gameRecord';
import { CText } from '@/component/CText';
import { Image, ImageBackground } from '@/component/Image';
import { ImagePressable, useSingleClick } from '@/component/widgets';
import { copyText } from '@/models/copy';
import { getReviewCoinTitle } from '@/models/user';
import { reviewFilmName, type ReviewRequest } from '@/school';
import { colours } from '@/utils/colours';
import { aiChallengeImages } from '@/utils/image/aiChallengeImages';
import { reviewSelectImages } from '@/utils/image/reviewSelectImages';
import { dateFormat } from '@/utils/time';

export const CARD = { width: 1064, height: 471 };

interface ReviewCardProps {
  request: ReviewRequest;
  /** of the list's width */
  share: number;
  onDelete: (request: ReviewRequest) => void;
}

export function ReviewCard({ request, share, onDelete }: ReviewCardProps) {
  const { review_id, creator_name, desc, pay_idx, ctime, status } = request;
  const level = getReviewCoinTitle(pay_idx);

  const replay = useSingleClick(() => {
    zhanJiDetailApi(review_id);
  });
  const copyName = () => copyText(reviewFilmName(request), '已复制到剪切板!');

  return (
    <View style={[styles.cell, { width: `${share * 100}%` }]}>
      <View>
        <Pressable accessibilityRole="button" onPress={replay} onLongPress={copyName}>
          <ImageBackground source={reviewSelectImages.reviewItemBg} resizeMode="stretch" style={styles.card}>
            <View style={styles.head}>
              {level && <CText style={[styles.tag, { backgroundColor: level.color }]}>{level.title}</CText>}
              <CText style={styles.desc} numberOfLines={1}>
                复盘内容-{desc}
              </CText>
            </View>
            <CText style={styles.text} numberOfLines={1}>
              复盘学生：{creator_name}
            </CText>
            <View style={styles.separator} />
            <CText style={styles.text}>创建时间: {dateFormat({ fmt: 'YYYY-MM-DD hh:mm', d: ctime })}</CText>
            {status === 1 && (
              <Image source={reviewSelectImages.alreayReview} accessibilityLabel="已复盘" style={styles.stamp} />
            )}
          </ImageBackground>
        </Pressable>
        <ImagePressable
          img={aiChallengeImages.close}
          accessibilityLabel="删除"
          onClick={() => onDelete(request)}
          pressAbleStyle={styles.delete}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  cell: { alignItems: 'center', paddingVertical: 20 },
  card: { ...CARD, paddingHorizontal: 65, paddingTop: 60, paddingBottom: 70, justifyContent: 'space-between' },
  head: { flexDirection: 'row', alignItems: 'center', gap: 20 },
  tag: {
    overflow: 'hidden',
    paddingHorizontal: 24,
    paddingVertical: 8,
    borderRadius: 24,
    fontSize: 38,
    fontWeight: 'bold',
    color: 'white',
  },
  desc: { flexShrink: 1, fontSize: 46, fontWeight: 'bold', color: colours.ink },
  text: { fontSize: 40, color: colours.softInk },
  separator: { height: 4, backgroundColor: colours.band },
  stamp: { position: 'absolute', right: 50, bottom: 60, width: 180, height: 180 },
  delete: { position: 'absolute', top: -10, right: 0, width: 98, height: 98 },
});
