import { useEffect, useEffectEvent } from 'react';
import { BigBackButton } from '@/component/widgets';
import { useEndWithLogin } from '@/hooks/useEndWithLogin';
import { useOpponentSearch } from '@/modals/matchCondition';
import { RaceStage } from '@/school';
import eventBus from '@/utils/event';
import { KnockoutRound } from './knockout/KnockoutRound';
import { PointerRace } from './points/PointerRace';
import { PointerRaceHeader } from './points/PointerRaceHeader';
import { EnrolButton, StartButton } from './points/buttons';
import { Corner, EmptyGround, RaceGround } from './RaceGround';
import { forGoGame, getRequestAck } from './raceServer';
import { stageTitle, useRaceRoom } from './useRaceRoom';

/** The weekly race: the ranking from Monday to Saturday, the bracket on Sunday. */
export function RaceHobby() {
  const { info, noteEnrolled } = useRaceRoom();
  useEndWithLogin();
  const search = useOpponentSearch();
  const start = () => search(() => getRequestAck('startmatch', forGoGame()));
  // "再来一局" of a points game's result.
  const handleAgainRace = useEffectEvent(() => start());
  useEffect(() => eventBus.on('zlyj.race', () => handleAgainRace()), []);

  if (!info) return <EmptyGround isLoading />;
  const { roomid, stage, isenrollin, enrollincnt, user_online } = info;
  if (stage !== RaceStage.points && stage !== RaceStage.void) {
    return <KnockoutRound key={roomid} roomId={roomid} stage={stage} title={stageTitle(stage)} />;
  }
  return (
    <RaceGround>
      <BigBackButton />
      <PointerRaceHeader roomTitle={stageTitle(stage)} userOnline={user_online} enRollInCnt={enrollincnt} />
      <PointerRace key={roomid} roomId={roomid} />
      {isenrollin ? <StartButton onStart={start} /> : <EnrolButton onEnrolled={noteEnrolled} />}
      <Corner />
    </RaceGround>
  );
}
