/** A gift that comes by post. */
export interface Prize {
  /** the number by which orders name it */
  idx: number;
  name: string;
  /** the price */
  coin: number;
  /** 1 on offer; the others stay for the orders of earlier times */
  status: 0 | 1;
  /** the name of its picture */
  picture: string;
  /** what it is worth */
  price: string;
}

type Row = [idx: number, name: string, coin: number, status: 0 | 1, yuan: number, picture: string];

const rows: Row[] = [
  [1, '笔记本', 1000, 0, 4.9, 'bjb'],
  [2, '文件夹', 1000, 0, 5, 'wjj'],
  [3, '迷你娃娃', 1000, 0, 6, 'bnsyz'],
  [4, '玩具小青蛙', 1000, 0, 5.6, 'xqw'],
  [16, '魔方', 1500, 0, 8, 'mf'],
  [5, '竖笛', 2000, 0, 9.8, 'sd'],
  [6, '彩笔', 2000, 0, 9.9, 'scb'],
  [7, '钢笔字帖', 2000, 0, 9.5, 'zt'],
  [8, '泰迪熊', 2000, 0, 12, 'tdx'],
  [17, '哈士奇', 2000, 0, 12, 'hsqx'],
  [9, '彩虹圈', 4000, 0, 19, 'chq'],
  [10, '可爱头箍', 4000, 0, 18, 'fg'],
  [11, '饮水杯', 5000, 0, 29.9, 'ktsb'],
  [12, '万花筒', 5000, 0, 24, 'wht'],
  [25, '暖心手套', 5000, 1, 20, 'nxst'],
  [13, '玩具小飞机', 6000, 0, 29, 'xfj'],
  [14, '垂耳兔布偶', 10000, 0, 48, 'tz'],
  [22, '七彩胶硅灯', 10000, 1, 58, 'qcjgd'],
  [15, '宠物狗布偶', 15000, 0, 65, 'hsq'],
  [20, '遥控变形车', 15000, 1, 59, 'ykbxc'],
  [21, '儿童玩具枪', 15000, 1, 79, 'etwjq'],
  [24, '便携式围棋棋盘棋子', 15000, 1, 59, 'bxsqpqz'],
  [18, '遥控飞机', 20000, 1, 158, 'ykfi'],
  [19, '可编程遥控汽车', 20000, 1, 149, 'ykbcqc'],
  [23, '水晶球八音盒', 20000, 1, 128, 'sjqbyh'],
];

/** The catalogue, in the order of its cards. */
export const duihuaninfo: readonly Prize[] = rows.map(([idx, name, coin, status, yuan, picture]) => ({
  idx,
  name,
  coin,
  status,
  picture: `x_dh_${picture}`,
  price: `${yuan}元`,
}));

export const selectPrizeByIdx = (idx = 1) => duihuaninfo.find((prize) => prize.idx === idx);

/** Of a postal address, in characters. */
export const LONGEST_ADDRESS = 200;
