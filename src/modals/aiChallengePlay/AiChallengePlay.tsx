import { StyleSheet, View } from 'react-native';
import { Dialog } from '@/component/boxes';
import { CText } from '@/component/CText';
import { type LiveValue, useLiveValue } from '@/component/liveValue';
import { GlossyButton, ownSize } from '@/component/widgets';
import type { ChallengeOptions } from '@/models/dialogs';
import { host } from '@/platform/host';
import { Colours, type GameChoices } from '@/school';
import { Appcfg } from '@/utils/appcfg';
import { appStyles } from '@/utils/appStyles';
import { aiChallengeImages as images } from '@/utils/image/aiChallengeImages';
import { RefuseLine } from '../common/TickLine';
import { difficulties, gameRows, handicaps, winTypes } from './choices';
import { CommonSlide } from './CommonSlide';
import { DropDown } from './DropDown';

export type Answer = Parameters<ChallengeOptions['callback']>[1];

interface AiChallengePlayProps extends Pick<ChallengeOptions, 'reason' | 'isPassive'> {
  choices: LiveValue<GameChoices>;
  onAnswer: (answer: Answer) => void;
}

/** The settings of a game: against the AI, for a challenge, or as another player has asked for them. */
export function AiChallengePlay({ reason, isPassive, choices, onAnswer }: AiChallengePlayProps) {
  const button = (text: string, img: number, answer: Answer) => (
    <GlossyButton img={img} text={text} style={ownSize(img)} onClick={() => onAnswer(answer)} />
  );
  return (
    <Dialog picture={images.bg} title={isPassive ? '有人向你发起挑战' : 'AI 挑战条件'} style={styles.panel}>
      <Choices reason={reason} choices={choices} />
      <View style={styles.foot}>
        {isPassive ? (
          <>
            <View style={styles.pair}>
              {button('拒绝挑战', images.refuse, 0)}
              {button('接受挑战', images.accept, 2)}
            </View>
            <RefuseLine />
          </>
        ) : (
          button('立即挑战', images.startChallenge, 1)
        )}
      </View>
    </Dialog>
  );
}

function Choices({ reason, choices }: Pick<AiChallengePlayProps, 'reason' | 'choices'>) {
  const chosen = useLiveValue(choices);
  const choose = (fields: Partial<GameChoices>) => choices.set({ ...choices.get(), ...fields });
  const levels = host.os === 'ios' && Appcfg.is_offline_hd ? difficulties.slice(0, 3) : difficulties;
  return (
    <View style={styles.choices}>
      {reason ? (
        <CText style={[appStyles.title_font, styles.reason]} numberOfLines={1}>
          {reason}
        </CText>
      ) : (
        <CommonSlide title="难易程度" choices={levels} value={chosen.level} onChoose={(level) => choose({ level })} />
      )}
      {gameRows.map(({ field, ...row }) => (
        <CommonSlide key={field} {...row} value={chosen[field]} onChoose={(value) => choose({ [field]: value })} />
      ))}
      <View style={[styles.pair, styles.lists]}>
        <DropDown
          data={reason ? winTypes : winTypes.slice(0, 1)}
          initValue={chosen.chiCount}
          handleItemClick={(chiCount) => choose({ chiCount, winType: chiCount })}
        />
        <DropDown
          data={chosen.postType === Colours.drawn ? handicaps.slice(0, 1) : handicaps}
          initValue={chosen.handiCap}
          handleItemClick={(handiCap) => choose({ handiCap })}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { paddingTop: 118, paddingBottom: 84 },
  choices: { flex: 1, width: '88%', justifyContent: 'space-evenly' },
  reason: { textAlign: 'center' },
  pair: { flexDirection: 'row', justifyContent: 'center', gap: 160 },
  lists: { height: 160 },
  foot: { alignItems: 'center', gap: 14 },
});
