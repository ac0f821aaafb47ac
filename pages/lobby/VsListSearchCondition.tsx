import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ConfirmButton, Dialog, showDialog } from '@/component/boxes';
import { useCloseOverlay } from '@/component/overlay';
import { RefuseLine, TickLine } from '@/modals/common/TickLine';
import { dispatch, getState } from '@/models/state';
import { selectSearchCondition, updateVsSearchCondition } from '@/store/features/messyState';
import { searchFriendImages } from '@/utils/image/searchFriendImages';

export const showVsListSearchCondition = () => void showDialog(<VsListSearchCondition />);

/** The board sizes whose games are listed. Every confirmation stores a new filter, and so reloads the list. */
function VsListSearchCondition() {
  const close = useCloseOverlay();
  const [filter, setFilter] = useState(() => ({ ...selectSearchCondition(getState()) }));
  const confirm = () => {
    close();
    dispatch(updateVsSearchCondition(filter));
  };
  return (
    <Dialog picture={searchFriendImages.bg} title="条件设置" closeStyle={styles.close} style={styles.panel}>
      <View style={styles.lines}>
        {Object.entries(filter).map(([size, isShown]) => (
          <TickLine
            key={size}
            label={`${size} 路`}
            isTicked={isShown}
            onPress={() => setFilter({ ...filter, [size]: !isShown })}
          />
        ))}
        <RefuseLine />
      </View>
      <ConfirmButton onClick={confirm} />
    </Dialog>
  );
}

const styles = StyleSheet.create({
  close: { top: '6%', right: '6%' },
  panel: { paddingTop: 150, paddingBottom: 90 },
  lines: { flex: 1, width: 880, flexDirection: 'row', flexWrap: 'wrap', columnGap: 120, alignContent: 'space-evenly' },
});
