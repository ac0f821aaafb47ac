import { useEffect, useEffectEvent } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { ImageSourcePropType } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useMSafeAreaInsets } from '@/component/canvas';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { PortalsManager, useCloseOverlay } from '@/component/overlay';
import { useSingleClick } from '@/component/widgets';
import { homeImages } from '@/utils/image/homeImages';
import { scenes, type Share, shareWechat } from './shareWechat';

/** Shares something through WeChat; to be pushed as an overlay. Without a `dst` the learner chooses where it goes. */
export const ShareView = (share: Share) => (share.dst ? <DirectShare {...share} /> : <ShareSheet {...share} />);

export const showShare = (share: Share) => void PortalsManager.push(<ShareView {...share} />);

function DirectShare(share: Share) {
  const close = useCloseOverlay();
  const send = useEffectEvent(() => {
    void shareWechat(share, share.dst === 'timeline' ? scenes.moments : scenes.chat);
    close();
  });
  useEffect(() => send(), []);
  return null;
}

const SLIDE_MS = 100;
const BELOW = 400;
const DIM = 0.7;

function ShareSheet(share: Share) {
  const close = useCloseOverlay();
  const { bottom } = useMSafeAreaInsets();
  /** 0 below the screen, 1 in its place */
  const risen = useSharedValue(0);
  useEffect(() => {
    risen.set(withTiming(1, { duration: SLIDE_MS }));
  }, [risen]);
  const dimmed = useAnimatedStyle(() => ({ backgroundColor: `rgba(0, 0, 0, ${DIM * risen.get()})` }));
  const slide = useAnimatedStyle(() => ({ transform: [{ translateY: BELOW * (1 - risen.get()) }] }));

  const choose = (scene: number) => {
    void shareWechat(share, scene);
    close();
  };
  const cancel = useSingleClick(() => risen.set(withTiming(0, { duration: SLIDE_MS }, () => scheduleOnRN(close))));
  return (
    <Animated.View style={[styles.backdrop, dimmed]} accessibilityViewIsModal>
      <Animated.View style={[styles.sheet, slide, { paddingBottom: bottom }]}>
        <View style={styles.choices}>
          <Choice picture={homeImages.share_py} name="微信" onPress={() => choose(scenes.chat)} />
          <Choice picture={homeImages.share_pyq} name="朋友圈" onPress={() => choose(scenes.moments)} />
        </View>
        <Pressable accessibilityRole="button" onPress={cancel} style={styles.cancel}>
          <CText style={styles.cancelText}>取消</CText>
        </Pressable>
      </Animated.View>
    </Animated.View>
  );
}

interface ChoiceProps {
  picture: ImageSourcePropType;
  name: string;
  onPress: () => void;
}

function Choice({ picture, name, onPress }: ChoiceProps) {
  const press = useSingleClick(onPress);
  return (
    <Pressable
      accessibilityRole="button"
      onPress={press}
      style={({ pressed }) => [styles.choice, pressed && styles.pressed]}
    >
      <Image source={picture} style={styles.picture} />
      <CText style={styles.name}>{name}</CText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  backdrop: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end' },
  sheet: { width: '100%', borderTopLeftRadius: 40, borderTopRightRadius: 40, backgroundColor: 'white' },
  choices: { flexDirection: 'row', justifyContent: 'center', gap: 200, paddingVertical: 18 },
  choice: { alignItems: 'center', gap: 10 },
  pressed: { opacity: 0.5 },
  picture: { width: 200, height: 200 },
  name: { fontSize: 36, color: '#333333' },
  cancel: { height: 90, borderTopWidth: 2, borderTopColor: '#e4e4e4', justifyContent: 'center', alignItems: 'center' },
  cancelText: { fontSize: 40, color: '#6ebd7c' },
});
