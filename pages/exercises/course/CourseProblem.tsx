import { StyleSheet, View } from 'react-native';
import { Image } from '@/component/Image';
import { briefSummaryNumber } from '@/utils/constants';
import { exerciseImages } from '@/utils/image/exerciseImages';
import { css } from '../board';
import { type CourseParams, growthAt } from './course';
import { TmInfo, usePracticeInfo, Verdict } from '../practice';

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

/** Gold for the first try, blue for a later one, grey while the problem is unsolved. */
function Star({ tries }: { tries: number }) {
  const { star1, star2, star3 } = exerciseImages;
  return <Image source={tries > 1 ? star2 : tries === 1 ? star1 : star3} style={css.star} />;
}

const styles = StyleSheet.create({ stars: { flexShrink: 1 } });
