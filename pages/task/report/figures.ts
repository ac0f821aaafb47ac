import type { StudyDay } from '@/wire';
import { mapToString } from '@/school';

/** 231 is lesson 23, stage 1. They stand in the order of their texts. */
const stagesText = (stages: number[]) =>
  [...stages]
    .sort()
    .map((stage) => `${Math.floor(stage / 10)}.${stage % 10}`)
    .join(',');

/** A minute that has begun counts. */
const minutes = (seconds: number) => `${Math.floor(seconds / 60 + 0.9999)}分钟`;

/** The day's figures by their titles, in the order of the card. */
export const figuresOf = (report: StudyDay, place: { index: number; subIdx?: number }) => ({
  当前关卡: `${place.index}.${place.subIdx ?? 0}`,
  通过关卡: stagesText(report.lesson) || '无',
  答题次数: report.test_cnt,
  错误次数: report.test_err_cnt,
  总答题时间: minutes(report.test_sec),
  视频学习时间: minutes(report.video_sec),
  对弈次数: report.duiyi_cnt,
  对弈胜利次数: report.duiyi_succ_cnt,
});

/** What the log keeps of a shared report. */
export function shareLine(uid: number, dst: string | undefined, report: StudyDay): string {
  const { video_sec, duiyi_cnt, duiyi_succ_cnt, test_cnt, test_sec, test_err_cnt, day } = report;
  const lesson = stagesText(report.lesson);
  return mapToString({ uid, dst, video_sec, duiyi_cnt, duiyi_succ_cnt, test_cnt, test_sec, test_err_cnt, lesson, day });
}
