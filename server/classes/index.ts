/*
 * Puts the parts of class life together. One `Notices` and one `Desks` are made here and shared by
 * all the parts, which then register their requests and listeners with the school that was passed
 * in.
 */
import { classGames } from './classGames';
import { competition } from './competition';
import { deskCalls } from './deskCalls';
import { Desks } from './desks';
import { founding } from './founding';
import { members } from './members';
import { classFeed, Notices } from './notices';
import type { ClassParts } from './parts';

/** Everything that the app asks of classes. */
export function classLife(given: Omit<ClassParts, 'notices' | 'desks'>) {
  const { school, accounts, classes } = given;
  const parts = { ...given, notices: new Notices(school, classes), desks: new Desks(school, accounts, classes) };
  founding(parts);
  members(parts);
  classFeed(school, classes, parts.notices);
  deskCalls(parts);
  classGames(parts);
  competition(parts);
}
