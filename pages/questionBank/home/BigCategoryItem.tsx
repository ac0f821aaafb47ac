import { Pressable, StyleSheet } from 'react-native';
import { CText } from '@/component/CText';
import { Ground, Image } from '@/component/Image';
import { colours } from '@/utils/colours';
import { questionLibImages } from '@/utils/image/questionLibImages';

export const SIDE_BAR = 400;

const stars = [
  { left: 44, top: 26, width: 40, height: 40 },
  { right: 34, top: 30, width: 48, height: 48 },
  { right: 22, bottom: 30, width: 30, height: 30 },
];

interface BigCategoryItemProps {
  name: string;
  level: string;
  isChosen: boolean;
  onPress: () => void;
}

/** A rank in the side bar. */
export function BigCategoryItem({ name, level, isChosen, onPress }: BigCategoryItemProps) {
  const color = isChosen ? colours.ink : colours.lightInk;
  return (
    <Pressable role="tab" aria-label={name} aria-selected={isChosen} onPress={onPress} style={styles.item}>
      {isChosen && <Ground source={questionLibImages.categoryOn} />}
      {isChosen &&
        stars.map((place, star) => (
          <Image key={star} source={questionLibImages.categoryStar} style={[styles.star, place]} />
        ))}
      <CText style={[styles.name, { color }]}>{name}</CText>
      <CText style={[styles.level, { color }]}>{level}</CText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  item: { width: SIDE_BAR, height: 210, marginBottom: 40, justifyContent: 'center', alignItems: 'center' },
  star: { position: 'absolute' },
  name: { fontSize: 62, fontWeight: 'bold' },
  level: { fontSize: 40 },
});
