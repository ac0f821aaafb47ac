import { StyleSheet, View } from 'react-native';
import { Dialog } from '@/component/boxes';
import { CText } from '@/component/CText';
import { useCloseOverlay } from '@/component/overlay';
import { useAppSelector } from '@/hooks/store';
import { isVibrate } from '@/models/settings';
import { playAudio } from '@/models/sounds';
import { getState } from '@/models/state';
import { shortVibrate } from '@/platform/native';
import { novice_war_match_status as status } from '@/protocol';
import { configured, getMaxRoomID, noviceRooms, promotionHint } from '@/school';
import { extraInfoSelector } from '@/store/features/extraInfo';
import { Appcfg } from '@/utils/appcfg';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { noviceMatchImages as images } from '@/utils/image/noviceMatchImages';
import { RulesLink } from '../noviceRules';
import { ButtonPart } from './ButtonPart';
import type { MatchEvent } from './matching';
import { Players } from './Players';
import { useNoviceMatch } from './useNoviceMatch';

/** Asks for an opponent in one room of the novice war, and shows whom the server has found. */
export function NoviceMatchModal({ roomId }: { roomId: number }) {
  const { own, match, join, handleClose, onNoviceMatchTimeout } = useNoviceMatch({
    roomId,
    close: useCloseOverlay(),
    onEvent: sound,
  });
  const { level, record } = useAppSelector(extraInfoSelector('novicewar'));
  const { title, boardSize } = noviceRooms[roomId];
  const barredFor = configured(Appcfg, 'matchTimeout');
  return (
    <>
      <Dialog picture={images.bg} closeStyle={styles.close} onClose={handleClose}>
        <View style={styles.upper}>
          <CText style={[appStyles.title_font, styles.title]}>- {title} -</CText>
          {barredFor !== 0 && <CText style={styles.note}>注：匹配成功后取消或超时,{barredFor}秒内将无法匹配!</CText>}
          <Players boardSize={boardSize} own={own} match={match} />
        </View>
        <ButtonPart match={match} onJoin={join} onNobody={onNoviceMatchTimeout} />
      </Dialog>
      {getMaxRoomID(level) === roomId && <RulesLink text={promotionHint(record)} />}
    </>
  );
}

function sound(event: MatchEvent): void {
  if (event.type === 'found' || event.type === 'seats') {
    if (isVibrate(getState())) shortVibrate();
    void playAudio(event.type === 'found' ? 'match.mp3' : 'x_begin.mp3');
  } else if (event.type === 'status') {
    if (event.notify._status === status.user_ready) void playAudio('audio_ready.mp3');
    if (event.notify._status === status.room_start) void playAudio('sound_pk.mp3');
  }
}

const styles = StyleSheet.create({
  upper: { height: '82%', paddingTop: 44, justifyContent: 'space-between', alignItems: 'center' },
  title: { fontSize: 60, lineHeight: 84 },
  note: { fontSize: 33, lineHeight: 50, color: colours.softInk },
  close: { top: '3%', right: '3%' },
});
