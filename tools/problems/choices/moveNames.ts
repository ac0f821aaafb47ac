/**
 * What a move may be called, judged generously by the stones around it. A question that asks for a move by its name must
 * not refuse another letter of the same name.
 */
import { groupAt } from '@/go';
import type { Board } from '@/go';
import type { Point } from '../../../server/problems/entry';

/** A point as black sees it before he plays there. */
interface Look {
  /** the lines of the corner's two edges that it lies on, the lower first: "3 4" */
  lines: string;
  touches(colour: number): boolean;
  /** whether a stone lies so many points away, in any turn or mirror, with nothing between on a straight line */
  has(colour: number, dx: number, dy: number): boolean;
  /** the fewest liberties of a white chain beside it */
  pressed: number;
  isTigersMouth: boolean;
}

const OWN = 1;
const FOE = -1;

function lookAt({ data }: Pick<Board, 'data'>, { x, y }: Point): Look {
  const at = (dx: number, dy: number) => data[x + dx]?.[y + dy];
  const turns = (dx: number, dy: number) =>
    [-1, 1].flatMap((a) => [-1, 1].flatMap((b) => [[dx * a, dy * b], [dy * a, dx * b]])); // prettier-ignore
  const isOpen = (dx: number, dy: number) =>
    (dx !== 0 && dy !== 0) ||
    Array.from({ length: Math.abs(dx + dy) - 1 }, (_, i) => i + 1).every(
      (step) => at(Math.sign(dx) * step, Math.sign(dy) * step) === 0,
    );
  const has = (colour: number, dx: number, dy: number) =>
    turns(dx, dy).some(([a, b]) => at(a, b) === colour && isOpen(a, b));
  const beside = turns(1, 0).filter(([dx, dy]) => at(dx, dy) === FOE);
  const mouth = turns(1, 0).some(
    ([dx, dy]) =>
      at(dx, dy) === 0 && turns(1, 0).filter(([a, b]) => data[x + dx + a]?.[y + dy + b] === OWN).length >= 4,
  );
  return {
    lines: [x + 1, y + 1].sort((a, b) => a - b).join(' '),
    touches: (colour) => has(colour, 1, 0),
    has,
    pressed: Math.min(9, ...beside.map(([dx, dy]) => groupAt(data, x + dx, y + dy).liberties.length)),
    isTigersMouth: mouth,
  };
}

const isSolid = ({ touches }: Look) => touches(OWN);
const isContact = ({ touches }: Look) => touches(FOE);
const isFree = ({ touches }: Look) => !touches(OWN) && !touches(FOE);
const onSide = ({ lines }: Look) => /^[34] |^[34]$/.test(lines);

/** How far a stone stands along the side: "隔一路" is 2. */
const along =
  (colour: number, ...distances: number[]) =>
  (look: Look) =>
    isFree(look) && onSide(look) && distances.some((far) => [0, 1].some((rise) => look.has(colour, far, rise)));

const NAMES: [RegExp, (look: Look) => boolean][] = [
  [/打吃/, ({ pressed }) => pressed === 2],
  [/提/, ({ pressed }) => pressed === 1],
  [/长|退|立(?!二)|爬|拐|贴|(?<!肩)冲|粘|接/, isSolid],
  [/扳/, (look) => isContact(look) && (look.has(OWN, 1, 1) || isSolid(look))],
  [/尖顶/, (look) => isContact(look) && look.has(OWN, 1, 1)],
  [/挡|断|挖|托|靠|碰|(?<!尖)顶|挤|(?<!飞)压(?!住)/, isContact],
  [/尖(?!顶)/, (look) => look.has(OWN, 1, 1) && !isSolid(look)],
  [/虎/, ({ isTigersMouth }) => isTigersMouth],
  [/(?<!二间)跳/, ({ has }) => has(OWN, 2, 0)],
  [/二间跳/, ({ has }) => has(OWN, 3, 0)],
  [/小飞(?!挂|罩)|飞进角/, ({ has }) => has(OWN, 1, 2) || has(OWN, 1, 3)],
  [/大飞(?!挂)/, ({ has }) => has(OWN, 1, 3) || has(OWN, 1, 2)],
  [/飞压/, ({ has }) => has(OWN, 1, 2) && has(FOE, 1, 1)],
  [/小飞挂|飞罩/, ({ has }) => has(FOE, 1, 2)],
  [/大飞挂/, ({ has }) => has(FOE, 1, 3)],
  [/一间高挂/, ({ has }) => has(FOE, 2, 0)],
  [/二间高挂/, ({ has }) => has(FOE, 3, 0)],
  [/三三(?!$)|点三三/, ({ lines }) => lines === '3 3'],
  [/小目/, ({ lines }) => lines === '3 4'],
  [/夹|逼住|打入/, along(FOE, 2, 3, 4, 5)],
  [/拆/, along(OWN, 2, 3, 4, 5, 6, 7, 8)],
  [/镇/, ({ has }) => has(FOE, 2, 0)],
  [/肩冲/, (look) => look.has(FOE, 1, 1) && isFree(look)],
];

/** False when the position settles that the words mean another point. Of several names in the words all must fit. */
export function couldBeCalled(words: string, board: Pick<Board, 'data'>, point: Point): boolean {
  // What follows a comma tells the aim, if it isn't a second name.
  const named = words.replace(/，(?!打吃$).*/, '');
  const names = NAMES.filter(([name]) => name.test(named));
  const look = lookAt(board, point);
  return names.length > 0 && names.every(([, fits]) => fits(look));
}
