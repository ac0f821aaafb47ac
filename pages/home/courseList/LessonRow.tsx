import { Pressable, StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import type { CourseRecord } from '@/school';
import { colours } from '@/utils/colours';
import { courseStripImages } from '@/utils/image/courseStripImages';

interface LessonRowProps {
  lesson: CourseRecord;
  isSelected: boolean;
  onChoose: (lesson: CourseRecord) => void;
  onPlay: (lesson: CourseRecord) => void;
}

export function LessonRow({ lesson, isSelected, onChoose, onPlay }: LessonRowProps) {
  const title = `${lesson.id}.${lesson.name}`;
  const colour = isSelected && styles.selectedText;
  return (
    <View style={[styles.row, isSelected && styles.selected]}>
      <Pressable accessibilityRole="button" onPress={() => onChoose(lesson)} style={[styles.area, styles.name]}>
        <CText style={[styles.text, colour]} numberOfLines={2}>
          {title}
        </CText>
      </Pressable>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`播放${title}`}
        onPress={() => onPlay(lesson)}
        style={[styles.area, styles.film]}
      >
        <CText style={[styles.text, colour]}>{lesson.level}</CText>
        <Image source={isSelected ? courseStripImages.videoIconOn : courseStripImages.videoIcon} style={styles.icon} />
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: 140, flexDirection: 'row', borderBottomWidth: 2, borderBottomColor: colours.line },
  selected: { backgroundColor: '#ffe9a8' },
  area: { height: '100%', flexDirection: 'row', alignItems: 'center' },
  name: { width: '75%', paddingLeft: 50, paddingRight: 20 },
  film: { width: '25%', paddingRight: 40, justifyContent: 'flex-end', gap: 20 },
  text: { fontSize: 42, color: colours.softInk },
  selectedText: { fontWeight: 'bold', color: colours.ink },
  icon: { width: 76, height: 67 },
});
