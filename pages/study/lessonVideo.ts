import { httpRoot } from '@/platform/servers';
import { configured, firstLesson, lessonVideoPath, parseStage, type RemoteConfig, type StudyInfo } from '@/school';

/** What the page is opened with. */
export interface LessonVideo {
  /** the lesson's problem set, which also names the lesson among the watched ones */
  id: string;
  title: string;
  /** the stage, as in "12_0" */
  index: string;
  /** the film's file name */
  uri: string;
  level?: string;
}

/** Whether a teacher has explained the lesson too. */
export const hasTeacherVersion = (lesson: number, config: RemoteConfig) =>
  lesson <= configured(config, 'maxVideoTeacher');

/** The address of a lesson's film. */
export const updateURI = (uri: string, byTeacher: boolean) => httpRoot('videoServer') + lessonVideoPath(uri, byTeacher);

/** Whether the learner's progress alone tells that the film has been watched. */
export function isPassed(index: string, study: StudyInfo, config: RemoteConfig): boolean {
  const { lesson } = parseStage(index);
  if (lesson < firstLesson(config) || lesson < study.index) return true;
  return lesson === study.index && (study.subIdx > 0 || study.progress > 0);
}

/** Whether the film is the stage that the learner has to finish now. */
export function isCurrentStage(index: string, study: StudyInfo): boolean {
  const { lesson, stage } = parseStage(index);
  return lesson === study.index && stage === study.subIdx && study.progress < 1;
}
