import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MSafeAreaView } from '@/component/canvas';
import { CText } from '@/component/CText';
import { ImageBackground } from '@/component/Image';
import { Wrap } from '@/component/overlay';
import { Field, ImagePressable } from '@/component/widgets';
import { useOneAtATime } from '@/hooks/useOneAtATime';
import { getState } from '@/models/state';
import { selectIsTeenMode } from '@/models/user';
import { goBack } from '@/store';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { showMsgBoxTs } from '@/utils/feedback';
import { teenagerModeImg } from '@/utils/image/teenagerModeImg';
import { ParentCheck } from './ParentCheck';
import { switchTeenMode } from './switchTeenMode';
import { TeenModeButton, TeenRules } from './TeenRules';

/** Teen mode on a page of its own. */
export function TeenagerView() {
  const [isOn] = useState(() => selectIsTeenMode(getState()));
  const [shown, show] = useState<'inVisible' | 'randomNum' | 'passInput'>('inVisible');

  const onPassed = () => {
    showMsgBoxTs({ content: '通过了' });
    show('passInput');
  };
  const handlePasswordVerify = async (password: string) => {
    const isSwitched = await switchTeenMode(!isOn, password);
    if (isSwitched === undefined) return;
    // After a wrong password the parent may try again.
    if (isSwitched || !isOn) goBack();
    show('inVisible');
  };
  return (
    <View style={styles.screen}>
      <MSafeAreaView style={styles.page}>
        <CText style={styles.title}>青少年模式已{isOn ? '开启' : '关闭'}</CText>
        <TeenRules places="【我的】" />
        <TeenModeButton isOn={isOn} onPress={() => show(isOn ? 'passInput' : 'randomNum')} />
      </MSafeAreaView>
      {shown !== 'inVisible' && (
        <Wrap>
          <ImageBackground source={teenagerModeImg.bg} style={styles.window}>
            {shown === 'randomNum' ? (
              <ParentCheck onPassed={onPassed} highlight="red" showsTapped />
            ) : (
              <PasswordEntry onConfirm={handlePasswordVerify} />
            )}
          </ImageBackground>
        </Wrap>
      )}
    </View>
  );
}

function PasswordEntry({ onConfirm }: { onConfirm: (password: string) => Promise<unknown> }) {
  const [password, setPassword] = useState('');
  const confirm = useOneAtATime(() => onConfirm(password));
  return (
    <>
      <Field
        placeholder="4位密码"
        inputMode="email"
        returnKeyType="done"
        secureTextEntry
        value={password}
        onChangeText={setPassword}
        style={styles.field}
      />
      <CText style={styles.note}>注意：密码用于解锁青少年模式,请牢记！</CText>
      <ImagePressable
        img={teenagerModeImg.okButton}
        accessibilityLabel="确认"
        onClick={confirm}
        pressAbleStyle={appStyles.btn_452_145}
      />
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: 'white' },
  page: { gap: 70, padding: 120 },
  title: { fontSize: 76, fontWeight: 'bold', textAlign: 'center', color: colours.ink },
  window: { ...appStyles.fullCenter, width: 1070, height: 1290, gap: 90 },
  field: { width: 800, height: 140, textAlign: 'center' },
  note: { fontSize: 40, color: colours.warning },
});
