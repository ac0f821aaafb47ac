import type { Frame } from '@/component/canvas';
import { useSingleClick } from '@/component/widgets';
import { getUid } from '@/models/ownRecord';
import { playClick } from '@/models/sounds';
import { httpRoot } from '@/platform/servers';
import { reviewFilmName } from '@/school';
import { getRouter } from '@/store';
import { Appcfg } from '@/utils/appcfg';
import { toMyHref } from '@/utils/routeParams';
import { CHAT_SIZE, ChatView } from '../chat/ChatView';
import { handleAiReviewClick, handleShowReviewModal } from '../game/aiReview';
import { toggleEstimate } from '../game/estimate';
import { switchTrial } from '../game/moves';
import * as requests from '../game/requests';
import { change, isEditOf, isRobot, type Room } from '../game/room';
import { btnSaveSgfClicked, btnShareClicked } from '../game/sharing';
import { useRoom } from '../useRoom';
import { withClick } from './click';
import { openSkins, RoomButton, showBeside } from './RoomButton';
import { MENU_SIZE, type MenuActions, RoomMenu } from './RoomMenu';

/** The room's buttons. None is ever disabled: what the game doesn't allow is answered with a toast. */
export function GoButtonPartNew({ room }: { room: Room }) {
  const { isObserver, isCaptureGame, isReviewVideo } = room.facts;
  const isEdit = useRoom(room, isEditOf);
  const isGameover = useRoom(room, (state) => state.isGameOver);
  const isReview = useRoom(room, (state) => state.isReview);
  const isShowXingShi = useRoom(room, (state) => state.estimate !== undefined);
  const mayChat = useRoom(room, (state) => !isObserver && !isRobot(state.players[1]));
  const isOffline = !!Appcfg.is_offline_hd;

  const handleXingShiClick = useSingleClick(withClick(() => toggleEstimate(room, { isLearner: true })));
  const openOnce = useSingleClick((open: () => void) => open());
  const review = () => (isReview ? handleAiReviewClick(room) : handleShowReviewModal(room));
  return (
    <>
      <RoomButton picture={isEdit ? 'cancelShiXia' : 'testPutNode'} onClick={withClick(() => switchTrial(room))} />
      {room.mayResign && !isGameover && (
        <RoomButton picture="surrender" onClick={withClick(() => requests.handleForSurrender(room))} />
      )}
      <RoomButton picture="showCount" onClick={withClick(() => handleShowChessNum(room))} />
      {!isCaptureGame && (
        <RoomButton picture={isShowXingShi ? 'closeInfluence' : 'openInfluence'} onClick={handleXingShiClick} />
      )}
      {isGameover && !isOffline && !Appcfg.hideReviewHd && (
        <RoomButton picture={isReview ? 'closeReview' : 'review'} onClick={withClick(review)} />
      )}
      {isOffline && <RoomButton picture="dyjq" onClick={() => openOnce(openTechniques)} />}
      {!isOffline && <RoomButton picture="hqp" onClick={() => openOnce(withClick(openSkins))} />}
      {isReviewVideo && !Appcfg.hideRview && (
        <RoomButton picture="reviewVideo" onClick={() => openOnce(() => openReviewVideo(room))} />
      )}
      <RoomButton picture="menu" onClick={(button) => ShowRoomMenuModal(room, button)} />
      {mayChat && <RoomButton picture="chatIcon" onClick={(button) => ShowChatModal(room, button)} />}
    </>
  );
}

function handleShowChessNum(room: Room): void {
  const state = room.state.get();
  if (!isEditOf(state)) change(room, { isShouChessNum: !state.isShouChessNum });
}

const openTechniques = () => getRouter()?.push('/pages/skill/playSkill');

function openReviewVideo({ facts }: Room): void {
  const film = reviewFilmName({ creator_id: getUid(), review_id: facts.globalId });
  const uri = `${httpRoot('cdnServer')}/review_video/${film}.mp4`;
  playClick();
  getRouter()?.push(toMyHref('/pages/common/videoPlay', { uri, title: '复盘视频' }));
}

function ShowRoomMenuModal(room: Room, button?: Frame): void {
  const item = (handler: (room: Room) => unknown) => withClick(() => handler(room));
  const online = {
    fxqj: item(btnShareClicked),
    sqheq: item(requests.btnSqHeQiClick),
    sqhuiq: item(requests.btnSqHuiQiClick),
  };
  const actions: MenuActions = {
    ...(Appcfg.is_offline_hd ? {} : online),
    bcqp: item(btnSaveSgfClicked),
    sqdm: item(requests.btnSQDianMuClick),
    qzdm: item(requests.btnQZDianMuClick),
    fqys: item(requests.btnFqYsClick),
  };
  showBeside(room, button, { size: MENU_SIZE, content: <RoomMenu actions={actions} tip="right" /> });
}

const ShowChatModal = (room: Room, button?: Frame) =>
  showBeside(room, button, { size: CHAT_SIZE, content: <ChatView /> });
