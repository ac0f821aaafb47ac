import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image, ImageBackground } from '@/component/Image';
import { ImagePressable, Tabs } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { Progress } from '@/modals/common/Progress';
import { getGiftInfoMap, setPetSelectIds } from '@/models/user';
import { type GiftCount, giftsByPlace, toggleGift } from '@/school';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { showToast } from '@/utils/feedback';
import { commonImages } from '@/utils/image/commonImages';
import { homePetImages as pictures } from '@/utils/image/homePetImages';
import { PET_SCALE } from './scale';

const places = { 帽子: pictures.hat, 领结: pictures.tie, 鞋子: pictures.shoes, 眼镜: pictures.glasses };

/** The wardrobe: a tab for each place on the cat. A decoration can be worn once all its pieces are there. */
export function DressUpBar() {
  const petInfo = useAppSelector((state) => state.extraInfo.petInfo);
  const selectIds = useAppSelector((state) => state.extraInfo.selectIds);
  const [tabIdx, setTabIdx] = useState(0);
  const [activeIdx, setActiveIdx] = useState(-1);
  const gifts = giftsByPlace(petInfo)[tabIdx];
  const active: GiftCount | undefined = gifts[activeIdx];
  const isWorn = !!active && selectIds.includes(active.id);

  const chooseTab = (index: number) => {
    setTabIdx(index);
    setActiveIdx(-1);
  };
  const dressUp = () => {
    if (!active) return;
    if (active.cur < active.total) showToast('继续学习解锁道具!');
    else setPetSelectIds(toggleGift(selectIds, active.id));
  };
  return (
    <ImageBackground source={pictures.rightBg} style={styles.bar}>
      <ScrollView key={tabIdx} contentContainerStyle={styles.grid} showsVerticalScrollIndicator={false}>
        {gifts.map((gift, i) => (
          <Cell
            key={gift.id}
            {...gift}
            isActive={i === activeIdx}
            onPress={() => setActiveIdx(i === activeIdx ? -1 : i)}
          />
        ))}
      </ScrollView>
      <ImagePressable
        img={isWorn ? pictures.using : pictures.click}
        textDesc={isWorn ? '取消装扮' : '装扮'}
        onClick={dressUp}
        pressAbleStyle={styles.button}
        textStyle={appStyles.btn_font}
      />
      <Tabs
        names={Object.keys(places)}
        current={tabIdx}
        onChoose={chooseTab}
        pictures={pictures}
        icon={(index) => <Image source={Object.values(places)[index]} style={styles.icon} />}
        style={styles.tabs}
        tabStyle={styles.tab}
      />
    </ImageBackground>
  );
}

function Cell({ id, cur, total, isActive, onPress }: GiftCount & { isActive: boolean; onPress: () => void }) {
  const { name, listSrc } = getGiftInfoMap()[id];
  return (
    <Pressable
      accessibilityRole="radio"
      accessibilityLabel={name}
      aria-checked={isActive}
      onPress={onPress}
      style={styles.cell}
    >
      <View style={[styles.tile, isActive && styles.activeTile]}>
        <Image source={listSrc} style={styles.thing} />
        {cur < total && (
          <ImageBackground source={pictures.unLock} resizeMode="stretch" style={styles.badge}>
            <CText style={styles.badgeText}>未解锁</CText>
          </ImageBackground>
        )}
        {isActive && <Image source={commonImages.smallTick} style={styles.tick} />}
      </View>
      <Progress cur={cur} total={total} fontSize={30} style={styles.progress} />
      <CText style={styles.name}>{name}</CText>
    </Pressable>
  );
}

const WIDTH = 662;

const styles = StyleSheet.create({
  bar: {
    width: WIDTH,
    height: 1010,
    paddingTop: 56,
    paddingBottom: 50,
    gap: 12,
    // It grows to the left and upwards.
    marginLeft: WIDTH * (PET_SCALE - 1),
    transformOrigin: 'bottom right',
    transform: [{ scale: PET_SCALE }],
  },
  tabs: { position: 'absolute', top: -50, alignSelf: 'center', gap: 4 },
  tab: { width: 146, height: 90 },
  icon: { width: 88, height: 70 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 44, paddingTop: 34, paddingHorizontal: 34 },
  cell: { width: '33.3%', alignItems: 'center', gap: 8 },
  tile: {
    ...appStyles.fullCenter,
    width: 180,
    height: 180,
    borderRadius: 32,
    borderWidth: 8,
    borderColor: '#ffe3a6',
    backgroundColor: '#ffe3a6',
  },
  activeTile: { borderColor: 'white', backgroundColor: '#ffc65c', boxShadow: `0 0 0 4px ${colours.chosen}` },
  thing: { width: 150, height: 150 },
  badge: { ...appStyles.fullCenter, position: 'absolute', top: -40, width: 184, height: 66, paddingBottom: 4 },
  badgeText: { fontSize: 25, fontWeight: 'bold', color: 'white' },
  tick: { position: 'absolute', right: -16, bottom: -16, width: 72, height: 72 },
  progress: { width: 150, height: 40, borderRadius: 20 },
  name: { fontSize: 30, fontWeight: 'bold', color: colours.softInk },
  button: { width: 464, height: 130, alignSelf: 'center' },
});
