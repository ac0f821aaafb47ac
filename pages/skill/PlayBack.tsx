import { useLocalSearchParams } from 'expo-router';
import { SectionList, StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { httpRoot } from '@/platform/servers';
import { type ReplaySection, replayVideoPath } from '@/school/videos';
import { colours } from '@/utils/colours';
import { requireMyParams } from '@/utils/routeParams';
import { ThreePartBar } from './ThreePartBar';
import { VideoListPage } from './VideoListPage';
import { openVideo, VideoRow } from './VideoRow';

const getUri = (name: string) => httpRoot('cdnServer') + replayVideoPath(name);

/** Recorded live classes by course; the caller has fetched them. */
export function PlayBack() {
  const { data } = requireMyParams<{ data: ReplaySection[] }>(useLocalSearchParams());
  return (
    <VideoListPage title="直播回放" fromTop>
      <SectionList
        sections={data}
        initialNumToRender={30}
        stickySectionHeadersEnabled
        keyExtractor={({ txt }) => txt}
        renderSectionHeader={({ section }) => <SectionHeader title={section.title} />}
        renderItem={({ item: { txt, name }, index }) => (
          <VideoRow text={`${index + 1}.${txt}`} onClick={() => openVideo(getUri(name), txt)} />
        )}
      />
    </VideoListPage>
  );
}

function SectionHeader({ title }: { title: string }) {
  const [course, subject = ''] = title.split('-');
  return (
    <View style={css.header}>
      <ThreePartBar height={160}>
        <CText style={css.title} numberOfLines={1}>
          {`${course}-`}
          <CText style={[css.title, css.subject]}>{subject}</CText>
        </CText>
      </ThreePartBar>
    </View>
  );
}

const css = StyleSheet.create({
  // The frame's own colour, or the rows would show at the corners while they pass below.
  header: { backgroundColor: colours.paper },
  title: { fontSize: 55, fontWeight: 'bold', color: colours.softInk },
  subject: { color: colours.accent },
});
