import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { raised } from '@/component/raised';
import { Panel } from '@/component/widgets';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { raceImages } from '@/utils/image/raceImages';

interface PointerRaceHeaderProps {
  roomTitle: string;
  userOnline?: number;
  enRollInCnt?: number;
}

export function PointerRaceHeader({ roomTitle, userOnline = 0, enRollInCnt = 0 }: PointerRaceHeaderProps) {
  return (
    <View style={styles.header}>
      <View style={[styles.side, styles.counts]}>
        <Count text={`报名人数:${enRollInCnt}`} />
        <Count text={`房间人数: ${userOnline}`} />
      </View>
      <View style={styles.middle}>
        <Panel picture={raceImages.bigBanner} style={styles.banner}>
          <CText style={raised(styles.name)}>吃子大赛</CText>
        </Panel>
        <Panel picture={raceImages.titleBg} style={styles.plate}>
          <CText style={styles.title}>{roomTitle}</CText>
        </Panel>
      </View>
      <View style={styles.side}>
        <Image source={raceImages.pointRacePodium} style={styles.podium} />
      </View>
    </View>
  );
}

const Count = ({ text }: { text: string }) => (
  <Panel picture={raceImages.numsBg} style={appStyles.fullCenter}>
    <CText style={styles.count}>{text}</CText>
  </Panel>
);

const styles = StyleSheet.create({
  header: { width: '100%', height: 351, flexDirection: 'row' },
  side: { flex: 1, justifyContent: 'flex-end' },
  counts: { alignItems: 'flex-end', gap: 16, paddingBottom: 20 },
  count: { fontSize: 40, fontWeight: 'bold', color: 'white' },
  middle: { width: 760, alignItems: 'center', justifyContent: 'flex-end', gap: 6, paddingBottom: 10 },
  banner: { width: 720, height: 158, paddingBottom: 38, ...appStyles.fullCenter },
  name: { fontSize: 50, fontWeight: 'bold', color: 'white', letterSpacing: 8 },
  plate: { width: 490, height: 105, paddingBottom: 8, ...appStyles.fullCenter },
  title: { fontSize: 40, fontWeight: 'bold', color: colours.ink },
  // On a tablet it must stay clear of the rules' mark.
  podium: { width: 405, height: 216 },
});
