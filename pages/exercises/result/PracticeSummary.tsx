import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { PetWithGift } from '@/modals/common/PetWithGift';
import getStore from '@/store';
import { colours } from '@/utils/colours';
import { briefSummaryNumber } from '@/utils/constants';
import { AnswerLegend, AnswerTiles, ResultBox } from '../summary';
import type { Result } from './practiceResult';

/** Problem by problem, and as a whole. */
export function PracticeSummary({ result, showsGift }: { result: Result; showsGift: boolean }) {
  const { succTotal, errTotal, gift } = result;
  const total = succTotal + errTotal;
  return (
    <>
      <View style={styles.boxes}>
        <ResultBox title="答题详情" style={styles.details}>
          <Groups />
          <AnswerLegend />
        </ResultBox>
        <ResultBox title="正确率" style={styles.accuracy}>
          <View style={styles.score}>
            <CText style={styles.percent}>{Math.floor((succTotal * 100) / total)}%</CText>
            {showsGift && gift && <PetWithGift {...gift} />}
          </View>
        </ResultBox>
      </View>
      <CText style={styles.count}>{`共${total}题，答对${succTotal}，答错${errTotal}`}</CText>
    </>
  );
}

function Groups() {
  // The exercise screen below empties its list before this one has gone.
  const [stars] = useState(() => getStore().getState().khlxInfo.starList);
  const groups = Array.from({ length: Math.ceil(stars.length / briefSummaryNumber) }, (_, index) =>
    stars.slice(index * briefSummaryNumber, (index + 1) * briefSummaryNumber),
  );
  return (
    <ScrollView style={styles.scroll} contentContainerStyle={styles.groups} showsVerticalScrollIndicator={false}>
      {groups.map((group, index) => (
        <View key={index} style={styles.group}>
          <View style={styles.header}>
            <View style={styles.line} />
            <CText style={styles.number}>{`${index + 1}/${group.length}`}</CText>
            <View style={styles.line} />
          </View>
          <AnswerTiles stars={group} size={88} />
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  boxes: { marginTop: 80, flexDirection: 'row', gap: 40 },
  details: { width: 1090, height: 560, paddingBottom: 24 },
  accuracy: { width: 550, height: 560 },
  scroll: { flex: 1, width: '100%' },
  groups: {
    flexGrow: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    alignContent: 'center',
    columnGap: 40,
    rowGap: 20,
    paddingVertical: 12,
  },
  group: { width: 5 * 88 + 4 * 12, gap: 8 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 20 },
  line: { flex: 1, height: 4, borderRadius: 2, backgroundColor: colours.line },
  number: { fontSize: 36, color: colours.softInk },
  score: { flex: 1, flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: 20 },
  percent: { fontSize: 84, fontWeight: 'bold', color: colours.accent },
  count: { marginTop: 20, fontSize: 48, color: colours.ink },
});
