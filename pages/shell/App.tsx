import AntDesign from '@expo/vector-icons/AntDesign';
import { router, SplashScreen } from 'expo-router';
import * as ScreenOrientation from 'expo-screen-orientation';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { setAppcfg } from '@/utils/appcfg';
import { colours } from '@/utils/colours';
import { noteStart } from './startGate';

/** The app can do without either: a desktop browser can't be turned, and a missing font only costs a few signs. */
async function prepare() {
  const fonts = AntDesign.loadFont().catch(console.warn);
  await ScreenOrientation.lockAsync(ScreenOrientation.OrientationLock.LANDSCAPE).catch(() => {});
  await fonts;
}

/** The root screen: fonts and orientation, then the loading screen. */
export function App() {
  useEffect(() => {
    let isOpen = true;
    void prepare().then(() => {
      if (!isOpen) return;
      setAppcfg({});
      noteStart();
      router.replace('/pages/loading');
      void SplashScreen.hideAsync();
    });
    return () => {
      isOpen = false;
    };
  }, []);
  return <View style={styles.splash} />;
}

const styles = StyleSheet.create({ splash: { flex: 1, backgroundColor: colours.paper } });
