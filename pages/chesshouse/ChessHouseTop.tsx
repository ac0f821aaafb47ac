import { type Ref, useRef } from 'react';
import { type Image, StyleSheet, View } from 'react-native';
import { frameOnCanvas, platConfig } from '@/component/canvas';
import { Banner, BigBackButton, ImagePressable, useSingleClick } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { showChessHouseMenuModal, showChessHouseRankModal } from '@/modals/chesshouse';
import { mayInClass } from '@/school';
import { getRouter } from '@/store';
import { selectIsCreator, selectOwnRole } from '@/store/features/chessHouse';
import { chessHouseImages as images } from '@/utils/image/chessHouseImages';
import { toMyHref } from '@/utils/routeParams';
import { NoticeMarquee } from './NoticeMarquee';

export function ChessHouseTop() {
  const firstClass = useAppSelector(({ loginAck }) => loginAck._class_id[0]);
  const name = useAppSelector(({ chessHouse }) => chessHouse.name);
  const notice = useAppSelector(({ chessHouse }) => chessHouse.noticeMsg || chessHouse.notice || '暂无班级公告!');
  const role = useAppSelector(selectOwnRole);
  const isCreator = useAppSelector(selectIsCreator);
  const menu = useRef<Image>(null);

  const handleNavClass = useSingleClick(() =>
    getRouter()?.push(
      toMyHref('/pages/live/liveList', { type: firstClass, has_create: mayInClass(role, 'holdLessons') }),
    ),
  );
  const handleShowCHMenu = () => {
    const button = frameOnCanvas(menu.current);
    if (button) showChessHouseMenuModal({ button, isCreator });
  };
  return (
    <View style={styles.top}>
      <BigBackButton />
      <Banner text={firstClass ? name : '棋院'} picture={images.titleBanner} style={styles.banner} />
      <NoticeMarquee key={`${name} ${notice}`} text={notice} />
      <View style={styles.buttons}>
        {!!firstClass && <TopButton img={images.topClass} name="班级课堂" onClick={handleNavClass} />}
        <TopButton img={images.rank} name="班级榜" onClick={showChessHouseRankModal} />
        {!!firstClass && <TopButton ref={menu} img={images.menu} name="菜单" onClick={handleShowCHMenu} />}
      </View>
    </View>
  );
}

const TopButton = ({ name, ...button }: { img: number; name: string; onClick: () => void; ref?: Ref<Image> }) => (
  <ImagePressable {...button} accessibilityLabel={name} pressAbleStyle={styles.button} />
);

const styles = StyleSheet.create({
  top: { flex: 1.5, alignItems: 'center', gap: 14, paddingTop: 40 },
  banner: { width: 860, height: 170, paddingHorizontal: 40 },
  buttons: { position: 'absolute', top: 50, right: 70, flexDirection: 'row', gap: 26 },
  button: { width: 152 * platConfig.imageButtonScale, height: 148 * platConfig.imageButtonScale },
});
