import {
  bubble,
  button,
  cat,
  cream,
  emoji,
  emptySeat,
  field,
  helpButton,
  icon,
  inset,
  layers,
  marker,
  menuEntry,
  owl,
  panel,
  rankDisc,
  room,
  sign,
  signButton,
  stone,
  svg,
  tab,
  tabLabel,
  titlePlate,
  tones,
  toolButton,
  track,
  words,
  type Colour,
  type Drawing,
  type Drawings,
} from '../kit/index.ts';

const boardLabel =
  (text: string): Drawing =>
  ({ width, height }) =>
    words(text, {
      size: Math.min(height * 0.62, width / (text.length + 0.6)),
      contour: tones.orange.deep,
      colour: '#fff',
    });

const stool: Drawing = () =>
  svg(
    '0 0 240 300',
    '<ellipse cx="120" cy="282" rx="78" ry="13" fill="#6b3a12" fill-opacity=".25"/><path d="M76 196L62 278H80L96 200ZM164 196L178 278H160L144 200ZM112 200H128V262H112Z" fill="#8a4d1c"/><ellipse cx="120" cy="196" rx="72" ry="21" fill="#8a4d1c"/><ellipse cx="120" cy="186" rx="72" ry="21" fill="#e8ab62"/><ellipse cx="120" cy="183" rx="54" ry="13" fill="#f6cd94"/>',
  );

/** A child on the stool, looking to the right where the board stands. */
const child =
  (head: string, colour: Colour): Drawing =>
  (size) => {
    const tone = tones[colour];
    return (
      stool(size) +
      svg(
        '0 0 240 300',
        `<path d="M84 186Q74 132 120 128Q166 132 156 186Q120 204 84 186Z" fill="${tone.bottom}"/><path d="M92 184Q120 196 158 184Q196 186 190 206L186 238Q176 246 166 238L164 212Q120 218 90 204Z" fill="#4a6cb8"/><ellipse cx="179" cy="242" rx="19" ry="10" fill="#fff7e1"/>
       <path d="M140 146Q176 158 192 172" fill="none" stroke="${tone.top}" stroke-width="19" stroke-linecap="round"/><circle cx="195" cy="174" r="10" fill="#ffc93c"/>`,
      ) +
      emoji(head, { x: size.width * 0.2, y: size.height * 0.01, width: size.width * 0.62, height: size.width * 0.62 })
    );
  };

const table =
  (stones: [number, number, 1 | -1][]): Drawing =>
  () =>
    svg(
      '0 0 440 280',
      '<ellipse cx="220" cy="262" rx="180" ry="16" fill="#6b3a12" fill-opacity=".25"/><path d="M58 150H96V258H66ZM382 150H344V258H374Z" fill="#8a4d1c"/><rect x="14" y="118" width="412" height="70" rx="18" fill="#a9682c"/><path d="M78 20H362L426 122H14Z" fill="#f0c27a"/><path d="M78 20H362" stroke="#ffe3b3" stroke-width="6" stroke-linecap="round"/>',
    ) +
    svg(
      '0 0 440 280',
      `<g stroke="#6b3f16" stroke-width="2.400" fill="none">${Array.from({ length: 7 }, (_, i) => `<path d="M${112 + i * 36} 30L${72 + i * 49.3} 112"/>`).join('')}${[
        30, 40, 51, 63, 77, 93, 112,
      ]
        .map((y) => {
          const t = (y - 30) / 82;
          return `<path d="M${112 - 40 * t} ${y}H${328 + 40 * t}"/>`;
        })
        .join('')}</g>` +
        stones
          .map(
            ([x, y, colour]) =>
              `<ellipse cx="${x + 1}" cy="${y + 4}" rx="17" ry="9.500" fill="#3a1d00" fill-opacity=".4"/><ellipse cx="${x}" cy="${y}" rx="17" ry="10" fill="${colour === 1 ? '#23242a' : '#f4f1ea'}"/><ellipse cx="${x - 5}" cy="${y - 4}" rx="7" ry="3" fill="#fff" fill-opacity="${colour === 1 ? 0.5 : 1}"/>`,
          )
          .join(''),
    );

const seat = (mark: Drawing): Drawing =>
  layers(emptySeat, (size) =>
    inset({ x: size.width * 0.56, y: size.height * 0.56, width: size.width * 0.38, height: size.width * 0.38 }, mark),
  );

export default {
  addIcon: signButton('plus', { colour: 'green' }),
  chuiBg: marker('brown'),
  addMember: button({ colour: 'green' }),
  addTM: panel(),
  addTeacher: button(),
  // Stretched over any screen, so nothing stands in it that has a shape of its own.
  bg: room({
    floor: 0.42,
    windows: [
      [0.06, 0.15, 0.125, 0.2],
      [0.815, 0.15, 0.125, 0.2],
    ],
  }),
  bjDesk: table([]),
  chahao: signButton('cross', { colour: 'red' }),
  changeClass: menuEntry('切换班级', 'counterclockwise-arrows-button'),
  className: icon('school', 0.02),
  create: button(),
  dayAct: boardLabel('每日活跃榜'),
  deleteMember: button({ colour: 'red' }),
  detailBgCommon: panel({ rim: 26, round: 90 }),
  detailClick: button({ colour: 'green' }),
  exitClass: menuEntry('退出班级', 'door'),
  girl: child('girl', 'pink'),
  inactiveTag: marker('grey'),
  lastWeekAct: tabLabel('上周', true),
  lastWeekInact: tabLabel('上周', false),
  learnProgress: icon('open-book', 0.02),
  man: child('boy', 'green'),
  member: menuEntry('班级成员', 'backpack'),
  memberBanner: titlePlate({ colour: 'honey' }),
  memeberCommon: panel({ rim: 26, round: 90 }),
  menu: toolButton('菜单', () => sign('menu', { shadow: tones.blue.deep }), { colour: 'blue' }),
  menuBg: bubble({ tip: 'up', at: 0.78, paper: cream }),
  modify: icon('pencil', 0.02),
  msgHeader: icon('love-letter', 0.02),
  myRankBg: marker(),
  noClass: ({ width, height }) =>
    svg(
      '0 0 760 560',
      '<ellipse cx="380" cy="470" rx="374" ry="84" fill="#5d9f33"/><ellipse cx="380" cy="458" rx="374" ry="84" fill="#8fd052"/><ellipse cx="380" cy="450" rx="330" ry="62" fill="#a6de6c"/><path d="M344 412H424Q436 470 476 520Q420 544 336 541Q348 480 344 412Z" fill="#f6e7bd"/>',
    ) +
    emoji('school', { x: width * 0.21, y: 0, width: height * 0.8, height: height * 0.8 }) +
    inset({ x: width * 0.03, y: height * 0.36, width: width * 0.32, height: height * 0.56 }, owl({ right: 120 })) +
    inset(
      { x: width * 0.67, y: height * 0.4, width: width * 0.3, height: height * 0.53 },
      cat({ mood: 'glad', left: 100 }),
    ),
  noticeScroll: track,
  pointerWeek: boardLabel('每周积分榜'),
  rank: toolButton('班级榜', 'trophy', { colour: 'orange' }),
  rankBg: panel({ rim: 26, round: 90 }),
  rankClose: signButton('cross', { colour: 'red' }),
  rankNumBg: rankDisc,
  record: menuEntry('对局记录', 'spiral-notepad'),
  recordItem: field({ round: 0.2, thick: 6, line: '#f0be76' }),
  recordListCommon: panel({ rim: 26, round: 90 }),
  rule: helpButton,
  selected: tab({ chosen: true }),
  smallTB: icon('school', 0.02),
  stool,
  tabBg: track,
  tabSlider: marker(),
  title: ({ height }) => words('班级排行榜', { size: height * 0.66, colour: '#fffbe6', contour: '#e8700c' }),
  titleBanner: titlePlate({ colour: 'honey' }),
  todayAct: tabLabel('今日', true),
  todayInAct: tabLabel('今日', false),
  topClass: toolButton('班级课堂', 'television', { colour: 'green' }),
  totalPlay: (size) =>
    inset({ x: 0, y: size.height * 0.12, width: size.width * 0.64, height: size.width * 0.64 }, stone(1)) +
    inset(
      { x: size.width * 0.36, y: size.height * 0.28, width: size.width * 0.64, height: size.width * 0.64 },
      stone(-1),
    ),
  trend: menuEntry('班级动态', 'megaphone'),
  trumpet: icon('megaphone', 0.02),
  unselected: tab(),
  userInfoBg1: panel({ rim: 26, round: 90 }),
  vpDesk: table([
    [206, 51, 1],
    [252, 63, -1],
    [190, 77, 1],
    [262, 93, 1],
    [226, 77, -1],
  ]),
  weekAct: tabLabel('本周', true),
  weekBg: field({ round: 0.08, thick: 6, line: '#f0be76' }),
  weekInact: tabLabel('本周', false),
  winRate: icon('bar-chart', 0.02),
  yesterdayAct: tabLabel('昨日', true),
  yesterdayInAct: tabLabel('昨日', false),
  tattered: icon('derelict-house', 0.02),
  specifyAvatar: seat((size) => emoji('round-pushpin', { x: 0, y: 0, ...size })),
  freeAvatar: seat(signButton('plus', { colour: 'green' })),
  side: icon('blossom', 0.02),
  clickSet: button({ colour: 'green' }),
  setting: menuEntry('班级设置', 'gear'),
} satisfies Drawings;
