import { StyleSheet } from 'react-native';
import { colours } from '@/utils/colours';
import { CText } from '../CText';
import { PortalsManager, useCloseOverlay } from '../overlay';
import { TouchTarget } from '../widgets/TouchTarget';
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
  return (
    <WaitingView tips={content}>
      <TouchTarget
        size={CLOSE}
        style={styles.close}
        onPress={giveUp}
        accessibilityRole="button"
        accessibilityLabel="关闭"
      >
        <CText style={styles.cross}>x</CText>
      </TouchTarget>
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
  cross: { fontSize: 44, lineHeight: 52, fontWeight: 'bold', color: colours.ink },
});
