import { Pressable, StyleSheet, View } from 'react-native';
import { Text } from '@/component/Text';
import { useSingleClick } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { Pointing } from '@/modals/common/Pointing';
import { type CourseClipItem, stageName } from '@/school';
import { selectCourseByIndex } from '@/store/features/userModelState';
import { colours } from '@/utils/colours';
import { layout } from './layout';
import { openStage } from './openStage';
import { SIZE, StageFrame } from './StageFrame';
import { stageState } from './stageState';

/** One stage of the path: a film, a practice or a game, with what the learner has made of it. */
export function Stage({ item }: { item: CourseClipItem }) {
  const name = stageName(item.id, item.idx);
  const state = useAppSelector((store) =>
    stageState(item.id, item.idx, store.studyInfo, selectCourseByIndex(name)(store)),
  );
  const open = useSingleClick(() => openStage(item));
  const isVideo = item.type === 'video';
  const place = places[item.type];
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={isVideo ? `${item.id}.${item.name}` : labelOf(item)}
      onPress={open}
      style={({ pressed }) => [styles.cell, pressed && styles.pressed]}
    >
      <View style={[styles.drawing, place.drawing]}>
        <StageFrame type={item.type} state={state} />
        {isVideo && (
          <Text style={styles.number} allowFontScaling={false}>
            {item.id}
          </Text>
        )}
        <View style={styles.room}>
          <Text style={styles.label} numberOfLines={2} allowFontScaling={false}>
            {labelOf(item)}
          </Text>
        </View>
      </View>
      {state.startsWith('current') && <Pointing style={place.hand} />}
    </Pressable>
  );
}

function labelOf({ type, id, name }: CourseClipItem): string {
  if (type === 'video') return name;
  return `${id}.${type === 'lx' ? '练习' : 'AI对弈'}`;
}

/** Words that a dragging mouse must not select. */
const text = { fontWeight: 'bold', color: colours.ink, userSelect: 'none' } as const;

const styles = StyleSheet.create({
  cell: { width: layout.cell, height: '100%', marginLeft: layout.gap },
  pressed: { opacity: 0.6 },
  drawing: { position: 'absolute', ...SIZE, left: (layout.cell - SIZE.width) / 2, alignItems: 'center' },
  number: { ...text, position: 'absolute', top: 107, fontSize: 40 },
  room: { position: 'absolute', top: 174, width: 270, height: 84, justifyContent: 'center' },
  label: { ...text, fontSize: 35, lineHeight: 42, textAlign: 'center' },
});

const HAND = 73;
/** From the hand to the stage's stars. */
const ABOVE = 34;

/** A drawing is scaled around its middle, and the hand stands over its upper edge. */
function placeOf(type: CourseClipItem['type']) {
  const scale = layout.scale[type];
  const middle = layout.middle + (type === 'video' ? 0 : layout.lower);
  return StyleSheet.create({
    drawing: { top: middle - SIZE.height / 2, transform: [{ scale }] },
    hand: { top: middle - (scale * SIZE.height) / 2 - ABOVE, left: (layout.cell - HAND) / 2 },
  });
}

const places = { video: placeOf('video'), lx: placeOf('lx'), ai: placeOf('ai') };
