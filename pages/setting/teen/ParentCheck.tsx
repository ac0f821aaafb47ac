import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { TouchTarget } from '@/component/widgets';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { getRand } from '@/utils/data';
import { CHOSEN, grounds } from '../grounds';

/** The numerals of banks and contracts, which a small child can't read yet. */
const NUMERALS = '零壹贰叁肆伍陆柒捌玖';
const KEYS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 0];
const LENGTH = 3;

function drawDigits(): number[] {
  const digits = new Set<number>();
  while (digits.size < LENGTH) digits.add(getRand(0, 10));
  return [...digits];
}

interface ParentCheckProps {
  onPassed: () => void;
  /** of the keys that have been tapped */
  highlight?: string;
  showsTapped?: boolean;
}

/** Three numerals to be tapped in their order. A wrong try brings three new ones. */
export function ParentCheck({ onPassed, highlight = CHOSEN, showsTapped }: ParentCheckProps) {
  const [numList, setNumList] = useState(drawDigits);
  const [hitNumList, setHitNumList] = useState<number[]>([]);
  const tap = (digit: number) => {
    const tapped = [...hitNumList, digit];
    setHitNumList(tapped.length < LENGTH ? tapped : []);
    if (tapped.length < LENGTH) return;
    if (tapped.join() === numList.join()) onPassed();
    else setNumList(drawDigits());
  };
  return (
    <View style={styles.check}>
      <CText style={appStyles.modalTitle}>家长验证，请依次点击</CText>
      <CText style={styles.numerals}>{numList.map((digit) => `${NUMERALS[digit]} `)}</CText>
      <View style={styles.keys}>
        {KEYS.map((digit) => (
          <TouchTarget
            key={digit}
            size={styles.key}
            accessibilityRole="button"
            onPress={() => tap(digit)}
            style={[styles.key, hitNumList.includes(digit) && { backgroundColor: highlight }]}
          >
            <CText style={[appStyles.btn_font, !hitNumList.includes(digit) && appStyles.font_color]}>{digit}</CText>
          </TouchTarget>
        ))}
      </View>
      {showsTapped && <CText style={appStyles.font_comm}>{JSON.stringify(hitNumList)}</CText>}
    </View>
  );
}

const KEY = 112;
const GAP = 60;

const styles = StyleSheet.create({
  check: { ...appStyles.center, gap: 110 },
  numerals: { fontSize: 150, fontWeight: 'bold', color: colours.ink },
  keys: { width: 5 * (KEY + GAP), flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: GAP },
  key: { ...appStyles.fullCenter, ...grounds.pressable, width: KEY, height: KEY, borderRadius: KEY / 2 },
});
