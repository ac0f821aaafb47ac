import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ConfirmButton, Dialog, showDialog } from '@/component/boxes';
import { useCloseOverlay } from '@/component/overlay';
import { SlidingPages, Tabs, TextLink } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { getOutsideKind, isUpdatedUserPhoto } from '@/models/user';
import { type SystemAvatar, systemAvatars } from '@/school';
import { commonImages } from '@/utils/image/commonImages';
import { userSettingImages } from '@/utils/image/userSettingImages';
import { AvatarItems } from './AvatarItems';
import { handleConfirm, handleUseTA } from './chooseAvatar';

export const showSystemAvatar = () => showDialog(<SystemAvatars />);

const tabPictures = { selected: commonImages.selectedAvatarBg, unSelected: userSettingImages.unSelected };

/** The ready-made avatars: free ones, and those that are bought once. */
function SystemAvatars() {
  const close = useCloseOverlay();
  const [tab, setTab] = useState(0);
  const [selected, setSelected] = useState<SystemAvatar>();
  const canReturn = useAppSelector((state) => getOutsideKind(state) !== '' && isUpdatedUserPhoto(state));
  return (
    <Dialog picture={commonImages.sysAvatarBg} style={styles.panel}>
      <Tabs
        names={['免费', '围棋币购买']}
        current={tab}
        onChoose={setTab}
        pictures={tabPictures}
        style={styles.tabs}
        tabStyle={styles.tab}
      />
      <View style={styles.pictures}>
        <SlidingPages current={tab}>
          <AvatarItems items={systemAvatars.free} selected={selected} onSelect={setSelected} />
          <AvatarItems items={systemAvatars.coin} selected={selected} onSelect={setSelected} />
        </SlidingPages>
      </View>
      <View style={styles.foot}>
        <ConfirmButton onClick={() => handleConfirm(selected, close)} />
        {canReturn && <TextLink text="使用第三方账号头像" onPress={() => handleUseTA(close)} style={styles.link} />}
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  panel: { width: 1500, height: 1240 },
  tabs: { position: 'absolute', top: -50, gap: 40 },
  tab: { width: 380, height: 120 },
  pictures: { position: 'absolute', top: '10%', bottom: '20%', left: '10%', right: '10%' },
  foot: { position: 'absolute', top: '80%', bottom: 56, justifyContent: 'center', alignItems: 'center' },
  link: { fontSize: 32, lineHeight: 46 },
});
