import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MSafeAreaView } from '@/component/canvas';
import { Backdrop, SlidingPages } from '@/component/widgets';
import { dispatch } from '@/models/state';
import { resetOnLineListCache } from '@/store/features/messyState';
import { colours } from '@/utils/colours';
import { onlineListImages } from '@/utils/image/onlineListImages';
import { BottomBar } from './BottomBar';
import { Header } from './Header';
import { FriendList } from './lists/FriendList';
import { UserList } from './lists/UserList';
import { VsList } from './lists/VsList';
import { useRefresh } from './useRefresh';

/** Where a learner finds a game: one to watch, somebody to challenge, whoever waits, or Dr. Owl. */
export function OnlineList() {
  const [tab, handleSlide] = useState(0);
  const { isRefreshing, handleStartRefresh, updateRefreshState } = useRefresh();
  useEffect(() => () => void dispatch(resetOnLineListCache()), []);

  return (
    <View style={styles.page}>
      <Backdrop source={onlineListImages.mainBg} resizeMode="cover" plain={colours.plainRoom} />
      <MSafeAreaView style={styles.bands}>
        <Header tab={tab} onChoose={handleSlide} />
        <View style={styles.panel}>
          <SlidingPages current={tab}>
            <VsList
              needInit={tab === 0}
              isReFresh={isRefreshing && tab === 0}
              updateRefreshState={updateRefreshState}
            />
            <UserList
              needInit={tab === 1}
              isReFresh={isRefreshing && tab === 1}
              updateRefreshState={updateRefreshState}
            />
            <FriendList
              needInit={tab === 2}
              isReFresh={isRefreshing && tab === 2}
              updateRefreshState={updateRefreshState}
            />
          </SlidingPages>
        </View>
        <BottomBar isRefreshing={isRefreshing} onRefresh={handleStartRefresh} />
      </MSafeAreaView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colours.deepSky },
  bands: { marginHorizontal: '3%', gap: 30 },
  panel: {
    flex: 6,
    overflow: 'hidden',
    borderWidth: 14,
    borderRadius: 60,
    borderColor: colours.band,
    backgroundColor: colours.paper,
  },
});
