import { Pressable, StyleSheet, View } from 'react-native';
import { useAnimatedStyle } from 'react-native-reanimated';
import { AnimatedImage, Image } from '@/component/Image';
import { ownSize, Panel } from '@/component/widgets';
import { useSlide } from '@/component/widgets/useSlide';
import { clsRankType } from '@/school';
import { appStyles } from '@/utils/appStyles';
import { chessHouseImages as images } from '@/utils/image/chessHouseImages';

const HALF = 405;

export const boardTabs = [
  {
    name: '每日活跃榜',
    label: images.dayAct,
    periods: [
      { rankType: clsRankType.today, name: '今日', on: images.todayAct, off: images.todayInAct },
      { rankType: clsRankType.yesterday, name: '昨日', on: images.yesterdayAct, off: images.yesterdayInAct },
    ],
  },
  {
    name: '每周积分榜',
    label: images.pointerWeek,
    periods: [
      { rankType: clsRankType.week, name: '本周', on: images.weekAct, off: images.weekInact },
      { rankType: clsRankType.lastWeek, name: '上周', on: images.lastWeekAct, off: images.lastWeekInact },
    ],
  },
];

interface TabsProps {
  pane: number;
  onChoose: (index: number) => void;
}

/** Activity or points. */
export const LefPart = ({ pane, onChoose }: TabsProps) => (
  <View role="tablist" style={styles.panes}>
    {boardTabs.map(({ name, label }, index) => (
      <Pressable key={name} role="tab" aria-label={name} aria-selected={index === pane} onPress={() => onChoose(index)}>
        <Panel picture={index === pane ? images.selected : images.unselected} style={appStyles.fullCenter}>
          <Image source={label} style={styles.label} />
        </Panel>
      </Pressable>
    ))}
  </View>
);

/** The running day or week, or the one before. */
export function PeriodSwitch({ pane, period, onChoose }: TabsProps & { period: number }) {
  const place = useSlide(period);
  const slide = useAnimatedStyle(() => ({ transform: [{ translateX: HALF * place.get() }] }));
  return (
    <Panel picture={images.tabBg} style={styles.strip}>
      <AnimatedImage source={images.tabSlider} style={[ownSize(images.tabSlider), styles.slider, slide]} />
      {boardTabs[pane].periods.map(({ name, on, off }, index) => (
        <Pressable
          key={index}
          role="tab"
          aria-label={name}
          aria-selected={index === period}
          onPress={() => onChoose(index)}
          style={[appStyles.center, styles.reach]}
        >
          <Image source={index === period ? on : off} style={ownSize(on)} />
        </Pressable>
      ))}
    </Panel>
  );
}

const styles = StyleSheet.create({
  panes: { marginTop: 170, alignItems: 'flex-end', gap: 30 },
  label: { width: 338, height: 104 },
  strip: { alignSelf: 'center', flexDirection: 'row', marginBottom: 14 },
  slider: { position: 'absolute', left: 7, top: 10 },
  // A finger may miss the strip a little.
  reach: { marginVertical: -30 },
});
