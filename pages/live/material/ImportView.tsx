import { StyleSheet } from 'react-native';
import { useCloseOverlay } from '@/component/overlay';
import { useOneAtATime } from '@/hooks/useOneAtATime';
import { DialogButton, LiveDialog } from '../dialogs/LiveDialog';
import { showDialog } from '../dialogs/showDialog';
import { onClipboardClick, onFavClick, onHistoryClick, onZhanjiClick } from './pickMaterial';

/** `isImport`: the teacher's menu, which loads; a student's sends links into the chat. */
export const showImportView = (isImport = true) => showDialog(<ImportView isImport={isImport} />);

function ImportView({ isImport }: { isImport: boolean }) {
  const close = useCloseOverlay();
  const takeClipboard = useOneAtATime(() => onClipboardClick(isImport, close));
  const entry = { look: 'cream', style: styles.buttem_bg1 } as const;
  return (
    <LiveDialog tall title="导入选项">
      <DialogButton {...entry} text="剪切板sgf/题目" onPress={takeClipboard} />
      <DialogButton {...entry} text="历史战绩" onPress={() => onZhanjiClick(isImport)} />
      <DialogButton {...entry} text="题目收藏夹" onPress={() => onFavClick(isImport)} />
      <DialogButton {...entry} text="载入历史记录" onPress={() => onHistoryClick(isImport)} />
    </LiveDialog>
  );
}

const styles = StyleSheet.create({ buttem_bg1: { width: 489, height: 138 } });
