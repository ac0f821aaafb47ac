import { avatarGround, fit, inset, owlHead, stone, svg, type Drawing, type Drawings } from '../kit/index.ts';

/** Whoever has chosen no picture is a white stone that smiles, with a sprout on its head. */
const littleStone: Drawing = (size) =>
  svg(
    '0 0 100 100',
    `<ellipse cx="50" cy="86" rx="26" ry="5" fill="#1d5c1b" fill-opacity=".25"/>
     <path d="M50 26Q49 20 51 16" fill="none" stroke="#2c7c27" stroke-width="2.500" stroke-linecap="round"/>
     <path d="M51 18Q52 7 66 9Q64 21 51 18ZM50 19Q47 10 37 13Q40 22 50 19Z" fill="#3fa535"/>`,
  ) +
  inset({ ...fit(size, 1, 0.16), y: size.height * 0.21 }, stone(-1)) +
  svg(
    '0 0 100 100',
    `<g fill="#ff9fb4"><ellipse cx="31" cy="61" rx="6" ry="4"/><ellipse cx="69" cy="61" rx="6" ry="4"/></g>
     <g fill="#3a2d3a"><ellipse cx="38" cy="51" rx="4.200" ry="5.400"/><ellipse cx="62" cy="51" rx="4.200" ry="5.400"/></g>
     <g fill="#fff"><circle cx="39.400" cy="49" r="1.600"/><circle cx="63.400" cy="49" r="1.600"/></g>
     <path d="M42 61Q50 63 58 61Q57 71 50 71T42 61Z" fill="#8f2436"/><path d="M45 68.500Q50 64.500 55 68.500Q50 73 45 68.500Z" fill="#ff8fa0"/>`,
  );

export default {
  defaultRobotAvatar: avatarGround('#bfe6ff', '#5aaef0', (size) => inset(fit(size, 1, 0.09), owlHead())),
  anonymousAvatar: avatarGround('#e2f7c9', '#8fd06a', littleStone),
} satisfies Drawings;
