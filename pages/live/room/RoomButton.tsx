import { Pressable, StyleSheet } from 'react-native';
import { CText } from '@/component/CText';
import { isTablet } from '@/platform/device';
import { css } from '../css';

interface RoomButtonProps {
  text: string;
  onPress: () => void;
  /** shares its row with three others */
  narrow?: boolean;
}

/** A button of the right panel; it stretches with its row, so it is drawn without a picture. */
export const RoomButton = ({ text, onPress, narrow }: RoomButtonProps) => (
  <Pressable
    role="button"
    onPress={() => onPress()}
    style={({ pressed }) => [styles.plate, narrow ? css.operateBtn_new1 : css.operateBtn_new, pressed && styles.down]}
  >
    <CText style={[styles.text, narrow && styles.narrow]} numberOfLines={1}>
      {text}
    </CText>
  </Pressable>
);

const styles = StyleSheet.create({
  plate: {
    flexGrow: 1,
    minHeight: isTablet() ? 78 : 150,
    justifyContent: 'center',
    alignItems: 'center',
    borderRadius: 30,
    borderWidth: 4,
    borderColor: '#fff3d6',
    backgroundColor: '#f88f2a',
    boxShadow: 'inset 0 -7px 0 #e0701a, inset 0 8px 10px #ffbd63',
  },
  down: { opacity: 0.5 },
  text: { color: 'white', fontWeight: 'bold', fontSize: 36 },
  narrow: { fontSize: isTablet() ? 29 : 36 },
});
