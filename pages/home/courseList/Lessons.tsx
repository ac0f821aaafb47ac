import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { courseListData, getStudyInfo } from '@/models/user';
import { httpRoot } from '@/platform/servers';
import type { CourseRecord } from '@/school';
import { lessonVideoPath } from '@/school/videos';
import { getRouter } from '@/store';
import { colours } from '@/utils/colours';
import { EVENT_JUMT_COURESE } from '@/utils/constants';
import eventBus from '@/utils/event';
import { toMyHref } from '@/utils/routeParams';
import { LessonRow } from './LessonRow';

/** The height of every lesson and every heading, so that the list knows its places without measuring. */
const ROW = 140;
const placeOf = (_: unknown, index: number) => ({ length: ROW, offset: ROW * index, index });

/** The headings of the tiers, as texts, and their lessons in one list. */
function readRows() {
  const rows: (string | CourseRecord)[] = [];
  const headings: number[] = [];
  for (const { title, data } of courseListData) {
    headings.push(rows.length);
    rows.push(title, ...data);
  }
  return { rows, headings };
}

/** The lessons by tier. A tap on a name brings the path to that lesson, one on its icon plays the film. */
export function Lessons({ onChosen }: { onChosen: () => void }) {
  const [{ rows, headings }] = useState(readRows);
  const [current] = useState(() => getStudyInfo().index);
  const [selected, setSelected] = useState(current);

  const choose = (lesson: CourseRecord) => {
    setSelected(lesson.id);
    void eventBus.emit(EVENT_JUMT_COURESE, lesson.id);
    onChosen();
  };
  const play = (lesson: CourseRecord) => {
    const uri = httpRoot('videoServer') + lessonVideoPath(lesson.src);
    getRouter()?.push(toMyHref('/pages/common/videoPlay', { title: lesson.name, uri }));
    choose(lesson);
  };
  return (
    <FlatList
      data={rows}
      keyExtractor={(row) => (typeof row === 'string' ? row : String(row.id))}
      getItemLayout={placeOf}
      initialScrollIndex={current}
      initialNumToRender={10}
      windowSize={5}
      stickyHeaderIndices={headings}
      extraData={selected}
      renderItem={({ item }) =>
        typeof item === 'string' ? (
          <View style={styles.heading}>
            <CText style={styles.headingText}>{item}</CText>
          </View>
        ) : (
          <LessonRow lesson={item} isSelected={item.id === selected} onChoose={choose} onPlay={play} />
        )
      }
    />
  );
}

const styles = StyleSheet.create({
  heading: { height: ROW, justifyContent: 'center', backgroundColor: '#fecd6c' },
  headingText: { textAlign: 'center', fontSize: 50, fontWeight: 'bold', color: colours.ink },
});
