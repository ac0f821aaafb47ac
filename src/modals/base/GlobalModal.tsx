import { useEffect, useRef, useState } from 'react';
import { DeviceEventEmitter, Modal, StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, {
  Easing,
  FadeIn,
  FadeOut,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { DESIGN_SIZE } from '@/component/canvas/metrics';
import { CText } from '@/component/CText';
import { ImageBackground } from '@/component/Image';
import { appStyles } from '@/utils/appStyles';
import { MODAL_ANIM_DURATION } from '@/utils/constants';
import { commonImages } from '@/utils/image/commonImages';
import { getMsec } from '@/utils/time';
import { startTimer, stopTimer } from '@/utils/timers';
import type { TimerHandle } from '@/utils/timers';
import { ChildWrapper } from './ChildWrapper';
import { HIDE_MODAL, SHOW_MODAL, SHOW_TOAST } from './events';
import type { GlobalModalOptions, ToastOptions } from './events';
import { afterFadeOut, close, emptyQueue, expire, hide, hideToast, show, showToast } from './modalQueue';

const fade = { duration: MODAL_ANIM_DURATION, easing: Easing.inOut(Easing.quad) };
const TOAST_SECONDS = 0.5;

function useModalQueue() {
  const [queue, setQueue] = useState(emptyQueue);
  const toastTimer = useRef<TimerHandle>(undefined);

  useEffect(() => {
    const onShow = (options: GlobalModalOptions) => {
      const entry = { ...options, modalKey: options.modalKey ?? String(getMsec()) };
      setQueue((before) => show(before, entry));
      if (entry.maxShowTime) startTimer(entry.maxShowTime, () => setQueue((before) => expire(before, entry)));
    };
    const onToast = ({ msg, maxShowTime = TOAST_SECONDS }: ToastOptions) => {
      setQueue((before) => showToast(before, msg));
      stopTimer(toastTimer.current);
      toastTimer.current = startTimer(maxShowTime, () => setQueue(hideToast));
    };
    const subscriptions = [
      DeviceEventEmitter.addListener(SHOW_MODAL, onShow),
      DeviceEventEmitter.addListener(HIDE_MODAL, (key: string) => setQueue((before) => hide(before, key))),
      DeviceEventEmitter.addListener(SHOW_TOAST, onToast),
    ];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
      stopTimer(toastTimer.current);
    };
  }, []);

  return [queue, setQueue] as const;
}

/** Shows one entry at a time above the screens, the newest first, and short notices. */
export function GlobalModal() {
  const [queue, setQueue] = useModalQueue();
  const { isShown, isVisible, entries, toast } = queue;
  const window = useWindowDimensions();

  const opacity = useSharedValue(0);
  useEffect(() => {
    opacity.set(withTiming(isShown ? 1 : 0, fade));
    if (isShown || !isVisible) return;
    const timer = setTimeout(() => setQueue(afterFadeOut), MODAL_ANIM_DURATION);
    return () => clearTimeout(timer);
  }, [opacity, isShown, isVisible, setQueue]);
  const fading = useAnimatedStyle(() => ({ opacity: opacity.get() }));

  if (!isVisible) return null;
  const scale = window.height / DESIGN_SIZE.height;
  const canvas = { width: window.width / scale, height: DESIGN_SIZE.height, transform: [{ scale }] };
  const closeNewest = () => setQueue(close);
  return (
    <Modal visible transparent animationType="none" supportedOrientations={['landscape']} onRequestClose={closeNewest}>
      <Animated.View style={[styles.canvas, canvas, fading]}>
        {entries.length > 0 && <View style={styles.backdrop} />}
        {entries.map(({ modalKey, hideClose, Component }, index) => (
          <ChildWrapper
            key={modalKey}
            isEnabled={index === entries.length - 1}
            ignoreDelay={queue.ignoreDelay}
            hideClose={hideClose}
            onClosePress={closeNewest}
          >
            {Component}
          </ChildWrapper>
        ))}
        {toast !== undefined && (
          <Animated.View
            style={styles.toast}
            entering={FadeIn.duration(MODAL_ANIM_DURATION)}
            exiting={FadeOut.duration(MODAL_ANIM_DURATION)}
          >
            <ImageBackground source={commonImages.toast} resizeMode="stretch" style={appStyles.fullcenter}>
              <CText style={styles.toastText}>{toast}</CText>
            </ImageBackground>
          </Animated.View>
        )}
      </Animated.View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  canvas: { transformOrigin: 'top left', justifyContent: 'center', alignItems: 'center' },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: 'black', opacity: 0.7 },
  toast: { position: 'absolute', bottom: '20%', width: 394, height: 171 },
  toastText: { color: 'white', fontSize: 40 },
});
