import { StyleSheet } from 'react-native';
import { userExitClass } from '@/api/cls';
import type { Frame } from '@/component/canvas';
import { Mask, PortalsManager, useCloseOverlay } from '@/component/overlay';
import { ImagePressable, Panel } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { getUid } from '@/models/ownRecord';
import { getActiveClsId } from '@/models/session';
import { isTablet } from '@/platform/device';
import { showAskBoxTs, showToast } from '@/utils/feedback';
import { chessHouseImages as images } from '@/utils/image/chessHouseImages';
import { showChessHouseAction } from './ChessHouseAction';
import { showChessHouseCreateClass } from './ChessHouseCreateClass';
import { showChessHouseRecordList } from './ChessHouseRecordList';
import { showExchangeClass } from './ExchangeClass';
import { showChessHouseMemberModal } from './members/ChessHouseMemberModal';
import { awaitChange } from './notices';

/** A phone's finger needs higher rows. */
const SCALE = isTablet() ? 1 : 1.4;
const [WIDTH, HEIGHT] = [348 * SCALE, 629 * SCALE];

interface MenuProps {
  /** under which the menu hangs */
  button: Frame;
  isCreator: boolean;
}

export const showChessHouseMenuModal = (menu: MenuProps) => void PortalsManager.push(<ChessHouseMenuModal {...menu} />);

function handleExitClass(classId: number) {
  const leave = async () => {
    if (await awaitChange(userExitClass({ classId, userId: getUid() }))) showToast('离开班级成功');
  };
  showAskBoxTs({ content: '确认离开班级吗', callback: (confirmed) => confirmed && void leave() });
}

function ChessHouseMenuModal({ button: { x, y, width, height }, isCreator }: MenuProps) {
  const close = useCloseOverlay();
  const classId = useAppSelector(getActiveClsId);
  const handleShowMyClassMember = () => showChessHouseMemberModal({ classId });
  const handleShowMyClassActivity = () => showChessHouseAction({ classId });
  const handleShowRecordList = showChessHouseRecordList;
  const handleExchangeClass = showExchangeClass;
  const handleModifyClass = () => showChessHouseCreateClass({ isWantToDisband: true, classId, isCreator });
  const entries: [name: string, picture: number, open: () => void][] = [
    ['班级成员', images.member, handleShowMyClassMember],
    ['班级动态', images.trend, handleShowMyClassActivity],
    ['对局记录', images.record, handleShowRecordList],
    isCreator
      ? ['班级设置', images.setting, handleModifyClass]
      : ['退出班级', images.exitClass, () => handleExitClass(classId)],
    ['切换班级', images.changeClass, handleExchangeClass],
  ];
  return (
    <Mask>
      <Panel picture={images.menuBg} style={[styles.panel, { top: y + 1.1 * height, left: x + 1.2 * width - WIDTH }]}>
        {entries.map(([name, picture, open]) => (
          <ImagePressable
            key={name}
            img={picture}
            accessibilityLabel={name}
            pressAbleStyle={styles.entry}
            onClick={() => {
              close();
              open();
            }}
          />
        ))}
      </Panel>
    </Mask>
  );
}

const styles = StyleSheet.create({
  // The picture's tip takes its upper edge.
  panel: {
    position: 'absolute',
    width: WIDTH,
    height: HEIGHT,
    paddingTop: 46 * SCALE,
    paddingBottom: 16 * SCALE,
    justifyContent: 'space-evenly',
    alignItems: 'center',
  },
  entry: { width: 310 * SCALE, height: 94 * SCALE },
});
