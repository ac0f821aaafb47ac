import { tones, type Colour } from './colours.ts';
import { clouds, hills, layers, sky } from './land.ts';
import { inset, linear, put, radial, svg, type Drawing, type Place } from './paper.ts';
import { room } from './room.ts';
import { greens, pennants } from './sunny.ts';

/** Three panes above a sill. The place is given in shares of the room. */
const wideWindow =
  (place: Place): Drawing =>
  (size) => {
    const [x, y] = [place.x * size.width, place.y * size.height];
    const [width, height] = [place.width * size.width, place.height * size.height];
    const frame = '#fffaf0';
    const slab = (at: Place, round: number, colour: string, content = '') =>
      put({ ...at, style: `overflow:hidden;border-radius:${round}px;background:${colour}` }, content);
    const view = layers(
      sky({ top: '#74c6ff', bottom: '#e3f7ff' }),
      clouds([
        [0.08, 0.16, 0.17],
        [0.62, 0.1, 0.21],
      ]),
      hills([0.62, 0.5, 0.6, 0.48, 0.58], ...greens.far),
      hills([0.78, 0.84, 0.72, 0.82, 0.74], ...greens.near),
      (pane) =>
        [1, 2]
          .map((bar) => slab({ x: (pane.width * bar) / 3 - 6, y: 0, width: 12, height: pane.height }, 0, frame))
          .join(''),
    );
    const pane = { width: width - 28, height: height - 28 };
    const sill = { x: x - 18, y: y + height - 4, width: width + 36 };
    const shade = '#d99a56';
    return [
      slab({ x, y: y + 8, width, height }, 26, shade),
      slab({ x, y, width, height }, 26, frame),
      slab({ x: x + 14, y: y + 14, ...pane }, 14, frame, view(pane)),
      slab({ ...sill, height: 28 }, 14, shade),
      slab({ ...sill, height: 21 }, 12, frame),
    ].join('');
  };

const rug: Drawing = ({ width, height }) => {
  const ring = (grow: number, colour: string, down = 0) =>
    `<ellipse cx="${width / 2}" cy="${height * 0.7 + down}" rx="${width * (0.425 + grow)}" ry="${height * (0.18 + grow * 0.8)}" fill="${colour}"/>`;
  return svg(
    `0 0 ${width} ${height}`,
    ring(0.036, '#a8642a55', 14) + ring(0.036, '#5fae90') + ring(0.008, '#fff4dc') + ring(0, '#7fc9a8'),
  );
};

/** A class's room: wide windows, a rug for the tables, and pennants, since games are a feast. */
export const classroom: Drawing = layers(
  room({ floor: 0.42 }),
  wideWindow({ x: 0.04, y: 0.185, width: 0.2, height: 0.165 }),
  wideWindow({ x: 0.76, y: 0.185, width: 0.2, height: 0.165 }),
  rug,
  pennants,
);

export const stool: Drawing = () =>
  svg(
    '0 0 240 300',
    '<ellipse cx="120" cy="282" rx="78" ry="13" fill="#6b3a12" fill-opacity=".25"/><path d="M76 196L62 278H80L96 200ZM164 196L178 278H160L144 200ZM112 200H128V262H112Z" fill="#8a4d1c"/><ellipse cx="120" cy="196" rx="72" ry="21" fill="#8a4d1c"/><ellipse cx="120" cy="186" rx="72" ry="21" fill="#e8ab62"/><ellipse cx="120" cy="183" rx="54" ry="13" fill="#f6cd94"/>',
  );

const hair = {
  short: {
    behind: '',
    before:
      'M56 86Q46 18 112 12Q130 0 148 14Q192 24 184 86Q181 62 168 52Q156 58 144 44Q130 58 112 46Q96 60 80 52Q62 62 56 86Z',
  },
  plaits: {
    behind: 'M64 74Q22 70 24 108Q26 132 42 140Q38 112 66 104ZM176 74Q218 70 216 108Q214 132 198 140Q202 112 174 104Z',
    before: 'M56 84Q54 14 122 12Q188 14 184 84Q176 54 150 44Q118 62 78 54Q62 62 56 84Z',
  },
};

/** A child on the stool, turned to the right where the board stands. */
export const schoolchild =
  (cut: keyof typeof hair, colour: Colour): Drawing =>
  (size) => {
    const { top, bottom, edge } = tones[colour];
    const { behind, before } = hair[cut];
    const locks = linear([
      [0, '#85503a'],
      [1, '#4b2a22'],
    ]);
    const skin = radial(
      [
        [0, '#ffeeda'],
        [0.6, '#ffdcbc'],
        [1, '#f7b48c'],
      ],
      'cx=".62" cy=".35" r=".75"',
    );
    const shirt = linear([
      [0, top],
      [1, bottom],
    ]);
    const band = (x: number) => `<circle cx="${x}" cy="87" r="9" fill="${top}"/>`;
    return (
      stool(size) +
      svg(
        '0 0 240 300',
        `<defs>${locks.defs}${skin.defs}${shirt.defs}</defs>
        <path d="M84 188Q76 138 120 134Q164 138 156 188Q120 204 84 188Z" fill="${shirt.fill}"/>
        <path d="M90 184Q120 196 158 184Q196 186 190 206L186 238Q176 246 166 238L164 212Q120 218 90 204Z" fill="#4a6cb8"/><path d="M162 234H188Q206 238 204 250H164Q158 244 162 234Z" fill="#fff7e1"/>
        <path d="M138 154Q168 166 186 172" fill="none" stroke="${edge}" stroke-opacity=".35" stroke-width="24" stroke-linecap="round"/><path d="M138 152Q170 164 188 170" fill="none" stroke="${bottom}" stroke-width="20" stroke-linecap="round"/><circle cx="194" cy="172" r="11" fill="#ffdcbc"/>
        ${behind && `<path d="${behind}" fill="${locks.fill}"/>${band(62)}${band(178)}`}
        <ellipse cx="120" cy="82" rx="64" ry="58" fill="${skin.fill}"/><circle cx="58" cy="92" r="10" fill="#f7b48c"/>
        <path d="${before}" fill="${locks.fill}"/><path d="M98 27Q122 17 148 30" fill="none" stroke="#fff" stroke-opacity=".22" stroke-width="8" stroke-linecap="round"/>
        <g fill="#3a2233"><ellipse cx="108" cy="88" rx="9" ry="11.500"/><ellipse cx="154" cy="88" rx="9" ry="11.500"/></g><g fill="#fff"><circle cx="111.500" cy="84" r="3.800"/><circle cx="157.500" cy="84" r="3.800"/></g>
        <g fill="#ff8f7d" fill-opacity=".5"><ellipse cx="90" cy="108" rx="11" ry="7"/><ellipse cx="168" cy="108" rx="9" ry="7"/></g>
        <path d="M120 110Q132 124 144 110Z" fill="#b23a45" stroke="#7a2433" stroke-width="3.500" stroke-linejoin="round"/>`,
      )
    );
  };

type Stone = [x: number, y: number, colour: 1 | -1];

/** The stones of a game that has begun. */
export const begunGame: Stone[] = [
  [206, 51, 1],
  [252, 63, -1],
  [190, 77, 1],
  [262, 93, 1],
  [226, 77, -1],
];

/** A low table whose top is a board. */
export const boardTable =
  (stones: Stone[] = []): Drawing =>
  () => {
    const rows = [30, 40, 51, 63, 77, 93, 112]
      .map((y) => {
        const t = (y - 30) / 82;
        return `<path d="M${112 - 40 * t} ${y}H${328 + 40 * t}"/>`;
      })
      .join('');
    const columns = Array.from({ length: 7 }, (_, i) => `<path d="M${112 + i * 36} 30L${72 + i * 49.3} 112"/>`).join(
      '',
    );
    const lying = ([x, y, colour]: Stone) =>
      `<ellipse cx="${x + 1}" cy="${y + 4}" rx="17" ry="9.500" fill="#3a1d00" fill-opacity=".4"/><ellipse cx="${x}" cy="${y}" rx="17" ry="10" fill="${colour === 1 ? '#23242a' : '#f4f1ea'}"/><ellipse cx="${x - 5}" cy="${y - 4}" rx="7" ry="3" fill="#fff" fill-opacity="${colour === 1 ? 0.5 : 1}"/>`;
    return svg(
      '0 0 440 280',
      `<ellipse cx="220" cy="262" rx="180" ry="16" fill="#6b3a12" fill-opacity=".25"/><path d="M58 150H96V258H66ZM382 150H344V258H374Z" fill="#8a4d1c"/><rect x="14" y="118" width="412" height="70" rx="18" fill="#a3632a"/><path d="M78 20H362L426 122H14Z" fill="#f0c27a"/><path d="M78 20H362" stroke="#ffe3b3" stroke-width="6" stroke-linecap="round"/>
       <g stroke="#6b3f16" stroke-width="2.400" fill="none">${columns}${rows}</g>${stones.map(lying).join('')}`,
    );
  };

/** Two figures on stools, with a game between them. */
export const atTheBoard =
  (left: Drawing, right: Drawing): Drawing =>
  ({ width, height }) => {
    const seat = { y: height * 0.494, width: height * 0.406, height: height * 0.506 };
    const figure = { y: 0, width: height * 0.61, height: height * 0.847 };
    const table = { x: width / 2 - height * 0.56, y: height * 0.287, width: height * 1.12, height: height * 0.713 };
    const [a, b] = [width / 2 - height * 0.765, width / 2 + height * 0.765];
    return [
      ...[a, b].map((x) => inset({ ...seat, x: x - seat.width / 2 }, stool)),
      inset(table, boardTable(begunGame)),
      inset({ ...figure, x: a - figure.width / 2 }, left),
      inset({ ...figure, x: b - figure.width / 2 }, right),
    ].join('');
  };
