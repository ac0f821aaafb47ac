import { genMD5 } from '@/cipher';

/**
 * Where the films lie below the root of their server. The app opens these addresses and the school's server answers them,
 * so both take them from here.
 */

/** Part of the addresses of the technique films; a public word that only keeps them from being guessed by their titles. */
const TECHNIQUE_SALT = process.env.EXPO_PUBLIC_TECHNIQUE_SALT || 'c7e20b95d16f4';

/** A lesson's film by its file name, in the animated version or the teacher's. */
export const lessonVideoPath = (src: string, byTeacher = false) => `/video/520p/${byTeacher ? 'tu_rumen/' : ''}${src}`;

/** What parents watch before the first lesson. */
export const introductionPath = lessonVideoPath('program_introduction.mp4');

export const techniqueVideoPath = (title: string) =>
  `/explain_video/ai/${genMD5(`${title}_${TECHNIQUE_SALT}.mp4`)}.mp4`;

/** A recorded live class by the name that the server gives it. */
export const replayVideoPath = (name: string) => `/explain_video/liveplayback/${name}.mp4`;

/** A film on a common shape of life and death. */
export const shapeVideoPath = (title: string) => `/explain_video/win/video/${genMD5(title)}.mp4`;

/** The last lesson that a teacher has explained too, unless the configuration names another one. */
export const lastTeacherLesson = 100;

/** A section of recorded classes; its title joins the course and its subject by "-". */
export interface ReplaySection {
  title: string;
  data: { txt: string; name: string }[];
}

/** The films on life and death: a title each, or a list that ends with it and may begin with the shape, as a diagram. */
export interface ShapeVideos {
  title: string;
  video: (string | unknown[])[];
}

/** The films in which games against the computer are explained, by level. */
export const techniqueTitles = [
  '对弈讲解22级 9路让6子（20课）',
  '对弈讲解21~20级 9路让5子（21课~31课）',
  '对弈讲解19~17级 9路让4子（32课~45课）',
  '对弈讲解16级 13路让5子（46课~49课）',
  '对弈讲解15~14级 13路让4子（50课~54课）',
  '对弈讲解13~11级 13路让3子（55课~61课）',
  '对弈讲解10~9级 13路让2子（62课~73课）',
  '对弈讲解8级_19路让4子（74课~88课）',
  '对弈讲解7~6级 19路让3子（89课~105课）',
  '对弈讲解5级 19路让2子（106课~136课）',
  '对弈讲解4级 19路让先（137课~140课）',
  '对弈讲解3级 19路围空（141课~155课）',
  '对弈讲解2级 19路人让先（156课~170课）',
  '对弈讲解1级 19路围空（171课~184课）',
];
