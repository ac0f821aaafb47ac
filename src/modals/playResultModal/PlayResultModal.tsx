import { StyleSheet, View } from 'react-native';
import { css } from 'react-native-reanimated';
import { Dialog } from '@/component/boxes';
import { CText } from '@/component/CText';
import { AnimatedImage, Image } from '@/component/Image';
import { useCloseOverlay } from '@/component/overlay';
import { GlossyButton, ImagePressable, ownSize, useSingleClick } from '@/component/widgets';
import { turning } from '@/component/widgets/turning';
import { goBack } from '@/store';
import { Appcfg } from '@/utils/appcfg';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { roomPlayResultImages as images } from '@/utils/image/roomPlayResultImages';
import { playAgain } from './playAgain';
import type { PlayResult } from './playResult';

const outcomes = {
  win: { picture: images.victory, cat: images.vicCat, text: '我方中盘获胜' },
  fail: { picture: images.defeat, cat: images.defeatCat, text: '对方中盘获胜' },
  peace: { picture: images.heqi, cat: images.vicCat, text: '和棋' },
};

/** The end of a game: its outcome, the review, and the ways on. */
export function PlayResultModal(game: PlayResult) {
  const close = useCloseOverlay();
  const outcome = outcomes[game.type] as (typeof outcomes)['win'] | undefined;
  const isKnockout = game.roomType === 'race0';
  const offersReview = !!game.showReviewBtn && !isKnockout && !Appcfg.is_offline_hd;

  // A second tap must not leave the screen beneath the room too.
  const leave = useSingleClick((then?: typeof playAgain) => {
    close();
    goBack();
    then?.(game);
  });
  const review = () => {
    close();
    game.handleForPlayResutlReview?.();
  };
  return (
    <View style={styles.lowered}>
      <AnimatedImage source={images.light} style={[styles.rays, moving.rays]} />
      <Dialog picture={images.bg} closeStyle={styles.close} style={styles.panel}>
        {outcome && <Image source={outcome.cat} style={styles.cat} />}
        <View style={ownSize(images.victory)}>
          {outcome && <Image source={outcome.picture} style={appStyles.fullWH} />}
        </View>
        <View style={styles.box}>
          <CText style={styles.outcome}>{outcome?.text}</CText>
          {offersReview && (
            <View style={styles.row}>
              <CText style={styles.question}>需要复盘吗</CText>
              {!Appcfg.hideReviewHd && (
                <ImagePressable
                  img={images.reviewAsk}
                  textDesc="需要"
                  textStyle={styles.yes}
                  pressAbleStyle={ownSize(images.reviewAsk)}
                  onClick={review}
                />
              )}
            </View>
          )}
        </View>
        <View style={styles.row}>
          <GlossyButton img={images.leaveRoom} text="离开对局" style={styles.button} onClick={() => leave()} />
          {!isKnockout && (
            <GlossyButton img={images.again} text="再来一局" style={styles.button} onClick={() => leave(playAgain)} />
          )}
        </View>
      </Dialog>
    </View>
  );
}

const moving = css.create({ rays: turning(5000) });

const styles = StyleSheet.create({
  lowered: { top: 150, alignItems: 'center' },
  rays: { position: 'absolute', top: -560, width: 1100, height: 1100 },
  panel: { justifyContent: 'space-between', paddingTop: 80, paddingBottom: 90 },
  cat: { position: 'absolute', top: -320, width: 400, height: 400 },
  box: {
    width: '60%',
    height: 290,
    justifyContent: 'space-evenly',
    alignItems: 'center',
    borderRadius: 40,
    backgroundColor: colours.shade,
  },
  outcome: { fontSize: 45, fontWeight: 'bold', color: colours.ink },
  question: { fontSize: 42, color: colours.softInk },
  yes: { fontSize: 42, fontWeight: 'bold', color: 'white' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 50 },
  button: { width: 454, height: 147 },
  close: { top: -30, right: -30 },
});
