/** The last step of every road: the teacher's material goes onto the board, a student's into the chat. */
import { conn } from '@/api/conn';
import { utf8Bytes } from '@/cipher';
import { chat_type, LARGEST_ITEM, linkText } from '@/live';
import { TalkReq } from '@/protocol';
import { showToast } from '@/utils/feedback';
import { showDialog } from '../dialogs/showDialog';
import { canSend, loadItemValue, operate_addloaditem } from '../operate';
import { add_load_item } from './history';
import { PickLoadItemView, PickTitleView } from './PickViews';
import type { LoadParam } from './PickViews';
import type { Material } from './sources';

const titlesToImport = { sgf: '新建sgf文件', tmdesc: '', zhanji: '' };
const titlesToSend = { sgf: 'sgf文件', tmdesc: '', zhanji: '战绩文件' };

/** Says why, when the text cannot go out. */
function mayGoOut(text: string): boolean {
  if (utf8Bytes(text).length <= LARGEST_ITEM) return canSend();
  showToast('内容太大');
  return false;
}

const remember = ({ type, data, reference }: Material, title: string) =>
  void add_load_item(type, title, type === 'sgf' ? data : reference);

function load(material: Material, { title, immediatelyLoad, addToLoadList }: LoadParam): boolean {
  const order = [{ ...material, title }, immediatelyLoad, addToLoadList] as const;
  if (!mayGoOut(loadItemValue(...order))) return false;
  operate_addloaditem(...order);
  remember(material, title);
  return true;
}

/** Sends a link to the material into the chat. */
function sendQipuReq(material: Material, title: string): boolean {
  const { type, reference } = material;
  const _text = linkText({ type, title, data: reference });
  if (!mayGoOut(_text)) return false;
  conn.notify(new TalkReq(false, { _type: chat_type[type], _text }));
  showToast('发送成功！');
  remember(material, title);
  return true;
}

/** `closeOpener`: the menu or preview that the material came from; it goes when an import is done. */
export function finish(isImport: boolean, material: Material, closeOpener?: () => void): void {
  const title = material.title || (isImport ? titlesToImport : titlesToSend)[material.type];
  if (isImport) {
    const confirm = (param: LoadParam) => {
      if (!load(material, param)) return;
      close();
      closeOpener?.();
    };
    const close = showDialog(<PickLoadItemView title={title} callback={confirm} />);
  } else if (material.type === 'tmdesc') {
    sendQipuReq(material, title);
  } else {
    const close = showDialog(
      <PickTitleView title={title} callback={(chosen) => sendQipuReq(material, chosen) && close()} />,
    );
  }
}
