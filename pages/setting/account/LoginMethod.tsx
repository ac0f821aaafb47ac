import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { TextLink } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { showLogin } from '@/modals/showLogin';
import { getBindPhone, getOutsideKind } from '@/models/user';
import { colours } from '@/utils/colours';
import { bindType } from '@/utils/constants';
import { RowButton, rowStyles } from './BookLeftItem';
import { handleUnBindPhone, unBindPhone } from './leaving';

/** The keys to this account: a phone, an outside account, or none. */
export function LoginMethod() {
  const _username = useAppSelector(getBindPhone);
  const outside = bindType[useAppSelector(getOutsideKind) as keyof typeof bindType];
  return (
    <View style={[rowStyles.panel, styles.block]}>
      <CText style={rowStyles.text}>绑定方式</CText>
      <View style={styles.lines}>
        {!!_username && (
          <Binding text={`手机: ${_username.split(':')[1]}`} name="解除手机绑定" onUnbind={unBindPhone} />
        )}
        {!!outside && <Binding text={outside} name="解除第三方绑定" onUnbind={handleUnBindPhone} />}
        {!_username && !outside && <CText style={styles.text}>匿名登录</CText>}
        {!_username && (
          <TextLink text="(为保证您的账号安全,请绑定手机)" onPress={() => showLogin(true)} style={styles.hint} />
        )}
      </View>
    </View>
  );
}

const Binding = ({ text, name, onUnbind }: { text: string; name: string; onUnbind: () => void }) => (
  <View style={styles.binding}>
    <CText style={styles.text}>{text}</CText>
    <RowButton takesAway text="解除" name={name} onPress={onUnbind} />
  </View>
);

const styles = StyleSheet.create({
  block: { paddingVertical: 16, gap: 16 },
  lines: { flex: 1, alignItems: 'flex-end', gap: 16 },
  binding: { flexDirection: 'row', alignItems: 'center' },
  text: { marginRight: 14, fontSize: 34, color: colours.ink },
  hint: { fontSize: 32, color: colours.warning },
});
