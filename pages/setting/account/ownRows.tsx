/** The rows that the settings book and the profile page have in common. */
import { SwitchButton } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { copyText } from '@/models/copy';
import { calcLevelString, getLoginAckUserInfo, selectIsTeenMode } from '@/models/user';
import { selectStudyInfoIndex } from '@/store/features/studyInfo';
import { Appcfg } from '@/utils/appcfg';
import { showTeenModeModal } from '../teen/TeenModeModal';
import { BookLeftItem, RowButton, type RowSize } from './BookLeftItem';
import { showCoinDescription } from './CoinDescription';

interface RowsProps {
  smallType?: RowSize;
}

export function CourseRow({ smallType }: RowsProps) {
  const lesson = useAppSelector(selectStudyInfoIndex);
  return <BookLeftItem prefix="学习课程:" suffix={calcLevelString(lesson)} smallType={smallType} />;
}

export function IdentityRows({ smallType }: RowsProps) {
  const { _id, _coin } = useAppSelector(getLoginAckUserInfo);
  const code = useAppSelector((state) => state.extraInfo.code);
  return (
    <>
      <BookLeftItem
        prefix="我的ID号:"
        suffix={_id}
        smallType={smallType}
        button={copyButton('复制ID', _id, 'ID 复制成功')}
      />
      {!Appcfg.is_offline_hd && (
        <>
          <BookLeftItem
            prefix="我的邀请码:"
            suffix={code}
            smallType={smallType}
            button={copyButton('复制邀请码', code, '邀请码复制成功')}
          />
          <BookLeftItem
            prefix="我的围棋币:"
            suffix={_coin}
            smallType={smallType}
            remark="围棋币说明"
            remarkClick={showCoinDescription}
          />
        </>
      )}
    </>
  );
}

const copyButton = (name: string, value: string | number, copied: string) => (
  <RowButton text="复制" name={name} onPress={() => copyText(value, copied)} />
);

/** The switch only shows the mode; it takes a parent to change it. */
export function TeenModeRow({ smallType }: RowsProps) {
  const isOn = useAppSelector(selectIsTeenMode);
  const button = <SwitchButton isOpen={isOn} toggle={showTeenModeModal} height={80} accessibilityLabel="青少年模式" />;
  return <BookLeftItem prefix="青少年模式" smallType={smallType} button={button} />;
}
