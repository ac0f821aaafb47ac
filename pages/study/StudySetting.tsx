import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Dialog } from '@/component/boxes';
import { useCloseOverlay, Wrap } from '@/component/overlay';
import { CheckBox, GlossyButton } from '@/component/widgets';
import { useAppDispatch, useAppSelector } from '@/hooks/store';
import { isVideoTeacher } from '@/models/user';
import { goBack } from '@/store';
import { updatePersistUserModelState } from '@/store/features/userModelState';
import { commonFiles } from '@/utils/image/commonFiles';

const ANIMATED = 1;
const TEACHER = 2;

const choices = [
  { title: '优先动画版', value: ANIMATED },
  { title: '优先老师版', value: TEACHER },
];

/** The dialog as a screen, for its address. */
export const StudySettingPage = () => <StudySetting onClose={() => goBack()} />;

/** Which version of the lessons' films the learner likes better. Shown in an overlay, it closes that. */
export function StudySetting({ onClose }: { onClose?: () => void }) {
  const dispatch = useAppDispatch();
  const closeOverlay = useCloseOverlay();
  const [choice, setChoice] = useState(useAppSelector(isVideoTeacher) ? TEACHER : ANIMATED);

  const close = () => {
    dispatch(updatePersistUserModelState({ videoTeacherBadge: false }));
    (onClose ?? closeOverlay)();
  };
  const confirm = () => {
    dispatch(updatePersistUserModelState({ videoTeacher: choice === TEACHER }));
    close();
  };
  return (
    <Wrap dim={0.6}>
      <Dialog
        picture={commonFiles.pannle_bg}
        title="选择课程视频"
        onClose={close}
        style={styles.box}
        closeStyle={styles.close}
      >
        <View style={styles.choices}>
          {choices.map(({ title, value }) => (
            <CheckBox
              key={value}
              title={title}
              value={value}
              isCheck={choice === value}
              callback={setChoice}
              style={styles.choice}
            />
          ))}
        </View>
        <GlossyButton img={commonFiles.btn_red_498_160} text="确定" onClick={confirm} style={styles.confirm} />
      </Dialog>
    </Wrap>
  );
}

const styles = StyleSheet.create({
  box: { width: 1058, height: 854 },
  choices: { flex: 1, marginTop: 130, justifyContent: 'space-evenly' },
  choice: { fontSize: 50, fontWeight: 'bold' },
  confirm: { height: 140, marginTop: 10, marginBottom: 70 },
  close: { top: 10, right: 10 },
});
