import { StyleSheet, View } from 'react-native';
import { ImagePressable } from '@/component/widgets';
import { categoryData } from '@/school';
import { colours } from '@/utils/colours';
import { questionLibImages } from '@/utils/image/questionLibImages';

export const Category = ({ chosen, onChoose }: { chosen: number; onChoose: (value: number) => void }) => (
  <View style={styles.column}>
    {categoryData.map(({ name, value }) => (
      <CategoryText key={value} name={name} isChosen={value === chosen} onPress={() => onChoose(value)} />
    ))}
  </View>
);

const CategoryText = ({ name, isChosen, onPress }: { name: string; isChosen: boolean; onPress: () => void }) => (
  <ImagePressable
    img={isChosen ? questionLibImages.tabOn : questionLibImages.tab}
    textDesc={name}
    onClick={onPress}
    pressAbleStyle={[styles.tab, isChosen && styles.chosenTab]}
    innerStackStyle={styles.label}
    textStyle={[styles.name, isChosen && styles.chosenName]}
  />
);

const styles = StyleSheet.create({
  column: { width: 340, alignItems: 'center', gap: 50, paddingTop: 6 },
  tab: { width: 300, height: 150 },
  chosenTab: { transform: [{ scale: 1.1 }] },
  label: { bottom: 4 },
  name: { fontSize: 56, fontWeight: 'bold', color: colours.softInk },
  chosenName: { color: 'white' },
});
