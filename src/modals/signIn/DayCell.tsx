import { Pressable, StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { colours } from '@/utils/colours';
import { commonImages } from '@/utils/image/commonImages';
import { signInImages } from '@/utils/image/signInImages';
import type { SignInDay } from './days';

export function DayCell({ label, coins, state, isToday, onClaim }: SignInDay & { onClaim: () => void }) {
  const isSigned = state === 'signed';
  const shines = isSigned && isToday;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`${label} ${coins}围棋币${isSigned ? ' 已签到' : ''}`}
      disabled={state !== 'claimable'}
      onPress={onClaim}
      style={[styles.cell, coins === 7 && styles.last, isToday && styles.today]}
    >
      {shines && <Image source={signInImages.smallLight} style={styles.glow} />}
      <View style={[styles.header, shines && styles.brightHeader]}>
        <CText style={[styles.day, shines && styles.brightDay]}>{label}</CText>
      </View>
      <View style={styles.middle}>
        <Image source={signInImages.coin} style={[styles.coin, isSigned && styles.taken]} />
        {shines && <Image source={commonImages.bigTick} style={styles.tick} />}
        {isSigned && !isToday && <Image source={signInImages.alreadySignIn} style={styles.stamp} />}
      </View>
      <CText style={styles.amount}>x{coins}围棋币</CText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  cell: {
    width: 300,
    height: 275,
    alignItems: 'center',
    overflow: 'hidden',
    borderRadius: 36,
    borderWidth: 5,
    borderColor: colours.band,
    backgroundColor: 'white',
  },
  last: { width: 664 },
  today: { borderColor: colours.chosen },
  glow: { position: 'absolute', width: 320, height: 300 },
  header: { width: '100%', height: 64, justifyContent: 'center', alignItems: 'center', backgroundColor: '#ffe9ad' },
  brightHeader: { backgroundColor: colours.chosen },
  day: { fontSize: 38, fontWeight: 'bold', color: colours.softInk },
  brightDay: { color: 'white' },
  middle: { flex: 1, justifyContent: 'center', alignItems: 'center' },
  coin: { width: 130, height: 130 },
  taken: { opacity: 0.6 },
  tick: { position: 'absolute', width: 96, height: 94 },
  stamp: { position: 'absolute', width: 150, height: 130 },
  amount: { marginBottom: 8, fontSize: 34, fontWeight: 'bold', color: colours.ink },
});
