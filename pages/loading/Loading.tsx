import { useRouter } from 'expo-router';
import { useDeferredValue, useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image, prefetch } from '@/component/Image';
import { GlossyButton, TouchTarget } from '@/component/widgets';
import { rewardPictures } from '@/modals/receiveCoin';
import { colours } from '@/utils/colours';
import { commonFiles } from '@/utils/image/commonFiles';
import { homeImages } from '@/utils/image/homeImages';
import { loadingAnimationImages } from '@/utils/image/loadingAnimationImages';
import { signInImages } from '@/utils/image/signInImages';
import { ConsentDialog } from './ConsentDialog';
import { StartButton } from './StartButton';
import { StatusBar } from './StatusBar';
import { useConsent } from './useConsent';
import { useLeave } from './useLeave';
import { useStartUp } from './useStartUp';
import { Welcome } from './Welcome';

/** The screen itself comes first and its content in slices, so that a slow browser goes on drawing. */
export function Loading() {
  const showsContent = useDeferredValue(true, false);
  return <View style={styles.screen}>{showsContent && <Content />}</View>;
}

/** From the consent to the login, while Dr. Owl waves; then the way home. */
function Content() {
  const { consent, agree } = useConsent();
  const { status, isLoggedIn, needsLogin, retry } = useStartUp(consent === 'given');
  const { countdown, handleGoTo } = useLeave(isLoggedIn);

  // While the button waits, a browser gets what shows at once behind it: home, the sign-in and its coins.
  useEffect(() => {
    if (isLoggedIn) prefetch(signInImages, rewardPictures, homeImages);
  }, [isLoggedIn]);

  const router = useRouter();
  const openLogin = () => router.push('/pages/account/Login');
  const askForLogin = useEffectEvent(openLogin);
  useEffect(() => {
    if (needsLogin) askForLogin();
  }, [needsLogin]);

  return (
    <>
      <Image source={loadingAnimationImages.bg} resizeMode="cover" style={styles.background} />
      <Welcome />
      {needsLogin && <WayOn text="登录" onClick={openLogin} />}
      {retry && <WayOn text="重试" onClick={retry} />}
      {isLoggedIn && <StartButton onLeave={handleGoTo} />}
      {isLoggedIn && (
        <TouchTarget size={styles.skip} style={styles.skip} onPress={handleGoTo} accessibilityRole="button">
          <CText style={styles.skipText}>{`${countdown}s后跳过`}</CText>
        </TouchTarget>
      )}
      {consent === 'given' && status !== '' && <StatusBar status={status} />}
      {consent === 'asking' && <ConsentDialog onAgree={agree} />}
    </>
  );
}

const WayOn = (way: { text: string; onClick: () => void }) => (
  <GlossyButton img={commonFiles.btn_orange_498_160} style={styles.wayOn} {...way} />
);

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: colours.paper },
  background: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  wayOn: { position: 'absolute', bottom: '30%', alignSelf: 'center' },
  skip: {
    position: 'absolute',
    top: 40,
    right: 20,
    width: 300,
    height: 90,
    borderRadius: 45,
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
    justifyContent: 'center',
    alignItems: 'center',
  },
  skipText: { color: 'white', fontSize: 52 },
});
