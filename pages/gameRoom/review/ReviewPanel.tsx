import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { platConfig } from '@/component/canvas';
import { ImageBackground } from '@/component/Image';
import { ImagePressable } from '@/component/widgets';
import { configured } from '@/school';
import { Appcfg } from '@/utils/appcfg';
import { roomImages } from '@/utils/image/roomImages';
import { type Room, roomResultOf } from '../game/room';
import { Line } from '../players/Card';
import { useRoom } from '../useRoom';
import { blackRateAt, percent, rateAt, textOf } from './recommendation';
import type { useRecommendations } from './useRecommendations';

interface ReviewPanelProps {
  room: Room;
  review: ReturnType<typeof useRecommendations>;
  back?: () => void;
  /** the chart */
  children: ReactNode;
}

/** The review's buttons, the recommendation in words, the result and Black's chances. */
export function ReviewPanel({ room, review: { rates, k, marks, askOwl }, back, children }: ReviewPanelProps) {
  const resultTxt = useRoom(room, roomResultOf);
  const recommendation = k > 0 && textOf(rates, k, marks, room.facts.boardSize);
  const ask = `鸮博士推荐(${configured(Appcfg, 'ai_review_coin')}币)`;
  return (
    <ImageBackground source={roomImages.fpkuang} resizeMode="stretch" style={styles.panel}>
      <View style={styles.buttons}>
        <ImagePressable
          img={roomImages.reviewBack}
          accessibilityLabel="收起"
          pressAbleStyle={styles.back}
          onClick={back}
        >
          <Line style={styles.white}>收起</Line>
        </ImagePressable>
        <ImagePressable
          img={roomImages.reviewCatRecm}
          accessibilityLabel={ask}
          pressAbleStyle={styles.ask}
          onClick={askOwl}
        >
          <Line style={styles.white}>{ask}</Line>
        </ImagePressable>
      </View>
      <View style={styles.texts}>
        {!!recommendation &&
          [recommendation, `当前${percent(rateAt(rates, k))}`].map((text) => (
            <Line key={text} style={styles.text} numberOfLines={2}>{`胜率:${text}`}</Line>
          ))}
      </View>
      <ImageBackground source={roomImages.reviewFp} resizeMode="stretch" style={styles.result}>
        <Line>{resultTxt}</Line>
      </ImageBackground>
      <View style={styles.pill}>
        <Line style={styles.black}>{`黑方胜率: 当前${percent(blackRateAt(rates, k))}`}</Line>
      </View>
      {children}
    </ImageBackground>
  );
}

const styles = StyleSheet.create({
  panel: {
    width: 560,
    height: 690,
    paddingTop: 26,
    alignItems: 'center',
    transform: [{ scale: platConfig.pgReviewScale }],
  },
  buttons: { width: 510, flexDirection: 'row', justifyContent: 'space-between' },
  back: { width: 170, height: 84 },
  ask: { width: 330, height: 84 },
  white: { fontSize: 32, color: 'white' },
  texts: { width: 490, height: 130, justifyContent: 'center' },
  text: { fontSize: 27, lineHeight: 36 },
  result: { width: 500, height: 80, justifyContent: 'center', alignItems: 'center' },
  pill: {
    height: 48,
    marginTop: 8,
    marginBottom: 50,
    paddingHorizontal: 30,
    justifyContent: 'center',
    borderRadius: 24,
    backgroundColor: '#4b4b52',
  },
  black: { fontSize: 28, color: 'white' },
});
