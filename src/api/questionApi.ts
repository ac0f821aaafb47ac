/** Problems of the server's choice, and what goes with problems. */
import { apiAddress } from './calls';
import { requestAsync } from './http';
import { ownUser } from './session';
import { askAsUser, post, postAsUser } from './verbs';

const TRIES = 3;

/** More problems for a stage. */
export const getCourseProblems = (course: string) => askAsUser('get_courses2', { course, uid: ownUser()._id }, TRIES);

/** The daily practice of who has come to that stage. */
export const getDayProblems = (course: string) => askAsUser('rn_mryl2', { course, uid: ownUser()._id });

interface Favourites {
  /** the problems to mark, and to unmark */
  fav: string[];
  unfav: string[];
  vid: number | string;
}

export const changeFavourites = (change: Favourites) => askAsUser('favourite', change);

/** For each problem id whether it has a video, then, as the last element, the list of which ones are favourites. */
export const getExplainFlags = (data: string[]) =>
  askAsUser('question/explain_video', { uid: ownUser()._id, data }, TRIES);

/** The reply's `data` is the sound in base64. It is not waited for long: the device can read too. */
export const getReading = (txt: string, sex: number | string) =>
  requestAsync({ api: 'txt2mp3', data: { txt, sex }, timeout: 5 });

/** The same sound for a player in a browser. */
export const readingAddress = (text: string, sex: number | string) =>
  apiAddress(`txt2mp3?txt=${encodeURIComponent(text)}&bd=1&sex=${sex}`);

/** The films on the common shapes of life and death. */
export const getShapeVideos = () => requestAsync({ api: 'lomra/book/wqszshcx/video' });

// ------------------------------------------------- the catalogue's own forms of three of these, which reject on a failure

const listOf = (id?: string) => (id ? [id] : undefined);

interface FavouriteChange {
  /** the problem to mark, or to unmark */
  addFav?: string;
  removeFav?: string;
  sessionId: string;
  vid?: string;
}

export const addOrRemoveFavourite = ({ addFav, removeFav, sessionId, vid }: FavouriteChange) =>
  post('favourite', { fav: listOf(addFav), unfav: listOf(removeFav), sid: sessionId, vid });

export const getExplainVideoInfoForESet = ({ userId, data }: { userId: number; data: string[] }) =>
  postAsUser('question/explain_video', { uid: userId, data });

export const txt2Mp3ForAudio = ({ content, sex }: { content: string; sex: number | string }) =>
  post('txt2mp3', { txt: content, sex });
