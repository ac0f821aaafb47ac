import { router, SplashScreen } from 'expo-router';
import * as ScreenOrientation from 'expo-screen-orientation';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { loadIcons } from '@/component/Icon';
import { setAppcfg } from '@/utils/appcfg';
import { colours } from '@/utils/colours';
import { noteStart } from './startGate';

/** The root screen: orientation, then the loading screen, which doesn't wait for the icon font: it shows no icons. */
export function App() {
  useEffect(() => {
    let isOpen = true;
    loadIcons().catch(console.warn);
    // A desktop browser can't be turned.
    const turned = ScreenOrientation.lockAsync(ScreenOrientation.OrientationLock.LANDSCAPE).catch(() => {});
    void turned.then(() => {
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
