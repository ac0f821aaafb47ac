import { LocalStorage } from '@/platform/storage';
import { emptyAnswers, subjects_desc } from '@/school';
import eventBus from '@/utils/event';
import { getLearnerId } from './session';

export const ALL_SUBJECTS_LOADED = 'tm.all.update';
export const subjectUpdated = (subjectId: string) => `tm.${subjectId}.update` as const;

const keyOf = (uid: number, subjectId: string) => `xtdq_${uid}_${subjectId}`;

/** Which problems of the older question bank are solved: "1" or "0" for each, kept on the device per user. */
export class SubjectInfoMgr {
  private static instance?: SubjectInfoMgr;

  static getInstance(): SubjectInfoMgr {
    return (SubjectInfoMgr.instance ??= new SubjectInfoMgr());
  }

  /** the subjects to load, by category */
  categoryValue: Record<number, { id: string }[]> = {};
  private subjectInfos = new Map<string, string[]>();
  /** whose flags these are */
  private uid = 0;

  getSubjectInfo(subjectId: string): string[] | undefined {
    return this.uid === getLearnerId() ? this.subjectInfos.get(subjectId) : undefined;
  }

  /** Settles to true when the problem wasn't solved before. */
  async updateSubjectInfo(subjectId: string, index: number): Promise<true | undefined> {
    const flags = this.getSubjectInfo(subjectId);
    if (flags?.[index] === undefined || flags[index] === '1') return;
    flags[index] = '1';
    void eventBus.emit(subjectUpdated(subjectId));
    await LocalStorage.setItem(keyOf(this.uid, subjectId), flags.join(''));
    return true;
  }

  async loadSubjectInfos(): Promise<void> {
    // Filled after the last read. Should a later load have begun by then, nobody looks at this map any more.
    const infos = (this.subjectInfos = new Map());
    const uid = (this.uid = getLearnerId());
    const stored = new Map<string, string>();
    for (const { id } of Object.values(this.categoryValue).flat()) {
      if (id in subjects_desc) stored.set(id, (await LocalStorage.getItem<string>(keyOf(uid, id))) || '');
    }
    for (const [id, text] of stored) {
      const [, , count] = subjects_desc[id];
      infos.set(id, [...(text + emptyAnswers(count)).slice(0, count)]);
    }
    void eventBus.emit(ALL_SUBJECTS_LOADED);
  }
}
