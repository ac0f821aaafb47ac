/** Constants that screens of many features read. */
import { commonImages } from '@/utils/image/commonImages';

/** Milliseconds. */
export const LAYOUT_ANIM_DURATION = 300;
export const CHILD_ANIM_DURATION = 200;
export const MODAL_ANIM_DURATION = 250;

/** The canvas that every screen is laid out on, in design units. */
export const designSize = { width: 2176, height: 1600 };

/** The tiers of the course, and the first lesson of each. */
export const COURSE_INFO = [
  { type: '入门', number: 50 },
  { type: '初级', number: 50 },
  { type: '中级', number: 40 },
  { type: '高级', number: 44 },
];
export const COURSE_IDX = [1, 51, 101, 141];

/** Wrong answers to one problem after which its answer may be seen. */
export const MAX_ERROR_NUM = 3;
/** How many problems the wrong-question book holds. */
export const ERROR_BOOK_NUM = 150;
/** After so many after-class problems comes a short summary. */
export const briefSummaryNumber = 5;

/** Bus events. */
export const EVENT_GO_VIDEO = 'event_go_video';
export const EVENT_NEXT_DICTIONARY = 'next_dictionary';
export const EVENT_JUMT_COURESE = 'jump_course';
export const EVENT_APPSTATE = 'appState';

export { techniqueTitles as ai_data } from '@/school';

export const HomeBgImages = [commonImages.bg1, commonImages.bg2, commonImages.bg3, commonImages.bg4];
export const LowDeviceHomeBgImages = HomeBgImages;

export const bindType = { huawei: '绑定华为', apple: '苹果绑定', wxminiapp: '微信绑定' };

/** The app's page in the store of each phone brand; "xxxxx" stands for the package id. */
export const brandOpenURL = {
  huawei: 'appmarket://details?id=xxxxx',
  redmi: 'mimarket://details?id=xxxxx',
  xiaomi: 'mimarket://details?id=xxxxx',
  oppo: 'oppomarket://details?packagename=xxxxx',
  vivo: 'vivomarket://details?id=xxxxx',
  bbk: 'vivomarket://details?id=xxxxx',
  honor: 'honormarket://details?id=xxxxx',
  dushulang: 'market://details?id=xxxxx',
};
