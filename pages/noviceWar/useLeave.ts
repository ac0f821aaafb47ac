import { useIsFocused, useNavigation, useRoute } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { PacketType } from '@/protocol';
import { goBack } from '@/store';
import eventBus from '@/utils/event';

const HOME = 'pages/home/home';

/**
 * Gives what takes this screen off the stack, once. A room that opens above it does so too, and stays.
 * Opened by its address the screen is the only one, and home takes its place.
 */
export function useLeave(): () => void {
  const navigation = useNavigation();
  const { key } = useRoute();
  const isFocused = useIsFocused();
  const [hasEntered, setHasEntered] = useState(false);
  const hasLeft = useRef(false);
  useEffect(() => eventBus.on(PacketType.wq_enter_room_ack, () => setHasEntered(true)), []);
  useEffect(() => {
    if (!hasEntered || isFocused) return;
    navigation.dispatch((state) => {
      const others = state.routes.filter((route) => route.key !== key);
      const routes = state.routes[0].key === key ? [{ name: HOME, key: `home-${key}` }, ...others] : others;
      return { type: 'RESET', payload: { ...state, routes, index: routes.length - 1 } };
    });
  }, [hasEntered, isFocused, navigation, key]);

  return () => {
    if (hasEntered || hasLeft.current) return;
    hasLeft.current = true;
    goBack();
  };
}
