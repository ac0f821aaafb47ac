import { anonymousAvatar, defaultRobotAvatar } from './image/avatars';
import { defaultPhoto } from './image/defaultPhoto';

/** A picture of the app itself, or one at an address. */
type PhotoSource = number | { uri: string };

const LOCAL = 'local://';

let avatarServer = () => '';

/** The school's own pictures are named by their path alone. The app says at start where they lie. */
export const setAvatarServer = (root: () => string) => void (avatarServer = root);

/** The picture behind a user's avatar reference; built-in photos that the app doesn't hold show the anonymous one. */
export function parsePhotoUrl(photo?: string | number | null): PhotoSource {
  if (photo === undefined || photo === null || String(photo).includes('icon_ai')) return defaultRobotAvatar;
  if (typeof photo === 'number') return photo;
  if (!photo.trim()) return anonymousAvatar;
  if (photo.startsWith('/')) return { uri: avatarServer() + photo };
  if (!photo.startsWith(LOCAL)) return { uri: photo };
  return defaultPhoto[parseInt(photo.slice(LOCAL.length), 10)] ?? anonymousAvatar;
}
