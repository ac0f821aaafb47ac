/*
 * Draws the table of users: a heading, then one row for each user in the order that `sort_user`
 * gives. The page reads users, right and info from the lesson and boils them down to a few plain
 * props for each row. The rows choose their own signs, and for the creator of the room they add
 * buttons for a reward and for game records. Heading and rows use the same column widths, so these
 * must be changed together.
 */
import { memo } from 'react';
import { FlatList, Pressable, StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { fixedRows, useSingleClick } from '@/component/widgets';
import { live_right, sort_user } from '@/live';
import { showUserDetails } from '@/modals/userSimpleInfo';
import { isTablet } from '@/platform/device';
import type { LiveUserInfo } from '@/protocol';
import { calcExpLevelString } from '@/school';
import { liveImages } from '@/utils/image/liveImages';
import { parsePhotoUrl } from '@/utils/photo';
import { css } from '../css';
import { RewardView } from '../dialogs/RewardView';
import { showDialog } from '../dialogs/showDialog';
import { looks } from '../Key';
import { onZhanjiClick } from '../material/pickMaterial';
import { useIsCreator, useLesson, useRoom } from '../room/room';
import { card, pageStyles, ROW_HEIGHT } from './pageStyles';

/** Who is in the room, with their rights and raised hands. */
export function UserPage() {
  const { uid } = useRoom();
  const users = useLesson((lesson) => lesson.users);
  // One user at most holds the right. The row whose id equals `_uid` gets its bits; the others get
  // 0, as do all rows when there is no right.
  const right = useLesson((lesson) => lesson.right);
  const info = useLesson((lesson) => lesson.info);
  return (
    <>
      <View style={[pageStyles.row, styles.head_user_bg]}>
        <CText style={[pageStyles.text, styles.who]}> 课堂ID：{info._roomid}</CText>
        <CText style={[pageStyles.text, styles.level]}>棋力</CText>
        {useIsCreator() && <View style={styles.actions} />}
      </View>
      <FlatList
        testID="users"
        data={sort_user({ users, right, info }, uid)}
        keyExtractor={({ _user }) => String(_user._id)}
        renderItem={({ item }) => (
          <UserRow
            row={item}
            isTeacher={item._user._id === info._creator}
            bits={item._user._id === right?._uid ? right._right : 0}
          />
        )}
        {...fixedRows(ROW_HEIGHT)}
      />
    </>
  );
}

/**
 * Spoken labels for the pictures. The keys also pick the picture in `liveImages` and its style in
 * `css`, so a new sign needs an entry in all three.
 */
const signNames = {
  creator_icon: '老师',
  speak_right: '可以发言',
  put_right: '可以落子',
  handup: '举手',
  icon_js: '讲师',
};

const Sign = ({ of }: { of: keyof typeof signNames }) => (
  <Image source={liveImages[of]} style={css[of]} resizeMode="contain" accessibilityLabel={signNames[of]} />
);

interface UserRowProps {
  row: LiveUserInfo;
  /**
   * Says that this row is the creator's, not that the viewer is the creator; the row finds out the
   * latter itself.
   */
  isTeacher: boolean;
  /** of the right that the user holds */
  bits: number;
}

/**
 * `memo` skips a row whose user object, teacher flag and bits are unchanged, which is why it gets
 * a number and not the whole right. A positive `bits` hides the raised hand, and with the audio
 * bit set the speaking sign wins over the one for placing stones. `useIsCreator()` stands first in
 * its condition, so it runs on each render, as a hook must.
 */
const UserRow = memo(function UserRow({ row: { _user, _is_handup }, isTeacher, bits }: UserRowProps) {
  const { _id, _nickname, _photo, _exp } = _user;
  const showCard = useSingleClick(() => showUserDetails({ uid: _id }));
  return (
    <Pressable style={[pageStyles.row, styles.row]} onPress={showCard} testID={`user ${_id}`}>
      <View style={[styles.who, styles.person]}>
        {isTeacher && <Sign of="creator_icon" />}
        {bits > 0 ? (
          <Sign of={bits & live_right.audio ? 'speak_right' : 'put_right'} />
        ) : (
          _is_handup && <Sign of="handup" />
        )}
        <Image source={parsePhotoUrl(_photo)} style={css.list_item_photo} />
        <CText style={[pageStyles.text, styles.name]} numberOfLines={2}>
          {_nickname}
        </CText>
        {isTeacher && <Sign of="icon_js" />}
      </View>
      <CText style={[pageStyles.text, styles.level]}>{calcExpLevelString(_exp)}</CText>
      {useIsCreator() && (
        <View style={styles.actions}>
          {!isTeacher && (
            <Action text="奖励" onPress={() => showDialog(<RewardView uid={_id} nickname={_nickname} />)} />
          )}
          <Action text="战绩" onPress={() => onZhanjiClick(true, _id)} />
        </View>
      )}
    </Pressable>
  );
});

/**
 * A press here is handled by this inner Pressable and does not reach the row, so the user's card
 * stays closed. The wrapper also keeps the press event from being passed on to `onPress`.
 */
const Action = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Pressable role="button" style={styles.action} onPress={() => onPress()}>
    <CText style={styles.actionText}>{text}</CText>
  </Pressable>
);

/**
 * The names take 60% and the creator's buttons 25%, and the level fills what is left: about 15%
 * for the creator, about 40% for others. The heading has an empty `actions` view so that its level
 * column stays above that of the rows.
 */
const styles = StyleSheet.create({
  head_user_bg: { height: 70 },
  row: card(ROW_HEIGHT),
  who: { width: '60%' },
  person: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexGrow: 1, flexShrink: 1, maxWidth: '60%' },
  level: { flex: 1, textAlign: 'center' },
  actions: { width: '25%', alignSelf: 'stretch', flexDirection: 'row', justifyContent: 'flex-end', gap: 6 },
  action: { width: '48%', height: '100%', justifyContent: 'center' },
  actionText: {
    paddingTop: 13,
    paddingBottom: 19,
    borderRadius: 24,
    textAlign: 'center',
    fontSize: isTablet() ? 30 : 36,
    fontWeight: 'bold',
    ...looks.cream.words,
    ...looks.cream.face,
  },
});
