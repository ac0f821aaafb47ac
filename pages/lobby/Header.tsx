import { Pressable, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { Ground, Image } from '@/component/Image';
import { ImagePressable, ownSize, Panel } from '@/component/widgets';
import { sliding } from '@/component/widgets/quadratic';
import { goBack } from '@/store';
import { appStyles } from '@/utils/appStyles';
import { onlineListImages as images } from '@/utils/image/onlineListImages';
import { showFriendSearch } from './FriendSearch';
import { showVsListSearchCondition } from './VsListSearchCondition';

const tabs = [
  { name: '对弈大厅', active: images.vsList, inactive: images.sVsList },
  { name: '棋手列表', active: images.userList, inactive: images.sUserList },
  { name: '好友列表', active: images.friends, inactive: images.sFriends },
];

interface TabProps {
  tab: number;
  onChoose: (tab: number) => void;
}

export function Header(props: TabProps) {
  return (
    <View style={styles.band}>
      <View style={styles.side}>
        <ImagePressable
          img={images.backImg}
          accessibilityLabel="返回"
          pressAbleStyle={styles.back}
          onClick={() => goBack()}
        />
      </View>
      <View style={appStyles.center}>
        <TabStrip {...props} />
      </View>
      <View style={styles.side}>
        <Tool picture={images.searchBtn} name="搜索棋手" onPress={showFriendSearch} />
        <Tool picture={images.settingBtn} name="条件设置" onPress={showVsListSearchCondition} />
      </View>
    </View>
  );
}

function TabStrip({ tab, onChoose }: TabProps) {
  const { width } = ownSize(images.slideBg);
  const slide = { ...sliding(), transform: [{ translateX: width * (0.33 * tab || 0.01) }] };
  return (
    <Panel picture={images.slideBg} style={appStyles.rowHC}>
      <Animated.View style={[styles.slider, slide]}>
        <Image source={images.slideBtn} style={ownSize(images.slideBtn)} />
      </Animated.View>
      {tabs.map(({ name, active, inactive }, index) => (
        <Pressable
          key={name}
          role="tab"
          aria-label={name}
          aria-selected={index === tab}
          style={[appStyles.center, styles.tab]}
          onPress={() => onChoose(index)}
        >
          <View style={ownSize(active)}>
            <Ground source={index === tab ? active : inactive} />
          </View>
        </Pressable>
      ))}
    </Panel>
  );
}

const Tool = ({ picture, name, onPress }: { picture: number; name: string; onPress: () => void }) => (
  <Pressable
    role="button"
    aria-label={name}
    onPress={onPress}
    style={({ pressed }) => [styles.tool, pressed && styles.pressed]}
  >
    <Image source={picture} style={ownSize(picture)} />
  </Pressable>
);

const styles = StyleSheet.create({
  band: { flex: 1, flexDirection: 'row', paddingTop: 20 },
  side: { width: 340, flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  back: { height: '90%', aspectRatio: 167 / 165 },
  // A finger may miss the strip a little.
  tab: { alignSelf: 'stretch', marginVertical: -20 },
  slider: { position: 'absolute', left: 0 },
  // The signs are small: a round plate makes them easy to see and to hit.
  tool: {
    ...appStyles.fullCenter,
    width: 150,
    height: 150,
    borderWidth: 9,
    borderRadius: 75,
    borderColor: '#fff4dc',
    backgroundColor: '#e2701a',
  },
  pressed: { opacity: 0.4 },
});
