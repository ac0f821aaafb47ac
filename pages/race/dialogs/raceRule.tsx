import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Dialog } from '@/component/boxes';
import { CText } from '@/component/CText';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { showMsgBoxTs } from '@/utils/feedback';
import { raceImages } from '@/utils/image/raceImages';
import { type Paragraph, ruleParagraphs, ruleTitles } from './ruleTexts';

/** Returns what closes the box. */
export const showRaceRule = ({ raceType = 0 }: { raceType?: number } = {}) =>
  showMsgBoxTs({ title: ruleTitles[raceType], content: getHtmlDesc(raceType), noBut: true });

const composed = new Map<number, ReactNode>();

/** A kind's rules, composed once a run; nothing for an unknown kind. */
export function getHtmlDesc(raceType = 0, isTitleOnly = false): ReactNode {
  if (isTitleOnly || !ruleTitles[raceType]) return ruleTitles[raceType];
  if (!composed.has(raceType)) {
    const rows = ruleParagraphs(raceType).map((paragraph, at) => <RuleItem key={at} {...paragraph} />);
    composed.set(raceType, <View style={styles.rules}>{rows}</View>);
  }
  return composed.get(raceType);
}

const RuleItem = ({ spans, isIndented }: Paragraph) => (
  <CText style={[styles.body, isIndented && styles.indented]}>
    {spans.map((span, at) =>
      typeof span === 'string' ? (
        span
      ) : (
        <CText key={at} style={[styles.body, styles[span.look]]}>
          {span.text}
        </CText>
      ),
    )}
  </CText>
);

/** The rules on a panel of their own, for `showDialog`. */
export const RaceRuleModal = ({ raceType = 0 }: { raceType?: number }) => (
  <Dialog picture={raceImages.ruleModalBg} closeStyle={styles.close} style={styles.panel}>
    <View style={[appStyles.fullCenter, styles.pill]}>
      <CText style={appStyles.title_font}>{getHtmlDesc(raceType, true)}</CText>
    </View>
    <ScrollView style={styles.scroll}>{getHtmlDesc(raceType)}</ScrollView>
  </Dialog>
);

const styles = StyleSheet.create({
  rules: { gap: 30 },
  body: { fontSize: 45, lineHeight: 72, color: colours.softInk },
  indented: { marginHorizontal: '5%' },
  head: { lineHeight: 80, fontWeight: 'bold', color: colours.ink },
  highlight: { fontWeight: 'bold', color: colours.accent },
  account: { textDecorationLine: 'underline' },
  panel: { paddingTop: 50, paddingBottom: 80, gap: 20 },
  close: { top: '4%', right: '4%' },
  pill: { width: '60%', height: 94, borderRadius: 47, backgroundColor: colours.band },
  scroll: { width: '86%' },
});
