import { FlatList } from 'react-native';
import { getShapeVideos } from '@/api/questionApi';
import { EmptyShow } from '@/component/widgets';
import { useAppDispatch, useAppSelector } from '@/hooks/store';
import { useLoaded } from '@/hooks/useLoaded';
import { httpRoot } from '@/platform/servers';
import { type ShapeVideos, shapeVideoPath } from '@/school/videos';
import { selectWinVideoIdx, updatewinVideoIdx } from '@/store/features/messyState';
import { appStyles } from '@/utils/appStyles';
import { coverLoad } from '@/utils/feedback';
import { VideoListPage } from './VideoListPage';
import { openVideo, ROW_PITCH, VideoRow } from './VideoRow';

const titleOf = (entry: ShapeVideos['video'][number]) => String(Array.isArray(entry) ? entry.at(-1) : entry);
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
        data={value?.video.map(titleOf)}
        ListEmptyComponent={retry && <EmptyShow retry={retry} />}
        contentContainerStyle={retry && appStyles.flex}
        extraData={lastOpened}
        keyExtractor={(_, place) => String(place)}
        getItemLayout={(_, index) => ({ length: ROW_PITCH, offset: ROW_PITCH * index, index })}
        renderItem={({ item, index }) => (
          <VideoRow text={item} isLast={index === lastOpened} onClick={() => open(item, index)} />
        )}
      />
    </VideoListPage>
  );
}
