import { useState } from 'react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ImageSourcePropType, TextInputProps } from 'react-native';
import { CText } from '@/component/CText';
import { Image, ImageBackground } from '@/component/Image';
import { TextField } from '@/component/TextField';
import { ImagePressable, TextLink, useSingleClick } from '@/component/widgets';
import { enterAnonymously, hasAnonymousLogin } from '@/modals/showLogin';
import { colours } from '@/utils/colours';
import { accountImages } from '@/utils/image/accountImages';
import { commonFiles } from '@/utils/image/commonFiles';
import type { SignInMode } from './mode';
import { bindPhone, loginByPhone, sendCode } from './phone';
import { useResendCountdown } from './useResendCountdown';

interface PhoneFormProps {
  mode: SignInMode;
  /** asks for the agreement first, where it is missing */
  ifAgreed: (action: () => void) => void;
}

/** A phone number and the code that was sent there. */
export function PhoneForm({ mode, ifAgreed }: PhoneFormProps) {
  const [phone, setPhone] = useState('');
  const [code, setCode] = useState('');
  const [isReady, setReady] = useState(false);
  const [advice, setAdvice] = useState('');
  const { label, startLeftCount } = useResendCountdown();

  const changeAuthCode = (text: string) => {
    setCode(text);
    setReady(text !== '' && (isReady || phone !== ''));
  };
  const onSent = (text: string) => {
    setAdvice(text);
    startLeftCount();
  };
  const send = useSingleClick(() => sendCode(phone, mode, onSent));
  const submit = useSingleClick(() => (mode.isBind ? bindPhone : loginByPhone)(phone, code, mode));

  return (
    <>
      <Field icon={accountImages.shouji} placeholder="请输入手机号码" value={phone} onChangeText={setPhone} />
      <Field icon={accountImages.mima} placeholder="请输入验证码" value={code} onChangeText={changeAuthCode}>
        <ImagePressable
          img={commonFiles.btn_348_139}
          textDesc={label}
          onClick={() => ifAgreed(send)}
          pressAbleStyle={styles.codeButton}
          textStyle={styles.codeLabel}
        />
      </Field>
      <View style={styles.row}>
        <CText style={styles.advice}>{advice}</CText>
        <ImagePressable
          img={isReady ? commonFiles.btn_orange_498_160 : commonFiles.btn_gray_498_160}
          textDesc={mode.word}
          onClick={submit}
          isDisable={!isReady}
          pressAbleStyle={styles.mainButton}
          textStyle={[styles.mainLabel, !isReady && styles.disabledLabel]}
        />
        {!mode.isBind && hasAnonymousLogin() && (
          <View style={styles.anonymous}>
            <TextLink text="匿名登陆" onPress={enterAnonymously} style={styles.anonymousText} />
          </View>
        )}
      </View>
    </>
  );
}

interface FieldProps extends TextInputProps {
  icon: ImageSourcePropType;
  children?: ReactNode;
}

function Field({ icon, children, ...input }: FieldProps) {
  return (
    <ImageBackground source={accountImages.shurukuang} resizeMode="stretch" style={styles.field}>
      <Image source={icon} style={styles.icon} resizeMode="contain" />
      <TextField
        {...input}
        style={styles.input}
        placeholderTextColor={colours.hint}
        accessibilityLabel={input.placeholder}
        keyboardType="numeric"
        inputMode="numeric"
        autoCapitalize="none"
        autoComplete="off"
        autoCorrect={false}
        returnKeyType="done"
        submitBehavior="blurAndSubmit"
      />
      {children}
    </ImageBackground>
  );
}

const WIDTH = 1046;

const styles = StyleSheet.create({
  field: { width: WIDTH, height: 172, flexDirection: 'row', alignItems: 'center', paddingLeft: 60, paddingRight: 20 },
  icon: { width: 70, height: 80 },
  input: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    paddingHorizontal: 30,
    color: colours.softInk,
    fontSize: 50,
    fontWeight: 'bold',
  },
  codeButton: { width: 348, height: 139 },
  codeLabel: { fontSize: 40, fontWeight: 'bold', color: colours.softInk },
  advice: {
    position: 'absolute',
    left: 0,
    width: 260,
    fontSize: 40,
    fontWeight: 'bold',
    color: colours.warning,
  },
  row: { width: WIDTH, alignItems: 'center', justifyContent: 'center' },
  mainButton: { width: 498, height: 160 },
  mainLabel: { fontSize: 48, fontWeight: 'bold', color: 'white' },
  disabledLabel: { color: '#5f5f5f' },
  anonymous: { position: 'absolute', right: 0, padding: 20 },
  anonymousText: { fontSize: 42, fontWeight: 'bold', color: '#b7844d' },
});
