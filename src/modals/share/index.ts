export { ShareView, showShare } from './ShareView';
export { downloadPage, invitationText, scenes, type Share, shareWechat } from './shareWechat';
