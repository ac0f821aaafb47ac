import type { DeviceStore } from '@/platform/deviceStore.types';

/** The fields of a slice by name, or the entries of one of them. */
export type Fields = Record<string, unknown>;

/** What keeps a slice that holds something of several learners; `turnTo` shows its fields as one of them finds them. */
export type SharedStore = (slice: string, turnTo: (fields: any, learner: any) => object) => DeviceStore;

/** Takes in what other windows have written since this one read or wrote. */
export type CatchUp = () => Promise<void>;
