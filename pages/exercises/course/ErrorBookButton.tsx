import { StyleSheet } from 'react-native';
import { CText } from '@/component/CText';
import { ImageBackground } from '@/component/Image';
import { getRouter } from '@/store';
import { exerciseImages } from '@/utils/image/exerciseImages';
import { toMyHref } from '@/utils/routeParams';
import { css, infoOf } from '../board';
import type { CourseParams } from './course';
import { OperateButton, usePracticeInfo, useThisPractice } from '../practice';

/** Leads to the problems that went wrong in this practice, and counts them. */
export function ErrorBookButton({ index }: Pick<CourseParams, 'index'>) {
  const practice = useThisPractice();
  const count = usePracticeInfo((info) => info.errorCount);
  const open = () => {
    const { errorBook: errorQs = [] } = infoOf(practice);
    getRouter()?.push(toMyHref('/pages/setting/wrongQuestions', { errorQs, index, errType: 'tempctb' }));
  };
  return (
    <OperateButton img={exerciseImages.errors_btn} name="错题本" onClick={open}>
      {count > 0 && (
        <ImageBackground source={exerciseImages.badge_bg} style={css.badeg_bg}>
          <CText style={[css.err_badge, styles.count]}>{count}</CText>
        </ImageBackground>
      )}
    </OperateButton>
  );
}

const styles = StyleSheet.create({ count: { color: 'white' } });
