import { useLocalSearchParams } from 'expo-router';
import { useEffect, useId, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { ImagePressable } from '@/component/widgets';
import { useAppDispatch, useAppSelector } from '@/hooks/store';
import { isTablet } from '@/platform/device';
import getStore from '@/store';
import { updateExtraInfo } from '@/store/features/extraInfo';
import { clearKhlxInfo, updateKhlxInfo } from '@/store/features/khlxInfo';
import * as questionBank from '@/store/features/questionBankInfo';
import { commonFiles } from '@/utils/image/commonFiles';
import { css, ExerciseBoard, noAnswers, QuestionBankBoard, startFields } from '../exercises/board';
import type { BoardHandle, ProblemContext } from '../exercises/board';
import { exercises } from './boardProblems';

/** The problem board with a few problems of each kind; "?problem=6" chooses one, "?bank=1" the question bank's board. */
export function BoardPage() {
  const { bank, problem } = useLocalSearchParams<{ bank?: string; problem?: string }>();
  const practice = useId();
  const [khlxThiz] = useState<ProblemContext>(() => ({ ...noAnswers(), index: '1_1', practice }));
  const board = useRef<BoardHandle>(null);
  const dispatch = useAppDispatch();
  const slice = bank ? questionBank : { updateKhlxInfo, clearKhlxInfo };
  const part = bank ? 'questionBankInfo' : 'khlxInfo';
  const info = () => getStore().getState()[part];
  const update = (fields: Parameters<typeof updateKhlxInfo>[0]) => void dispatch(slice.updateKhlxInfo(fields));

  const load = (cursor: number) => {
    const exercise = exercises[cursor - 1];
    if (!exercise) return;
    const starList = info().starList.length ? info().starList : exercises.map(() => 0);
    update({ practice, tmsInfo: exercises, starList, ...startFields(khlxThiz, exercise), cursor });
    board.current?.loadtm(false, true);
  };
  useEffect(() => {
    load(Number(problem ?? 1));
    return () => void dispatch(slice.clearKhlxInfo());
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, []);

  const next_val = () => {
    const [colour, alternate] = info()._jiaocuobtnData ?? [1, true];
    if (alternate) update({ _jiaocuobtnData: [-colour, true] });
    return colour;
  };
  const toggleTry = () => {
    const _is_shixia = !info()._is_shixia;
    board.current?.reset();
    update({ _is_shixia });
  };
  const takeBack = () => {
    const [undone, colour] = board.current!.shixia_back();
    if (undone) update({ _jiaocuobtnData: [colour!, true], shixiaCount: info().shixiaCount - 1 });
  };
  const actions = {
    上一题: () => load(info().cursor - 1),
    下一题: () => load(info().cursor + 1),
    试下: toggleTry,
    悔棋: takeBack,
    答案: () => update({ touchPos: undefined, tj_is_seeanswer: 1, _disable_touch: true, answerClick: true }),
    开始答题: () => board.current?.recoverGo(),
    换棋盘: () =>
      void dispatch(updateExtraInfo({ qpv: ((((getStore().getState().extraInfo.qpv >>> 24) + 1) % 8) << 24) | 255 })),
  };
  const Board = bank ? QuestionBankBoard : ExerciseBoard;

  return (
    <View style={styles.page}>
      {isTablet() && <View style={css.title_bg} />}
      <View style={[css.content_pannle, !isTablet() && styles.phone]}>
        <View style={styles.left}>
          <Words part={part} />
          <Buttons actions={actions} />
        </View>
        <Board
          ref={board}
          khlxThiz={khlxThiz}
          type="kehou"
          cancelPlayText={() => false}
          next_val={next_val}
          checkLoadNext={() => setTimeout(() => load(info().cursor + 1), 200)}
        />
      </View>
    </View>
  );
}

function Buttons({ actions }: { actions: Record<string, () => void> }) {
  return Object.entries(actions).map(([text, onClick]) => (
    <ImagePressable
      key={text}
      img={commonFiles.btn_orange_390_128}
      textDesc={text}
      textStyle={styles.label}
      pressAbleStyle={styles.button}
      onClick={onClick}
    />
  ));
}

function Words({ part }: { part: 'khlxInfo' | 'questionBankInfo' }) {
  const text = useAppSelector((state) => state[part].tmDesc);
  const status = useAppSelector((state) => state[part].status);
  const tries = useAppSelector((state) => state[part]._is_shixia);
  return (
    <CText style={styles.words} testID="words">
      {text + ['×', '', '√'][status + 1] + (tries ? '（试下）' : '')}
    </CText>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#fff7e1' },
  phone: { marginTop: 165 },
  left: { width: 700, flexDirection: 'row', flexWrap: 'wrap', alignContent: 'flex-start', gap: 20 },
  words: { width: 700, height: 240, fontSize: 45, color: '#781600' },
  button: { width: 300, height: 100 },
  label: { color: 'white', fontSize: 40, fontWeight: 'bold' },
});
