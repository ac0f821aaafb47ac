import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { ImageBackground } from '@/component/Image';
import { useCloseOverlay, Wrap } from '@/component/overlay';
import { CheckBox, ImagePressable } from '@/component/widgets';
import { useAppDispatch, useAppSelector } from '@/hooks/store';
import { isVideoTeacher } from '@/models/user';
import { goBack } from '@/store';
import { updatePersistUserModelState } from '@/store/features/userModelState';
import { appStyles } from '@/utils/appStyles';
import { commonFiles } from '@/utils/image/commonFiles';
import { commonImages } from '@/utils/image/commonImages';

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
      <ImageBackground source={commonFiles.pannle_bg} resizeMode="stretch" style={styles.box}>
        <ImageBackground source={commonImages.titleBg} resizeMode="stretch" style={styles.banner}>
          <CText style={appStyles.modalTitle}>选择课程视频</CText>
        </ImageBackground>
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
        <ImagePressable
          img={commonFiles.btn_red_498_160}
          textDesc="确定"
          pressAbleStyle={styles.confirm}
          textStyle={styles.confirmText}
          onClick={confirm}
        />
        <ImagePressable
          img={commonFiles.close_btn}
          accessibilityLabel="关闭"
          pressAbleStyle={[appStyles.close_btn, styles.close]}
          onClick={close}
        />
      </ImageBackground>
    </Wrap>
  );
}

const styles = StyleSheet.create({
  box: { width: 1058, height: 854, alignItems: 'center' },
  banner: { position: 'absolute', top: '-8%', width: 750, height: 180, justifyContent: 'center', alignItems: 'center' },
  choices: { flex: 1, marginTop: 130, justifyContent: 'space-evenly' },
  choice: { fontSize: 50, fontWeight: 'bold' },
  confirm: { width: 500, height: 140, marginVertical: 40 },
  confirmText: { fontSize: 45, fontWeight: 'bold', color: 'white' },
  close: { position: 'absolute', top: 10, right: 10, transform: [{ scale: 0.7 }] },
});
