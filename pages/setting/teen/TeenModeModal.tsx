import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import { CloseButton, ConfirmButton, Dialog, showDialog } from '@/component/boxes';
import { useMSafeAreaInsets } from '@/component/canvas';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { PortalsManager, useCloseOverlay } from '@/component/overlay';
import { Field } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { useOneAtATime } from '@/hooks/useOneAtATime';
import { selectIsTeenMode } from '@/models/user';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { teenModeImages } from '@/utils/image/teenModeImages';
import { ParentCheck } from './ParentCheck';
import { switchTeenMode } from './switchTeenMode';
import { TeenModeButton, TeenRules } from './TeenRules';

export const showTeenModeModal = () => showDialog(<TeenModeModal />);
const showTeenInputModal = () => showDialog(<TeenPasswordInput />);

/** After a passed check comes `callback`, or without one the password. */
export const showParentVerifyModal = ({ callback = showTeenInputModal }: { callback?: () => void } = {}) =>
  showDialog(<VerifyModal onPassed={callback} />);

/** Explains the mode. It takes a parent to turn it on, and the password to turn it off. */
function TeenModeModal() {
  const isOn = useAppSelector(selectIsTeenMode);
  const { left } = useMSafeAreaInsets();
  return (
    <Animated.View style={[styles.sheet, { paddingHorizontal: left + 120 }, moving.rise]}>
      <View style={styles.head}>
        <CText style={styles.title}>青少年模式{isOn ? '已经打开' : '已经关闭'}</CText>
        <Image source={teenModeImages.umbrella} style={styles.umbrella} />
      </View>
      <View style={styles.line} />
      <CText style={appStyles.title_font}>说明</CText>
      <TeenRules places="【头像信息】或者【设置】" />
      <View style={styles.line} />
      <TeenModeButton isOn={isOn} onPress={() => (isOn ? showTeenInputModal() : showParentVerifyModal())} />
      <CloseButton style={{ right: left + 40 }} />
    </Animated.View>
  );
}

function VerifyModal({ onPassed }: { onPassed: () => void }) {
  const close = useCloseOverlay();
  const goOn = () => {
    close();
    onPassed();
  };
  return (
    <Dialog picture={teenModeImages.forParent} style={styles.check}>
      <ParentCheck onPassed={goOn} />
    </Dialog>
  );
}

function TeenPasswordInput() {
  const isOn = useAppSelector(selectIsTeenMode);
  const [password, setPassword] = useState('');
  const handlePasswordVerify = useOneAtATime(async () => {
    const isAnswered = (await switchTeenMode(!isOn, password)) !== undefined;
    if (isAnswered) PortalsManager.clear();
  });
  return (
    <Dialog picture={teenModeImages.teenModeModal} title={isOn ? '解除青少年' : '设置密码'} style={styles.password}>
      <Field
        placeholder="4位密码"
        inputMode="numeric"
        secureTextEntry
        value={password}
        onChangeText={setPassword}
        onSubmitEditing={handlePasswordVerify}
        style={styles.field}
      />
      <ConfirmButton onClick={handlePasswordVerify} />
      <CText style={styles.note}>注意：密码用于解锁青少年模式，请牢记!</CText>
    </Dialog>
  );
}

const moving = css.create({
  rise: { animationName: { from: { transform: [{ translateY: 1440 }] } }, animationDuration: 250 },
});

const styles = StyleSheet.create({
  sheet: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    height: '90%',
    gap: 26,
    paddingVertical: 40,
    borderTopLeftRadius: 100,
    borderTopRightRadius: 100,
    backgroundColor: 'white',
  },
  head: { ...appStyles.rowHSpVC, paddingRight: 80 },
  title: { fontSize: 76, fontWeight: 'bold', color: colours.ink },
  umbrella: { width: 260, height: 260 },
  line: { height: 3, backgroundColor: colours.band },
  check: { width: 1070, height: 1290 },
  password: { width: 1504, height: 853, justifyContent: 'space-evenly', paddingTop: 150, paddingBottom: 30 },
  note: { fontSize: 45, color: colours.warning },
  field: { width: 800, height: 140, textAlign: 'center', fontSize: 60 },
});
