import { join } from 'node:path';
import { sendFile } from '../core/files';
import type { School } from '../core/school';

const FOLDER = join(__dirname, '..', '..', 'assets', 'cdn');

/** The ready-made avatars, under the addresses that accounts keep as their photo. */
export function avatarPictures(school: School) {
  school.page('/apk/', {}, ({ path, request, response }) => {
    if (!sendFile(FOLDER, path, request, response)) response.writeHead(404).end();
  });
}
