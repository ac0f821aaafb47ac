/** Picking material for the lesson: from the clipboard, stored games, favourites, the load history and chat links. */
import { zhanJiDetailApi } from '@/api/gameRecord';
import type { DownloadedRecord } from '@/api/gameRecord';
import { decodeBase64 } from '@/cipher';
import type { ChatLink } from '@/live';
import { getUid } from '@/models/ownRecord';
import { getFromClipboard } from '@/platform/clipboard';
import type { ProblemRecord } from '@/wire';
import { showToast } from '@/utils/feedback';
import { showDialog } from '../dialogs/showDialog';
import { finish } from './finish';
import { gamePreview } from './gamePreview';
import type { HistoryEntry } from './history';
import { showLiveFavorite } from './LiveFavorite';
import { LivePlayChess } from './LivePlayChess';
import { LiveZhanJi } from './LiveZhanJi';
import { showLoadHistory } from './LoadHistoryListView';
import { LiveKhlx, SGFChessView } from './previews';
import {
  fetch_tm,
  gameMaterial,
  hasBoard,
  INVALID,
  problemIdIn,
  problemMaterial,
  readSgf,
  sgfMaterial,
} from './sources';

/** Goes on with what a reader gave, or shows its refusal. */
function taking<Read extends object>(read: Read | string, goOn: (read: Read) => void): void {
  if (typeof read === 'string') showToast(read);
  else goOn(read);
}

function fetchGame(globalid: string, goOn: (record: DownloadedRecord) => void): void {
  zhanJiDetailApi(globalid, false, goOn);
}

function previewProblem(isImport: boolean, title: string, problem: ProblemRecord): void {
  if (!hasBoard(problem)) return showToast(INVALID);
  const select = () => finish(isImport, problemMaterial(title, problem), close);
  const close = showDialog(<LiveKhlx e_set={problem} callback={select} />);
}

function previewGame(isImport: boolean, globalid: string): void {
  fetchGame(globalid, (record) =>
    taking(gamePreview(record.ack, getUid()) ?? INVALID, (game) => {
      const select = () => finish(isImport, gameMaterial(game.title, record), close);
      const close = showDialog(<LivePlayChess game={game} callback={select} />);
    }),
  );
}

function previewSgf(isImport: boolean, title: string, data: string): void {
  const select = () => finish(isImport, sgfMaterial(title, decodeBase64(data), data), close);
  const close = showDialog(<SGFChessView sgf={data} callback={select} />);
}

export async function onClipboardClick(isImport: boolean, closeMenu: () => void): Promise<void> {
  const text = await getFromClipboard();
  if (!text) return showToast(text === undefined ? '浏览器不允许读取剪切板' : '剪切板数据为空!');
  if (text.startsWith('(;')) return taking(readSgf(text), (sgf) => finish(isImport, sgf, closeMenu));
  const id = problemIdIn(text);
  taking(id ? await fetch_tm(id) : INVALID, (problem) => finish(isImport, problemMaterial('', problem), closeMenu));
}

/** `uid`: whose games are listed. */
export function onZhanjiClick(isImport: boolean, uid = getUid()): void {
  showDialog(<LiveZhanJi uid={uid} callback={(globalid) => previewGame(isImport, globalid)} />);
}

export const onFavClick = (isImport: boolean) => showLiveFavorite((problem) => previewProblem(isImport, '', problem));

export const onHistoryClick = (isImport: boolean) =>
  showLoadHistory(async ({ type, title, data }: HistoryEntry) => {
    if (type === 'tmdesc') taking(await fetch_tm(data), (problem) => previewProblem(isImport, title, problem));
    if (type === 'zhanji') previewGame(isImport, data);
    if (type === 'sgf') previewSgf(isImport, title, data);
  });

const load_sgf = (title: string, text: string) => taking(readSgf(text, title), (sgf) => finish(true, sgf));

const load_tm = async (title: string, id: string) =>
  taking(await fetch_tm(id), (problem) => finish(true, problemMaterial(title, problem)));

const load_zhanji = (title: string, globalid: string) =>
  fetchGame(globalid, (record) =>
    taking(gamePreview(record.ack, getUid()) ?? INVALID, () => finish(true, gameMaterial(title, record))),
  );

/** The teacher has tapped a link in the chat. */
export function loadLink({ type, title, data }: ChatLink): void {
  void { sgf: load_sgf, tmdesc: load_tm, zhanji: load_zhanji }[type](title, data);
}
