/** Teen mode, which a parent turns on and off with a password. */
export const TEEN_PASSWORD_LENGTH = 4;
/** Refuses to turn the mode on once more, with another password: the app then shows it on. */
export const TEEN_MODE_IS_ON = 101;
export const TEEN_MINUTES_A_DAY = 40;
/** The hours in which nothing can be begun. */
export const teenNight = { from: 22, until: 6 };
export const teenNightText = `晚上${teenNight.from - 12}点至早上${teenNight.until}点`;
