/*
 * Draws the column of board tools and turns taps into operations. What the board is in comes from
 * the lesson and is changed through the calls on op, while the chosen stone or mark lives in the
 * room's state as selectMark and lastMarkType. A tap on a choice runs through select, which works
 * out the new pair, tells the board its colour mode where that applies and then updates the room.
 * Each lit button reads its state back from there, so none keeps its own.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Picture } from '@/component/board';
import { useSingleClick } from '@/component/widgets';
import { colours } from '@/utils/colours';
import { liveImages } from '@/utils/image/liveImages';
import { css } from '../css';
import { SelectQp } from '../dialogs/SelectQp';
import { showDialog } from '../dialogs/showDialog';
import { Key, lookOf, looks } from '../Key';
import type { KeyProps } from '../Key';
import * as op from '../operate';
import { useLesson, useRoom, useRoomState } from '../room/room';
import type { Room } from '../room/room';
import { afterTap, isMarkTool, pairOf } from './selection';
import type { Selection } from './selection';

/**
 * Takes the names from the keys of liveImages: a key tool_pen gives pen, and a key without the
 * prefix becomes never and drops out. A tool without a picture therefore fails the type check.
 */
type ToolPicture = keyof typeof liveImages extends infer Name
  ? Name extends `tool_${infer Tool}`
    ? Tool
    : never
  : never;

/** Drawn in one colour, which their key gives them. */
const outlines: ToolPicture[] = ['digits', 'letters', 'circle', 'square', 'triangle', 'ruler', 'size'];

/**
 * The order here is the order on the screen. Numbers are colour modes and strings are mark tools,
 * which are off outside a try; '0' counts as a mark too, since it is a non-empty string.
 */
const choices: [Selection, ToolPicture, name: string][] = [
  [2, 'blackFirst', '黑先交替'],
  [3, 'whiteFirst', '白先交替'],
  [-1, 'white', '白子'],
  [1, 'black', '黑子'],
  ['0', 'digits', '数字'],
  ['A', 'letters', '字母'],
  ['*', 'circle', '圆形'],
  ['@', 'square', '方形'],
  ['!', 'triangle', '三角'],
];

/**
 * With 2 selected, a tap on 'A' gives selectMark 'A' and lastMarkType 2, and the board's colour
 * mode stays as it is. A second tap on 'A' swaps the two, and pairOf(2) sends alternating from
 * black. An empty selection also passes the mark check and sends that same pair.
 */
function select(room: Room, tapped: Selection): void {
  const selections = afterTap(room.state.get(), tapped);
  if (room.lesson().board.is_canvas) op.operate_canvas(false);
  if (!isMarkTool(selections.selectMark)) op.operate_setmovecolor(pairOf(selections.selectMark));
  room.update(selections);
}

/** The teacher's tool column. But for the selection it shows what the board is in. */
export function CenterBtns() {
  const room = useRoom();
  const isTry = useLesson(({ board }) => board.is_try);
  const isVote = useLesson(({ board }) => board.is_vote);
  const isCanvas = useLesson(({ board }) => board.is_canvas);
  const isShowLots = useLesson(({ board }) => board.is_show_lots);
  const showRuler = useLesson(({ board }) => board.is_show_ruler);
  // The size is read when the dialog is opened, so the column needn't follow it.
  const chooseSize = useSingleClick(() => showDialog(<SelectQp _boardsize={room.lesson().board.size} />));
  return (
    <View style={[css.markView, styles.column]}>
      <View style={[css.topBtnView, styles.top]}>
        {isTry ? (
          <>
            <TextButton text="重新研讨" onPress={() => op.operate_stopTry(true)} />
            <TextButton
              text={isVote ? '结束投票' : '投票'}
              look={lookOf(isVote)}
              onPress={isVote ? op.operate_cancelVote : op.operate_startVote}
            />
            <TextButton text="结束研讨" look="blue" onPress={() => op.operate_stopTry()} />
          </>
        ) : (
          <TextButton text="研讨" onPress={op.operate_startTry} />
        )}
      </View>
      <View style={styles.icons}>
        <Tool picture="numbers" name="手数" isLit={isShowLots} onPress={() => op.operate_showLots(!isShowLots)} />
        <Tool picture="clear" name="清除" isOff={isVote} onPress={op.operate_clearMark} />
        {choices.map(([code, picture, name]) => (
          <Choice key={picture} {...{ code, picture, name }} isOff={isVote || (isMarkTool(code) && !isTry)} />
        ))}
        <Tool picture="pen" name="画笔" isLit={isCanvas} isOff={isVote} onPress={() => op.operate_canvas(!isCanvas)} />
        <Tool picture="ruler" name="坐标" isLit={showRuler} onPress={() => op.operate_showRuler(!showRuler)} />
        <Tool picture="size" name="棋盘大小" isOff={isVote} onPress={chooseSize} />
      </View>
    </View>
  );
}

/**
 * The fixed values stand after the spread, so they win over the same props from a caller.
 */
const TextButton = (key: KeyProps) => <Key {...key} fontSize={38} style={css.greenBtn} gapAbove={0} />;

interface ToolProps {
  picture: ToolPicture;
  name: string;
  isLit?: boolean;
  isOff?: boolean;
  onPress: () => void;
}

/** It looks at the selection itself: each stone changes that, and should cost two buttons, not the column. */
function Choice({ code, ...tool }: Omit<ToolProps, 'onPress'> & { code: Selection }) {
  const room = useRoom();
  const isLit = useRoomState((state) => state.selectMark === code);
  return <Tool {...tool} isLit={isLit} onPress={() => select(room, code)} />;
}

/**
 * Being off wins over being lit: the look turns pale, the picture fades to 0.3 and presses are
 * ignored, though aria-selected still tells whether it is lit. Pictures among the outlines take
 * the text colour of the current look; the others keep their own colours.
 */
function Tool({ picture, name, isLit = false, isOff, onPress }: ToolProps) {
  const { face, words } = looks[isOff ? 'pale' : lookOf(isLit)];
  return (
    <Pressable
      role="button"
      aria-label={name}
      aria-selected={isLit}
      disabled={isOff}
      onPress={() => onPress()}
      style={({ pressed }) => [styles.tool, pressed && styles.down]}
    >
      <View style={[styles.face, face]} />
      <Picture
        img={liveImages[`tool_${picture}`]}
        tint={outlines.includes(picture) ? words.color : undefined}
        opacity={isOff ? 0.3 : 1}
        place={middle}
      />
    </Pressable>
  );
}

/** The touch counts between the tools, too. */
const GAP = 9;

const { width, height } = css.markBtn;
/**
 * With a width of 100 the side is 62 and the margin 9 + 19 = 28, and 28 + 62 + 28 fills the 118 of
 * a tool with its gaps, so the picture is centred across. The bottom adds 3 to that margin, which
 * lifts it a little.
 */
const [side, margin] = [0.62 * width, GAP + 0.19 * width];
const middle = { position: 'absolute', left: margin, bottom: margin + 3, width: side, height: side } as const;

/**
 * The width of icons holds two tools in a row plus its border of 8 on both sides, which React
 * Native counts as part of the width. A wider border without a larger sum would wrap the tools
 * into a single file.
 */
const styles = StyleSheet.create({
  column: { justifyContent: 'center', gap: 20 },
  // From the top, so that a double tap on "研讨" starts no vote.
  top: { alignItems: 'center' },
  icons: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignSelf: 'center',
    width: 2 * (width + 2 * GAP) + 16,
    borderWidth: 8,
    borderRadius: 40,
    borderColor: colours.rim,
    backgroundColor: '#ffdf9f',
  },
  tool: { width: width + 2 * GAP, height: height + 2 * GAP },
  face: { margin: GAP, width, height, borderRadius: 0.26 * width },
  down: { opacity: 0.5 },
});
