import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { CText } from '@/component/CText';
import { BigBackButton, Panel } from '@/component/widgets';
import { RaceStage } from '@/school';
import { appStyles } from '@/utils/appStyles';
import { raceImages } from '@/utils/image/raceImages';
import { Corner, RaceGround } from '../RaceGround';
import type { Bracket } from './bracket';
import { KnockoutRoundHeader } from './KnockoutRoundHeader';
import { LMap } from './LMap';

const MOST_PANELS = 6;

interface BracketViewProps {
  bracket: Bracket;
  stage: number;
  title: string;
  /** runs in place of going back */
  onBack?: () => void;
  /** below the rounds */
  children?: ReactNode;
}

/** A knockout, running or past: the podium, and the rounds from the newest down. */
export function BracketView({ bracket, stage, title, onBack, children }: BracketViewProps) {
  const { rounds, results, users, timing } = bracket;
  const plate = (
    <Panel picture={raceImages.knockOutTitlebg} style={[appStyles.fullCenter, styles.plate]}>
      <CText style={styles.title} numberOfLines={1}>
        {title}
      </CText>
    </Panel>
  );
  return (
    <RaceGround>
      <KnockoutRoundHeader placed={results.map((uid) => users[uid])} />
      <ScrollView style={appStyles.fullW} contentContainerStyle={styles.rounds} showsVerticalScrollIndicator={false}>
        {rounds.slice(0, MOST_PANELS).map((round, place) => (
          <LMap
            key={round.round}
            round={round}
            users={users}
            timing={timing}
            isOver={place > 0 || stage > RaceStage.knockout}
          />
        ))}
      </ScrollView>
      {children}
      <BigBackButton callBack={onBack} titleNode={plate} style={styles.back} />
      <Corner />
    </RaceGround>
  );
}

const styles = StyleSheet.create({
  rounds: { alignItems: 'center', gap: 30, paddingBottom: 30 },
  back: { left: '2%', top: '3%', gap: 8 },
  // The longest title widens its plate.
  plate: { width: 'auto', minWidth: 352, paddingBottom: 8 },
  title: { marginHorizontal: 26, fontSize: 38, fontWeight: 'bold', color: '#9b4d0b' },
});
