/** What two players can say to each other without typing. */
import { faceImages } from '@/utils/image/faceImages';
import { pad2Start } from '@/utils/texts';

export const chatDefaultList = [
  '不要走,决战到天亮!',
  '请认真对待!',
  '我这么下,你就不行了吧!',
  '你还在吗?请落子!',
  '很高兴认识你,请多多指教!',
  '叫吃!',
  '谢谢指教,我学到了很多!',
  '祝贺你获得了胜利!',
  '这手棋可能有问题!',
  '这手棋真是太妙了!',
  '真希望能再下一盘!',
  '此时不吃,更待何时!',
];

const faceIds = [1, 2, 3, 5, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 18, 19, 20, 21, 22, 23, 24, 25, 26, 28];

/** By a face's id, as it travels. */
export const smileImgs = new Map(
  faceIds.map((id) => [String(id), faceImages[`face_b${id - 1}` as keyof typeof faceImages]]),
);

/** Only the first twenty have a sound. */
export const faceSound = (id: string) => `face/sound-face_f${pad2Start(parseInt(id, 10) - 1)}.mp3`;
