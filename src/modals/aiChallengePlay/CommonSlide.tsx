import { Pressable, StyleSheet, View } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import type { SelectEntry } from '@/component/widgets';
import { ownSize, Panel } from '@/component/widgets';
import { sliding } from '@/component/widgets/quadratic';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { aiChallengeImages as images } from '@/utils/image/aiChallengeImages';

interface CommonSlideProps {
  title: string;
  choices: readonly SelectEntry<number>[];
  value: number;
  onChoose: (value: number) => void;
}

function picturesFor(choices: number) {
  if (choices === 2) return { track: images.slideSmallBg, marker: images.smallSlideBtn };
  if (choices === 3) return { track: images.slideMiddleBg, marker: images.firstSilder };
  return { track: images.slideBigBg, marker: images.bigSlider };
}

/** A row of choices on a track; a marker slides under the chosen one. */
export function CommonSlide({ title, choices, value, onChoose }: CommonSlideProps) {
  const chosen = choices.findIndex((choice) => choice.value === value);
  const { track, marker } = picturesFor(choices.length);
  const width = ownSize(track).width / choices.length;
  return (
    <View style={appStyles.rowHC} role="radiogroup" aria-label={title}>
      <CText style={[appStyles.title_font, styles.title]}>{title}</CText>
      <Panel picture={track} style={appStyles.row}>
        {chosen >= 0 && (
          <Animated.View style={[moving.marker, { width, transform: [{ translateX: chosen * width }] }]}>
            <Image source={marker} resizeMode="stretch" style={appStyles.fullWH} />
          </Animated.View>
        )}
        {choices.map(({ name, value }, index) => (
          <Pressable
            key={value}
            role="radio"
            aria-checked={index === chosen}
            style={[appStyles.center, styles.choice]}
            onPress={() => onChoose(value)}
          >
            <CText style={[styles.label, index === chosen && styles.chosen]}>{name}</CText>
          </Pressable>
        ))}
      </Panel>
    </View>
  );
}

const moving = css.create({
  marker: {
    position: 'absolute',
    height: '100%',
    ...sliding(),
  },
});

const styles = StyleSheet.create({
  title: { width: 330 },
  // A finger may miss the track a little.
  choice: { marginVertical: -18 },
  label: { fontSize: 44, fontWeight: 'bold', color: colours.ink },
  chosen: { color: 'white' },
});
