import { type ReactNode, useRef } from 'react';
import { type Image, StyleSheet, View } from 'react-native';
import { frameOnCanvas, MSafeAreaView } from '@/component/canvas';
import { Spinner } from '@/component/wait';
import { Backdrop, BigBackButton, ImagePressable } from '@/component/widgets';
import { raceImages } from '@/utils/image/raceImages';
import { showRaceMenuModal } from './dialogs/raceMenuModal';
import { showRaceRule } from './dialogs/raceRule';

/** What every race screen stands on. Where the picture is left out, two plain bands show. */
export const RaceGround = ({ children }: { children: ReactNode }) => (
  <View style={styles.ground}>
    <View style={styles.sky} />
    <Backdrop source={raceImages.bg} />
    <MSafeAreaView style={styles.content}>{children}</MSafeAreaView>
  </View>
);

/** A race screen that has nothing to show but the way back. */
export const EmptyGround = ({ isLoading }: { isLoading: boolean }) => (
  <RaceGround>
    {isLoading && <Spinner color="white" />}
    <BigBackButton />
  </RaceGround>
);

/** The rules and the menu. */
export function Corner() {
  const menu = useRef<Image>(null);
  const openMenu = () => {
    const frame = frameOnCanvas(menu.current);
    if (frame) showRaceMenuModal(frame);
  };
  return (
    <View style={styles.corner}>
      <ImagePressable
        img={raceImages.mark}
        accessibilityLabel="比赛规则"
        onClick={() => showRaceRule({ raceType: 0 })}
        pressAbleStyle={styles.mark}
      />
      <ImagePressable
        ref={menu}
        img={raceImages.menu}
        accessibilityLabel="比赛菜单"
        onClick={openMenu}
        pressAbleStyle={styles.menu}
      />
    </View>
  );
}

/** Size and place of the wide button at the foot of both views. */
export const wideButton = { width: 1724, height: 146, marginBottom: 40 };

const styles = StyleSheet.create({
  ground: { flex: 1, overflow: 'hidden', backgroundColor: '#95d455' },
  sky: { height: 350, backgroundColor: '#4fb0f0' },
  content: { alignItems: 'center' },
  corner: { position: 'absolute', top: '4%', right: '4%', flexDirection: 'row', alignItems: 'center', gap: 50 },
  mark: { width: 87, height: 87 },
  menu: { width: 84, height: 70 },
});
