import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { colours } from '@/utils/colours';
import type { UserRecord } from '@/wire';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { calcExpLevelString, calcWinRatio } from '@/school';
import { Appcfg } from '@/utils/appcfg';
import { userInfoModalImages as images } from '@/utils/image/userInfoModalImages';
import { getRegisterTimeToNow } from '@/utils/time';

/** The rows of the player card. */
export function Facts({ user, onHistory }: { user: UserRecord; onHistory: () => void }) {
  return (
    <View style={styles.rows}>
      <Fact icon={images.avatar} label="棋力" value={calcExpLevelString(user._exp)} />
      {!Appcfg.is_offline_hd && <Fact icon={images.coin} label="围棋币" value={String(user._coin)} />}
      <Fact icon={images.winRate} label="胜率" value={`${calcWinRatio(user._win, user._fail)}%`} />
      <Fact icon={images.catHeader} label="鸮博士已陪伴" value={`${getRegisterTimeToNow(user._birthday ?? 0)}天`} />
      <Pressable role="button" aria-label="历史战绩" onPress={onHistory} style={styles.link}>
        <Row icon={images.history} label="历史战绩">
          <Image source={images.gotoHistory} style={styles.arrow} />
        </Row>
      </Pressable>
    </View>
  );
}

interface Labelled {
  icon: number;
  label: string;
}

const Fact = ({ value, ...row }: Labelled & { value: string }) => (
  <View style={styles.underlined}>
    <Row {...row}>
      <CText style={styles.value}>{value}</CText>
    </Row>
  </View>
);

const Row = ({ icon, label, children }: Labelled & { children: ReactNode }) => (
  <View style={styles.row}>
    <Image source={icon} style={styles.icon} />
    <CText style={styles.label}>{label}</CText>
    {children}
  </View>
);

const styles = StyleSheet.create({
  rows: { flex: 1, justifyContent: 'center', marginHorizontal: 90 },
  underlined: { borderBottomWidth: 3, borderColor: colours.line },
  row: { height: 122, flexDirection: 'row', alignItems: 'center', gap: 24 },
  link: { paddingVertical: 20 },
  icon: { width: 72, height: 72 },
  label: { flex: 1, fontSize: 44, fontWeight: 'bold', color: colours.softInk },
  value: { fontSize: 44, fontWeight: 'bold', color: colours.ink },
  arrow: { width: 44, height: 60 },
});
