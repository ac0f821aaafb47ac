import { router, useIsFocused, usePathname } from 'expo-router';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { GlossyButton } from '@/component/widgets';
import { colours } from '@/utils/colours';
import { commonFiles } from '@/utils/image/commonFiles';
import { shopImages } from '@/utils/image/shopImages';
import { RouteParamsGone } from '@/utils/routeParams';
import { goHome, HOME } from './wayBack';

/** Where home itself has failed, the app starts anew. */
function leave(pathname: string) {
  if (pathname === HOME) router.replace('/');
  else goHome();
}

/** Stands where a screen could not be drawn. One whose arguments are missing just leads home. */
export function FailedScreen({ error }: { error: unknown }) {
  const pathname = usePathname();
  const isFocused = useIsFocused();
  const isGone = error instanceof RouteParamsGone;
  useEffect(() => {
    if (isGone && isFocused) leave(pathname);
  }, [isGone, isFocused, pathname]);
  if (isGone) return <View style={styles.screen} />;
  return (
    <View style={styles.screen}>
      <Image source={shopImages.cv} style={styles.owl} />
      <CText style={styles.text}>哎呀，这一页出了点小问题</CText>
      <GlossyButton img={commonFiles.btn_orange_498_160} text="返回首页" onClick={() => leave(pathname)} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'center', alignItems: 'center', gap: 60, backgroundColor: colours.paper },
  owl: { width: 330, height: 360 },
  text: { fontSize: 60, fontWeight: 'bold', color: colours.ink },
});
