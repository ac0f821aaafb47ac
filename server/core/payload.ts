import { decodePayload } from '@/cipher';
import { refused } from './refusal';
import type { School } from './school';

type Payload = Record<string, unknown>;

function decode(field: string): Payload {
  const value = decodePayload(field);
  return value && typeof value === 'object' ? (value as Payload) : {};
}

/** The record in an enciphered field; an empty one when it holds none. */
export function readPayload(field: string): Payload {
  try {
    return decode(field);
  } catch {
    return {};
  }
}

const warned = new WeakSet<School>();

/** The same of what a child has done, which must not be lost without a word. */
export function readSaved(school: School, field: string): Payload {
  try {
    return decode(field);
  } catch {
    if (!warned.has(school))
      school.print(
        "An app's progress can't be read: it was built with another EXPO_PUBLIC_PAYLOAD_KEY than this server.",
      );
    warned.add(school);
    throw refused('学校读不懂这个应用保存的进度，请告诉老师');
  }
}
