import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AskButtons } from '@/component/boxes/AskButtons';
import { GrowingPanel } from '@/component/boxes/GrowingPanel';
import { CText } from '@/component/CText';
import { Wrap } from '@/component/overlay';
import { Text } from '@/component/Text';
import { openPrivateProtocol, openUserProtocol } from '@/modals/agreements';
import { exitApp } from '@/platform/native';
import { colours } from '@/utils/colours';
import { showAskBoxTs } from '@/utils/feedback';
import { commonImages } from '@/utils/image/commonImages';

/** "不同意" doesn't decide anything yet: the dialog stays until the user agrees or leaves. */
function close_click() {
  showAskBoxTs({
    autoHeight: true,
    title: '温馨提示',
    content:
      '根据相关规定须同意《用户协议》和《隐私政策》我们才能为您服务,我们会保障您的隐私信息安全。\n' +
      '若您仍然不同意本隐私和协议,很遗憾我们将无法继续给您提供服务。',
    okButtonText: '关闭提示',
    cancelButtonText: '退出应用',
    callback: (stays) => {
      if (!stays) exitApp();
    },
  });
}

export function ConsentDialog({ onAgree }: { onAgree: () => void }) {
  return (
    <Wrap dim={0.4}>
      <GrowingPanel
        picture={commonImages.askBoxBg}
        width={1779}
        minHeight={1035}
        maxHeight={1400}
        title="温馨提示"
        margin={{ horizontal: 110, vertical: 30 }}
        footer={{
          element: (
            <AskButtons
              okButtonText="同意并继续"
              cancelButtonText="不同意"
              onConfirm={onAgree}
              onCancel={close_click}
            />
          ),
          height: 150,
          below: 105,
        }}
      >
        <ConsentText />
      </GrowingPanel>
    </Wrap>
  );
}

function ConsentText() {
  return (
    <View style={styles.text}>
      <Paragraph>
        感谢您对本公司的支持,我们非常重视您的个人信息和隐私保护。在体验我们的应用前请仔细阅读完整版
        <Link onPress={openUserProtocol}>《用户协议》</Link>和<Link onPress={openPrivateProtocol}>《隐私政策》</Link>
        中的所有条款,包括:
      </Paragraph>
      <Paragraph>1.为了您有良好的使用体验，我们会基于具体的场景收集您的个人信息。</Paragraph>
      <Paragraph>2.我们会基于先进的技术和管理措施保证您个人信息的安全。</Paragraph>
      <Paragraph>
        3.基于您的授权，我们会收集以下权限:<Bold>设备信息:</Bold>确定设备信息，保证您账号登录的安全性。
        <Bold>读写外置存储器:</Bold>以便保存用户当前的数据并存储。如不同意授权，以上服务有可能无法正常使用。
      </Paragraph>
    </View>
  );
}

const Paragraph = ({ children }: { children: ReactNode }) => <CText style={styles.paragraph}>{children}</CText>;
const Bold = ({ children }: { children: ReactNode }) => <Text style={styles.bold}>{children}</Text>;

function Link({ onPress, children }: { onPress: () => void; children: ReactNode }) {
  return (
    <Text style={[styles.bold, styles.link]} onPress={onPress} accessibilityRole="link">
      {children}
    </Text>
  );
}

const styles = StyleSheet.create({
  text: { gap: 16 },
  paragraph: { fontSize: 38, color: colours.ink, lineHeight: 64 },
  bold: { fontWeight: 'bold' },
  // Reaches over the lines around it, for a finger; a browser moves no text for that.
  link: { paddingVertical: 50, textDecorationLine: 'underline' },
});
