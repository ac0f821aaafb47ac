import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Dialog } from '@/component/boxes';
import { CText } from '@/component/CText';
import { liveValue, useLiveValue } from '@/component/liveValue';
import { useCloseOverlay, Wrap } from '@/component/overlay';
import { get_handup_users, GIVEN_RIGHTS, live_right } from '@/live';
import type { Lesson } from '@/live';
import { isTablet } from '@/platform/device';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { showToast } from '@/utils/feedback';
import { commonFiles } from '@/utils/image/commonFiles';
import { operate_cancel_right, operate_give_right } from '../operate';
import type { Room } from '../room/room';
import { TickBox } from './Choices';
import { DialogButton } from './LiveDialog';

/** In the order of `GIVEN_RIGHTS`. */
const OPTIONS = ['交替落子及语音', '自由落子及语音', '仅交替落子权限', '仅自由落子权限', '仅语音权限'];
const COLOURS = ['黑先', '白先'];

/** Each opening starts from the last choice. */
const choice = liveValue({ rightIdx: 0, rightValue: 0 });

/** The raised hands and the holder, who may have left the room. */
function candidatesOf(lesson: Lesson): { _id: number; _nickname: string }[] {
  const users = get_handup_users(lesson).map(({ _user }) => _user);
  const holder = lesson.right?._uid;
  return holder && !users.some(({ _id }) => _id === holder)
    ? [{ _id: holder, _nickname: '当前授权学生' }, ...users]
    : users;
}

/** The teacher gives a student the right, or takes it back. `rightCallBlack` runs after it was given. */
export function RightPicker({ room, rightCallBlack }: { room: Room; rightCallBlack: () => void }) {
  const { lesson } = useLiveValue(room.state);
  const [selected, select] = useState(lesson.right?._uid ?? -1);
  const handupUsers = candidatesOf(lesson);
  const close = useCloseOverlay();
  if (selected !== -1 && !handupUsers.some(({ _id }) => _id === selected)) select(-1);

  function give() {
    if (selected === -1) return showToast('请选择学生!');
    const { rightIdx, rightValue } = choice.get();
    operate_give_right(selected, GIVEN_RIGHTS[rightIdx], rightValue === 0 ? 1 : -1);
    rightCallBlack();
    close();
  }

  function takeBack() {
    operate_cancel_right();
    close();
  }

  return (
    <Wrap>
      <Dialog picture={commonFiles.pannle_bg} title="学生权限" style={styles.panel}>
        <View style={styles.columns}>
          <View style={[styles.column, { flex: 1 }]}>
            <CText style={styles.head}>学生名字</CText>
            <ScrollView>
              {!handupUsers.length && <CText style={styles.nobody}>还没有人举手</CText>}
              {handupUsers.map(({ _id, _nickname }) => (
                <Pressable
                  key={_id}
                  role="radio"
                  aria-checked={_id === selected}
                  style={[styles.student, _id === selected && styles.chosen]}
                  onPress={() => select(_id)}
                >
                  <CText style={styles.name} numberOfLines={1}>
                    {_nickname}
                  </CText>
                </Pressable>
              ))}
            </ScrollView>
          </View>
          <View style={[styles.column, { flex: 2.4 }]}>
            <CText style={styles.head}>权限选择</CText>
            <Options />
          </View>
        </View>
        <View style={styles.buttons}>
          <DialogButton text="清除权限" look="cream" onPress={takeBack} />
          <DialogButton onPress={give} />
        </View>
      </Dialog>
    </Wrap>
  );
}

function Options() {
  const { rightIdx, rightValue } = useLiveValue(choice);
  const plays = GIVEN_RIGHTS[rightIdx] !== live_right.audio;
  const box = (title: string, isCheck: boolean, change: Partial<ReturnType<typeof choice.get>>) => (
    <TickBox key={title} {...{ title, isCheck }} onPress={() => choice.set({ ...choice.get(), ...change })} />
  );
  return (
    <View style={styles.options}>
      {OPTIONS.map((title, at) => (
        <View key={title} style={appStyles.rowHSpVC}>
          {box(title, at === rightIdx, { rightIdx: at })}
          {at === 0 && COLOURS.map((name, value) => box(name, plays && value === rightValue, { rightValue: value }))}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    width: 1900,
    height: 1400,
    alignItems: 'stretch',
    paddingTop: 140,
    paddingBottom: 80,
    paddingHorizontal: 70,
  },
  columns: { flex: 1, flexDirection: 'row', gap: 24 },
  column: {
    borderRadius: 36,
    borderWidth: 4,
    borderColor: colours.line,
    overflow: 'hidden',
    backgroundColor: colours.sheet,
  },
  head: {
    padding: 20,
    textAlign: 'center',
    ...appStyles.title_font,
    color: colours.ink,
    backgroundColor: colours.band,
  },
  student: { height: isTablet() ? 100 : 160, justifyContent: 'center', paddingHorizontal: 30 },
  chosen: { backgroundColor: '#8fe09b' },
  name: { fontSize: 46, color: colours.ink },
  nobody: { padding: 30, textAlign: 'center', fontSize: 42, color: colours.softInk },
  options: { flex: 1, justifyContent: 'space-evenly', paddingHorizontal: 36 },
  buttons: { flexDirection: 'row', justifyContent: 'space-evenly', marginTop: 36 },
});
