import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { css } from 'react-native-reanimated';
import { showDialog } from '@/component/boxes';
import { CText } from '@/component/CText';
import { AnimatedImage, Image, ImageBackground } from '@/component/Image';
import { useCloseOverlay } from '@/component/overlay';
import { ImagePressable } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { getSignInfo, isLowRAMDevice, playClick } from '@/models/user';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { throttleTs } from '@/utils/guards';
import { signInImages } from '@/utils/image/signInImages';
import { DayCell } from './DayCell';
import { signInDays } from './days';
import { signInToday } from './signInToday';

export const showSignInPage = () => showDialog(<SignIn />);

/** The week of sign-ins: each day of an unbroken run pays a coin more. */
function SignIn() {
  const closeOverlay = useCloseOverlay();
  const { count, isSign } = useAppSelector(getSignInfo);
  const [signIn] = useState(() => throttleTs(signInToday));
  const close = () => {
    playClick();
    closeOverlay();
  };
  return (
    <View style={appStyles.fullcenter}>
      {!isLowRAMDevice() && <AnimatedImage source={signInImages.star} style={[styles.stars, moving.twinkle]} />}
      <ImageBackground source={signInImages.bg} style={styles.panel}>
        <Image source={signInImages.title} style={styles.title} accessibilityLabel="每日签到" />
        <CText style={styles.run}>-围棋币可用来兑换礼品- 你已经连续签到{count}天</CText>
        <View style={styles.days}>
          {signInDays(count, isSign).map((day) => (
            <DayCell key={day.coins} {...day} onClaim={() => signIn()} />
          ))}
        </View>
        {isSign ? (
          <View style={styles.done}>
            <CText style={appStyles.btn_font}>已领取，明天可以再领哦！</CText>
          </View>
        ) : (
          <ImagePressable
            img={signInImages.confirm}
            textDesc="一键签到"
            onClick={signIn}
            pressAbleStyle={styles.button}
            textStyle={appStyles.btn_font}
          />
        )}
        <ImagePressable
          img={signInImages.close}
          accessibilityLabel="关闭"
          onClick={close}
          pressAbleStyle={styles.close}
        />
      </ImageBackground>
    </View>
  );
}

const FADE_MS = 2000;
const CYCLE_MS = FADE_MS + 1200;

const moving = css.create({
  twinkle: {
    animationName: {
      from: { opacity: 1, animationTimingFunction: 'linear' },
      [`${(100 * FADE_MS) / CYCLE_MS}%`]: { opacity: 0, animationTimingFunction: 'ease' },
      to: { opacity: 1 },
    },
    animationDuration: CYCLE_MS,
    animationIterationCount: 'infinite',
  },
});

const styles = StyleSheet.create({
  stars: { position: 'absolute', top: 0, width: 2175, height: 250 },
  panel: { width: 1893, height: 1228, alignItems: 'center' },
  title: { position: 'absolute', top: '3%', width: 483, height: 127 },
  close: { position: 'absolute', top: '12%', right: '7%', width: 130, height: 130 },
  run: { position: 'absolute', top: '16%', fontSize: 44, lineHeight: 120, fontWeight: 'bold', color: colours.softInk },
  days: {
    position: 'absolute',
    top: '27%',
    bottom: '25%',
    left: '13%',
    right: '13%',
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-evenly',
    alignContent: 'space-between',
  },
  button: { position: 'absolute', bottom: '6%', width: 513, height: 154 },
  done: {
    position: 'absolute',
    bottom: '6%',
    height: 154,
    paddingHorizontal: 80,
    borderRadius: 77,
    justifyContent: 'center',
    opacity: 0.8,
    backgroundColor: '#b9783a',
  },
});
