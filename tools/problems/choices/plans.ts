/** What to aim for in the opening: territory or influence, an urgent point, an attack, a framework, a side to face. */
import { fixed, named, pick } from './motifs';
import type { Motif } from './motifs';

const URGENT = [
  '大场虽大，急所更急。黑先，应该先下哪里？',
  '黑先，哪一点是不能让给白棋的急所？',
  '先别急着占大场。黑先，哪里最要紧？',
];
const ATTACK = [
  '白棋还没有根据地。黑先，怎样攻击它？',
  '黑先，从哪里进攻，白棋就不能安家了？',
  '贴着打，白棋会变强。黑先，怎样从远处攻击？',
];
const SHUT_IN = [ATTACK[0], ATTACK[2], '白棋想往中央跑。黑先，怎样挡住它的出路？'];
const WINGS = ['黑先，哪一点能让黑棋的模样向两边张开？', '黑先，下在哪里，黑棋的模样变得最大？'];
const CENTRE = ['两边都有黑子了。黑先，怎样向中央扩大模样？', '黑先，下在哪里，黑棋的模样变得又宽又高？'];
const CAP = ['白棋正往中央跑。黑先，怎样从前面拦住它？', ATTACK[0]];
const ROB = ['白棋想在边上安家。黑先，怎样夺走它的根据地？', '黑先，下在哪里，能一边守角，一边攻击白棋？'];
const TURNING = [
  '黑先，下在哪里，能一边压低白棋，一边扩大自己的模样？',
  '黑先，下在哪里，黑棋的模样变大，白棋的变小？',
];

const aim = (name: string) => `黑先，下在哪里能${name}？`;
const attach = (name: string) => `白棋来抢角。黑先，靠在哪一边能得到${name}？`;
const CORNER = '守住角上的实地';
const PRESS = '压住白棋，得到外势';

/** Black has a stone along the lower side, white one along the left. */
const withFriend =
  (head: string, options: string, ...questions: string[]): Motif =>
  (draw) => {
    const sides = `+${pick(['J3', 'J4', 'K3', 'K4', 'L3', 'L4'], draw)} -${pick(['C9', 'D9', 'C10', 'D10', 'C11'], draw)}`;
    return fixed(`${head} ${sides}`, options, ...questions)(draw);
  };

export const plans: Motif[] = [
  named('2 19 aim +D4 -F3', aim, { E3: CORNER, F4: PRESS }, 'G2 K10 R10'),
  named('2 19 aim +C4 -E3', aim, { D3: CORNER, E4: PRESS }, 'F2 K10 R10'),
  fixed('2 19 aim +C4 -K3', 'E3 K4 L2 K10 R10', aim(CORNER)),
  named('2 19 aim', (name) => `占最后一个角。黑先，哪一点最看重${name}？`, { C3: '实地', E5: '外势' }, 'C4 D4'),
  named('2 19 aim +D4', (name) => `从星位往边上拆。黑先，哪一点更看重${name}？`, { K3: '实地', K4: '外势' }, 'K1 K7'),
  fixed('2 19 aim -D4', 'C3 F5 K4 K10 R10', '白棋占了星位。黑先，下在哪里能马上拿到角上的实地？'),
  fixed('2 19 aim -C3', 'D4 F2 K3 K10 R10', '白棋占了角。黑先，怎样从上面压住它，得到外势？'),
  named('3 19 aim +C4 -E4', attach, { E3: '实地', E5: '外势' }, 'G3 K10 R10'),
  named('3 19 aim +C4 +D5 -E3', aim, { D3: CORNER, F4: PRESS }, 'F2 K10 R10'),
  named('4 19 aim +E4 -C4', aim, { C3: '从里面拿到角上的实地', D6: '从外面罩住白棋，得到外势' }, 'F2 K10 R10'),

  fixed('3 19 urgent +D4 +C6 -F3 -D2', 'C3 E6 K16 R10', ...URGENT),
  fixed('3 19 urgent +F3 +D2 -D4 -C6 -C3', 'J3 F6 K16 R10', ...URGENT),
  fixed('3 19 urgent +D4 +E4 +F3 +G3 -F4 -G4', 'H4 D7 K16 R10', ...URGENT),
  fixed('3 19 urgent +H3 -D4 -F3 -K3', 'H5 H2 K16 R10', ...URGENT),
  fixed('3 19 urgent +K3 -D4 -C6 -H3', 'N3 K2 K16 R10', ...URGENT),
  fixed('3 19 urgent +D3 +F3 +G4 -F4 -H3', 'G3 D6 K16 R10', ...URGENT),

  fixed('4 19 urgent +E4 +F5 -C4 -D5 -E5', 'G4 H3 K16 R10', ...URGENT),
  fixed('4 19 urgent +E4 +F3 -C4 -D3 -E3', 'F4 H3 K16 R10', ...URGENT),
  fixed('4 19 urgent +C4 +D4 +E3 +F3 +G3 +B5 -C3 -D3 -E2 -F2 -B4 -B3', 'C6 G2 K16 R10', ...URGENT),
  fixed('4 19 urgent +D4 +D6 +E6 -C6 -D7 -C5', 'C4 F3 K16 R10', ...URGENT),
  fixed('4 19 urgent +F3 -D4 -E3', 'F4 G2 K16 R10', ...URGENT),
  fixed('4 19 urgent +D4 +F4 -C6 -C4', 'C3 F6 K16 R10', ...URGENT),

  fixed('3 19 attack +D4 +E3 -F3 -F4', 'J3 G3 G4 E5 K16', ...ATTACK),
  fixed('3 19 attack +D4 +N3 -H3 -K3', 'J5 H4 K4 H2 K16', ...SHUT_IN),
  fixed('3 19 attack +D4 +C6 +L4 -F3', 'H3 F4 G3 F2 K16', ...ATTACK),
  fixed('3 19 attack +C4 +C7 +L3 -E3', 'H3 F3 E2 E4 K16', ...ATTACK),
  fixed('3 19 attack +D4 +C6 +J3 -F3 -F5', 'F7 F6 G5 F2 K16', ...CAP),
  fixed('3 19 attack +D4 +M3 -H3 -H5', 'H7 H6 J5 H2 K16', ...CAP),

  fixed('4 19 attack +C4 +D6 +L4 -E3 -H3', 'D3 K4 F4 G3 K16', ...ROB),
  fixed('4 19 attack +D4 +C6 +M3 -F3 -J4', 'E3 K4 G4 G3 K16', ...ROB),
  fixed('4 19 attack +D4 +D6 +L4 -F3 -H4', 'E3 K4 G4 G3 K16', ...ROB),
  fixed('4 19 attack +D4 +D7 +K3 -F3 -F5 -H4', 'E3 G7 G4 G3 K16', ...ROB),
  fixed('4 19 attack +D4 +D6 +M4 -F3 -H5 -J3', 'E3 G7 G4 G3 K16', ...ROB),

  fixed('3 19 framework +D4 +D10', 'K4 D7 F5 C13 G3', ...WINGS),
  fixed('3 19 framework +C4 +E3 +C10', 'K4 C7 E5 C13 G3', ...WINGS),
  fixed('3 19 framework +D4 +F4 +D10', 'K4 D7 F6 C13 D2', ...WINGS),
  fixed('3 19 framework +D4 +D10 +K4', 'G7 D7 G3 C13 C3', ...CENTRE),
  fixed('3 19 framework +C4 +E3 +C10 +K4', 'G7 C7 G3 C13 D2', ...CENTRE),

  fixed('4 19 framework +D4 +D10 +K4 -N3', 'N5 G3 D7 N2', ...TURNING),
  fixed('4 19 framework +C4 +E3 +C10 +K4 -N3', 'N5 G3 C7 N2', ...TURNING),
  fixed('4 19 framework +D4 +D10 +K4 +G7 -N3', 'N5 G3 D7 N2', ...TURNING),
  fixed('4 19 framework +D4 +D10 +K4 -C13', 'E13 G3 C7 B13', ...TURNING),

  withFriend(
    '3 19 direction +D4 -C3',
    'D3 C4 E5 B3',
    '白棋点三三。黑先，从哪一边挡，才能和边上的黑子配合？',
    '选对定式的方向。白棋点三三，黑棋应该挡在哪一边？',
  ),
  withFriend(
    '3 19 direction -D4',
    'F3 C6 C3 F6',
    '黑先，从哪一边挂角，才能和边上的黑子配合？',
    '选对定式的方向。黑棋应该从哪一边小飞挂角？',
  ),
  withFriend(
    '4 19 direction -C4 -C6',
    'F3 C8 D7 B7',
    '黑先，从哪一边逼近白棋，才能和边上的黑子配合？',
    '选对方向。黑棋从哪里逼近，能扩大自己这一边？',
  ),
  withFriend(
    '4 19 direction +D4 -C6 -F3',
    'D6 F4 C3 B3',
    '双飞燕，压强不压弱。黑先，应该靠压哪一个白子？',
    '边上的黑子夹住了一个白子。黑先，怎样靠压另一个？',
  ),
];
