import { StyleSheet, View } from 'react-native';
import { Breathing, ImagePressable, TextLink, useSingleClick } from '@/component/widgets';
import { commonFiles } from '@/utils/image/commonFiles';

interface OperateBtnsProps {
  /** the film has just ended */
  isOver: boolean;
  /** leads to the practice; absent until the film has been watched */
  onPractise?: () => void;
  /** skips the lesson, where that is allowed */
  onSkip?: () => void;
}

export function OperateBtns({ isOver, onPractise, onSkip }: OperateBtnsProps) {
  const practise = useSingleClick(() => onPractise?.());
  const skip = useSingleClick(() => onSkip?.());
  return (
    <View style={styles.bar}>
      {onPractise && (
        <Breathing isOn={isOver}>
          <ImagePressable
            img={commonFiles.btn_red_498_160}
            textDesc="课后练习"
            pressAbleStyle={styles.practise}
            textStyle={styles.practiseText}
            onClick={practise}
          />
        </Breathing>
      )}
      {onSkip && (
        <View style={styles.skip}>
          <TextLink text="太简单了直接跳过" onPress={skip} style={styles.skipText} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { width: '100%', minHeight: 143, alignItems: 'center', pointerEvents: 'box-none' },
  practise: { width: 511, height: 143 },
  practiseText: { fontSize: 45, fontWeight: 'bold', color: 'white' },
  skip: { position: 'absolute', right: 30, bottom: 20 },
  skipText: { fontSize: 34, color: '#6b5744' },
});
