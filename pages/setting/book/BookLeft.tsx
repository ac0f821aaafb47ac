import { ScrollView, StyleSheet, View } from 'react-native';
import { platConfig } from '@/component/canvas';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { Backdrop, ImagePressable, useSingleClick } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { invitationText, showShare } from '@/modals/share';
import { showLogin } from '@/modals/showLogin';
import { calcExpLevelString, getBindPhone, getLoginAckUserInfo, getOutsideKind, isLowRAMDevice } from '@/models/user';
import { verDesc } from '@/platform/config';
import { Appcfg } from '@/utils/appcfg';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { homeAvatarImages } from '@/utils/image/homeAvatarImages';
import { userSettingImages as pictures } from '@/utils/image/userSettingImages';
import { parsePhotoUrl } from '@/utils/photo';
import { BookLeftItem } from '../account/BookLeftItem';
import { handleGoToLogin } from '../account/leaving';
import { LoginMethod } from '../account/LoginMethod';
import { CourseRow, IdentityRows, TeenModeRow } from '../account/ownRows';
import { handleModifyLevel, handleModifyName, handleUploadUerPhoto } from '../account/profileEdits';
import { grounds } from '../grounds';

/** Who the learner is, and the keys to the account. */
export const BookLeft = () => (
  <View style={[styles.page, isLowRAMDevice() && styles.plainPage]}>
    <Backdrop source={pictures.bookLeft} />
    <View style={styles.upper}>
      <Profile />
      <ScrollView contentContainerStyle={styles.rows} persistentScrollbar>
        <IdentityRows />
        <TeenModeRow />
        <LoginMethod />
      </ScrollView>
    </View>
    <AccountButtons />
    <CText style={styles.version}>{verDesc}</CText>
  </View>
);

function Profile() {
  const { _photo, _nickname, _exp } = useAppSelector(getLoginAckUserInfo);
  const isOnline = !Appcfg.is_offline_hd;
  const changePhoto = () => handleUploadUerPhoto({ notAPicture: '只是支持图片', albumQuality: 1 });
  return (
    <View style={[styles.profile, isLowRAMDevice() && styles.plainProfile]}>
      <View style={styles.portrait}>
        <Image source={parsePhotoUrl(_photo)} accessibilityLabel="头像" style={styles.photo} />
        {isOnline && <Button text="点击更换" onPress={changePhoto} isSmall />}
      </View>
      <View style={styles.facts}>
        <View style={appStyles.rowHC}>
          <CText style={styles.name} numberOfLines={1}>
            {_nickname}
          </CText>
          {isOnline && <Pencil name="修改名字" onPress={handleModifyName} />}
        </View>
        <Image source={pictures.nickSep} resizeMode="stretch" style={styles.line} />
        <CourseRow smallType="small" />
        <BookLeftItem
          prefix="我的棋力:"
          suffix={calcExpLevelString(_exp)}
          smallType="small"
          button={isOnline && <Pencil name="修改等级" onPress={handleModifyLevel} />}
        />
      </View>
    </View>
  );
}

function AccountButtons() {
  const isWhole = useAppSelector((state) => getOutsideKind(state) !== '' && getBindPhone(state) !== '');
  const code = useAppSelector((state) => state.extraInfo.code);
  const bind = useSingleClick(() => showLogin(true));
  const invite = () => showShare({ type: 'link', description: invitationText(code) });
  return (
    <View style={styles.buttons}>
      <Button text="切换账号" onPress={useSingleClick(handleGoToLogin)} />
      {!isWhole && <Button text="帐号绑定" onPress={bind} isNext />}
      {!Appcfg.is_offline_hd && <Button text="邀请好友" onPress={invite} />}
    </View>
  );
}

interface ButtonProps {
  text: string;
  onPress: () => void;
  isSmall?: boolean;
  /** what most will press next */
  isNext?: boolean;
}

const Button = ({ text, onPress, isSmall, isNext }: ButtonProps) => (
  <ImagePressable
    img={isNext ? homeAvatarImages.detailButton : pictures.exchangeAvatarBg}
    textDesc={text}
    onClick={onPress}
    pressAbleStyle={isSmall ? styles.smallButton : styles.button}
    textStyle={[styles.buttonText, isSmall && styles.smallText, isNext && styles.nextText]}
  />
);

const Pencil = ({ name, onPress }: { name: string; onPress: () => void }) => (
  <ImagePressable img={pictures.modify} accessibilityLabel={name} onClick={onPress} pressAbleStyle={styles.pencil} />
);

const SCALE = platConfig.usBookLeftAddWidthScale;
const WIDTH = 960 * SCALE;

const styles = StyleSheet.create({
  page: {
    width: WIDTH,
    marginRight: -70,
    zIndex: 1,
    paddingTop: 56,
    paddingBottom: 50,
    paddingLeft: 54,
    paddingRight: 0.16 * WIDTH,
  },
  plainPage: {
    paddingRight: 0.06 * WIDTH,
    borderRightWidth: 6,
    borderRadius: 50,
    borderColor: colours.band,
    backgroundColor: colours.paper,
  },
  upper: { flex: 3 },
  profile: { flexDirection: 'row', alignItems: 'center', gap: 24, marginBottom: 24 },
  plainProfile: { ...grounds.flat, padding: 14, borderRadius: 28 },
  portrait: { alignItems: 'center', gap: 8 },
  photo: { width: 200, height: 200, borderRadius: 28, borderWidth: 10, borderColor: 'white', backgroundColor: 'white' },
  facts: { flex: 1, gap: 12 },
  name: {
    flexShrink: 1,
    marginRight: 16,
    fontSize: 44 * platConfig.usFontScale,
    fontWeight: 'bold',
    color: colours.ink,
  },
  pencil: { width: 60 * SCALE, height: 60 * SCALE },
  line: { width: '100%', height: 4 },
  rows: { gap: 20 },
  buttons: { flex: 0.8, flexDirection: 'row', justifyContent: 'space-evenly', alignItems: 'center' },
  button: { width: 240 * SCALE, height: 104 * SCALE },
  smallButton: { width: 190 * SCALE, height: 66 * SCALE },
  buttonText: { fontSize: 38 * platConfig.usFontScale, fontWeight: 'bold', color: colours.softInk },
  smallText: { fontSize: 32 },
  nextText: { color: 'white' },
  version: {
    position: 'absolute',
    left: 54,
    right: 0.16 * WIDTH,
    bottom: 56,
    fontSize: 31,
    textAlign: 'center',
    color: colours.softInk,
  },
});
