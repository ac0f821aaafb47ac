import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { liveValue, useLiveValue } from '@/component/liveValue';
import { ImagePressable } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { getUid } from '@/models/ownRecord';
import { isWaitingPair, RaceStage, readyEndOf } from '@/school';
import { goBack } from '@/store';
import { showAskBoxTs, showErrorToast } from '@/utils/feedback';
import { raceImages } from '@/utils/image/raceImages';
import { showAlarmView } from '../dialogs/raceAlarm';
import { wideButton } from '../RaceGround';
import { forGoGame, getRequestAck } from '../raceServer';
import { emptyBracket, getVsRounding } from './bracket';
import { BracketView } from './BracketView';
import { followBracket } from './followBracket';

interface KnockoutRoundProps {
  roomId: number;
  stage: number;
  title: string;
}

/** The bracket changes only when the room's notify comes back. */
async function onReadyClick(isReady: boolean) {
  const reply = await getRequestAck(isReady ? 'readymatch' : 'unreadymatch', forGoGame());
  if (reply._error) showErrorToast(reply);
}

const handleBack = () =>
  showAskBoxTs({
    content: '退出该界面将取消准备状态，是否退出',
    callback(confirmed) {
      if (!confirmed) return;
      void onReadyClick(false);
      goBack();
    },
  });

/** This week's knockout as it goes on, with the learner's own part in it. */
export function KnockoutRound({ roomId, stage, title }: KnockoutRoundProps) {
  const [held] = useState(() => liveValue(emptyBracket));
  useEffect(() => followBracket(roomId, held), [roomId, held]);
  const bracket = useLiveValue(held);

  const ownPair = getVsRounding(bracket, getUid());
  const mayGetReady = !!ownPair && isWaitingPair(ownPair);
  const isReady = mayGetReady && !!ownPair.ready?.includes(getUid());

  const readyEnd = ownPair && readyEndOf(ownPair.deadline, bracket.timing);
  const declined = useRef<number>(undefined);
  const toggleReady = () => {
    declined.current = isReady ? readyEnd : undefined;
    void onReadyClick(!isReady);
  };

  // For each round, and again after a game that has come between, or when the server has lost the readiness.
  const isPlaying = useAppSelector(({ userNoPersistModelState }) => userNoPersistModelState.isPlaying);
  // Who doesn't get ready hears the alarm to its end, though the server decides the pair in its last second.
  const isCalled = stage === RaceStage.knockout && !!ownPair && !ownPair.globalid && !isReady && !isPlaying;
  const call = useEffectEvent((deadline?: number) => {
    if (!deadline || !mayGetReady || declined.current === deadline) return undefined;
    return showAlarmView(deadline, () => void onReadyClick(true));
  });
  useEffect(() => (isCalled ? call(readyEnd) : undefined), [isCalled, readyEnd]);

  return (
    <BracketView bracket={bracket} stage={stage} title={title} onBack={isReady ? handleBack : undefined}>
      {mayGetReady && (
        <ImagePressable
          img={raceImages.confirm}
          textDesc={isReady ? '取消准备' : '准备'}
          onClick={toggleReady}
          pressAbleStyle={[wideButton, styles.ready]}
          textStyle={styles.readyText}
        />
      )}
    </BracketView>
  );
}

const styles = StyleSheet.create({
  ready: { maxWidth: '100%', marginTop: 20 },
  readyText: { fontSize: 50, fontWeight: 'bold', color: 'white' },
});
