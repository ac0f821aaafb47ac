import { createContext, use } from 'react';
import type { actionsOf } from './actions';
import type { Desk } from './desk';

export const GoRoomContext = createContext<(Desk & { buttonAreaFunc: ReturnType<typeof actionsOf> }) | undefined>(
  undefined,
);

/** For the room's panels, which all lie inside its screen. */
export const useDesk = () => use(GoRoomContext)!;
