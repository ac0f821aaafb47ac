/** Favourites, explanation videos and read-aloud audio of problems. */
import { post, postAsUser } from './verbs';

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

/** For each problem id whether it has a video, then, as the last element, the list of which ones are favourites. */
export const getExplainVideoInfoForESet = ({ userId, data }: { userId: number; data: string[] }) =>
  postAsUser('question/explain_video', { uid: userId, data });

/** The reply's `data` is the sound in base64. */
export const txt2Mp3ForAudio = ({ content, sex }: { content: string; sex: number | string }) =>
  post('txt2mp3', { txt: content, sex });
