import { StyleSheet } from 'react-native';
import { useLiveValue } from '@/component/liveValue';
import { useSingleClick } from '@/component/widgets';
import { BLACK, getCurClr, WHITE } from '@/go';
import { showUserDetails } from '@/modals/userSimpleInfo';
import { calcExpLevelString } from '@/school';
import { roomImages } from '@/utils/image/roomImages';
import { parsePhotoUrl } from '@/utils/photo';
import { getShortName } from '@/utils/texts';
import { Avatar, Card, ColourBadge, EmptySeat, Info, Line, Points } from '../players/Card';
import { Turn } from '../players/PlayerCompo';
import { Plate, Seating } from '../players/Seating';
import { useRoom, useRoomLater } from '../useRoom';
import { useDesk } from './GoRoomContext';
import type { SlotPlayer } from './SlotPlayer';

/** A fifth of the card's width. */
const BADGE = 0.2 * 548;

/** The players by their colours, White above, and between them whose turn it is or the estimate's verdict. */
export const GoUserPart = () => (
  <Seating upper={<ColourCard isBlack={false} />} plate={<Badge />} lower={<ColourCard isBlack />} />
);

function Badge() {
  const { room } = useDesk();
  const dig = useRoom(room, (state) => state.estimate?.xingShiDig);
  const colour = useRoomLater(room, ({ record }) => getCurClr(record));
  if (dig) return <Plate picture={roomImages.vicChess} text={dig} />;
  if (colour === BLACK) return <Plate picture={roomImages.oppositeAct} text="黑方行棋" stone={colour} />;
  return <Plate picture={roomImages.ownAct} text="白方行棋" stone={colour} />;
}

function ColourCard({ isBlack }: { isBlack: boolean }) {
  const { room, players } = useDesk();
  const pos = useRoom(room, ({ mainPos }) => (isBlack ? mainPos : 1 - mainPos));
  const user = useRoom(room, (state) => state.players[pos]?._user);
  const estimate = useRoom(room, (state) => state.estimate);
  const isOffline = useLiveValue(players[pos].seat.isOffline);
  const showCard = useSingleClick(() => user && showUserDetails({ uid: user._id }));
  if (!user) {
    return (
      <Card>
        <EmptySeat fontSize={70} />
      </Card>
    );
  }
  return (
    <Card testID={isBlack ? 'blackCard' : 'whiteCard'}>
      <Avatar
        isBlack={isBlack}
        photo={parsePhotoUrl(user._photo)}
        level={calcExpLevelString(user._exp)}
        onPress={showCard}
      >
        <Turn room={room} pos={pos} />
        {isOffline && <Line style={styles.offline}>离线</Line>}
      </Avatar>
      <Info name={getShortName(user._nickname, 5)}>
        <ClockTexts player={players[pos]} />
        <Captures colour={isBlack ? BLACK : WHITE} />
      </Info>
      <ColourBadge isBlack={isBlack} size={BADGE} />
      {estimate && <Points count={isBlack ? estimate.blackStone : estimate.whiteStone + room.facts.komi} />}
    </Card>
  );
}

/** All that a tick draws again. */
function ClockTexts({ player }: { player: SlotPlayer }) {
  const { timeString, countString } = useLiveValue(player.texts);
  return (
    <>
      <Line>{timeString}</Line>
      <Line>{countString}</Line>
    </>
  );
}

function Captures({ colour }: { colour: number }) {
  const { room, boardRef } = useDesk();
  const count = useRoom(room, () => boardRef.getCaptureStone(colour));
  return <Line>{`提${count}子`}</Line>;
}

const styles = StyleSheet.create({
  offline: {
    position: 'absolute',
    paddingHorizontal: 16,
    borderRadius: 20,
    fontSize: 40,
    color: 'red',
    backgroundColor: 'rgba(255, 255, 255, 0.85)',
    pointerEvents: 'none',
  },
});
