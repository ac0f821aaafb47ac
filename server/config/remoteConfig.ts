import { z } from 'zod';
import { configDefaults, type RemoteConfig } from '@/school';
import { isFromOwnMachine, maySignInByPlay } from '../core/ownMachine';
import type { School } from '../core/school';
import { type Settings, SetupFault } from '../core/settings';

/** What this school says otherwise than the defaults. */
const ownConfig: RemoteConfig = {
  // Dr. Owl explains all lessons; no teacher has been filmed yet.
  maxVideoTeacher: 0,
  // Whoever opens the address on one machine is at home after one tap, also in the browser.
  web_niming_login: 1,
  share_app_desc: '青檀学弈，孩子的围棋学校',
  // Coins for the class boards: the first places of a day, of a week, and up to the tenth place of each.
  cls_rank: [
    [5, 3, 2],
    [30, 20, 10],
    [10, 1, 10, 5],
  ],
  // The server pays no money, so it promises none: whoever sets prizes for the race owes them.
  race_rank: [],
  liveReward: [2, 5, 10],
  // What a teacher's review costs; the best paid are done first.
  reviewCoin: [
    { sort: 1, pay_idx: 2, title: '紧急', coin: 200 },
    { sort: 2, pay_idx: 3, title: '加快', coin: 100 },
    { sort: 3, pay_idx: 1, title: '一般', coin: 50, defCheck: true },
    { sort: 4, pay_idx: 4, title: '随时', coin: 30 },
  ],
};

const number = z.number().nonnegative();
const numbers = z.array(number);

/** The keys that whoever runs the school is told about. */
const overlay = z
  .looseObject({
    kefuwx: z.string(),
    share_app_desc: z.string(),
    maxVideoTeacher: number,
    race_jifen_rule: z.string(),
    race_enroll_coin: number,
    race_rank: numbers,
    cls_creat_coin: number,
    cls_rank: z.array(numbers.nullable()).nullable(),
    liveReward: numbers,
    live_word_limit: number,
    winRate_coin: number,
    ai_review_coin: number,
    reviewCoin: z.array(z.looseObject({ pay_idx: number, title: z.string(), coin: number })),
  } satisfies { [key in keyof RemoteConfig]: z.ZodType })
  .partial();

/** The configuration as the app gets it, with what a settings file lays over it. */
export const remoteConfigOf = (settings: Settings): RemoteConfig => ({ ...ownConfig, ...settings.appcfg });

export function checkConfig({ appcfg, print }: Settings) {
  const [fault] = overlay.safeParse(appcfg).error?.issues ?? [];
  if (fault) throw new SetupFault(`SCHOOL_APPCFG can't be used: ${[...fault.path, fault.message].join(': ')}.`);
  for (const key of Object.keys(appcfg)) {
    if (!(key in configDefaults)) print(`SCHOOL_APPCFG names ${key}, but the app has no such setting.`);
  }
}

/** What the app asks for before anything else. */
export function remoteConfig(school: School, hasVoice: () => Promise<boolean>) {
  const { settings } = school;
  checkConfig(settings);
  school.api('appcfg', { open: true, reads: true }, async ({ request }) => ({
    ...remoteConfigOf(settings),
    ...(!maySignInByPlay(request, settings) && { is_wx_login_hd: 1, is_hw_login_hd: 1, is_apple_login_hd: 1 }),
    dev_pages: isFromOwnMachine(request, settings),
    has_voice: await hasVoice(),
  }));
}
