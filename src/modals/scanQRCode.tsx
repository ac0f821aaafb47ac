import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getTeacherUrlCode } from '@/api/users';
import { Dialog, showDialog } from '@/component/boxes';
import { CText } from '@/component/CText';
import { Image, useIsMissed } from '@/component/Image';
import { Spinner } from '@/component/wait';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { exchangeGiftImages } from '@/utils/image/exchangeGiftImages';

const codes = {
  teacherWechat: {
    title: '添加老师微信',
    caption: '有问题可以随时咨询\n工作时间早上9点到晚9点!',
    key: 'teacher' as const,
  },
  inGroup: {
    title: '进群青檀学弈',
    caption: '加老师微信，进群青檀学弈。\n(扫码或者截图后识别二维码就可以添加老师微信)',
    key: undefined,
  },
};

interface ScanQRCodeProps {
  type: keyof typeof codes;
}

export const showUserSettingScanQRCode = (props: ScanQRCodeProps) =>
  showDialog(<UserSettingPopScanQRCode {...props} />);

/** A code to scan in WeChat: the teacher's own, or that of the study group. */
function UserSettingPopScanQRCode({ type }: ScanQRCodeProps) {
  const { title, caption, key } = codes[type];
  return (
    <Dialog picture={exchangeGiftImages.addressBg} title={title} style={styles.panel}>
      <SchoolCode codeKey={key} side={0.8 * COLUMN} />
      <CText style={styles.caption}>{caption}</CText>
    </Dialog>
  );
}

/** The picture of a code that the school hands out, with a spinner until its address is known. */
export function SchoolCode({ codeKey, side }: { codeKey?: 'teacher'; side: number }) {
  const [uri, setUri] = useState<string>();
  const isMissed = useIsMissed({ uri });
  useEffect(() => {
    getTeacherUrlCode(codeKey).then((address) => setUri(String(address)), console.warn);
  }, [codeKey]);
  return (
    <View style={[appStyles.fullCenter, { width: side, height: side }]}>
      {uri === undefined ? (
        <Spinner />
      ) : isMissed ? (
        <CText style={styles.caption}>图片加载失败</CText>
      ) : (
        <Image source={{ uri }} resizeMode="contain" accessibilityLabel="二维码" style={appStyles.fullWH} />
      )}
    </View>
  );
}

const COLUMN = 860;

const styles = StyleSheet.create({
  panel: { width: 1400, height: 1120, paddingTop: 160, gap: 30 },
  caption: { fontSize: 42, lineHeight: 68, textAlign: 'center', color: colours.ink },
});
