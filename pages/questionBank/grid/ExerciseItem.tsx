import { Pressable, StyleSheet, View } from 'react-native';
import { ProblemThumbnail } from '@/component/board';
import { CText } from '@/component/CText';
import { Image, ImageBackground } from '@/component/Image';
import { useAppSelector } from '@/hooks/store';
import type { RootState } from '@/store';
import type { Exercise } from '@/store/features/exerciseInfo';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { commonFiles } from '@/utils/image/commonFiles';
import { commonImages } from '@/utils/image/commonImages';
import { questionLibImages } from '@/utils/image/questionLibImages';
import type { Standing, TileState } from './standing';

export const TILE = { width: 662, height: 741, gap: 40 };

const captions: Record<TileState, { text: string; color: string; icon?: number }> = {
  open: { text: '未做', color: colours.softInk },
  right: { text: '回答正确', color: colours.right, icon: commonImages.smallTick },
  wrong: { text: '回答错误', color: colours.warning, icon: commonFiles.err_icon },
};

export interface ExerciseItemProps {
  problem: Exercise;
  position: number;
  /** Each tile asks the store for itself, so a verdict draws no other tile and not the list. */
  standing: (state: RootState) => Standing;
  scale: number;
  /** a panel in place of the picture */
  isPlain?: boolean;
  onOpen: (position: number) => void;
}

/** A problem's tile. The board depends on nothing that a verdict changes, and so is not drawn again for one. */
export function ExerciseItem({ problem, position, standing, scale, isPlain, onOpen }: ExerciseItemProps) {
  const sized = (width: number, height: number) => ({ width: width * scale, height: height * scale });
  const { text, color, icon } = useAppSelector((state) => captions[standing(state).stateAt(position)]);
  const hasBadge = useAppSelector((state) => standing(state).badgeAt === position);
  const caption = `${position + 1}-${text}`;
  return (
    <Pressable
      role="button"
      aria-label={caption}
      onPress={() => onOpen(position)}
      style={[sized(TILE.width, TILE.height), { paddingTop: 56 * scale, marginBottom: TILE.gap * scale }, styles.tile]}
    >
      {isPlain ? <View style={styles.panel} /> : <Image source={questionLibImages.tile} style={appStyles.page} />}
      <ProblemThumbnail problem={problem} side={550 * scale} />
      <View style={[appStyles.rowHC, { height: 105 * scale }]}>
        <CText style={{ fontSize: 50 * scale, fontWeight: 'bold', color }}>{caption}</CText>
        {icon !== undefined && <Image source={icon} style={sized(81, 81)} />}
      </View>
      {hasBadge && (
        <ImageBackground source={questionLibImages.lastBadge} style={[styles.badge, sized(256, 98)]}>
          <CText style={[styles.badgeText, { fontSize: 35 * scale }]}>上次练到这</CText>
        </ImageBackground>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  tile: { alignItems: 'center' },
  panel: {
    ...StyleSheet.absoluteFill,
    borderRadius: 40,
    borderWidth: 8,
    borderColor: colours.line,
    backgroundColor: 'white',
  },
  badge: { position: 'absolute', top: 0, right: 0, justifyContent: 'center', alignItems: 'center' },
  badgeText: { fontWeight: 'bold', color: 'white' },
});
