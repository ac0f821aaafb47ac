import { StyleSheet, View } from 'react-native';
import { type Frame, useMWindowDimension } from '@/component/canvas';
import { ImageBackground } from '@/component/Image';
import { useSingleClick } from '@/component/widgets';
import { isTablet } from '@/platform/device';
import { Appcfg } from '@/utils/appcfg';
import { roomImages } from '@/utils/image/roomImages';
import { openSkins, RoomButton, showBeside } from '../buttons/RoomButton';
import { MENU_SIZE, RoomMenu } from '../buttons/RoomMenu';
import { isEditOf, isRobot } from '../game/room';
import { useRoom } from '../useRoom';
import { useDesk } from './GoRoomContext';

export const STRIP = { width: 258, height: 1405 };

/** The buttons: below the players on tablets, a strip at the right edge on phones. */
export function GoButtonPart() {
  return isTablet() ? (
    <View style={styles.field}>
      <Buttons />
    </View>
  ) : (
    <ImageBackground source={roomImages.phoneButtonBg} resizeMode="stretch" style={styles.strip}>
      <Buttons />
    </ImageBackground>
  );
}

/** A switch that is on is a little wider. */
const sized = (isOn = false) => ({ width: isOn ? 147 : 138 });

function Buttons() {
  const { room, buttonAreaFunc: actions } = useDesk();
  const { zoomInScale } = useMWindowDimension();
  const shiXia = useRoom(room, isEditOf);
  const xingShi = useRoom(room, (state) => state.estimate !== undefined);
  const isReview = useRoom(room, (state) => state.isReview);
  const hasEndedHere = useRoom(room, (state) => state.isGameOver && !room.facts.isReply);
  const hasResult = useRoom(room, (state) => state.resultType !== undefined);
  const dyjq = useRoom(room, (state) => hasEndedHere && isRobot(state.players[1]));
  const isOffline = !!Appcfg.is_offline_hd;

  const showSkins = useSingleClick(openSkins);
  const showMenu = (button?: Frame) => {
    if (!button) return;
    const left = isTablet() ? button.x + button.width : button.x - 6 * zoomInScale - MENU_SIZE.width;
    const content = <RoomMenu actions={actions.menu} tip={isTablet() ? 'left' : 'right'} />;
    showBeside(room, button, { size: MENU_SIZE, left, content });
  };
  return (
    <>
      <RoomButton
        picture={shiXia ? 'cancelShiXia' : 'testPutNode'}
        {...sized(shiXia)}
        onClick={actions.handleShiXiaClick}
      />
      {room.mayResign && !hasEndedHere && (
        <RoomButton picture="surrender" {...sized()} onClick={actions.handleDoSurrender} />
      )}
      {hasResult && <RoomButton picture="showCount" {...sized()} onClick={actions.handleToggleChessNum} />}
      {!room.facts.isCaptureGame && (
        <RoomButton
          picture={xingShi ? 'closeInfluence' : 'openInfluence'}
          {...sized(xingShi)}
          onClick={actions.handleXingShiClick}
        />
      )}
      {isOffline && dyjq && <RoomButton picture="dyjq" {...sized()} />}
      {(hasEndedHere || hasResult) && !Appcfg.hideReview && !isOffline && (
        <RoomButton
          picture={isReview ? 'closeReview' : 'review'}
          {...sized(isReview)}
          onClick={actions.handleAiReviewClick}
        />
      )}
      {!isOffline && <RoomButton picture="hqp" {...sized()} onClick={showSkins} />}
      <RoomButton picture="menu" {...sized()} onClick={showMenu} />
    </>
  );
}

const styles = StyleSheet.create({
  field: {
    flex: 1,
    paddingHorizontal: 20,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    alignContent: 'center',
    gap: 20,
  },
  strip: { ...STRIP, justifyContent: 'center', alignItems: 'center', gap: 40 },
});
