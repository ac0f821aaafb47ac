/** What a player says, as short animations on that player's panel. */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import { AnimatedImage } from '@/component/Image';
import { Text } from '@/component/Text';
import { selectIsTeenMode } from '@/models/ownRecord';
import { playAudio } from '@/models/sounds';
import { getState } from '@/models/state';
import { PacketType, talk_mgs_type } from '@/protocol';
import { Appcfg } from '@/utils/appcfg';
import eventBus from '@/utils/event';
import { chatDefaultList, faceSound, smileImgs } from './messages';

const [TEXT_MS, HOP_MS, HOPS] = [3000, 2000, 2];

/** Other words than the ready phrases are for nobody in teen mode. */
const isWelcome = (text: string) =>
  chatDefaultList.includes(text) || (!!Appcfg.showTalkBtn && !selectIsTeenMode(getState()));

/** The latest message of one kind from the user, for as long as it shows; its key tells it from the one before. */
function useMessage(uid: number, isText: boolean) {
  const [message, setMessage] = useState<{ key: number; text: string }>();
  useEffect(
    () =>
      eventBus.on(PacketType.TALK_NOTIFY, ({ _uid, _type, _text }) => {
        if (_uid !== uid || _type > talk_mgs_type.img !== isText || (isText && !isWelcome(_text))) return;
        if (!isText) playAudio(faceSound(_text));
        setMessage((last) => ({ key: (last?.key ?? 0) + 1, text: _text }));
      }),
    [uid, isText],
  );
  useEffect(() => {
    if (!message) return;
    const end = setTimeout(() => setMessage(undefined), isText ? TEXT_MS : HOP_MS * HOPS);
    return () => clearTimeout(end);
  }, [message, isText]);
  return message;
}

/** Lies over a player's card: the face over the avatar, the words over the column beside it. */
export function Talk({ uid }: { uid: number }) {
  const [face, words] = [useMessage(uid, false), useMessage(uid, true)];
  const picture = face && smileImgs.get(face.text);
  return (
    <View style={StyleSheet.absoluteFill} pointerEvents="none">
      {face && picture && (
        <AnimatedImage
          key={`face${face.key}`}
          source={picture}
          accessibilityLabel={`表情${face.text}`}
          style={[styles.face, moving.hop]}
        />
      )}
      {words && (
        <Animated.View key={`words${words.key}`} style={[styles.bubble, moving.rise]}>
          <Text style={styles.words} allowFontScaling={false}>
            {words.text}
          </Text>
        </Animated.View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  face: { position: 'absolute', left: 28, top: 30, width: 200, height: 200 },
  bubble: {
    position: 'absolute',
    left: 225,
    right: 5,
    top: 90,
    padding: 18,
    borderRadius: 24,
    backgroundColor: 'rgba(0, 0, 0, 0.85)',
  },
  words: { fontSize: 40, fontWeight: 'bold', color: 'white', textAlign: 'center' },
});

const at = (translateY: number) => ({ transform: [{ translateY }] });

const moving = css.create({
  hop: {
    animationName: { '0%': at(0), '50%': at(-30), '100%': at(0) },
    animationDuration: HOP_MS,
    animationIterationCount: HOPS,
  },
  rise: { animationName: { from: at(0), to: at(-50) }, animationDuration: TEXT_MS, animationFillMode: 'forwards' },
});
