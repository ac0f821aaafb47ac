import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useCloseOverlay, useDraft } from '@/component/overlay';
import { ImagePressable, useSingleClick } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { CLASS_LESSON_SEATS, CLASS_MINUTES, classLessonPrice } from '@/live';
import { selectUserRole } from '@/models/ownRecord';
import { getServerTime } from '@/models/session';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { showToast } from '@/utils/feedback';
import { commonFiles } from '@/utils/image/commonFiles';
import { defaultStart, DescRow, FormDialog, PasswordField, Row, Select, StartRow, Words } from './form';
import { createLesson, secondsOf, TOO_EARLY } from './schedule';

const limitName = (limit: number) => (limit === 1 ? '1人(1v1辅导)' : `${limit}人`);

const Sign = ({ children }: { children: string }) => <Words style={[styles.note, styles.sign]}>{children}</Words>;

/** Schedules a lesson for a class, and says what it costs. */
export function ClassLiveCreate({ clsId, successCallBack }: { clsId: number; successCallBack: () => void }) {
  const [start, setStart] = useState(defaultStart);
  const [minutes, setMinutes] = useState(45);
  const [limit, setLimit] = useState(1);
  const [pwd, setPwd] = useState('');
  const [desc, setDesc, settle] = useDraft(`new lesson ${clsId}`, '');
  const price = classLessonPrice(useAppSelector(selectUserRole), limit, minutes);
  const close = useCloseOverlay();

  const onCreateClicked = useSingleClick(async () => {
    const start_time = secondsOf(start);
    if (start_time <= getServerTime()) return showToast(TOO_EARLY);
    const lesson = { start_time, duration: minutes * 60, limit, desc, type: clsId, ...(pwd && { pwd }) };
    if (!(await createLesson(lesson, () => settle(true)))) return;
    successCallBack();
    close();
  });

  return (
    <FormDialog>
      <StartRow days={14} start={start} onChange={setStart} />
      <Row label="讲课时长：">
        <Select
          values={CLASS_MINUTES}
          value={minutes}
          nameOf={(length) => `${length}分钟`}
          width={560}
          onChange={setMinutes}
        />
      </Row>
      <Row label="学生上限：">
        <Select values={CLASS_LESSON_SEATS} value={limit} nameOf={limitName} width={560} onChange={setLimit} />
      </Row>
      <Row label="课堂密码：">
        <PasswordField value={pwd} onChange={setPwd} />
      </Row>
      <DescRow value={desc} onChange={setDesc} />
      <ImagePressable img={commonFiles.btn_red_498_160} pressAbleStyle={styles.button} onClick={onCreateClicked}>
        <Words style={appStyles.btn_font}>
          创建课堂(<Words style={[appStyles.btn_font, styles.price]}>{price}币</Words>)
        </Words>
      </ImagePressable>
      <Words style={styles.note}>
        注：价格 <Sign>=</Sign> 课程时长 <Sign>x (</Sign>学生上限 <Sign>+</Sign> 1<Sign>)</Sign>
      </Words>
    </FormDialog>
  );
}

const styles = StyleSheet.create({
  button: { width: 680, height: 170 },
  price: { color: '#fff34f' },
  note: { fontSize: 40, color: colours.softInk },
  sign: { color: 'gray' },
});
