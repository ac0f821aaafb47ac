import { StyleSheet } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { ownSize, Panel } from '@/component/widgets';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { noviceBattleImages as images } from '@/utils/image/noviceBattleImages';

const medals = [images.rank1, images.rank2, images.rank3];

interface PlaceMarkProps {
  /** from 0; -1 for none */
  rank: number;
  /** white, for a coloured band */
  isLight?: boolean;
  /** the number stands without its badge */
  isBare?: boolean;
}

/** A place on a board: a medal for the first three, then its number. */
export function PlaceMark({ rank, isLight, isBare }: PlaceMarkProps) {
  const medal = medals[rank];
  if (medal) return <Image source={medal} aria-label={`第${rank + 1}名`} style={ownSize(medal)} />;
  if (isBare || rank < 0)
    return <CText style={[styles.text, isLight && styles.light]}>{rank < 0 ? '未上榜' : rank + 1}</CText>;
  return (
    <Panel picture={images.rankNumBg} style={appStyles.fullCenter}>
      <CText style={styles.text}>{rank + 1}</CText>
    </Panel>
  );
}

const styles = StyleSheet.create({
  text: { fontSize: 42, fontWeight: 'bold', color: colours.ink },
  light: { color: 'white' },
});
