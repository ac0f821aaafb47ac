import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { MSafeAreaView } from '@/component/canvas';
import { Image } from '@/component/Image';
import { Backdrop, Title } from '@/component/widgets';
import { colours } from '@/utils/colours';
import { commonFiles } from '@/utils/image/commonFiles';
import { videoImages } from '@/utils/image/videoImages';

interface VideoListPageProps {
  title: string;
  /** at the right end of the title bar */
  rightView?: ReactNode;
  /** the list begins at the frame's top, for headers that stay there */
  fromTop?: boolean;
  children: ReactNode;
}

/** The page that the lists of films share: a title over a framed list. */
export function VideoListPage({ title, rightView, fromTop, children }: VideoListPageProps) {
  return (
    <View style={css.page}>
      <Backdrop source={commonFiles.main_bg} resizeMode="cover" />
      <MSafeAreaView style={css.content}>
        <Title titleText={title} titleCs={css.title} rightView={rightView} />
        <View style={css.frame}>
          <Image source={videoImages.frameLeft} resizeMode="stretch" style={css.frameEnd} />
          <Image source={videoImages.frameCenter} resizeMode="stretch" style={css.frameCenter} />
          <Image source={videoImages.frameRight} resizeMode="stretch" style={css.frameEnd} />
          <View style={[css.list, fromTop ? css.listFromTop : css.listInside]}>{children}</View>
        </View>
      </MSafeAreaView>
    </View>
  );
}

const css = StyleSheet.create({
  page: { flex: 1, backgroundColor: colours.meadow, overflow: 'hidden' },
  content: { paddingHorizontal: 50, paddingTop: 30, paddingBottom: 20 },
  title: { color: colours.ink },
  frame: { flex: 1, flexDirection: 'row', marginTop: 50 },
  frameEnd: { width: 70, height: '100%' },
  frameCenter: { flex: 1, height: '100%', marginHorizontal: -2 },
  list: { position: 'absolute', height: '92%' },
  listInside: { top: 50, left: '3%', right: '3%' },
  // Just inside the frame's rim.
  listFromTop: { top: 30, left: 60, right: 60 },
});
