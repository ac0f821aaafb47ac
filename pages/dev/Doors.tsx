import { StyleSheet, View } from 'react-native';
import { ImagePressable } from '@/component/widgets';
import { commonFiles } from '@/utils/image/commonFiles';

/** A button for each thing that a developer's page can do, by its words. */
export const Doors = ({ doors }: { doors: Record<string, () => unknown> }) => (
  <View style={styles.doors}>
    {Object.entries(doors).map(([text, onClick]) => (
      <ImagePressable
        key={text}
        img={commonFiles.btn_orange_390_128}
        textDesc={text}
        onClick={onClick}
        pressAbleStyle={styles.door}
        textStyle={styles.doorText}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  doors: { flexDirection: 'row', flexWrap: 'wrap', gap: 30 },
  door: { width: 390, height: 128 },
  doorText: { fontSize: 44, fontWeight: 'bold', color: 'white' },
});
