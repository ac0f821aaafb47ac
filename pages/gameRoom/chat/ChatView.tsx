import { Fragment, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Image } from '@/component/Image';
import { useCloseOverlay } from '@/component/overlay';
import { Text } from '@/component/Text';
import { ImagePressable } from '@/component/widgets';
import { sendChatMsg } from '@/models/chat';
import { isTablet } from '@/platform/device';
import { colours } from '@/utils/colours';
import { chatImages } from '@/utils/image/chatImages';
import { chatDefaultList, smileImgs } from './messages';

const SCALE = isTablet() ? 1 : 1.3;

export const CHAT_SIZE = { width: 535 * SCALE, height: 676 * SCALE };

const TABS = [
  { label: '短语', chosen: chatImages.txtS, other: chatImages.txtUS },
  { label: '表情', chosen: chatImages.iconS, other: chatImages.iconUS },
];

/** The phrases and the faces; a tap sends one and closes the popup. */
export function ChatView() {
  const [tab, setTab] = useState(0);
  const close = useCloseOverlay();
  const send = (...message: Parameters<typeof sendChatMsg>) => {
    sendChatMsg(...message);
    close();
  };
  return (
    <View style={styles.panel}>
      <View style={styles.tabs}>
        {TABS.map(({ label, chosen, other }, at) => (
          <Pressable
            key={label}
            role="tab"
            aria-label={label}
            aria-selected={at === tab}
            style={styles.tab}
            onPress={() => setTab(at)}
          >
            {at === tab && <Image source={chatImages.slider} resizeMode="stretch" style={styles.slider} />}
            <Image source={at === tab ? chosen : other} style={styles.tabLabel} />
          </Pressable>
        ))}
      </View>
      <ScrollView key={tab} contentContainerStyle={tab === 1 && styles.faces}>
        {tab === 0 ? <Phrases onPick={send} /> : <Faces onPick={(id) => send('', 'img', id)} />}
      </ScrollView>
    </View>
  );
}

const Phrases = ({ onPick }: { onPick: (phrase: string) => void }) =>
  chatDefaultList.map((phrase, at) => (
    <Fragment key={phrase}>
      {at > 0 && <Image source={chatImages.separator} resizeMode="stretch" style={styles.separator} />}
      <Pressable role="button" style={styles.row} onPress={() => onPick(phrase)}>
        <Text style={styles.phrase} numberOfLines={1} allowFontScaling={false}>
          {phrase}
        </Text>
      </Pressable>
    </Fragment>
  ));

const Faces = ({ onPick }: { onPick: (id: string) => void }) =>
  [...smileImgs].map(([id, img]) => (
    <View key={id} style={styles.third}>
      <ImagePressable
        img={img}
        accessibilityLabel={`表情${id}`}
        pressAbleStyle={styles.face}
        onClick={() => onPick(id)}
      />
    </View>
  ));

const styles = StyleSheet.create({
  panel: {
    flex: 1,
    padding: 14,
    gap: 10,
    borderRadius: 40,
    borderWidth: 8,
    borderColor: colours.rim,
    backgroundColor: colours.paper,
  },
  tabs: { flexDirection: 'row', borderRadius: 40 * SCALE, backgroundColor: colours.track },
  tab: { flex: 1, alignItems: 'center' },
  slider: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  tabLabel: { width: 200 * SCALE, height: 80 * SCALE, marginVertical: isTablet() ? 0 : 24 },
  separator: { width: '100%', height: 4 },
  row: { height: isTablet() ? 80 : 150, paddingLeft: 12, justifyContent: 'center' },
  phrase: { fontSize: isTablet() ? 36 : 48, color: colours.ink },
  faces: { flexDirection: 'row', flexWrap: 'wrap' },
  third: { width: '33.3%', paddingVertical: 12, alignItems: 'center' },
  face: { width: 100 * SCALE, height: 100 * SCALE },
});
