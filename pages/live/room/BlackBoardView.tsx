/*
 * Draws the blackboard beside the game. While the board has `xs_data`, the owners worked out from
 * it are turned into a result text; otherwise the lesson's own lines are listed, with the loaded
 * title below them. The two views replace each other, so `Lines` starts afresh when the estimate
 * is closed and scrolls to its end again.
 */
import { useRef } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Backdrop } from '@/component/widgets';
import { showAskBoxTs } from '@/utils/feedback';
import { liveImages } from '@/utils/image/liveImages';
import { ownersOf, resultLine } from '../board/owners';
import { css } from '../css';
import { operate_delboardmsg } from '../operate';
import { useIsCreator, useLesson } from './room';

/** The teacher's numbered lines and the title of what is loaded; while an estimate shows, its result. */
export function BlackBoardView() {
  const xs_data = useLesson(({ board }) => board.xs_data);
  return (
    <View style={[css.blackBoardView, styles.blackboard_bg]} testID="blackboard">
      <Backdrop source={liveImages.slate} />
      {xs_data ? <XsBlackBoard xs_data={xs_data} /> : <Lines />}
    </View>
  );
}

function XsBlackBoard({ xs_data }: { xs_data: string }) {
  const size = useLesson(({ board }) => board.size);
  // The size is needed to read `xs_data` as a board, and both come from the same lesson state.
  const xingShiComPust = resultLine(ownersOf(xs_data, size));
  return <CText style={[styles.blackboard_txt, styles.lines]}>{xingShiComPust}</CText>;
}

function Lines() {
  const txts = useLesson((lesson) => lesson.board_msgs);
  // Without a load type there is no title, even if `loadParam` is set. The `!!title` below keeps
  // an empty value from being drawn outside a text element, which React Native does not allow.
  const title = useLesson(({ loadType, loadParam }) => loadType && loadParam);
  const is_creator = useIsCreator();
  const list = useRef<ScrollView>(null);
  // The content height last measured. It is a ref because changing it needs no new render.
  const height = useRef(0);

  // Scrolls only when the content has grown: going from 200 to 236 jumps to the end, while a
  // deleted line leaves the reader in place. The jump waits for the next frame, by when the list
  // may be gone, hence the `?.`.
  const showNewest = (_: number, measured: number) => {
    if (measured > height.current) requestAnimationFrame(() => list.current?.scrollToEnd({ animated: false }));
    height.current = measured;
  };
  // `line` already carries its number from one, while the operation gets the index from zero. Only
  // the creator can get here, as the rows are disabled for others.
  const onRemoveClick = (line: string, index: number) =>
    showAskBoxTs({ content: `是否删除'${line}'?`, callback: (confirmed) => confirmed && operate_delboardmsg(index) });

  return (
    <>
      <ScrollView ref={list} contentContainerStyle={styles.lines} onContentSizeChange={showNewest}>
        {txts
          .map((text, index) => `${index + 1}.${text}`)
          .map((line, index) => (
            <Pressable key={index} disabled={!is_creator} onPress={() => onRemoveClick(line, index)}>
              <CText style={styles.blackboard_txt}>{line}</CText>
            </Pressable>
          ))}
      </ScrollView>
      {!!title && (
        <View style={styles.title}>
          <CText style={styles.blackboard_txt} numberOfLines={2}>
            {title}
          </CText>
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  blackboard_bg: {
    borderWidth: 5,
    borderRadius: 16,
    borderColor: '#d0904c',
    // The ledge with the chalk.
    paddingBottom: '3.2%',
    backgroundColor: '#2b6149',
    overflow: 'hidden',
  },
  lines: { paddingHorizontal: 18, paddingVertical: 10, gap: 6 },
  blackboard_txt: { color: 'white', fontSize: 30 },
  title: { paddingHorizontal: 18, paddingVertical: 4, backgroundColor: 'rgba(0, 0, 0, 0.4)' },
});
