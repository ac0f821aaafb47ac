import {
  blankCatHeadBody,
  catEyesBody,
  catMouthBody,
  catPawBody,
  catTorsoBody,
  svg,
  type Drawings,
} from '../kit/index.ts';

const [middle, neck] = [95, 144];

/** Moves and scales what the kit draws around the pet's neck, at 16, 28. */
const atNeck = (scale: number, body: string) =>
  `<g transform="translate(${middle} ${neck}) scale(${scale}) translate(-16 -28)">${body}</g>`;

/**
 * The decorations, drawn at half their size, lie on head, neck and feet. They were made for the pet's page: the head is
 * nearly as large beside them as there, and the mouth small, since a bow comes close to it.
 */
export default {
  x_cat_bg: () =>
    svg(
      '0 0 206 228',
      atNeck(4.83, catTorsoBody() + catPawBody('left') + catPawBody('right')) +
        atNeck(5.5, blankCatHeadBody() + catEyesBody('happy') + catMouthBody('glad')),
    ),
} satisfies Drawings;
