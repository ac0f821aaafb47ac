import { StyleSheet } from 'react-native';
import { ImagePressable } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { showUserSettingScanQRCode } from '@/modals/scanQRCode';
import { hasTaskRewards } from '@/models/user';
import { isTablet } from '@/platform/device';
import { host } from '@/platform/host';
import { getRouter } from '@/store';
import { Appcfg } from '@/utils/appcfg';
import { homeImages } from '@/utils/image/homeImages';
import { shopImages } from '@/utils/image/shopImages';
import { Badge } from './Badge';

/** The tasks, at the lower left. */
export function HomeTask() {
  const hasRewards = useAppSelector(hasTaskRewards);
  if (Appcfg.is_offline_hd || host.os === 'ios') return null;
  return (
    <ImagePressable
      img={homeImages.task_icon}
      accessibilityLabel="任务"
      onClick={() => getRouter()?.push('/pages/task')}
      pressAbleStyle={styles.task}
    >
      {hasRewards && <Badge style={styles.taskDot} />}
    </ImagePressable>
  );
}

/** Dr. Owl at the lower right, who invites into the group. */
export const Mascot = () => (
  <ImagePressable
    img={shopImages.cv}
    accessibilityLabel="加入群聊"
    onClick={() => showUserSettingScanQRCode({ type: 'inGroup' })}
    pressAbleStyle={styles.mascot}
  />
);

const scale = isTablet() ? 1 : 1.2;

const styles = StyleSheet.create({
  task: { position: 'absolute', left: '3%', bottom: 80, width: 219.6, height: 227.7 },
  // The clipboard is narrower than its picture.
  taskDot: { top: 10, right: 34 },
  mascot: { position: 'absolute', right: '3%', bottom: 100, width: 165 * scale, height: 180 * scale, zIndex: 1 },
});
