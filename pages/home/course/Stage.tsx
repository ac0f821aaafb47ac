import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSingleClick } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { Pointing } from '@/modals/common/Pointing';
import { type CourseClipItem, stageName } from '@/school';
import { selectCourseByIndex } from '@/store/features/userModelState';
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
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={isVideo ? `${item.id}.${item.name}` : labelOf(item)}
      onPress={open}
      style={({ pressed }) => [styles.cell, pressed && styles.pressed]}
    >
      <View style={[styles.drawing, drawn[item.type]]}>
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
      {state.startsWith('current') && <Pointing style={isVideo ? styles.handAtVideo : styles.hand} />}
    </Pressable>
  );
}

function labelOf({ type, id, name }: CourseClipItem): string {
  if (type === 'video') return name;
  return `${id}.${type === 'lx' ? '练习' : 'AI对弈'}`;
}

const HAND = 73;
const hand = { left: (layout.cell - HAND) / 2 };

/** Words that a dragging mouse must not select. */
const text = { fontWeight: 'bold', color: '#781600', userSelect: 'none' } as const;

const styles = StyleSheet.create({
  cell: { width: layout.cell, height: '100%', marginLeft: layout.gap },
  pressed: { opacity: 0.6 },
  drawing: { position: 'absolute', ...SIZE, left: (layout.cell - SIZE.width) / 2, alignItems: 'center' },
  number: { ...text, position: 'absolute', top: 107, fontSize: 40 },
  room: { position: 'absolute', top: 174, width: 270, height: 84, justifyContent: 'center' },
  label: { ...text, fontSize: 35, lineHeight: 42, textAlign: 'center' },
  handAtVideo: { ...hand, top: 140 },
  hand: { ...hand, top: 240 },
});

const small = { top: layout.middle + layout.lower - SIZE.height / 2 };
const drawn = StyleSheet.create({
  video: { top: layout.middle - SIZE.height / 2, transform: [{ scale: layout.scale.video }] },
  lx: { ...small, transform: [{ scale: layout.scale.lx }] },
  ai: { ...small, transform: [{ scale: layout.scale.ai }] },
});
