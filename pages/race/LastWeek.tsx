import { useLocalSearchParams } from 'expo-router';
import { useEffect, useState } from 'react';
import { getRaceRankHistory } from '@/api/rank';
import { RaceStage1Ack } from '@/protocol';
import { RaceStage } from '@/school';
import { Appcfg } from '@/utils/appcfg';
import { showErrorToast } from '@/utils/feedback';
import { parseMyParams } from '@/utils/routeParams';
import { type Bracket, pastBracket } from './knockout/bracket';
import { BracketView } from './knockout/BracketView';
import { EmptyGround } from './RaceGround';

/** An earlier week's knockout, which nothing changes any more. */
export function LastWeek() {
  const { dayBefore = 1 } = parseMyParams<{ dayBefore?: number }>(useLocalSearchParams());
  const [bracket, setBracket] = useState<Bracket>();
  const [hasFailed, setHasFailed] = useState(false);

  useEffect(() => {
    let isShown = true;
    const take = (reply?: unknown) => {
      if (!isShown) return;
      if (reply instanceof RaceStage1Ack) return setBracket(pastBracket(reply, Appcfg.race_time));
      setHasFailed(true);
      showErrorToast(reply);
    };
    getRaceRankHistory({ dayBefore }).then(take, () => take());
    return () => void (isShown = false);
  }, [dayBefore]);

  if (!bracket) return <EmptyGround isLoading={!hasFailed} />;
  const title = bracket.rounds.length > 0 ? '上周比赛数据' : '上周比赛数据(无效)';
  return <BracketView bracket={bracket} stage={RaceStage.over} title={title} />;
}
