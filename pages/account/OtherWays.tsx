import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { ImagePressable, useSingleClick } from '@/component/widgets';
import { isHuaWei } from '@/platform/device';
import { host } from '@/platform/host';
import { Appcfg } from '@/utils/appcfg';
import { accountImages } from '@/utils/image/accountImages';
import { commonFiles } from '@/utils/image/commonFiles';
import type { SignInMode } from './mode';
import { appleLogin, huaweiLogin } from './outsideAccounts';

interface OtherWaysProps {
  mode: SignInMode;
  ifAgreed: (action: () => void) => void;
  /** `qr`: with the page that shows a code to scan, also where the WeChat app is there */
  wechatLogin: (qr: boolean) => void;
}

/** Signing in with the account of another service, as far as this device knows any. */
export function OtherWays({ mode, ifAgreed, wechatLogin }: OtherWaysProps) {
  const hasWechat = !Appcfg.is_wx_login_hd;
  const ways = [
    {
      label: '华为账号',
      img: accountImages.hw_icon,
      isThere: isHuaWei() && !Appcfg.is_hw_login_hd,
      start: () => void huaweiLogin(mode),
    },
    { label: '微信', img: accountImages.weixin, isThere: hasWechat, start: () => wechatLogin(false) },
    { label: '微信扫码', img: accountImages.saoma, isThere: hasWechat, start: () => wechatLogin(true) },
    {
      label: '苹果账号',
      img: accountImages.pingguo,
      isThere: host.os === 'ios' && !Appcfg.is_apple_login_hd,
      start: () => void appleLogin(mode),
    },
  ].filter(({ isThere }) => isThere);
  if (!ways.length) return null;
  return (
    <>
      <View style={styles.divider}>
        <Image source={commonFiles.xian} style={styles.line} />
        <CText style={styles.title}>{`其他方式${mode.word}`}</CText>
        <Image source={commonFiles.xian} style={styles.line} />
      </View>
      <View style={styles.ways}>
        {ways.map(({ label, img, start }) => (
          <Way key={label} label={label} img={img} start={start} ifAgreed={ifAgreed} />
        ))}
      </View>
    </>
  );
}

interface WayProps {
  label: string;
  img: number;
  start: () => void;
  ifAgreed: OtherWaysProps['ifAgreed'];
}

function Way({ label, img, start, ifAgreed }: WayProps) {
  const startOnce = useSingleClick(start);
  return (
    <ImagePressable
      img={img}
      accessibilityLabel={label}
      onClick={() => ifAgreed(startOnce)}
      pressAbleStyle={styles.way}
    />
  );
}

const styles = StyleSheet.create({
  divider: { flexDirection: 'row', alignItems: 'center', gap: 30 },
  line: { width: 400, height: 3 },
  title: { fontSize: 42, color: '#b7844d' },
  ways: { flexDirection: 'row', gap: 60 },
  way: { width: 165, height: 165 },
});
