import { StyleSheet } from 'react-native';
import type { Frame } from '@/component/canvas';
import { Mask, PortalsManager, useCloseOverlay } from '@/component/overlay';
import { ImagePressable, ownSize, Panel } from '@/component/widgets';
import { getRouter } from '@/store';
import { raceImages } from '@/utils/image/raceImages';
import { toMyHref } from '@/utils/routeParams';

const WIDTH = 398;

/** Hangs below the button whose frame it gets; a tap beside its entry closes it. */
export const showRaceMenuModal = (button: Frame) => PortalsManager.push(<RaceMenuModal {...button} />);

function RaceMenuModal({ x, y, width, height }: Frame) {
  const close = useCloseOverlay();
  const openLastWeek = () => {
    close();
    getRouter()?.push(toMyHref('/pages/race/lastWeek', { dayBefore: 1 }));
  };
  return (
    <Mask>
      <Panel
        picture={raceImages.menuBg}
        style={[styles.panel, { top: y + 1.1 * height, left: x + 1.5 * width - WIDTH }]}
      >
        <ImagePressable
          img={raceImages.latestWeekData}
          accessibilityLabel="上周数据"
          onClick={openLastWeek}
          pressAbleStyle={ownSize(raceImages.latestWeekData)}
        />
      </Panel>
    </Mask>
  );
}

const styles = StyleSheet.create({
  panel: { position: 'absolute', paddingTop: 50, justifyContent: 'center', alignItems: 'center' },
});
