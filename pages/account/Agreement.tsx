import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { TextLink, TouchTarget } from '@/component/widgets';
import { openPrivateProtocol, openUserProtocol } from '@/modals/agreements';
import { colours } from '@/utils/colours';
import { accountImages } from '@/utils/image/accountImages';

interface AgreementProps {
  hasAgreed: boolean;
  onChange: (hasAgreed: boolean) => void;
  /** to the buttons of the other ways */
  gapAbove: number;
}

export function Agreement({ hasAgreed, onChange, gapAbove }: AgreementProps) {
  const toggle = () => onChange(!hasAgreed);
  return (
    <View style={styles.row}>
      <TouchTarget
        size={styles.box}
        style={styles.box}
        onPress={toggle}
        accessibilityRole="checkbox"
        accessibilityLabel="我已阅读并同意"
        aria-checked={hasAgreed}
      >
        {hasAgreed && <Image source={accountImages.gou} style={styles.tick} />}
      </TouchTarget>
      <CText style={styles.text} onPress={toggle}>
        我已阅读并同意
      </CText>
      <TextLink text="用户协议" onPress={openUserProtocol} gapAbove={gapAbove} style={styles.link} />
      <CText style={styles.text}>及</CText>
      <TextLink text="隐私政策" onPress={openPrivateProtocol} gapAbove={gapAbove} style={styles.link} />
    </View>
  );
}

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
  text: { fontSize: 40, color: colours.softInk },
  link: { fontSize: 40, fontWeight: '900', color: '#964E13' },
});
