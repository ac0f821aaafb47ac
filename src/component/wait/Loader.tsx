import { Pressable, StyleSheet, View } from 'react-native';
import { CText } from '../CText';
import { PortalsManager, useCloseOverlay } from '../overlay';
import { outward, touchMargin } from '../widgets/touchMargin';
import { WaitingView } from './WaitingView';

const CLOSE = { width: 80, height: 80 };

interface LoaderProps {
  content?: string;
  /** runs after the user has closed the loader by its button */
  closeCallback?: () => void;
}

/** A wait that the user may give up. */
export function Loader({ content, closeCallback }: LoaderProps) {
  const close = useCloseOverlay();
  const giveUp = () => {
    close();
    closeCallback?.();
  };
  const margin = touchMargin(CLOSE);
  return (
    <WaitingView tips={content}>
      <Pressable
        style={styles.close}
        hitSlop={margin}
        onPress={giveUp}
        accessibilityRole="button"
        accessibilityLabel="关闭"
      >
        {margin && <View style={outward(margin)} />}
        <CText>x</CText>
      </Pressable>
    </WaitingView>
  );
}

let openLoaders: (() => void)[] = [];

/** Returns what closes just this loader. */
export function showLoader(props: LoaderProps): () => void {
  const close = PortalsManager.push(<Loader {...props} />, true, () => {
    openLoaders = openLoaders.filter((other) => other !== close);
  });
  openLoaders.push(close);
  return close;
}

/** Closes the newest loader, wherever it lies. */
export const hideLoader = () => openLoaders.at(-1)?.();

const styles = StyleSheet.create({
  close: {
    ...CLOSE,
    marginTop: 20,
    borderRadius: 40,
    backgroundColor: '#FCEECF',
    justifyContent: 'center',
    alignItems: 'center',
  },
});
