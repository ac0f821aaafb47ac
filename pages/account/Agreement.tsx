import { Pressable, StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { openPrivateProtocol, openUserProtocol } from '@/modals/agreements';
import { accountImages } from '@/utils/image/accountImages';

interface AgreementProps {
  hasAgreed: boolean;
  onChange: (hasAgreed: boolean) => void;
}

export function Agreement({ hasAgreed, onChange }: AgreementProps) {
  const toggle = () => onChange(!hasAgreed);
  return (
    <View style={styles.row}>
      <Pressable
        style={styles.box}
        hitSlop={30}
        onPress={toggle}
        accessibilityRole="checkbox"
        accessibilityLabel="我已阅读并同意"
        aria-checked={hasAgreed}
      >
        {hasAgreed && <Image source={accountImages.gou} style={styles.tick} />}
      </Pressable>
      <CText style={styles.text} onPress={toggle}>
        我已阅读并同意
      </CText>
      <Link text="用户协议" onPress={openUserProtocol} />
      <CText style={styles.text}>及</CText>
      <Link text="隐私政策" onPress={openPrivateProtocol} />
    </View>
  );
}

const Link = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <CText style={[styles.text, styles.link]} onPress={onPress} accessibilityRole="link">
    {text}
  </CText>
);

const SIZE = 70;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  box: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    borderWidth: 6,
    borderColor: '#8B5D16',
    justifyContent: 'center',
    alignItems: 'center',
  },
  tick: { width: 46, height: 40 },
  text: { fontSize: 40, color: '#b7844d' },
  link: { fontWeight: '900', color: '#964E13', textDecorationLine: 'underline' },
});
