import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { css } from 'react-native-reanimated';
import { CText } from '@/component/CText';
import { AnimatedImage, Image, ImageBackground } from '@/component/Image';
import { useCloseOverlay, useHardwareBack, Wrap } from '@/component/overlay';
import { GlossyButton, ImagePressable } from '@/component/widgets';
import { turning } from '@/component/widgets/turning';
import { playAudio } from '@/models/sounds';
import { colours } from '@/utils/colours';
import { commonFiles } from '@/utils/image/commonFiles';
import { commonImages } from '@/utils/image/commonImages';
import { exerciseImages } from '@/utils/image/exerciseImages';

const { ligh1, coin_title, big_coin } = exerciseImages;

/** What a browser should have before the first coins are earned. */
export const rewardPictures = [coin_title, big_coin, ligh1, commonFiles.btn_220_110, commonFiles.btn_red_498_160];

interface ReceiveCoinProps {
  /** the coins earned */
  day_coin: number;
  /** the line under the button */
  txt?: string;
  silence?: boolean;
  /** a passed level: back, or on to the next one */
  pass?: boolean;
  /** runs once the popup has closed; after a passed level it gets whether to go on */
  callfunc?: (goesOn?: boolean) => void;
}

/** Coins just earned; to be pushed as an overlay. */
export function ReceiveCoin({ silence = false, callfunc, ...reward }: ReceiveCoinProps) {
  const closeOverlay = useCloseOverlay();
  const play = (name: string) => {
    if (!silence) playAudio(name);
  };
  const greet = useEffectEvent(() => play('x_getreward.mp3'));
  useEffect(() => greet(), []);

  const receiveclicked = (goesOn?: boolean) => {
    play('x_getcoins.mp3');
    closeOverlay();
    callfunc?.(goesOn);
  };
  useHardwareBack(() => (reward.pass ? receiveclicked(false) : receiveclicked()));
  return (
    <Wrap dim={0.6}>
      {reward.pass ? (
        <PassedLevel {...reward} onClose={receiveclicked} />
      ) : (
        <Coins {...reward} onClose={() => receiveclicked()} />
      )}
    </Wrap>
  );
}

interface PanelProps extends Pick<ReceiveCoinProps, 'day_coin' | 'txt'> {
  onClose: (goesOn: boolean) => void;
}

function Coins({ day_coin, txt, onClose }: PanelProps) {
  return (
    <View style={styles.coins}>
      <AnimatedImage source={ligh1} style={[styles.rays, moving.rays]} />
      <Image source={coin_title} style={styles.title} accessibilityLabel="恭喜获得" />
      <Image source={big_coin} style={styles.bigCoin} />
      <ImageBackground source={commonFiles.btn_220_110} style={styles.plate}>
        <CText style={styles.plateText}>+{day_coin}</CText>
      </ImageBackground>
      <GlossyButton img={commonFiles.btn_red_498_160} text="继续" onClick={() => onClose(false)} />
      <CText style={styles.line}>
        {txt || (
          <>
            又答对了不少，获得了<CText style={styles.amount}>{day_coin}围棋币!</CText>
          </>
        )}
      </CText>
    </View>
  );
}

function PassedLevel({ day_coin, txt, onClose }: PanelProps) {
  const button = { pressAbleStyle: styles.choice, textStyle: styles.label };
  return (
    <View style={styles.passed}>
      <ImageBackground source={exerciseImages.star_cg} style={styles.star}>
        <Image source={commonFiles.cat} resizeMode="contain" style={styles.cat} />
      </ImageBackground>
      <ImageBackground source={commonFiles.title_bg1} style={styles.passedTitle}>
        <Image source={exerciseImages.victory_title} style={styles.victory} accessibilityLabel="闯关成功" />
      </ImageBackground>
      <ImageBackground source={commonImages.box} resizeMode="stretch" style={styles.box}>
        <ImageBackground source={exerciseImages.conten_bg} resizeMode="stretch" style={styles.reward}>
          <CText style={styles.rewardText}>获得奖励</CText>
          <View style={styles.row}>
            <Image source={exerciseImages.small_coin} style={styles.smallCoin} />
            <CText style={styles.rewardText}>+{day_coin}</CText>
          </View>
        </ImageBackground>
        {!!txt && <CText style={styles.rewardText}>{txt}</CText>}
      </ImageBackground>
      <View style={styles.choices}>
        <ImagePressable img={commonFiles.btn_bule_390_120} textDesc="返回" onClick={() => onClose(false)} {...button} />
        <ImagePressable
          img={commonFiles.btn_orange_390_128}
          textDesc="下一关"
          onClick={() => onClose(true)}
          {...button}
        />
      </View>
    </View>
  );
}

const moving = css.create({ rays: turning(8000) });

const styles = StyleSheet.create({
  label: { fontSize: 55, fontWeight: 'bold', color: 'white' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 20 },

  coins: { alignItems: 'center', gap: 40 },
  rays: { position: 'absolute', top: -160, width: 1100, height: 1100 },
  title: { width: 620, height: 170 },
  bigCoin: { width: 360, height: 360 },
  plate: { width: 220, height: 110, justifyContent: 'center', alignItems: 'center' },
  plateText: { fontSize: 60, fontWeight: 'bold', color: 'white' },
  // It lies over the screen's words, the sign-in's button among them.
  line: {
    minWidth: 920,
    paddingHorizontal: 50,
    paddingVertical: 25,
    borderRadius: 70,
    fontSize: 50,
    textAlign: 'center',
    color: 'white',
    backgroundColor: colours.onWood,
  },
  amount: { fontSize: 50, fontWeight: 'bold', color: '#ffd94a' },

  passed: { alignItems: 'center' },
  star: { width: 640, height: 620, justifyContent: 'center', alignItems: 'center' },
  cat: { width: 320, height: 320 },
  passedTitle: { width: 760, height: 190, marginTop: -170, justifyContent: 'center', alignItems: 'center' },
  victory: { width: 460, height: 120 },
  box: { width: 900, height: 480, marginTop: -40, zIndex: -1, justifyContent: 'center', alignItems: 'center', gap: 20 },
  reward: { width: 700, height: 260, justifyContent: 'center', alignItems: 'center', gap: 20 },
  rewardText: { fontSize: 50, fontWeight: 'bold', color: colours.ink },
  smallCoin: { width: 100, height: 100 },
  choices: { flexDirection: 'row', gap: 60, marginTop: 40 },
  choice: { width: 390, height: 124 },
});
