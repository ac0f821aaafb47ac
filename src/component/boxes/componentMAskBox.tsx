import { PortalsManager, Wrap } from '../overlay';
import type { AskBoxTexts } from './askBoxProps';
import { MAskBox } from './MAskBox';
import { MAskBoxV1 } from './MAskBoxV1';
import { MAskBoxV2 } from './MAskBoxV2';
import { MAskBoxV3 } from './MAskBoxV3';

interface AskBoxOptions extends AskBoxTexts {
  autoHeight?: boolean;
  large?: boolean;
  noBut?: boolean;
  okCallBack?: () => void;
  cancelCallBack?: () => void;
  /** the box was closed without an answer */
  onDismiss?: () => void;
}

/** Opens a box. Exactly one of its callbacks runs, once, when the box is gone. Returns what dismisses it. */
export function componentMAskBox(options: AskBoxOptions) {
  const { autoHeight, large, noBut, okCallBack, cancelCallBack, onDismiss, ...texts } = options;
  const Box = autoHeight ? MAskBoxV1 : large ? MAskBoxV2 : noBut ? MAskBoxV3 : MAskBox;

  let answer = onDismiss;
  const closeWith = (chosen?: () => void) => () => {
    answer = chosen;
    close();
  };
  const close = PortalsManager.push(
    <Wrap>
      <Box
        {...texts}
        onConfirm={closeWith(okCallBack)}
        onCancel={closeWith(cancelCallBack)}
        onClose={closeWith(onDismiss)}
      />
    </Wrap>,
    true,
    () => answer?.(),
  );
  return close;
}
