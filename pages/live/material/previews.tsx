/** A look at material before it is loaded or sent. "选择" hands back and leaves the preview open. */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ProblemThumbnail } from '@/component/board';
import { CloseButton } from '@/component/boxes';
import { CText } from '@/component/CText';
import { Icon } from '@/component/Icon';
import { useCloseOverlay, Wrap } from '@/component/overlay';
import { TouchTarget, useSingleClick } from '@/component/widgets';
import { load_LiveLoadItem } from '@/live';
import { colours } from '@/utils/colours';
import type { ProblemRecord } from '@/wire';
import { appStyles } from '@/utils/appStyles';
import { Board } from '../board/Board';
import { closePlaces, DialogButton } from '../dialogs/LiveDialog';
import { Key } from '../Key';

/** The frame of a problem's and a game's preview. What lies beneath stays in view, and takes no taps. */
export function PreviewFrame({ callback, children }: { callback: () => void; children: ReactNode }) {
  // A problem is sent at once: a double tap would send it twice.
  const onOk = useSingleClick(callback);
  return (
    <Wrap dim={0}>
      <View style={[styles.frame, styles.wide]}>
        {children}
        <View style={styles.selectRow}>
          <DialogButton text="选择" style={styles.select} onPress={onOk} />
        </View>
        <CloseButton style={closePlaces.ofPreview} />
      </View>
    </Wrap>
  );
}

const TextPanel = ({ text, style }: { text?: string; style: object }) => (
  <View style={[styles.textPanel, style]}>
    <ScrollView contentContainerStyle={styles.textContent}>
      <CText style={styles.text}>{text}</CText>
    </ScrollView>
  </View>
);

export const LiveKhlx = ({ e_set, callback }: { e_set: ProblemRecord; callback: () => void }) => (
  <PreviewFrame callback={callback}>
    <TextPanel text={e_set._content} style={styles.wording} />
    <ProblemThumbnail problem={e_set} side={1072} isPreview />
  </PreviewFrame>
);

const SGF_FRAME = { width: 1296, height: 1368 };
const SGF_BOARD = SGF_FRAME.height - 120 - 168 - 50;

/** `sgf`: the text in base64. */
export function SGFChessView({
  sgf,
  title = 'sgf棋谱',
  callback,
}: {
  sgf: string;
  title?: string;
  callback: () => void;
}) {
  const board = load_LiveLoadItem('sgf', sgf);
  return (
    <Wrap dim={0}>
      <View style={[styles.frame, SGF_FRAME]}>
        <TextPanel text={title} style={styles.sgfTitle} />
        <View style={styles.sgfBoard}>{board && <Board board={board} side={SGF_BOARD} />}</View>
        <View style={styles.selectRow}>
          <Key text="选择" look="orange" fontSize={30} style={styles.smallSelect} onPress={callback} />
        </View>
        <TouchTarget
          role="button"
          aria-label="关闭"
          size={styles.cross}
          style={styles.cross}
          onPress={useCloseOverlay()}
        >
          <Icon name="close" size={40} color="black" />
        </TouchTarget>
      </View>
    </Wrap>
  );
}

const styles = StyleSheet.create({
  frame: {
    alignItems: 'center',
    borderRadius: 20,
    backgroundColor: colours.paper,
    // An outline takes nothing from the room inside.
    boxShadow: `0 0 0 10px ${colours.rim}, 0 0 60px 20px rgba(60, 30, 0, 0.5)`,
  },
  wide: { width: 1650, height: 1440, borderRadius: 50 },
  textPanel: { borderWidth: 8, borderRadius: 30, borderColor: colours.band, backgroundColor: 'white' },
  textContent: { flexGrow: 1, justifyContent: 'center', paddingHorizontal: 30 },
  text: { fontSize: 26, color: colours.ink },
  wording: { width: '80%', height: 180, marginVertical: 10 },
  selectRow: { height: 168, ...appStyles.fullCenter },
  select: { width: 498, height: 138 },
  sgfTitle: { width: '90%', height: 120, marginTop: 20 },
  sgfBoard: { flex: 1, paddingTop: 10, justifyContent: 'center' },
  smallSelect: { width: 268, height: 67 },
  cross: { position: 'absolute', right: 6, top: 6, width: 50, height: 50, ...appStyles.fullCenter },
});
