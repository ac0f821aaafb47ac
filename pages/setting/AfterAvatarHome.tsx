import type { ReactNode } from 'react';
import { type ImageStyle, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { MSafeAreaView, platConfig } from '@/component/canvas';
import { CText } from '@/component/CText';
import { Image, ImageBackground } from '@/component/Image';
import { Backdrop, BigBackButton, ImagePressable, Panel } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { calcExpLevelString, getLoginAckUserInfo, getUid } from '@/models/user';
import { isTablet } from '@/platform/device';
import { getRouter } from '@/store';
import { Appcfg } from '@/utils/appcfg';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { commonFiles } from '@/utils/image/commonFiles';
import { homeAvatarImages as pictures } from '@/utils/image/homeAvatarImages';
import { userSettingImages } from '@/utils/image/userSettingImages';
import { parsePhotoUrl } from '@/utils/photo';
import { getRegisterTimeToNow } from '@/utils/time';
import { JumpItem } from './account/BookLeftItem';
import { LoginMethod } from './account/LoginMethod';
import { CourseRow, IdentityRows, TeenModeRow } from './account/ownRows';
import { handleModifyLevel, handleModifyName, handleUploadUerPhoto } from './account/profileEdits';
import { grounds } from './grounds';

const open = (name: string) => getRouter()?.push(`/pages/setting/${name}`);

/** The learner's own page, behind the avatar of the home screen. */
export const AfterAvatarHome = () => (
  <View style={styles.screen}>
    <Backdrop source={pictures.bg} resizeMode="cover" />
    <Image source={pictures.chessBox} style={styles.bowls} />
    <MSafeAreaView style={styles.page}>
      <BigBackButton />
      <CustomOtherDetailBg>
        <CustomDetailBg />
        <ScrollView style={styles.list} contentContainerStyle={styles.rows} showsVerticalScrollIndicator={false}>
          <CourseRow smallType="big" />
          <IdentityRows smallType="big" />
          <LoginMethod />
          <JumpItem
            prefix="我的收藏"
            headImage={userSettingImages.collections}
            smallType="big"
            onPress={() => open('userCollect')}
          />
          <JumpItem
            prefix="历史战绩"
            headImage={userSettingImages.battleHistory}
            smallType="big"
            onPress={() => open(`battleHistory/${getUid()}`)}
          />
          <JumpItem
            prefix="错题本"
            headImage={userSettingImages.errorQuestion}
            smallType="big"
            onPress={() => open('wrongQuestions')}
          />
          <TeenModeRow smallType="big" />
        </ScrollView>
      </CustomOtherDetailBg>
    </MSafeAreaView>
  </View>
);

const CustomOtherDetailBg = ({ children }: { children: ReactNode }) => (
  <Panel picture={pictures.otherDetailBg} style={styles.panel}>
    {children}
  </Panel>
);

function CustomDetailBg() {
  const { _photo, _nickname, _exp, _birthday } = useAppSelector(getLoginAckUserInfo);
  return (
    <View style={styles.card}>
      <View style={styles.meadow}>
        <Backdrop source={pictures.bg} resizeMode="cover" />
        <Image source={commonFiles.owl} style={styles.owl} />
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="更换头像"
          disabled={!!Appcfg.is_offline_hd}
          onPress={() => handleUploadUerPhoto({ notAPicture: '只支持图片', albumQuality: 0.5 })}
        >
          <ImageBackground source={pictures.avatarBg} style={styles.frame}>
            <Image source={parsePhotoUrl(_photo)} style={styles.photo} />
          </ImageBackground>
          <Pencil style={styles.photoPencil} />
        </Pressable>
      </View>
      <CText style={styles.days}>鸮博士已经陪伴您 {getRegisterTimeToNow(_birthday)} 天</CText>
      <EditItem label="我的昵称" value={_nickname} onPress={handleModifyName} />
      <EditItem label="我的棋力" value={calcExpLevelString(_exp)} onPress={handleModifyLevel} />
    </View>
  );
}

const Pencil = ({ style }: { style?: ImageStyle }) =>
  !Appcfg.is_offline_hd && <Image source={userSettingImages.modify} style={[styles.pencil, style]} />;

const EditItem = ({ label, value, onPress }: { label: string; value: string; onPress: () => void }) => (
  <View style={appStyles.rowHSpVC}>
    <CText style={appStyles.title_font}>{label}</CText>
    <ImagePressable
      img={pictures.inputBg}
      accessibilityLabel={`${label} ${value}`}
      isDisable={!!Appcfg.is_offline_hd}
      onClick={onPress}
      pressAbleStyle={styles.field}
      innerIsRow="row"
      innerStackStyle={styles.inField}
      textStyle={styles.value}
    >
      <CText style={styles.value} numberOfLines={1}>
        {value}
      </CText>
      <Pencil />
    </ImagePressable>
  </View>
);

const SCALE = platConfig.homeAfterAvatarUserInfoScale;

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: colours.meadow },
  bowls: { position: 'absolute', top: -30, right: '14%', width: 620, height: 300 },
  page: { justifyContent: 'flex-end', alignItems: 'center', paddingBottom: 110 },
  panel: {
    width: isTablet() ? '86%' : '76%',
    height: 1220,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 36,
    paddingHorizontal: 76,
    paddingBottom: 20,
  },
  card: {
    ...grounds.flat,
    width: 846 * SCALE,
    height: 1044,
    justifyContent: 'space-between',
    alignItems: 'center',
    paddingHorizontal: 30,
    paddingBottom: 50,
    borderRadius: 56,
  },
  meadow: {
    width: 846 * SCALE,
    height: 440,
    flexDirection: 'row',
    justifyContent: 'center',
    alignItems: 'flex-end',
    gap: 30,
    paddingBottom: 40,
    borderTopLeftRadius: 56,
    borderTopRightRadius: 56,
    overflow: 'hidden',
    backgroundColor: colours.meadow,
  },
  owl: { width: 380, height: 366 },
  frame: { ...appStyles.fullCenter, width: 240, height: 240 },
  photo: { width: 208, height: 208, borderRadius: 34 },
  photoPencil: { position: 'absolute', right: -28, bottom: -12, width: 80, height: 80 },
  days: { fontSize: 44, color: colours.softInk },
  field: { width: '50%', height: 123 * SCALE },
  inField: { bottom: 2, paddingLeft: 30, paddingRight: 20 },
  value: { flex: 1, textAlign: 'center', fontSize: 36, fontWeight: 'bold', color: colours.ink },
  pencil: { width: 50, height: 50 },
  list: { flex: 1, height: 1100 },
  rows: { gap: 25 },
});
