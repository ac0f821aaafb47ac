import { showDialog } from '../dialogs/showDialog';
import { momentText } from '../room/clockTexts';
import { get_history_list } from './history';
import type { HistoryEntry } from './history';
import { ListDialog, Table } from './ListDialog';

const heads = [
  ['序号', 1],
  ['题目', 1],
  ['标题', 2],
  ['时间', 1],
] as const;

const cellsOf = ({ type, title, time }: HistoryEntry) => [
  type === 'sgf' ? 'sgf' : type === 'tmdesc' ? '题目' : '战绩',
  title,
  momentText('yyyy-MM-dd\nhh:mm:ss', time),
];

/** Picks an entry of the load history as it is now, newest first, and stays open beneath what follows. */
export async function showLoadHistory(callback: (entry: HistoryEntry) => void): Promise<void> {
  const rows = [...(await get_history_list())].sort((one, other) => other.time - one.time);
  showDialog(
    <ListDialog heads={heads}>
      <Table heads={heads} rows={rows} cellsOf={cellsOf} onChoose={callback} />
    </ListDialog>,
  );
}
