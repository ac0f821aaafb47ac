import { useRef, useState } from 'react';
import { FlatList, Pressable, type ScrollView, StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image, ImageBackground } from '@/component/Image';
import { Text } from '@/component/Text';
import { fixedRows, ImagePressable } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { useMouseScroll } from '@/hooks/useMouseScroll';
import qpdata, { type BoardSkinInfo } from '@/models/qpdata';
import { hasOwnQiPan } from '@/models/user';
import { skinNumberInUse } from '@/school';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { throttleTs } from '@/utils/guards';
import { exchangeGiftImages as pictures } from '@/utils/image/exchangeGiftImages';
import { chooseSkin } from './chooseSkin';
import { GiftAndPersonaliseCommon } from './GiftAndPersonaliseCommon';
import { usePayKey } from './payKey';
import { SkinPreview } from './SkinPreview';

/** On a tablet, too, a third card looks in. */
const CARD_WIDTH = 900;
const GAP = 80;

/** The looks of the boards: one is free, the others are bought once. */
export function Personalise() {
  const row = useRef<ScrollView>(null);
  useMouseScroll(row);
  return (
    <GiftAndPersonaliseCommon type="personalise">
      <FlatList
        ref={(list) => void (row.current = list?.getNativeScrollRef() as ScrollView)}
        horizontal
        data={qpdata}
        initialNumToRender={4}
        keyExtractor={({ idx }) => String(idx)}
        {...fixedRows(CARD_WIDTH + GAP)}
        renderItem={({ item }) => <SkinCard skin={item} />}
        contentContainerStyle={styles.row}
        showsHorizontalScrollIndicator={false}
      />
    </GiftAndPersonaliseCommon>
  );
}

function SkinCard({ skin }: { skin: BoardSkinInfo }) {
  const { idx, title, price } = skin;
  const isOwned = useAppSelector(hasOwnQiPan(idx));
  const isInUse = useAppSelector((state) => skinNumberInUse(state.extraInfo.qpv) === idx);
  const [choose] = useState(() => throttleTs(() => chooseSkin(skin)));
  const payKey = usePayKey(price);
  const action = isInUse ? '使用中' : isOwned ? '已解锁' : '解锁';
  return (
    <Pressable accessible={false} onPress={() => isOwned && choose()} style={styles.card}>
      <ImageBackground source={pictures.title} style={styles.plate}>
        <CText style={appStyles.modalTitle}>
          {idx + 1}. {title}
          {price > 0 && <Text style={styles.price}>{` (${price}币) `}</Text>}
        </CText>
      </ImageBackground>
      <ImageBackground source={isOwned ? pictures.unlocked : pictures.locked} style={styles.ribbon}>
        <CText style={styles.ribbonText}>{isOwned ? '已解锁' : '待解锁'}</CText>
      </ImageBackground>
      <View>
        <SkinPreview skin={skin} side={0.65 * CARD_WIDTH} />
        {isInUse && <Image source={pictures.okTick} style={styles.tick} />}
      </View>
      <ImagePressable
        {...(isOwned ? ownKey : payKey)}
        textDesc={action}
        accessibilityLabel={`${title} ${action}`}
        onClick={choose}
        pressAbleStyle={styles.button}
      />
    </Pressable>
  );
}

const ownKey = { img: pictures.using, textStyle: appStyles.btn_font };

const styles = StyleSheet.create({
  row: { alignItems: 'center', paddingLeft: GAP, paddingBottom: 60 },
  card: {
    width: CARD_WIDTH,
    height: 1140,
    marginRight: GAP,
    alignItems: 'center',
    justifyContent: 'space-evenly',
    borderRadius: 64,
    borderWidth: 14,
    borderColor: '#f2a03d',
    backgroundColor: colours.paper,
    boxShadow: '0 14px 0 #b86a1c',
  },
  plate: { ...appStyles.fullCenter, width: 720, height: 130 },
  price: { color: colours.accent },
  ribbon: { position: 'absolute', top: -14, right: -14, width: 190, height: 190 },
  ribbonText: {
    position: 'absolute',
    top: 46,
    left: 42,
    width: 160,
    textAlign: 'center',
    fontSize: 32,
    lineHeight: 44,
    fontWeight: 'bold',
    color: 'white',
    transform: [{ rotate: '45deg' }],
  },
  tick: { position: 'absolute', right: -36, bottom: -30, width: 100, height: 100 },
  button: { width: 464, height: 130 },
});
