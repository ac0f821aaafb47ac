import { useIsFocused, useLocalSearchParams } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { MSafeAreaView } from '@/component/canvas';
import { FilmTitle, useSilence, VideoPlayer } from '@/component/player';
import { goBack } from '@/store';
import { showMsgBoxTs } from '@/utils/feedback';
import { requireMyParams } from '@/utils/routeParams';

interface VideoPlayParams {
  /** the film's whole address */
  uri: string;
  title?: string;
  /** the player's box; the whole screen unless given */
  style?: { width: number; height: number };
}

const leave = () => goBack();
const complain = () => showMsgBoxTs({ content: '播放视频失败！', callback: leave });

/** Plays any film on a black screen. */
export function VideoPlay() {
  const { uri, title, style } = requireMyParams<VideoPlayParams>(useLocalSearchParams());
  const isOnTop = useIsFocused();
  useSilence();
  return (
    <View style={styles.page}>
      <MSafeAreaView style={styles.content}>
        <View style={style ?? styles.whole}>
          <VideoPlayer uri={uri} onError={isOnTop ? complain : undefined} />
        </View>
        <View style={styles.header}>
          <FilmTitle title={title || '学习视频'} fontSize={50} onBack={leave} />
        </View>
      </MSafeAreaView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'black' },
  content: { justifyContent: 'center', alignItems: 'center' },
  whole: { width: '100%', height: '100%' },
  header: { position: 'absolute', top: 20, left: '1.5%', right: '1.5%', pointerEvents: 'box-none' },
});
