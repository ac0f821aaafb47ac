import { useIsFocused, useNavigation, useRoute } from 'expo-router';
import { useEffect, useState } from 'react';
import { goBack } from '@/store';

const HOME = 'pages/home/home';

/**
 * Gives what takes this screen off the stack, and no other: a room that has been entered stays above.
 * Opened by its address the screen is the only one, and home takes its place.
 */
export function useLeave(): (why: 'entered' | 'left') => void {
  const navigation = useNavigation();
  const { key } = useRoute();
  const isFocused = useIsFocused();
  const [hasEntered, setHasEntered] = useState(false);
  useEffect(() => {
    if (!hasEntered || isFocused) return;
    navigation.dispatch((state) => {
      const others = state.routes.filter((route) => route.key !== key);
      const routes = state.routes[0].key === key ? [{ name: HOME, key: `home-${key}` }, ...others] : others;
      return { type: 'RESET', payload: { ...state, routes, index: routes.length - 1 } };
    });
  }, [hasEntered, isFocused, navigation, key]);

  return (why) => {
    if (why === 'entered') setHasEntered(true);
    else goBack();
  };
}
