import { StyleSheet, View } from 'react-native';
import type { ImageSourcePropType } from 'react-native';
import { platConfig, useMSafeAreaInsets, useMWindowDimension } from '@/component/canvas';
import { Image } from '@/component/Image';
import { ImagePressable } from '@/component/widgets';
import { getRouter } from '@/store';
import { homeImages as pictures } from '@/utils/image/homeImages';
import { bands } from './bands';
import { NoviceWarButton } from './NoviceWarButton';

const TABLE = { width: 1593, height: 140 };

/** A table with the three big ways to play and practise. */
export function HomeBottom() {
  const { width } = useMWindowDimension();
  const { bottom } = useMSafeAreaInsets();
  const table = { width: Math.max(0.6 * width, TABLE.width), height: TABLE.height };
  return (
    <View style={[styles.bar, { paddingBottom: bottom }]} pointerEvents="box-none">
      <View style={[styles.buttons, { width: table.width }]} pointerEvents="box-none">
        <Image source={pictures.zhuozi} resizeMode="stretch" style={[styles.table, table]} />
        <BigButton picture={pictures.wyxq} name="我要下棋" address="/pages/practise/onlineList" />
        <NoviceWarButton />
        <BigButton picture={pictures.tkdq} name="题库大全" address="/pages/newQuestionLib" />
      </View>
    </View>
  );
}

const BigButton = (props: { picture: ImageSourcePropType; name: string; address: string }) => (
  <ImagePressable
    img={props.picture}
    accessibilityLabel={props.name}
    onClick={() => getRouter()?.push(props.address)}
    pressAbleStyle={styles.big}
  />
);

const styles = StyleSheet.create({
  bar: { flex: bands.bottom, alignItems: 'center', justifyContent: 'flex-end' },
  buttons: { flexDirection: 'row', justifyContent: 'space-evenly', alignItems: 'flex-end', paddingBottom: 40 },
  table: { position: 'absolute', left: 0, bottom: 0 },
  big: { width: 235 * platConfig.homeNormalImageScale, height: 250 * platConfig.homeNormalImageScale },
});
