import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { BigBackButton, Panel } from '@/component/widgets';
import { isTablet } from '@/platform/device';
import { RaceStage } from '@/school';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { raceImages } from '@/utils/image/raceImages';
import { Corner, RaceGround } from '../RaceGround';
import type { Bracket } from './bracket';
import { KnockoutRoundHeader } from './KnockoutRoundHeader';
import { LMap, ROUND_WIDTH } from './LMap';
import { TallPodium } from './TallPodium';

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

/** A knockout, running or past: the podium, and the rounds from the newest down. On a phone they stand side by side. */
export function BracketView({ bracket, stage, title, onBack, children }: BracketViewProps) {
  const { rounds, results, users, timing } = bracket;
  const isBeside = !isTablet();
  const Podium = isBeside ? TallPodium : KnockoutRoundHeader;
  const plate = (
    <Panel picture={raceImages.knockOutTitlebg} style={[appStyles.fullCenter, styles.plate]}>
      <CText style={styles.title} numberOfLines={1}>
        {title}
      </CText>
    </Panel>
  );
  return (
    <RaceGround>
      <View style={isBeside ? styles.beside : styles.below}>
        <Podium placed={results.map((uid) => users[uid])} />
        <View style={[styles.column, isBeside && styles.besideColumn]}>
          <ScrollView
            style={appStyles.fullW}
            contentContainerStyle={styles.rounds}
            showsVerticalScrollIndicator={false}
          >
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
        </View>
      </View>
      <BigBackButton callBack={onBack} titleNode={plate} style={styles.back} />
      <Corner />
    </RaceGround>
  );
}

const styles = StyleSheet.create({
  below: { flex: 1, width: '100%', alignItems: 'center' },
  // Under the row of buttons.
  beside: {
    flex: 1,
    width: '100%',
    marginTop: 210,
    paddingHorizontal: 40,
    gap: 40,
    flexDirection: 'row',
    alignItems: 'flex-end',
  },
  column: { flex: 1, alignSelf: 'stretch', alignItems: 'center' },
  besideColumn: { flex: 1.6, maxWidth: ROUND_WIDTH },
  rounds: { alignItems: 'center', gap: 30, paddingBottom: 30 },
  back: { left: '2%', top: '3%', gap: 8 },
  // The longest title widens its plate.
  plate: { width: 'auto', minWidth: 352, paddingBottom: 8 },
  title: { marginHorizontal: 26, fontSize: 38, fontWeight: 'bold', color: colours.ink },
});
