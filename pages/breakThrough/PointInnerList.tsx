import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Backdrop, ImagePressable, useSingleClick } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { useParamsOnce } from '@/hooks/useParamsOnce';
import { playClick } from '@/models/sounds';
import { battleinfo, innerLevelState, outerTitle } from '@/school';
import { selectBreakThrough } from '@/store/features/messyState';
import { colours } from '@/utils/colours';
import { showToast } from '@/utils/feedback';
import { commonFiles } from '@/utils/image/commonFiles';
import { Header } from './Header';
import { InnerLevelTile } from './InnerLevelTile';
import { godtb } from './openInnerLevel';
import { useLevelAdvance } from './useLevelAdvance';

/** The ten inner levels of an outer one. */
export function PointInnerList() {
  const [outer, setOuter] = useState(useParamsOnce<{ index: number }>().index);
  const position = useAppSelector(selectBreakThrough);
  const open = useSingleClick(godtb);

  const turnTo = (next: number) => {
    playClick();
    if (next < 1) showToast('已经是第一关了');
    else if (next > battleinfo.length) showToast('已经是最后一关了');
    else setOuter(next);
  };
  useLevelAdvance(turnTo);

  return (
    <View style={styles.screen}>
      <Backdrop source={commonFiles.main_bg3} />
      <Header title={outerTitle(outer)} />
      <View style={styles.tiles}>
        {battleinfo[outer - 1].item.map((_, index) => (
          <InnerLevelTile
            key={index}
            inner={index + 1}
            state={innerLevelState(outer, index + 1, position)}
            onPress={() => open(outer, index + 1)}
          />
        ))}
      </View>
      <View style={styles.turns}>
        <ImagePressable
          img={commonFiles.up_btn}
          accessibilityLabel="上一关"
          pressAbleStyle={styles.turn}
          onClick={() => turnTo(outer - 1)}
        />
        <ImagePressable
          img={commonFiles.next_btn}
          accessibilityLabel="下一关"
          pressAbleStyle={styles.turn}
          onClick={() => turnTo(outer + 1)}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', alignItems: 'center', backgroundColor: colours.meadow },
  // Five to a row.
  tiles: { marginTop: 310, width: 5 * 340 + 4 * 50, flexDirection: 'row', flexWrap: 'wrap', gap: 50 },
  turns: { position: 'absolute', bottom: 90, flexDirection: 'row', gap: 160 },
  turn: { width: 392, height: 132 },
});
