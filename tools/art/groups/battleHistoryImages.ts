import { banner, columnTitle, darkPlate, sunnyMeadow, type Drawings } from '../kit/index.ts';

export default {
  bg: sunnyMeadow({
    titles: 'brown',
    far: [
      ['hut', 0.045, 0.6, 0.17],
      ['evergreen-tree', 0.11, 0.59, 0.15],
      ['evergreen-tree', 0.92, 0.59, 0.15],
      ['evergreen-tree', 0.965, 0.6, 0.2],
    ],
  }),
  defeatBg: banner({ colour: 'blue', dark: true }),
  vicBg: banner({ colour: 'red', dark: true }),
  vsInfo: columnTitle('对局信息'),
  grid_: columnTitle('棋盘'),
  result: columnTitle('结果'),
  vsTime: columnTitle('时间'),
  order: columnTitle('序号'),
  questionContent: columnTitle('题目'),
  course: columnTitle('课程'),
  collectionTime: columnTitle('收藏时间'),
  alReadyReview: darkPlate('#368b30', '#25701f', 4),
} satisfies Drawings;
