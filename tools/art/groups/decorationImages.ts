import { emojiBody, svg, uniqueId, type Drawing, type Drawings } from '../kit/index.ts';

/**
 * The pet's decorations. A worn picture is 448 by 440 and stands on the pet as it is: its middle is the pet's, a hat's
 * lower edge lies at 197, eyes and neck at 208, the feet at 230, all moved to where the pet has them (`places`). Lists
 * show the thing alone.
 */
interface Thing {
  body: string;
  /** the room that the drawing takes: left, top, width, height */
  box: [number, number, number, number];
  /** how lists show it, when that differs */
  alone?: Thing;
}

const at = (name: string, x: number, y: number, size: number, style = '') =>
  `<svg x="${x}" y="${y}" width="${size}" height="${size}" viewBox="0 0 32 32"><g style="${style}">${emojiBody(name)}</g></svg>`;
const fromEmoji = (name: string, size: number, bottom: number, style = ''): Thing => ({
  body: at(name, 224 - size / 2, bottom - size, size, style),
  box: [224 - size / 2, bottom - size, size, size],
});

const gloss = (d: string) =>
  `<path d="${d}" fill="none" stroke="#fff" stroke-opacity=".55" stroke-width="7" stroke-linecap="round"/>`;

const cap = (light: string, dark: string): Thing => ({
  body: `<path d="M140 182Q138 92 224 88T308 182Q224 204 140 182Z" fill="${light}"/><path d="M224 92V186M186 98Q162 132 164 186M262 98Q286 132 284 186" fill="none" stroke="${dark}" stroke-width="4" stroke-opacity=".7"/><path d="M140 176Q224 148 308 176Q336 190 326 206Q224 182 122 206Q112 190 140 176Z" fill="${dark}"/><path d="M122 206Q224 182 326 206Q224 226 122 206Z" fill="${light}"/><circle cx="224" cy="88" r="10" fill="${dark}"/>${gloss('M166 142Q172 112 196 102')}`,
  box: [112, 74, 224, 146],
});
const cowboy: Thing = {
  body:
    '<path d="M156 180Q158 84 196 82Q224 100 252 82Q290 84 292 180Z" fill="#b9783a"/><path d="M155 158H293V184H155Z" fill="#6d3d16"/><path d="M92 158Q98 196 224 196T356 158Q366 212 224 216T92 158Z" fill="#a3652b"/><circle cx="224" cy="171" r="11" fill="#ffd24a"/>' +
    gloss('M176 146Q178 112 192 102'),
  box: [84, 72, 280, 148],
};
const jester: Thing = {
  body: '<path d="M148 188Q112 150 118 96Q158 88 192 128Q200 76 224 62Q248 76 256 128Q290 88 330 96Q336 150 300 188Z" fill="#e8443a"/><path d="M192 128Q200 76 224 62Q248 76 256 128L250 188H198Z" fill="#ffcf3b"/><path d="M256 128Q290 88 330 96Q336 150 300 188H250Z" fill="#3f8fe0"/><path d="M144 182Q224 190 304 182V200Q224 224 144 200Z" fill="#fff4d8"/><circle cx="118" cy="92" r="14" fill="#ffcf3b"/><circle cx="224" cy="58" r="14" fill="#e8443a"/><circle cx="330" cy="92" r="14" fill="#ffcf3b"/>',
  box: [100, 42, 248, 178],
};
const wizard: Thing = {
  body: '<path d="M152 188Q206 100 252 26Q262 96 296 188Q224 212 152 188Z" fill="#6b4bc4"/><path d="M150 182Q224 206 298 182Q350 192 336 206Q224 238 112 206Q98 192 150 182Z" fill="#4f35a0"/><path d="M166 166Q224 186 288 166L294 184Q224 204 156 184Z" fill="#ffcf3b"/><g fill="#ffe27a"><path d="M224 106l6 13 14 1-11 9 4 14-13-8-13 8 4-14-11-9 14-1Z"/><circle cx="252" cy="74" r="6"/><circle cx="200" cy="144" r="6"/><circle cx="262" cy="140" r="7"/></g>',
  box: [96, 20, 256, 206],
};
const beanie = (light: string, dark: string): Thing => ({
  body: `<circle cx="224" cy="72" r="28" fill="#fffaf0"/><path d="M146 178Q144 84 224 84T302 178Z" fill="${light}"/><path d="M184 94Q168 130 170 176M224 86V176M264 94Q280 130 278 176" fill="none" stroke="${dark}" stroke-width="7" stroke-opacity=".6"/><rect x="134" y="162" width="180" height="44" rx="22" fill="#fffaf0"/><path d="M160 166V202M186 166V202M212 166V202M238 166V202M264 166V202M290 166V202" stroke="${dark}" stroke-opacity=".25" stroke-width="5"/>`,
  box: [128, 42, 192, 168],
});
const santa: Thing = {
  body:
    '<path d="M148 178Q160 76 252 66Q326 76 332 142Q306 118 286 122Q300 146 300 178Z" fill="#e53b34"/><path d="M252 84Q272 100 286 122" fill="none" stroke="#a91e1a" stroke-width="6"/><circle cx="330" cy="152" r="22" fill="#fffaf0"/><rect x="134" y="164" width="180" height="42" rx="21" fill="#fffaf0"/>' +
    gloss('M172 150Q184 110 214 94'),
  box: [128, 58, 228, 152],
};

const bow = (light: string, dark: string, pattern = ''): Thing => ({
  body: `<path d="M224 208Q180 160 142 170Q130 208 142 246Q180 256 224 208Z" fill="${light}"/><path d="M224 208Q268 160 306 170Q318 208 306 246Q268 256 224 208Z" fill="${light}"/>${pattern}<path d="M160 190Q184 192 204 204M288 190Q264 192 244 204" fill="none" stroke="${dark}" stroke-width="6" stroke-linecap="round"/><rect x="204" y="186" width="40" height="44" rx="14" fill="${dark}"/>`,
  box: [130, 162, 188, 92],
});
const scarf = (light: string, dark: string): Thing => ({
  body: `<path d="M244 214L262 320H318L290 210Z" fill="${dark}"/><path d="M262 320V336M276 320V336M290 320V336M304 320V336M316 320V336" stroke="${light}" stroke-width="6"/><path d="M120 186Q224 222 328 186Q336 214 320 232Q224 264 128 232Q112 214 120 186Z" fill="${light}"/><path d="M160 200L154 238M198 210L194 250M246 210L250 250M290 200L296 238" stroke="${dark}" stroke-width="9"/>`,
  box: [112, 182, 224, 158],
});
const candyStripes =
  '<path d="M152 172L150 244M172 176L170 248M192 188L191 232M296 172L298 244M276 176L278 248M256 188L257 232" stroke="#ffffff" stroke-width="9"/>';
const bell: Thing = {
  body: `<path d="M124 186Q224 224 324 186L318 214Q224 250 130 214Z" fill="#e53b34"/>${at('bell', 182, 200, 84)}`,
  box: [118, 182, 212, 106],
};

/** A pair of shoes from one, its toe to the left. */
const shoes = (body: string): Thing => ({
  body: `<g transform="translate(170 230)">${body}</g><g transform="translate(278 230) scale(-1 1)">${body}</g>`,
  box: [104, 178, 240, 96],
});
const shoe = (main: string, toe: string, sole: string, extra = '') =>
  `<path d="M-34 -4Q-58 2 -60 26Q-60 38 -46 38H38Q46 38 46 28V-36H-4Q-8 -14 -34 -4Z" fill="${main}"/><path d="M-34 -4Q-58 2 -60 26Q-60 34 -50 34H-22Q-18 10 -34 -4Z" fill="${toe}"/><rect x="-62" y="28" width="110" height="14" rx="7" fill="${sole}"/>${extra}`;
const laces = '<path d="M-14 2L8 -6M-8 12L14 4" stroke="#fff" stroke-width="6" stroke-linecap="round"/>';

const hats: Thing[] = [
  cap('#ef4f43', '#b7261d'),
  cap('#4da0ec', '#1f63ae'),
  cowboy,
  fromEmoji('top-hat', 170, 214),
  jester,
  wizard,
  beanie('#5fb0f0', '#1f63ae'),
  beanie('#ff9dbd', '#c9436b'),
  santa,
  fromEmoji('graduation-cap', 216, 250),
];
const neck: Thing[] = [
  bow('#3b3b45', '#17171d'),
  bow('#ff9dbd', '#d9557d'),
  scarf('#5fb0f0', '#2f78c4'),
  scarf('#ffa9c4', '#e06a90'),
  scarf('#ef5a4c', '#b92d22'),
  bow('#ff6f8f', '#ffffff', candyStripes),
  bell,
];
const feet: Thing[] = [
  shoes(
    shoe(
      '#8cc8f5',
      '#b9e0ff',
      '#5b89b5',
      '<rect x="-8" y="-46" width="58" height="22" rx="11" fill="#fffaf0"/><path d="M-2 -8H44M-6 10H44" stroke="#5b89b5" stroke-width="5"/>',
    ),
  ),
  shoes(shoe('#4a7fd0', '#ffcf3b', '#ffffff', laces)),
  shoes(shoe('#ef4f43', '#ff7b6b', '#ffffff', laces)),
  shoes(
    shoe(
      '#2d2d36',
      '#44444f',
      '#17171d',
      '<path d="M-26 2L-44 -10V14ZM-26 2L-8 -10V14Z" fill="#ff8fb0"/><circle cx="-26" cy="2" r="6" fill="#d9557d"/>',
    ),
  ),
  shoes(
    shoe(
      '#33333c',
      '#4a4a56',
      '#101014',
      '<path d="M-40 10Q-34 0 -24 2" stroke="#fff" stroke-opacity=".5" stroke-width="5" fill="none" stroke-linecap="round"/>',
    ),
  ),
  shoes(
    shoe(
      '#f6b04a',
      '#ffd08a',
      '#d9831f',
      '<circle cx="-50" cy="20" r="9" fill="#fff3d6"/><circle cx="-34" cy="14" r="9" fill="#fff3d6"/><circle cx="-18" cy="20" r="9" fill="#fff3d6"/>',
    ),
  ),
];
/** A ring through the ear's outer edge, and a stone on it. */
const earrings = (...places: number[]) =>
  places
    .map(
      (x) =>
        `<circle cx="${x}" cy="116" r="11" fill="none" stroke="#d98f12" stroke-width="7"/><path d="M${x} 127L${x + 19} 153L${x} 184L${x - 19} 153Z" fill="#3aa7e8" stroke="#fff1b8" stroke-width="6" stroke-linejoin="round"/><path d="M${x - 6} 147L${x + 3} 144" stroke="#fff" stroke-width="5" stroke-linecap="round"/>`,
    )
    .join('');
const face: Thing[] = [
  {
    body: '<g fill="#bfe9ff" fill-opacity=".35" stroke="#3a3a48" stroke-width="10"><circle cx="163" cy="208" r="44"/><circle cx="285" cy="208" r="44"/></g><path d="M207 204Q224 194 241 204M119 200L95 190M329 200L353 190" fill="none" stroke="#3a3a48" stroke-width="10" stroke-linecap="round"/>',
    box: [89, 158, 270, 100],
  },
  {
    body:
      '<path d="M306 244L344 296" stroke="#8a4d1c" stroke-width="20" stroke-linecap="round"/><circle cx="278" cy="208" r="46" fill="#cfeeff" fill-opacity=".5" stroke="#d9a22c" stroke-width="13"/>' +
      gloss('M252 194Q260 178 278 174'),
    box: [222, 152, 136, 156],
  },
  {
    // The band ends at the head's edge: below the one ear, and before the other.
    body: '<path d="M77 190Q208 190 282 106" fill="none" stroke="#27304f" stroke-width="12"/><path d="M120 182Q168 158 214 172Q222 240 170 254Q118 246 120 182Z" fill="#34406a"/><path d="M131 190Q168 170 204 182Q208 232 170 243Q130 236 131 190Z" fill="none" stroke="#dfe6ff" stroke-opacity=".75" stroke-width="4" stroke-dasharray="9 7"/>',
    box: [70, 96, 222, 160],
  },
  {
    body: '<circle cx="224" cy="244" r="30" fill="#ee3a2f"/><ellipse cx="214" cy="232" rx="10" ry="7" fill="#fff" fill-opacity=".75"/>',
    box: [190, 210, 68, 68],
  },
  { body: earrings(89, 361), box: [66, 102, 318, 86], alone: { body: earrings(194, 254), box: [172, 102, 104, 86] } },
];

/** Light from above and shade below, so that flat shapes look as round as the pet. */
const rounded = (body: string): string => {
  const id = uniqueId();
  const rim = (name: string, dy: number, blur: number, colour: string, opacity: number) =>
    `<feGaussianBlur in="SourceAlpha" stdDeviation="${blur}"/><feOffset dy="${dy}"/><feComposite in="SourceAlpha" operator="out"/><feComponentTransfer result="${name}Area"><feFuncA type="linear" slope="${opacity}"/></feComponentTransfer><feFlood flood-color="${colour}"/><feComposite in2="${name}Area" operator="in" result="${name}"/>`;
  return `<defs><filter id="${id}" x="-10%" y="-10%" width="120%" height="120%" color-interpolation-filters="sRGB">${rim('shade', -11, 8, '#3d1030', 0.42)}${rim('light', 6, 4, '#ffffff', 0.5)}<feMerge><feMergeNode in="SourceGraphic"/><feMergeNode in="shade"/><feMergeNode in="light"/></feMerge></filter></defs><g filter="url(#${id})">${body}</g>`;
};

const worn =
  ({ body }: Thing, down: number): Drawing =>
  () =>
    svg('0 0 448 440', `<g transform="translate(0 ${down})">${rounded(body)}</g>`);
const alone =
  (thing: Thing): Drawing =>
  () => {
    const { body, box } = thing.alone ?? thing;
    const [x, y, width, height] = box;
    const side = Math.max(width, height) * 1.16;
    return svg(`${x + width / 2 - side / 2} ${y + height / 2 - side / 2} ${side} ${side}`, rounded(body));
  };

const places = {
  a: { things: hats, down: -4 },
  b: { things: neck, down: 12 },
  c: { things: feet, down: -8 },
  d: { things: face, down: -6 },
};

export default Object.fromEntries(
  Object.entries(places).flatMap(([place, { things, down }]) =>
    things.flatMap((thing, index) => [
      [`x_${place}${index + 1}`, worn(thing, down)],
      [`x_${place}${index + 1}_s`, alone(thing)],
    ]),
  ),
) as Drawings;
