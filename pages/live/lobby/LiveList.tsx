import { useLocalSearchParams } from 'expo-router';
import { FlatList, StyleSheet, View } from 'react-native';
import { getLiveLeftCount } from '@/api/live';
import { showDialog } from '@/component/boxes';
import { MSafeAreaView } from '@/component/canvas';
import {
  Backdrop,
  EmptyShow,
  fixedRows,
  GlossyButton,
  ImagePressable,
  Title,
  useSingleClick,
} from '@/component/widgets';
import { useLoaded } from '@/hooks/useLoaded';
import { useToday } from '@/hooks/useToday';
import { openPlayback } from '@/models/playback';
import { isTablet } from '@/platform/device';
import { colours } from '@/utils/colours';
import { coverWhile, showErrorToast, showToast } from '@/utils/feedback';
import { commonFiles } from '@/utils/image/commonFiles';
import { liveImages } from '@/utils/image/liveImages';
import { parseMyParams } from '@/utils/routeParams';
import { enterLocalRoom } from '../room/enter';
import { ClassLiveCreate } from './ClassLiveCreate';
import { CreatLive } from './CreatLive';
import { fetchLessons, type ListedLesson } from './lessonList';
import { CARD_HEIGHT, LiveItem } from './LiveItem';

async function openCreation(clsId: number, successCallBack: () => void): Promise<void> {
  if (clsId) return void showDialog(<ClassLiveCreate clsId={clsId} successCallBack={successCallBack} />);
  const reply = await coverWhile(getLiveLeftCount());
  if (reply?.errcode === 0) showDialog(<CreatLive leftCount={reply.data} successCallBack={successCallBack} />);
  else showErrorToast(reply);
}

/** The lesson lobby: the public one, or with `type` that of a class. */
export function LiveList() {
  const { type = 0, has_create = true } = parseMyParams<{ type?: number; has_create?: boolean }>(
    useLocalSearchParams(),
  );
  const today = useToday();
  const { value: lessons, setValue: showLessons, retry } = useLoaded(() => fetchLessons(type), `${type} ${today}`);

  async function loadData(text?: string) {
    const listed = await fetchLessons(type);
    if (!listed) return;
    showLessons(listed);
    if (text) showToast(text);
  }
  const create = useSingleClick(() => openCreation(type, loadData));
  const openClassroom = useSingleClick(enterLocalRoom);

  return (
    <View style={styles.screen}>
      <Backdrop source={liveImages.listBg} resizeMode="cover" plain={colours.plainRoom} />
      <MSafeAreaView style={styles.content}>
        <Title
          titleText={type ? '班级课堂' : '直播课堂'}
          titleCs={styles.title}
          rightView={<RightView refresh={() => loadData('刷新成功!')} />}
        />
        <View style={styles.lessons}>
          <Lessons lessons={lessons} isPublic={!type} retry={retry} />
        </View>
        <View style={styles.row}>
          {!type && <GlossyButton img={commonFiles.btn_blue_498_160} text="多媒体教室" onClick={openClassroom} />}
          {has_create && (
            <GlossyButton
              img={commonFiles.btn_red_498_160}
              text={type ? '创建班级课堂' : '创建公开课堂'}
              onClick={create}
            />
          )}
        </View>
      </MSafeAreaView>
    </View>
  );
}

interface LessonsProps {
  lessons?: ListedLesson[];
  isPublic: boolean;
  retry?: () => void;
}

function Lessons({ lessons, isPublic, retry }: LessonsProps) {
  if (!lessons) return retry && <EmptyShow retry={retry} onMeadow={170} />;
  if (!lessons.length) return <EmptyShow words="现在没有安排直播课" onMeadow={170} />;
  return (
    <View style={styles.haze}>
      <FlatList
        data={lessons}
        keyExtractor={({ room }) => String(room._roomid)}
        renderItem={({ item }) => <LiveItem {...item} isPublic={isPublic} />}
        showsVerticalScrollIndicator={false}
        style={styles.list}
        contentContainerStyle={styles.cards}
        {...fixedRows(CARD_HEIGHT)}
      />
    </View>
  );
}

function RightView({ refresh }: { refresh: () => void }) {
  const playback = useSingleClick(openPlayback);
  return (
    <View style={styles.row}>
      <ImagePressable
        img={liveImages.refresh}
        accessibilityLabel="刷新"
        pressAbleStyle={styles.refresh}
        onClick={refresh}
      />
      <ImagePressable
        img={liveImages.playback}
        accessibilityLabel="回放"
        pressAbleStyle={styles.playback}
        onClick={playback}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: colours.meadow },
  content: { alignItems: 'center', gap: 24, padding: 30 },
  title: { color: colours.ink },
  lessons: { flex: 1, width: isTablet() ? '95%' : '85%' },
  // As high as its cards.
  haze: { flexShrink: 1, overflow: 'hidden', paddingHorizontal: 24, borderRadius: 60, backgroundColor: colours.haze },
  list: { flexGrow: 0 },
  cards: { paddingTop: 24 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 70 },
  refresh: { width: 135, height: 135 },
  playback: { width: 180, height: 150 },
});
