/*
 * Draws a row of buttons that move through the record, each handing its signed step to
 * operate_scroll. Whether they work is asked of canScroll for this user and follows the lesson.
 * Without that permission the row stays in its place, but gray, without its background picture and
 * with its buttons disabled.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/component/Icon';
import { Image } from '@/component/Image';
import { canScroll, WHOLE_RECORD } from '@/live';
import { appStyles } from '@/utils/appStyles';
import { liveImages } from '@/utils/image/liveImages';
import { css } from '../css';
import { operate_scroll } from '../operate';
import { useLesson, useRoom } from '../room/room';

/**
 * Negative steps go back. The two outer buttons use WHOLE_RECORD as their step and so need no call
 * of their own. The glyph is also the React key, so it must differ in each entry.
 */
const buttons = [
  ['step-backward', -WHOLE_RECORD, '第一手'],
  ['backward', -5, '后退五手'],
  ['caret-left', -1, '后退一手'],
  ['caret-right', 1, '前进一手'],
  ['forward', 5, '前进五手'],
  ['step-forward', WHOLE_RECORD, '最后一手'],
] as const;

/** Steps through the record; for the teacher and the holder of the right. */
export function ScrollBtns() {
  const { uid } = useRoom();
  const is_enable = useLesson((lesson) => canScroll(lesson, uid));
  return (
    <View style={[css.scrollView, styles.row, !is_enable && styles.off]}>
      {is_enable && <Image source={liveImages.scrollBg} resizeMode="stretch" style={appStyles.page} />}
      {buttons.map(([glyph, step, name]) => (
        <Pressable
          key={glyph}
          role="button"
          aria-label={name}
          disabled={!is_enable}
          onPress={() => operate_scroll(step)}
          style={({ pressed }) => [appStyles.center, styles.reach, pressed && styles.down]}
        >
          <Icon name={glyph} size={55} color={is_enable ? 'white' : 'gray'} />
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', borderRadius: 999 },
  off: { backgroundColor: 'rgb(180, 180, 180)' },
  // A finger may miss the row a little.
  reach: { marginVertical: -14 },
  down: { opacity: 0.5 },
});
