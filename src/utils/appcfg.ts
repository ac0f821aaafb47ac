/** The remote configuration. It is emptied by the root screen and filled at start-up; its readers bring their own defaults. */
export interface RemoteConfig {
  /** the last lesson that is open, 184 by default */
  index_max?: number;
  payIndex?: number;
  initIndexHd?: number;
  age_unlimit?: number;
  day_unlimit?: number;
  /** challenges are refused until this lesson, 5 by default */
  aipklimit?: number;
  /** GiB below which an Android device counts as low-memory */
  limitRAM?: number;
  /** false: the school has no voice to read problems aloud, so the device takes its own */
  has_voice?: boolean;
  /** opens the developers' pages */
  dev_pages?: unknown;
  hideVs?: unknown;
  onlyCourse?: unknown;
  hideMode?: unknown;
  hide_niming_login?: unknown;
  /** allows anonymous accounts in the browser too */
  web_niming_login?: unknown;
  is_offline_hd?: unknown;
  /** these three hide the sign-in with WeChat, Huawei and Apple */
  is_wx_login_hd?: unknown;
  is_hw_login_hd?: unknown;
  is_apple_login_hd?: unknown;
  http?: unknown;
  long_url?: string;
  logHideFilter?: string | string[];
  /** price lists in place of the built-in ones */
  reviewCoin?: unknown;
  task_cost_coin?: unknown;
  [key: string]: unknown;
}

export const Appcfg: RemoteConfig = {};

/** Readers keep the object itself, so its content is exchanged and never the object. */
export function setAppcfg(next: RemoteConfig) {
  for (const key of Object.keys(Appcfg)) delete Appcfg[key];
  Object.assign(Appcfg, next);
}

/** The window in points, renewed by the root layout; `viewScale` turns points into design units. */
export const Getapp = { width: 0, height: 0, scale: 1, fontScale: 1, viewScale: 1 };
