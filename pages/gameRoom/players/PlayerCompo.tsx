import { StyleSheet } from 'react-native';
import { Image } from '@/component/Image';
import { useLiveValue } from '@/component/liveValue';
import { useSingleClick } from '@/component/widgets';
import { BLACK, captureStoneOf, WHITE } from '@/go';
import { showUserDetails } from '@/modals/userSimpleInfo';
import { defaultInfo } from '@/models/aiPlayer';
import { outcomeWords, type PlayerInfo } from '@/protocol';
import { aiUid, calcExpLevelString, getAILevel } from '@/school';
import { roomImages } from '@/utils/image/roomImages';
import { roomStrongImage } from '@/utils/image/roomStrongImage';
import { parsePhotoUrl } from '@/utils/photo';
import { getShortName } from '@/utils/texts';
import { Talk } from '../chat/Talk';
import { keep } from '../game/overlays';
import { activePosOf, isRobot, type Room } from '../game/room';
import type { Seat } from '../game/seats';
import { useRoom, useRoomLater } from '../useRoom';
import { Avatar, Card, ColourBadge, EmptySeat, Info, Line, Points } from './Card';
import { ClockLines } from './ClockLines';
import { outcomeOf } from './result';
import { TurnRing } from './TurnRing';

const OUTCOMES = {
  victory: { ground: roomStrongImage.winBg, flag: roomStrongImage.winFlag },
  defeat: { ground: roomStrongImage.failBg, flag: roomStrongImage.failFlag },
  peace: { ground: roomImages.userBg, flag: roomStrongImage.peaceFlag },
};

interface SeatProps {
  room: Room;
  seat: Seat;
}

/** The panel of one seat, marked with the result once there is one. */
export function PlayerCompo({ room, seat }: SeatProps) {
  const { slot0IsMe, isReply } = room.facts;
  const player = useRoom(room, (state) => state.players[seat.pos]);
  const isBlack = useRoom(room, (state) => state.mainPos === seat.pos);
  const xingShiStone = useRoom(room, ({ estimate }) => (isBlack ? estimate?.blackStone : estimate?.whiteStone));
  const viewed = { slot: seat.pos, colour: isBlack ? BLACK : WHITE, slot0IsMe };
  const outcome = useRoom(room, (state) => outcomeOf(state.resultType, viewed));
  const look = outcome && OUTCOMES[outcome];

  if (!player) return <Card>{seat.pos === 0 ? <EmptySeat fontSize={56} /> : <Awaited isBlack={isBlack} />}</Card>;
  const { _id, _nickname } = player._user;
  return (
    <Card ground={look?.ground} testID={isBlack ? 'blackCard' : 'whiteCard'}>
      <Face {...{ room, seat, player, isBlack }} />
      <Info name={_id === aiUid ? defaultInfo.nickname : getShortName(_nickname, 5)}>
        <ClockLines room={room} seat={seat} />
        <Captured room={room} isBlack={isBlack} />
      </Info>
      <ColourBadge isBlack={isBlack} />
      {look && <Image source={look.flag} accessibilityLabel={outcomeWords[outcome]} style={styles.flag} />}
      {xingShiStone !== undefined && <Points count={xingShiStone} besideFlag={!!look} />}
      {slot0IsMe && !isReply && <Talk uid={_id} />}
    </Card>
  );
}

const Awaited = ({ isBlack }: { isBlack: boolean }) => (
  <>
    <Avatar isBlack={isBlack} photo={roomImages.waitUser} level="" />
    <Info name={'等待用户\n进入房间'} />
  </>
);

function Face({ room, seat, player, isBlack }: SeatProps & { player: PlayerInfo; isBlack: boolean }) {
  const { _id, _photo, _exp } = player._user;
  const isOffline = useLiveValue(seat.isOffline);
  const showCard = useSingleClick(() => _id !== aiUid && keep(room, showUserDetails({ uid: _id })));
  return (
    <Avatar
      isBlack={isBlack}
      photo={_id === aiUid ? defaultInfo.photo : parsePhotoUrl(_photo)}
      level={isRobot(player) ? getAILevel(room.facts.roomExtra) : calcExpLevelString(_exp)}
      onPress={showCard}
    >
      <Turn room={room} pos={seat.pos} />
      {isOffline && <Image source={roomImages.offline} accessibilityLabel="离线" style={styles.offline} />}
    </Avatar>
  );
}

/** The ring begins anew whenever the turn comes back. */
export function Turn({ room, pos }: { room: Room; pos: number }) {
  const isActive = useRoomLater(room, (state) => activePosOf(state) === pos);
  const isGameOver = useRoom(room, (state) => state.isGameOver);
  return isActive && <TurnRing grows={!isGameOver} />;
}

function Captured({ room, isBlack }: { room: Room; isBlack: boolean }) {
  const captureStone = useRoomLater(room, ({ record }) => captureStoneOf(record)[isBlack ? 0 : 1]);
  return <Line>{`提${captureStone}子`}</Line>;
}

const styles = StyleSheet.create({
  flag: { position: 'absolute', top: -26, right: -20, width: 152, height: 143 },
  offline: { position: 'absolute', bottom: 0, width: 94.5, height: 61.5 },
});
