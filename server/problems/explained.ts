/** Each word with the lesson whose film explains it. */
const WORDS = `
  打吃 5, 虎口 9, 禁入点 10, 劫 11, 眼 12, 地盘 16, 双打吃 19, 征 24, 枷 25, 接不归 26, 倒扑 27, 引征 35, 棋筋 39, 先手 42, 后手 42,
  对杀 43, 愚形 45, 根据地 47, 拆 47, 实地 48, 外势 48, 劫材 49, 渡过 53, 小目 72, 三三 72, 目外 72, 高目 72, 守角 73, 挂 73, 夹攻 76,
  大场 77, 急所 78, 低夹 79, 官子 80, 收官 80, 扳 82, 废子 84, 厚势 85, 妙手 87, 三连星 89, 模样 91, 倒脱靴 96, 仙鹤 97, 打入 99,
  肩冲 99, 镇头 99, 滚打包收 101, 乌龟 103, 双活 106, 中国流 129`;
const explained = [...WORDS.matchAll(/(\S+) (\d+)/g)].map(([, word, lesson]) => ({ word, lesson: Number(lesson) }));

/** The words in a text that a child hasn't met when a lesson begins to ask. */
export const unexplained = (text: string, lesson: number): string[] =>
  explained.filter((entry) => entry.lesson > lesson && text.includes(entry.word)).map(({ word }) => word);
