import { deactivateKeepAwake } from 'expo-keep-awake';
import { NavigationBar } from 'expo-navigation-bar';
import { SplashScreen, Stack, usePathname, useRouter } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import { use, useEffect, useLayoutEffect } from 'react';
import type { ReactNode } from 'react';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { Canvas } from '@/component/canvas/Canvas';
import { ErrorGuard } from '@/component/ErrorGuard';
import { feedbackHost } from '@/component/feedbackHost';
import { noteUncovering, OverlayHost, SecondTapGuard } from '@/component/overlay';
import { ToastHost } from '@/component/toast/ToastHost';
import { GlobalModal } from '@/modals/base/GlobalModal';
import { injectRouter } from '@/store';
import store, { restored } from '@/store/store';
import { setFeedbackHost } from '@/utils/feedback';
import { FailedScreen } from './FailedScreen';
import { mayOpen } from './startGate';
import { useEscape } from './useEscape';
import { back, HOME } from './wayBack';
import { useLoginGate } from './useLoginGate';

// Modules run when they are first used; these listen, or read the address, from the start.
import '../exercises/board/foreground';
import '@/component/overlay/hardwareBack';
import '@/component/overlay/severalFingers';
import '@/platform/play';
import '@/platform/soundPlayer';
import '@/platform/speech';

// Before the router would hide it: the stored state comes first, and the first screen lets go of it.
void SplashScreen.preventAutoHideAsync();
setFeedbackHost(feedbackHost);

/** Their way back is their own. */
const withoutSwipeBack = ['pages/home/home', 'pages/setting/index'];

const optionsOf = ({ route }: { route: { name: string } }) => ({
  headerShown: false,
  animation: 'none' as const,
  autoHideHomeIndicator: true,
  navigationBarHidden: true,
  gestureEnabled: !withoutSwipeBack.includes(route.name),
});

/** Nothing lies beneath these by right. */
const lowest = ['/', '/pages/loading', HOME];

/** Around each screen. */
function Gate({ children }: { children: ReactNode }) {
  useLayoutEffect(() => {
    noteUncovering();
    return noteUncovering;
  }, []);
  if (!mayOpen(usePathname())) return null;
  return <ErrorGuard instead={(error) => <FailedScreen error={error} />}>{children}</ErrorGuard>;
}

function Screens() {
  const router = useRouter();
  const pathname = usePathname();
  const isOpen = mayOpen(pathname);
  injectRouter({ ...router, back });
  useEscape(!lowest.includes(pathname));
  useLoginGate(isOpen);
  useEffect(() => {
    if (!isOpen) router.replace('/');
  }, [router, isOpen]);
  return <Stack screenOptions={optionsOf} screenLayout={({ children }) => <Gate>{children}</Gate>} />;
}

/** Films keep the screen on under this name; nobody else lets go of it when the whole app closes over one. */
const releaseScreen = () => void deactivateKeepAwake('video').catch(() => {});

/** What every screen is drawn inside. Nothing is drawn before the stored state is back. */
export function RootLayout() {
  use(restored);
  useEffect(() => releaseScreen, []);
  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <StatusBar hidden />
      <NavigationBar hidden />
      <SecondTapGuard>
        <Canvas>
          <Provider store={store}>
            <ToastHost>
              <OverlayHost>
                <Screens />
                <GlobalModal />
              </OverlayHost>
            </ToastHost>
          </Provider>
        </Canvas>
      </SecondTapGuard>
    </SafeAreaProvider>
  );
}
