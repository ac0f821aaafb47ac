/** What helps a learner who is stuck: the answer, a teacher's film, a friend who is asked. */
import { PortalsManager } from '@/component/overlay';
import { answersOf } from '@/go';
import { ShareView } from '@/modals/share';
import { copyText } from '@/models/copy';
import { getUid, getUserInfo } from '@/models/ownRecord';
import { playClick } from '@/models/sounds';
import { host } from '@/platform/host';
import { httpRoot } from '@/platform/servers';
import { getRouter } from '@/store';
import { Appcfg } from '@/utils/appcfg';
import { showToast } from '@/utils/feedback';
import { toMyHref } from '@/utils/routeParams';
import { infoOf, type Practice, problemIdText, replayAnswer, getTmInfo, updateInfo } from '../board';

/** Has the board show the answer. */
export function answerClick(practice: Practice) {
  const { _disable_touch, _is_shixia } = infoOf(practice);
  if (_disable_touch) return;
  if (_is_shixia) return showToast('请先取消试下状态!');
  playClick();
  // A record must not begin to play into its own answer.
  if (answersOf(getTmInfo(infoOf(practice))!).dapu) practice.reader.cancelPlayText(false);
  replayAnswer(practice);
}

/** The web page on which a friend sees the problem. */
export function getHelpUrl(problemId: string): string {
  const { _nickname, _photo } = getUserInfo();
  const query = { uid: String(getUid()), nick: _nickname, photo: _photo };
  const pairs = Object.entries(query).map(([key, value]) => `${key}=${encodeURIComponent(value)}`);
  return `${httpRoot('webServer')}/dtblayer/${problemId}?${pairs.join('&')}`;
}

/** Sends the problem's page to a friend. */
export function onHelpClick(practice: Practice) {
  const problem = getTmInfo(infoOf(practice));
  if (host.os === 'web') return showToast('手机或pad才可以发起求助!');
  if (!problem) return;
  updateInfo(practice, { tj_is_help: 1 });
  PortalsManager.push(
    <ShareView type="link" pageUrl={getHelpUrl(problem._id)} description={`请教高手:${problem._content}`} />,
  );
}

/** Opens the teacher's explanation of the problem. */
export function teacherVideoClick(practice: Practice) {
  const info = infoOf(practice);
  const problem = getTmInfo(info);
  if (!problem) return;
  practice.reader.cancelPlayText(true);
  updateInfo(practice, { tj_is_explain: 1 });
  const folder = info.cursor <= Number(Appcfg.new_explain_idx) ? 'explain_video/new_explain_video' : 'explain_video';
  const uri = `${httpRoot('cdnServer')}/${folder}/${problem._id}.mp4`;
  getRouter()?.push(toMyHref('/pages/common/videoPlay', { title: '老师讲解', uri }));
}

const copy = (text: string) => copyText(text, '习题ID已复制!');

/** The text that finds the problem again when it is pasted into the app. */
export function onCopyID(practice: Practice) {
  const problem = getTmInfo(infoOf(practice));
  if (problem) copy(problemIdText(problem._id));
}

export function onCopyTmID(practice: Practice) {
  const problem = getTmInfo(infoOf(practice));
  if (problem) copy(problem._id);
}
