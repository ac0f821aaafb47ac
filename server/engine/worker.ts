/** A thread that answers one question after another. It imports nothing of the school but types, so it starts fast. */
import { parentPort } from 'node:worker_threads';
import { answers } from './answers/answers';
import type { Question, Reply } from './pool';

function replyTo({ name, args }: Question): Reply {
  try {
    return { answer: (answers[name] as (...args: unknown[]) => unknown)(...args) };
  } catch (error) {
    return { error };
  }
}

parentPort!.on('message', (question: Question) => parentPort!.postMessage(replyTo(question)));
