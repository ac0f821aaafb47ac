import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { ImagePressable, TextLink, useSingleClick } from '@/component/widgets';
import { longTasks } from '@/school';
import { colours } from '@/utils/colours';
import { taskImages as img } from '@/utils/image/taskImages';
import { claim } from './claim';
import { goAndFinish } from './goAndFinish';
import type { Goal } from './goals';
import { showTaskList } from './TaskList';

const pictures: Record<Goal['kind'], Record<number, number>> = {
  activity: {
    1: img.daySignIn,
    2: img.share,
    3: img.learnPost,
    4: img.opponent,
    5: img.dayTask,
    6: img.questionTask,
    7: img.dayP,
    8: img.wgzx,
    9: img.hslj,
    10: img.mAndCat,
  },
  task: { 1: img.learnLoad, 2: img.forFriend, 3: img.kingName, 5: img.questionKing, 6: img.questionTask },
};

const buttons = {
  claimable: { picture: img.getBtn, text: '领取奖励' },
  open: { picture: img.goToFin, text: '去完成' },
  claimed: { picture: img.finBtn, text: '已完成' },
};

export function GoalRow({ goal }: { goal: Goal }) {
  const { kind, id, title, desc, reward, count, state } = goal;
  const { picture, text } = buttons[state];
  const go = useSingleClick(() => goAndFinish(goal));
  const hasLists = kind === 'task' && id === longTasks.inviting;
  return (
    <View style={styles.row} role="listitem" aria-label={title}>
      <Image source={pictures[kind][id]} style={styles.picture} />
      <View style={styles.words}>
        <CText style={styles.title}>{title}</CText>
        <CText style={styles.text}>{desc}</CText>
        <View style={styles.reward}>
          <CText style={styles.text}>奖励: </CText>
          <Image source={img.coin} style={styles.coin} />
          <CText style={styles.amount}>x{reward}</CText>
          {hasLists && (
            <TextLink text="奖励列表" onPress={() => showTaskList({ id, isInvite: false })} style={styles.link} />
          )}
        </View>
      </View>
      <View style={styles.side}>
        {count && state !== 'claimed' && (
          <CText style={styles.text}>
            {count.done}/{count.needed}
          </CText>
        )}
        <ImagePressable
          img={picture}
          textDesc={text}
          isDisable={state === 'claimed'}
          onClick={state === 'claimable' ? () => claim(goal) : go}
          pressAbleStyle={styles.button}
          textStyle={styles.buttonText}
        />
        {hasLists && (
          <TextLink
            text="邀请列表"
            onPress={() => showTaskList({ id, isInvite: true })}
            gapAbove={GAP}
            style={styles.link}
          />
        )}
      </View>
    </View>
  );
}

/** Between the button and the list's link. */
const GAP = 2;

const styles = StyleSheet.create({
  row: {
    width: '90%',
    height: 228,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 30,
    paddingHorizontal: 34,
    borderRadius: 40,
    backgroundColor: colours.shade,
  },
  picture: { width: 112, height: 112 },
  words: { flex: 1, gap: 4 },
  title: { fontSize: 46, lineHeight: 66, fontWeight: 'bold', color: colours.ink },
  text: { fontSize: 36, lineHeight: 54, color: colours.softInk },
  reward: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  coin: { width: 54, height: 54 },
  amount: { marginRight: 30, fontSize: 38, fontWeight: 'bold', color: colours.accent },
  link: { lineHeight: 54 },
  side: { alignItems: 'center', gap: GAP },
  button: { width: 244, height: 96 },
  buttonText: { fontSize: 38, fontWeight: 'bold', color: 'white' },
});
