/*
 * Gives the creator the buttons that run the lesson and everyone else one button to raise a hand.
 * What they show comes from the lesson and room state, and a press sends a request or calls an
 * operation without changing that state here. The set of teacher buttons follows the lesson's
 * status.
 */
import { StyleSheet, View } from 'react-native';
import { conn } from '@/api/conn';
import { SECOND_TAP_MS } from '@/component/overlay';
import { useSingleClick } from '@/component/widgets';
import { live_status, userOf } from '@/live';
import { DissolveReq, LiveRoomStartReq } from '@/protocol';
import { showAskBoxTs, showErrorToast } from '@/utils/feedback';
import { RightPicker } from '../dialogs/RightPicker';
import { showDialog } from '../dialogs/showDialog';
import { operate_handup, operate_microphone } from '../operate';
import { lookOf } from '../Key';
import { on_check_hide_xingshi, onXingShiClick } from './influence';
import { RoomButton } from './RoomButton';
import { useIsCreator, useLesson, useRoom, useRoomState } from './room';

/** The room changes with the notice that follows, not with the reply. */
const ask = (request: DissolveReq | LiveRoomStartReq) =>
  conn.request(request, (ack) => ack._error && showErrorToast(ack));

/**
 * The same request dissolves a lesson that has not begun and ends one that is running; only the
 * question differs. Nothing is sent unless it is confirmed.
 */
const dissolve = (content: string) =>
  showAskBoxTs({ content, callback: (confirmed) => confirmed && ask(new DissolveReq(true, { _is_accept: true })) });

export function RoleButtons() {
  return <View style={styles.row}>{useIsCreator() ? <TeacherButtons /> : <HandButton />}</View>;
}

function HandButton() {
  const { uid } = useRoom();
  // A user who is not found in the lesson counts as having no hand raised.
  const is_handup = useLesson((lesson) => !!userOf(lesson, uid)?._is_handup);
  // A double tap would take the hand down again.
  const toggle = useSingleClick(() => operate_handup(!is_handup), SECOND_TAP_MS / 1000);
  return (
    <RoomButton text={is_handup ? '取消举手' : '举手发言'} look={is_handup ? 'blue' : 'orange'} onPress={toggle} />
  );
}

/**
 * Starting and ending share the one `once`, since a guard for each button would not stop a second
 * tap that lands on the other.
 */
function TeacherButtons() {
  const room = useRoom();
  const isLocal = useRoomState((state) => state.isLocal);
  const status = useLesson(({ info }) => info._status);
  const isXingShi = useLesson(({ board }) => !!board.xs_data);
  const is_microphone = useLesson((lesson) => lesson.is_microphone);
  // The wait is in seconds, as the division by 1000 in `HandButton` shows.
  const estimate = useSingleClick(() => onXingShiClick(room), 0.3);
  // "结束课堂" comes up under the finger that has just started the lesson.
  const once = useSingleClick((press: () => void) => press());
  const pickRight = () => showDialog(<RightPicker room={room} rightCallBlack={() => on_check_hide_xingshi(room)} />);

  // Made before the split because both layouts use it. It is narrow only where it shares the row
  // with other buttons.
  const influence = (
    <RoomButton
      narrow={!isLocal}
      text={isXingShi ? '关闭形势' : '形势计算'}
      look={lookOf(isXingShi)}
      onPress={estimate}
    />
  );
  // Must stay below the hooks, so that each render calls the same ones whether or not the room is
  // local.
  if (isLocal) return influence;
  // Before the start there are buttons to dissolve and to start; in any other status the one for
  // student rights takes their place. Ending is offered only while the lesson is live, and the
  // microphone in every status.
  return (
    <>
      {influence}
      {status === live_status.none ? (
        <>
          <RoomButton narrow text="解散课堂" onPress={() => dissolve('确认解散课堂吗?')} />
          <RoomButton
            narrow
            text="开始课堂"
            look="orange"
            onPress={() => once(() => ask(new LiveRoomStartReq(true)))}
          />
        </>
      ) : (
        <RoomButton narrow text="学生权限" onPress={pickRight} />
      )}
      {status === live_status.live && (
        <RoomButton narrow text="结束课堂" onPress={() => once(() => dissolve('确认结束课堂吗?'))} />
      )}
      <RoomButton
        narrow
        text={is_microphone ? '关闭麦克风' : '打开麦克风'}
        look={lookOf(is_microphone)}
        onPress={() => operate_microphone(!is_microphone)}
      />
    </>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 6 } });
