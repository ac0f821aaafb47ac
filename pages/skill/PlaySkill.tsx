import { ScrollView, StyleSheet } from 'react-native';
import { CloseUp } from '@/component/board';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { TouchTarget, useSingleClick } from '@/component/widgets';
import { addNode, handicapStones, newBoard } from '@/go';
import { useAppDispatch, useAppSelector } from '@/hooks/store';
import { openPlayback } from '@/models/playback';
import { isTablet } from '@/platform/device';
import { httpRoot } from '@/platform/servers';
import { techniqueTitles, techniqueVideoPath } from '@/school/videos';
import { selectSkillIdx, updateSkillIdx } from '@/store/features/messyState';
import { Appcfg } from '@/utils/appcfg';
import { colours } from '@/utils/colours';
import { videoImages } from '@/utils/image/videoImages';
import { VideoListPage } from './VideoListPage';
import { openVideo, VideoRow } from './VideoRow';

/** What each title begins with; the player leaves it out. */
const SUBJECT = '对弈讲解';

const getUri = (title: string) => httpRoot('cdnServer') + techniqueVideoPath(title);

/** The board as a game begins, which its title tells: "9路让6子". */
function FirstPosition({ title }: { title: string }) {
  const [, lines, handicap] = /(\d+)路(?:让(\d)子)?/.exec(title)!.map(Number);
  const board = newBoard(lines);
  for (const stone of handicapStones(lines, handicap)) addNode(board, ...stone);
  return <CloseUp stones={board.data} lines={lines} width={170} />;
}

/** Games against the computer, explained level by level. */
export function PlaySkill() {
  const dispatch = useAppDispatch();
  const lastOpened = useAppSelector(selectSkillIdx);
  const open = (title: string, place: number) => {
    openVideo(getUri(title), title.slice(SUBJECT.length));
    dispatch(updateSkillIdx(place));
  };
  return (
    <VideoListPage title="对弈技巧" rightView={Appcfg.is_offline_hd ? undefined : <PlaybackBtn />}>
      <ScrollView>
        {techniqueTitles.map((title, place) => (
          <VideoRow
            key={title}
            text={`${place + 1}.${title}`}
            isLast={place === lastOpened}
            board={<FirstPosition title={title} />}
            onClick={() => open(title, place)}
          />
        ))}
      </ScrollView>
    </VideoListPage>
  );
}

/** Leads to the recorded live classes. */
function PlaybackBtn() {
  const open = useSingleClick(openPlayback);
  // Its sign is that of every row: the words say where it leads.
  return (
    <TouchTarget size={css.replay} accessibilityRole="button" onPress={open} style={css.replay}>
      <CText style={css.replayText}>直播回放</CText>
      <Image source={videoImages.record} style={css.replayPicture} />
    </TouchTarget>
  );
}

const scale = isTablet() ? 1 : 1.5;

const css = StyleSheet.create({
  replay: { height: 98 * scale, marginRight: 60, flexDirection: 'row', alignItems: 'center', gap: 15 * scale },
  replayText: { fontSize: 44, fontWeight: 'bold', color: colours.ink },
  replayPicture: { width: 78 * scale, height: 58 * scale },
});
