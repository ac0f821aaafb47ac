/** A look for every board. `stones` names the skin whose stones it has. */
export interface BoardSkin {
  idx: number;
  title: string;
  /** in coins */
  price: number;
  stones: number;
}

const skin = (idx: number, title: string, price: number, stones = idx): BoardSkin => ({ idx, title, price, stones });

export const boardSkins: readonly BoardSkin[] = [
  skin(0, '默认木纹', 0),
  skin(1, '竹叶青', 300),
  skin(2, '棋魂', 300, 5),
  skin(3, '哑光', 200),
  skin(4, '玉石', 300, 1),
  skin(5, '卡通', 200),
  skin(6, '皇冠', 300),
  skin(7, '雏菊', 200),
];

// One number holds a learner's skins: bit n - 1 for each skin n owned, and from bit 24 on the number of the one in use.
const inUseShift = 24;
const ownedMask = (1 << inUseShift) - 1;

export const skinNumberInUse = (qpv: number) => (qpv >>> inUseShift) & 0x7f;

/** The skin of this number, or the one in use. A number without a skin gives the default one. */
export function boardSkin(qpv: number, idx = skinNumberInUse(qpv)): BoardSkin {
  return boardSkins[idx] ?? boardSkins[0];
}

export function ownsSkin(qpv: number, idx: number): boolean {
  return idx === 0 || (idx <= inUseShift && (qpv & ownedMask & (1 << (idx - 1))) !== 0);
}

export function putSkinInUse(qpv: number, idx: number): number {
  return ((idx << inUseShift) | (qpv & ownedMask)) >>> 0;
}

/** A bought skin is put in use at once. */
export function addSkin(qpv: number, idx: number): number {
  return putSkinInUse(idx > 0 ? qpv | (1 << (idx - 1)) : qpv, idx);
}

/** The game on the preview boards: x and y on 13 lines, counted from 0 at the left and at the bottom. */
export const sampleGame: { black: [x: number, y: number][]; white: [x: number, y: number][] } = {
  black: points(
    '9,9 8,3 5,10 3,2 7,9 8,9 10,9 5,8 5,11 5,9 3,8 2,8 1,7 5,7 8,7 5,6 10,6 9,7 8,2 6,1 5,1 4,1 2,3 9,3 6,4 2,2 10,2 10,1',
  ),
  white: points(
    '10,4 9,2 3,10 7,10 8,10 9,10 10,10 6,10 6,9 6,8 2,9 1,8 1,10 6,7 7,6 8,6 9,6 10,5 6,3 5,2 4,2 3,3 3,4 10,3 2,4 5,4 11,2 11,1',
  ),
};

function points(text: string) {
  return text.split(' ').map((point) => point.split(',').map(Number) as [number, number]);
}
