import { StyleSheet, View } from 'react-native';
import { useMSafeAreaInsets, useMWindowDimension } from '@/component/canvas';
import { useSingleClick } from '@/component/widgets';
import { showLevelMap } from '@/modals/showLevelMap';
import { host } from '@/platform/host';
import { getRouter } from '@/store';
import { Appcfg } from '@/utils/appcfg';
import { homeImages as pictures } from '@/utils/image/homeImages';
import { bands } from './bands';
import { Door } from './Door';
import { MoreButton } from './MoreButton';
import { UserInfo } from './UserInfo';

/** Between two doors, as a share of the width: narrow windows have no more. */
const GAP = 0.0135;

/** The learner, and the doors to the school's features. */
export function HomeTop() {
  const { left, right } = useMSafeAreaInsets();
  const { width } = useMWindowDimension();
  const openLevels = useSingleClick(showLevelMap);
  const isOnline = !Appcfg.is_offline_hd;
  const to = (address: string) => () => getRouter()?.push(address);
  return (
    <View style={[styles.bar, { paddingLeft: left + 40, paddingRight: right + 70 }]} pointerEvents="box-none">
      <UserInfo />
      <View style={[styles.doors, { gap: GAP * width }]} pointerEvents="box-none">
        {isOnline && (
          <>
            <Door picture={pictures.czds} name="吃子大赛" width={131} height={130} onPress={to('/pages/race/')} />
            <Door picture={pictures.wdcg} name="无敌闯关" width={131} height={130} onPress={openLevels} />
            <Door
              picture={pictures.zbkt}
              name="直播课堂"
              width={131}
              height={130}
              onPress={to('/pages/live/liveList')}
            />
            <Door picture={pictures.chesshouse} name="班级" width={99} height={130} onPress={to('/pages/chesshouse')} />
          </>
        )}
        {isOnline && host.os !== 'ios' && (
          <Door
            picture={pictures.winbook_icon}
            name="死活常形"
            width={140}
            height={128}
            onPress={to('/pages/home/winVideo')}
          />
        )}
        <Door picture={pictures.miji} name="技巧" width={98} height={130} onPress={to('/pages/skill/playSkill')} />
        <Door picture={pictures.shezhi} name="设置" width={104} height={130} onPress={to('/pages/setting')} />
        {isOnline && <MoreButton />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flex: bands.top,
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'flex-start',
    paddingTop: 40,
  },
  doors: { flex: 1, flexDirection: 'row', justifyContent: 'flex-end', alignItems: 'flex-start' },
});
