import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Dialog, showDialog } from '@/component/boxes';
import { useCloseOverlay } from '@/component/overlay';
import { ImagePressable, ownSize } from '@/component/widgets';
import { RefuseLine, TickLine } from '@/modals/common/TickLine';
import { dispatch, getState } from '@/models/state';
import { selectSearchCondition, updateVsSearchCondition } from '@/store/features/messyState';
import { searchFriendImages } from '@/utils/image/searchFriendImages';
import { vsSearchConditionImages as images } from '@/utils/image/vsSearchConditionImages';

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
    <Dialog picture={searchFriendImages.bg} title="条件设置" closeStyle={styles.close}>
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
      <ImagePressable
        img={images.confirm}
        textDesc="确认"
        textStyle={styles.word}
        pressAbleStyle={[styles.confirm, ownSize(images.confirm)]}
        onClick={confirm}
      />
    </Dialog>
  );
}

const styles = StyleSheet.create({
  close: { top: '6%', right: '6%' },
  lines: { top: '20%', width: '50%', height: '50%', paddingLeft: 170, justifyContent: 'space-between' },
  confirm: { position: 'absolute', bottom: '10%' },
  word: { fontSize: 40, fontWeight: 'bold', color: 'white' },
});
