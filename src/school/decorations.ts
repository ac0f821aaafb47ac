import type { ExtraData } from './learner';

/** A decoration of the pet, unlocked by collecting its pieces. */
export interface Gift {
  id: number;
  /** the place on the pet: 1 hat, 2 neck, 3 shoes, 4 face */
  type: number;
  name: string;
  /** the pieces that unlock it */
  total: number;
}

/** The numbers of a place start at 100 times the place. */
const places: [name: string, total: number][][] = [
  [
    ['红帽子', 6],
    ['蓝帽子', 18],
    ['牛仔帽', 30],
    ['礼帽', 60],
    ['小丑帽', 60],
    ['魔术师帽', 100],
    ['蓝棉帽', 200],
    ['粉棉帽', 200],
    ['圣诞帽', 400],
    ['博士帽', 400],
  ],
  [
    ['黑领结', 6],
    ['粉领结', 18],
    ['蓝围巾', 30],
    ['粉围巾', 60],
    ['红围巾', 100],
    ['糖果领结', 200],
    ['铃铛', 400],
  ],
  [
    ['羽绒鞋', 6],
    ['黄头鞋', 30],
    ['红鞋子', 60],
    ['黑蝴蝶结鞋', 100],
    ['黑鞋', 200],
    ['爪子鞋', 400],
  ],
  [
    ['眼镜', 18],
    ['放大镜', 30],
    ['单眼罩', 100],
    ['小丑鼻', 200],
    ['耳环', 400],
  ],
];

export const gifts: readonly Gift[] = places.flatMap((rows, place) =>
  rows.map(([name, total], i) => ({ id: 100 * (place + 1) + i, type: place + 1, name, total })),
);

const byId = new Map(gifts.map((gift) => [gift.id, gift]));

export const giftById = (id: number) => byId.get(id);

type PetInfo = ExtraData['petInfo'];

export interface GiftCount {
  id: number;
  /** pieces collected */
  cur: number;
  total: number;
}

/** The gifts by place, hats first. */
export function giftsByPlace(petInfo: PetInfo): GiftCount[][] {
  return places.map((_, place) =>
    gifts.filter(({ type }) => type === place + 1).map(({ id, total }) => ({ id, cur: petInfo[id] ?? 0, total })),
  );
}

export interface GiftChange {
  id: number;
  new_val: number;
  old: number;
  total: number;
}

/** Adds pieces up to the gift's total. Nothing comes back when nothing changes. */
export function addGiftPieces(petInfo: PetInfo, id: number, pieces: number) {
  const gift = giftById(id);
  const old = petInfo[id] ?? 0;
  if (!gift || !(pieces >= 1) || old >= gift.total) return undefined;
  const new_val = Math.min(old + pieces, gift.total);
  const change: GiftChange = { id, new_val, old, total: gift.total };
  return { petInfo: { ...petInfo, [id]: new_val }, change };
}

function isGiftComplete(petInfo: PetInfo, id: number): boolean {
  const gift = giftById(id);
  return !!gift && (petInfo[id] ?? 0) >= gift.total;
}

/** The decorations that may really be worn: complete ones, each in its own place. */
export function wearable(selectIds: readonly number[], petInfo: PetInfo): number[] {
  return places.map((_, place) => {
    const id = selectIds[place];
    return giftById(id)?.type === place + 1 && isGiftComplete(petInfo, id) ? id : -1;
  });
}

/** Puts a decoration on its place, or takes it off when it is worn there. */
export function toggleGift(selectIds: readonly number[], id: number): number[] {
  return selectIds.map((worn, place) => (giftById(id)?.type !== place + 1 ? worn : worn === id ? -1 : id));
}
