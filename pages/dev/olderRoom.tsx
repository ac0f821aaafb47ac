import { StyleSheet, View } from 'react-native';
import { detectUserServerId, getVsList } from '@/api/battle';
import { getBattleHistory } from '@/api/userWebSocketApi';
import { BigBackButton } from '@/component/widgets';
import { claimRoom } from '@/models/handlers/roomEntry';
import { getUid, startBattle } from '@/models/user';
import { getConnectGSServer } from '@/platform/config';
import { PacketType, WQZhanjiListAck } from '@/protocol';
import { aiUid, toCfg } from '@/school';
import { getRouter } from '@/store';
import { colours } from '@/utils/colours';
import eventBus from '@/utils/event';
import { showToast } from '@/utils/feedback';
import { singleClick } from '@/utils/guards';
import { toMyHref } from '@/utils/routeParams';
import { Doors } from './Doors';

/** 13 lines as Black, with a clock that soon begins to speak. */
const GAME = `${toCfg(20, 0, 30, 13, 1, 0, 0)}|level=0${getConnectGSServer()}`;
const NEWEST = 2 ** 32 - 1;

const open = (params: { type: string } & Record<string, unknown>) =>
  getRouter()?.push(toMyHref(`/pages/practise/goRoom/${params.type}`, params));

async function playOwl() {
  // The agreement names the room, before its packet comes.
  const stopListening = eventBus.on(PacketType.challenge_agree_notify, ({ _reason }) => {
    stopListening();
    const unclaim = claimRoom({ serverId: _reason }, (initPacket) => {
      unclaim();
      open({ type: 'battleRoom', initPacket });
    });
  });
  // Against the computer this ends only when the challenge is refused.
  await startBattle(aiUid, GAME);
  stopListening();
}

async function returnToGame() {
  const { serverid } = await detectUserServerId(getUid());
  if (serverid) open({ type: 'restoreBattleRoom', serverId: serverid, userId: true });
  else showToast('没有进行中的对局');
}

async function watchFirst() {
  const [game] = (await getVsList())._vs_items ?? [];
  if (!game) return showToast('没有进行中的对局');
  open({ type: 'watchRoom', serverId: `${game._serverid}://${game._roomid}`, userId: game._players[0]._uid });
}

function replayNewest() {
  const callBackFunc = (reply: unknown) => {
    const [game] = reply instanceof WQZhanjiListAck ? reply._items : [];
    if (game) open({ type: 'battleHistoryRoom', globalId: game.globalid });
    else showToast('还没有对局记录');
  };
  getBattleHistory({ userId: getUid(), lastItem: NEWEST, callBackFunc });
}

const doors = {
  挑战鸮博士: singleClick(playOwl),
  回到对局: singleClick(returnToGame),
  观看对局: singleClick(watchFirst),
  最近的棋谱: singleClick(replayNewest),
  棋手卡片: singleClick(() => getRouter()?.push('/pages/others/playerCompo')),
};

/** The ways into the older game room, to which no child's screen leads. */
export const OlderRoom = () => (
  <View style={styles.page}>
    <Doors doors={doors} />
    <BigBackButton />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, padding: 60, paddingTop: 300, backgroundColor: colours.paper },
});
