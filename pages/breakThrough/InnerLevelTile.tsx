import { Pressable, StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image, ImageBackground } from '@/component/Image';
import type { innerLevelState } from '@/school';
import { colours } from '@/utils/colours';
import { breakThroughImages as pictures } from '@/utils/image/breakThroughImages';
import { commonImages } from '@/utils/image/commonImages';

interface InnerLevelTileProps {
  inner: number;
  state: ReturnType<typeof innerLevelState>;
  onPress: () => void;
}

const words = { passed: '已通关', current: '未通关', locked: '未解锁' };

export function InnerLevelTile({ inner, state, onPress }: InnerLevelTileProps) {
  const isLocked = state === 'locked';
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`${inner} ${words[state]}`}
      disabled={isLocked}
      onPress={onPress}
      style={({ pressed }) => pressed && styles.pressed}
    >
      <ImageBackground source={isLocked ? pictures.item_bg_gray : pictures.item_bg} style={styles.tile}>
        {isLocked ? <Image source={pictures.lock} style={styles.lock} /> : <CText style={styles.number}>{inner}</CText>}
        {state === 'passed' && <Image source={commonImages.smallTick} style={styles.tick} />}
        {state === 'current' && (
          <View style={styles.badge}>
            <CText style={styles.badgeText}>{words.current}</CText>
          </View>
        )}
      </ImageBackground>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  pressed: { opacity: 0.6 },
  tile: { width: 340, height: 400, paddingBottom: 20, justifyContent: 'center', alignItems: 'center' },
  lock: { width: 110, height: 130 },
  number: { fontSize: 150, fontWeight: 'bold', color: colours.softInk, marginBottom: 50 },
  tick: { position: 'absolute', bottom: 56, width: 81, height: 81 },
  badge: {
    position: 'absolute',
    bottom: 62,
    paddingHorizontal: 28,
    paddingVertical: 10,
    borderRadius: 40,
    backgroundColor: colours.accent,
  },
  badgeText: { fontSize: 40, fontWeight: 'bold', color: 'white' },
});
