import { Pressable, StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image, ImageBackground } from '@/component/Image';
import { Text } from '@/component/Text';
import { useAppSelector } from '@/hooks/store';
import { calcLevelString, getCoin, getLoginAckUserInfo } from '@/models/user';
import { isTablet } from '@/platform/device';
import { getRouter } from '@/store';
import { selectStudyInfoIndex } from '@/store/features/studyInfo';
import { Appcfg } from '@/utils/appcfg';
import { colours } from '@/utils/colours';
import { homeImages } from '@/utils/image/homeImages';
import { parsePhotoUrl } from '@/utils/photo';

/** Who plays here, with what they have earned; opens their page. */
export function UserInfo() {
  const _nickname = useAppSelector((state) => getLoginAckUserInfo(state)._nickname);
  const _photo = useAppSelector((state) => getLoginAckUserInfo(state)._photo);
  const lesson = useAppSelector(selectStudyInfoIndex);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`我的主页 ${_nickname}`}
      onPress={() => getRouter()?.push('/pages/home/afterAvatarHome')}
      style={({ pressed }) => [styles.room, pressed && styles.pressed]}
    >
      <View style={styles.panel}>
        <ImageBackground source={homeImages.tx_kuang} resizeMode="stretch" style={styles.frame}>
          <Text style={styles.name} numberOfLines={1} allowFontScaling={false}>
            {_nickname}
          </Text>
          {!Appcfg.is_offline_hd && <CoinView />}
          <ImageBackground source={homeImages.dengji} resizeMode="stretch" style={styles.level}>
            <CText style={styles.levelText}>{calcLevelString(lesson)}</CText>
          </ImageBackground>
        </ImageBackground>
        <View style={styles.disc}>
          <Image source={parsePhotoUrl(_photo)} style={styles.photo} />
        </View>
      </View>
    </Pressable>
  );
}

function CoinView() {
  const coin = useAppSelector(getCoin);
  return (
    <View style={styles.coins}>
      <Image source={homeImages.coin_icon} style={styles.coin} />
      <Text style={styles.coinText} allowFontScaling={false} accessibilityLabel={`围棋币${coin}`}>
        {coin}
      </Text>
    </View>
  );
}

const SCALE = isTablet() ? 1 : 1.2;
const DISC = 190;

const styles = StyleSheet.create({
  room: { width: 484 * SCALE, height: DISC * SCALE },
  pressed: { opacity: 0.6 },
  panel: { width: 484, height: DISC, transformOrigin: 'top left', transform: [{ scale: SCALE }] },
  frame: {
    position: 'absolute',
    right: 0,
    top: (DISC - 148) / 2,
    width: 414,
    height: 148,
    paddingLeft: DISC - 70 + 14,
    paddingRight: 12,
    justifyContent: 'center',
    gap: 8,
  },
  disc: {
    width: DISC,
    height: DISC,
    borderRadius: DISC / 2,
    backgroundColor: colours.paper,
    justifyContent: 'center',
    alignItems: 'center',
  },
  photo: { width: 170, height: 170, borderRadius: 85 },
  name: { fontSize: 36, lineHeight: 46, fontWeight: 'bold', color: colours.ink },
  level: {
    position: 'absolute',
    top: -28,
    right: -8,
    width: 100,
    height: 50,
    justifyContent: 'center',
    alignItems: 'center',
  },
  levelText: { fontSize: 25, fontWeight: 'bold', color: 'white' },
  coins: {
    alignSelf: 'flex-start',
    height: 55,
    borderRadius: 28,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingRight: 24,
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  coin: { width: 55, height: 55 },
  coinText: { fontSize: 34, fontWeight: 'bold', color: 'white' },
});
