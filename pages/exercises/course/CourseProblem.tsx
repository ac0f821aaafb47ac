import { StyleSheet, View } from 'react-native';
import { css as animated } from 'react-native-reanimated';
import { AnimatedImage, Image } from '@/component/Image';
import { briefSummaryNumber } from '@/utils/constants';
import { exerciseImages } from '@/utils/image/exerciseImages';
import { css } from '../board';
import { type CourseParams, growthAt } from './course';
import { TmInfo, usePracticeInfo, Verdict } from '../practice';
import { falling } from '../result/falling';

/** The problem's panel; after-class problems are counted within their group. */
export function CourseProblem({ type }: Pick<CourseParams, 'type'>) {
  const cursor = usePracticeInfo((info) => info.cursor);
  const starList = usePracticeInfo((info) => info.starList);
  const verdict = usePracticeInfo((info) => info.status);
  const before = type === 'kehou' ? growthAt(cursor) * briefSummaryNumber : 0;
  const group = type === 'kehou' ? starList.slice(before, before + briefSummaryNumber) : starList;
  return (
    <TmInfo picture={exerciseImages.tm_bg} style={css.tm_pannle} number={`${cursor - before}/${group.length}`}>
      <Verdict value={verdict} />
      {type !== 'chuangguan' && (
        <View style={[css.star_pannle, styles.stars]}>
          {group.map((tries, i) => (
            <Star key={i} tries={tries} />
          ))}
        </View>
      )}
    </TmInfo>
  );
}

/** Falls onto its empty place: gold for the first try, blue for a later one. */
const Star = ({ tries }: { tries: number }) => (
  <View style={tries > 0 && styles.earned}>
    <Image source={exerciseImages.star3} style={css.star} />
    {tries > 0 && (
      <AnimatedImage
        source={tries > 1 ? exerciseImages.star2 : exerciseImages.star1}
        style={[css.star, styles.star, fall.star]}
      />
    )}
  </View>
);

const styles = StyleSheet.create({
  stars: { flexShrink: 1 },
  // While it falls, it is larger than its place.
  earned: { zIndex: 1 },
  star: { position: 'absolute' },
});

const fall = animated.create({ star: falling(2.2, 0.7) });
