import { useLocalSearchParams, useNavigation } from 'expo-router';
import { useState } from 'react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useMSafeAreaInsets } from '@/component/canvas';
import { CText } from '@/component/CText';
import { ImageBackground } from '@/component/Image';
import { Backdrop, ImagePressable } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { useStackNavigationOptions } from '@/hooks/useStackNavigationOptions';
import { isLoggedIn } from '@/models/session';
import { host } from '@/platform/host';
import { goBack } from '@/store';
import { colours } from '@/utils/colours';
import { showMsgBoxTs } from '@/utils/feedback';
import { accountImages } from '@/utils/image/accountImages';
import { commonFiles } from '@/utils/image/commonFiles';
import { parseMyParams } from '@/utils/routeParams';
import { Agreement } from './Agreement';
import { Mascots } from './Mascots';
import { getStr, type SignInMode } from './mode';
import { OtherWays } from './OtherWays';
import { PhoneForm } from './PhoneForm';
import { newState } from './qrPage';
import { checkLoginWithUserInfo, wechatAppLogin } from './wechat';
import { WeChatPage } from './WeChatPage';

/** Logs in to an account, or binds a phone or an outside account to the present one. */
export function Login() {
  const navigation = useNavigation();
  const hasWayBack = useAppSelector(isLoggedIn);
  const { isBind: asked } = parseMyParams<{ isBind?: unknown }>(useLocalSearchParams());
  // A plain parameter arrives as a text.
  const isBind = Boolean(asked) && asked !== 'false' && asked !== '0';
  // A sign-in may end when this screen is long closed.
  const onDone = () => navigation.isFocused() && goBack();
  const mode: SignInMode = { isBind, word: getStr(isBind), onDone };
  useStackNavigationOptions({ headerShown: false, title: isBind ? '绑定帐号' : '登录' });

  const [hasAgreed, setAgreed] = useState(false);
  const ifAgreed = (action: () => void) => {
    if (hasAgreed) action();
    else showMsgBoxTs({ content: '请仔细阅读用户协议和隐私政策并勾选同意!' });
  };

  /** the running sign-in on WeChat's page */
  const [qrState, setQrState] = useState('');
  const wechatLogin = (qr: boolean) => {
    if (qr || host.os === 'web') setQrState(newState());
    else void wechatAppLogin(mode);
  };
  const onWeChatAnswer = (answer: unknown) => {
    if (checkLoginWithUserInfo(answer, mode)) setQrState('');
  };

  return (
    <View style={styles.screen}>
      <Backdrop source={commonFiles.main_bg} />
      <Mascots />
      <Form>
        <ImageBackground source={accountImages.title} style={styles.title}>
          <CText style={styles.titleText}>{`手机${mode.word}`}</CText>
        </ImageBackground>
        <PhoneForm mode={mode} ifAgreed={ifAgreed} />
        <OtherWays mode={mode} ifAgreed={ifAgreed} wechatLogin={wechatLogin} />
        <Agreement hasAgreed={hasAgreed} onChange={setAgreed} gapAbove={GAP} />
      </Form>
      {qrState !== '' && <WeChatPage state={qrState} onAnswer={onWeChatAnswer} />}
      {(hasWayBack || qrState !== '') && (
        <ImagePressable
          img={commonFiles.close_btn}
          accessibilityLabel="关闭"
          onClick={() => (qrState ? setQrState('') : goBack())}
          pressAbleStyle={styles.close}
        />
      )}
    </View>
  );
}

/** Between its parts. */
const GAP = 34;

function Form({ children }: { children: ReactNode }) {
  const { bottom } = useMSafeAreaInsets();
  return (
    <View style={[styles.form, { bottom: bottom + 60 }]}>
      <View style={styles.paper} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: '#fff4d6' },
  form: { position: 'absolute', width: '100%', alignItems: 'center', gap: GAP },
  // From the title's middle down.
  paper: {
    position: 'absolute',
    top: 69,
    bottom: -36,
    width: 1240,
    borderRadius: 80,
    borderWidth: 12,
    borderColor: colours.band,
    backgroundColor: colours.paper,
  },
  title: { width: 520, height: 138, justifyContent: 'center', alignItems: 'center' },
  titleText: { fontSize: 50, fontWeight: 'bold', color: colours.softInk },
  close: { position: 'absolute', top: '20%', right: '20%', width: 100, height: 100 },
});
