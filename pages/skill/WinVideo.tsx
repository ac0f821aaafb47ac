import { useEffect, useState } from 'react';
import { FlatList } from 'react-native';
import { requestWaitAsync } from '@/api/http';
import { useAppDispatch, useAppSelector } from '@/hooks/store';
import { httpRoot } from '@/platform/servers';
import { type ShapeVideos, shapeVideoPath } from '@/school/videos';
import { selectWinVideoIdx, updatewinVideoIdx } from '@/store/features/messyState';
import { showErrorToast } from '@/utils/feedback';
import { VideoListPage } from './VideoListPage';
import { openVideo, ROW_PITCH, VideoRow } from './VideoRow';

const nothingYet: ShapeVideos = { title: '死活常形', video: [] };

const titleOf = (entry: ShapeVideos['video'][number]) => String(Array.isArray(entry) ? entry.at(-1) : entry);
const getUri = (name: string) => httpRoot('cdnServer') + shapeVideoPath(name);

/** Films on the common shapes of life and death. */
export function WinVideo() {
  const dispatch = useAppDispatch();
  const lastOpened = useAppSelector(selectWinVideoIdx);
  const [{ title, video }, setVideos] = useState(nothingYet);

  useEffect(() => {
    let isOpen = true;
    void requestWaitAsync<ShapeVideos>({ api: 'lomra/book/wqszshcx/video' }).then((reply) => {
      if (!isOpen) return;
      if (Array.isArray(reply?.video)) setVideos({ title: reply.title || nothingYet.title, video: reply.video });
      else showErrorToast(reply);
    });
    return () => {
      isOpen = false;
    };
  }, []);

  const open = (name: string, place: number) => {
    openVideo(getUri(name), name);
    dispatch(updatewinVideoIdx(place));
  };
  return (
    <VideoListPage title={title}>
      <FlatList
        data={video.map(titleOf)}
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
