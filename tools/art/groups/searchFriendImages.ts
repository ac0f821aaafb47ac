import { button, divider, field, panel, sign, signButton, titlePlate, type Drawings } from '../kit/index.ts';

export default {
  bg: panel(),
  title: titlePlate({ colour: 'honey' }),
  close: signButton('cross', { colour: 'red' }),
  searchBar: field({ round: 0.5, thick: 6, line: '#f0b45c' }),
  searchIcon: () => sign('search', { colour: '#d98a33', weight: 4.5 }),
  cancel: button({ colour: 'blue' }),
  separatorLine: divider,
  addOrRemove: button({ colour: 'green' }),
} satisfies Drawings;
