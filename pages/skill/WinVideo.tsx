import { FlatList } from 'react-native';
import { getShapeVideos } from '@/api/questionApi';
import { CloseUp } from '@/component/board';
import { EmptyShow } from '@/component/widgets';
import { readDiagram } from '@/go';
import { useAppDispatch, useAppSelector } from '@/hooks/store';
import { useLoaded } from '@/hooks/useLoaded';
import { httpRoot } from '@/platform/servers';
import { type ShapeVideos, shapeVideoPath } from '@/school/videos';
import { selectWinVideoIdx, updatewinVideoIdx } from '@/store/features/messyState';
import { appStyles } from '@/utils/appStyles';
import { coverLoad } from '@/utils/feedback';
import { VideoListPage } from './VideoListPage';
import { openVideo, ROW_PITCH, VideoRow } from './VideoRow';

type Entry = ShapeVideos['video'][number];
const titleOf = (entry: Entry) => String(Array.isArray(entry) ? entry.at(-1) : entry);

/** The shape that a film is about, when the list has it. */
function Shape({ entry }: { entry: unknown[] }) {
  const [diagram, title] = entry;
  if (typeof diagram !== 'string' || typeof title !== 'string') return null;
  return <CloseUp stones={readDiagram(diagram)} lines={9} area={{ x: 0, y: 0, columns: 9, rows: 5 }} width={290} />;
}

const getUri = (name: string) => httpRoot('cdnServer') + shapeVideoPath(name);

const loadVideos = () => coverLoad(getShapeVideos(), (reply) => (Array.isArray(reply?.video) ? reply : undefined));

/** Films on the common shapes of life and death. */
export function WinVideo() {
  const dispatch = useAppDispatch();
  const lastOpened = useAppSelector(selectWinVideoIdx);
  const { value, retry } = useLoaded(loadVideos);

  const open = (name: string, place: number) => {
    openVideo(getUri(name), name);
    dispatch(updatewinVideoIdx(place));
  };
  return (
    <VideoListPage title={value?.title || '死活常形'}>
      <FlatList
        data={value?.video}
        ListEmptyComponent={retry && <EmptyShow retry={retry} />}
        contentContainerStyle={retry && appStyles.flex}
        extraData={lastOpened}
        keyExtractor={(_, place) => String(place)}
        getItemLayout={(_, index) => ({ length: ROW_PITCH, offset: ROW_PITCH * index, index })}
        renderItem={({ item, index }) => (
          <VideoRow
            text={titleOf(item)}
            isLast={index === lastOpened}
            board={Array.isArray(item) && <Shape entry={item} />}
            onClick={() => open(titleOf(item), index)}
          />
        )}
      />
    </VideoListPage>
  );
}
