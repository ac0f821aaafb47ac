import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { loginEvent } from '@/api/conn';
import { MSafeAreaView } from '@/component/canvas';
import { CText } from '@/component/CText';
import { Image, ImageBackground } from '@/component/Image';
import { Backdrop, Banner, ImagePressable, SlicedFrame, SmallBackButton, Tabs } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { useRecount } from '@/hooks/useRecount';
import { getState } from '@/models/state';
import { event_activity_info, event_task_badge, event_task_info, getCoin, getTaskProgress } from '@/models/user';
import { isTablet } from '@/platform/device';
import { getRouter } from '@/store';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { taskImages } from '@/utils/image/taskImages';
import { GoalRow } from './GoalRow';
import { type Goal, listActivities, listTasks } from './goals';

/** Where coins are earned: the day's activities, and the long tasks. */
export function TaskPage() {
  const [tab, setTab] = useState(0);
  const activityData = useActivities();
  const taskData = useTasks();
  return (
    <View style={styles.screen}>
      <View style={styles.wall} />
      <Backdrop source={taskImages.bg} resizeMode="cover" />
      <MSafeAreaView style={styles.page}>
        <SmallBackButton titleNode={<Banner text="任务" picture={taskImages.banner} />} />
        <Purse />
        <View style={styles.box}>
          <Tabs
            names={['每日活动', '系统任务']}
            current={tab}
            onChoose={setTab}
            pictures={taskImages}
            style={styles.tabs}
            tabStyle={styles.tab}
          />
          <SlicedFrame left={taskImages.bgLeft} middle={taskImages.bgCenter} right={taskImages.bgRight} />
          <ScrollView
            key={tab}
            style={styles.list}
            contentContainerStyle={styles.rows}
            showsVerticalScrollIndicator={false}
          >
            {(tab === 0 ? activityData : taskData).map((goal) => (
              <GoalRow key={goal.id} goal={goal} />
            ))}
          </ScrollView>
        </View>
      </MSafeAreaView>
    </View>
  );
}

/** A row that has just been claimed stays under the finger until the list is built anew. */
function useActivities(): Goal[] {
  const activityInfo = useAppSelector((state) => state.extraInfo.activityInfo);
  const list = useRecount(() => listActivities(getState().extraInfo.activityInfo), [event_activity_info, loginEvent]);
  return list.map((goal) => (goal.id in activityInfo ? goal : { ...goal, state: 'claimed' }));
}

/** The badges are counted anew after a claim, a login and every step of the profile. */
const useTasks = () => useRecount(() => listTasks(getTaskProgress()), [event_task_info, event_task_badge]);

function Purse() {
  const coin = useAppSelector(getCoin);
  return (
    <View style={styles.purse}>
      <ImageBackground source={taskImages.leftBg} resizeMode="stretch" style={styles.panel}>
        <Image source={taskImages.coin} style={styles.coin} />
        <CText style={styles.amount} accessibilityLabel={`围棋币${coin}`}>
          {coin}
        </CText>
      </ImageBackground>
      <ImagePressable
        img={taskImages.getBtn}
        textDesc="兑换礼品"
        onClick={() => getRouter()?.push('/pages/setting/exchangeGift')}
        pressAbleStyle={styles.exchange}
        textStyle={appStyles.btn_font}
      />
    </View>
  );
}

const [SCALE, TAB_LIFT] = isTablet() ? [1, 1] : [1.3, 1.5];
const BOX_WIDTH = 1306 * SCALE;
const TAB_WIDTH = 304 * SCALE;

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: '#dc9c5c' },
  wall: { position: 'absolute', width: '100%', height: 966, backgroundColor: '#f9c98a' },
  page: { flexDirection: 'row', justifyContent: 'center', alignItems: 'flex-end', gap: 30, padding: 40 },
  // On a narrow screen this side gives way.
  purse: { width: 850, flexShrink: 1, alignItems: 'center', gap: 40, marginBottom: 60 },
  panel: { width: '100%', aspectRatio: 850 / 953, flexDirection: 'row', justifyContent: 'center', gap: 24 },
  coin: { width: 120, height: 120, marginTop: 150 },
  amount: { marginTop: 150, fontSize: 90, lineHeight: 120, fontWeight: 'bold', color: colours.ink },
  exchange: { width: 390, height: 150 },
  box: { width: BOX_WIDTH, height: 1306 },
  tabs: { position: 'absolute', top: -116 * TAB_LIFT, left: '10%', gap: 0.26 * BOX_WIDTH - TAB_WIDTH },
  tab: { width: TAB_WIDTH, height: 138 * SCALE },
  list: { marginTop: 34, marginBottom: 56 },
  rows: { alignItems: 'center', gap: 20, paddingVertical: 26 },
});
