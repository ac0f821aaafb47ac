import { useState } from 'react';
import { useCloseOverlay } from '@/component/overlay';
import { BOARD_SIZES } from '@/go';
import { operate_reset_qp_size } from '../operate';
import { Choices } from './Choices';
import { DialogButton, LiveDialog } from './LiveDialog';

/** Chooses the board's size. The size in use empties the board too. */
export function SelectQp({ _boardsize = 19 }: { _boardsize?: number }) {
  const [chosen, choose] = useState(BOARD_SIZES.indexOf(_boardsize));
  const close = useCloseOverlay();
  const confirm = () => {
    close();
    operate_reset_qp_size(BOARD_SIZES[chosen]);
  };
  return (
    <LiveDialog title="选择棋盘">
      <Choices titles={BOARD_SIZES.map((size) => `${size}路`)} chosen={chosen} onChoose={choose} />
      <DialogButton onPress={confirm} />
    </LiveDialog>
  );
}
