/** `postype`: whose stones are black, as the player sees it who asks for the game; at a class desk it counts the seats. */
export const Colours = { black: 0, white: 1, drawn: 2 };

/** `wintype` */
export const WinType = { territory: 1, captures: 2 };

/** `src`: where a game comes from. Nothing in one between two players who found each other. */
export const GameSource = { race: 'race13', noviceWar: 'novicewar', classDesk: 'qy', lesson: 'wxminiprog' };

/** Game settings, room extras and log data travel as one text: `key=value` pairs joined by "|". */
export type Settings = Record<string, string | number | undefined>;

/** A later key wins; parts without the sign are skipped, and a value that holds the sign itself loses it. */
export function stringToMap(text?: string | null, pairSign = '|', valueSign = '='): Record<string, string> {
  const pairs = (text ?? '').split(pairSign).filter((part) => part.includes(valueSign));
  return Object.fromEntries(
    pairs.map((part) => {
      const [key, ...value] = part.split(valueSign);
      return [key, value.join('')];
    }),
  );
}

export function mapToString(map: Settings, pairSign = '|', valueSign = '='): string {
  return Object.entries(map)
    .map(([key, value]) => key + valueSign + value)
    .join(pairSign);
}

type SettingValue = string | number | undefined;

/** The settings of a game between two players, in the order that both ends compare. */
export function toCfg(
  freetime: SettingValue,
  postype: SettingValue,
  sec: SettingValue,
  boardsize: SettingValue,
  wintype: SettingValue,
  handicap: SettingValue,
  chicount: SettingValue,
): string {
  return mapToString({ freetime, postype, sec, boardsize, wintype, handicap, chicount });
}

/** The colour as the other player sees it. */
export function turnPostype(postype: SettingValue): SettingValue {
  return Number(postype) < Colours.drawn ? 1 - Number(postype) : postype;
}

/** The same game as the other player sees it. */
export function getReceivedCfg(settings: string): string {
  const cfg = stringToMap(settings);
  return toCfg(cfg.freetime, turnPostype(cfg.postype), cfg.sec, cfg.boardsize, cfg.wintype, cfg.handicap, cfg.chicount);
}
