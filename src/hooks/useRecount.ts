import { useEffect, useEffectEvent, useState } from 'react';
import eventBus, { type EventName } from '@/utils/event';

/** A value that depends on more than the store, the clock for one: read anew when one of these events tells of a change. */
export function useRecount<Value>(read: () => Value, events: EventName[]): Value {
  const [value, setValue] = useState(read);
  const recount = useEffectEvent(() => setValue(read()));
  const names = events.join();
  useEffect(() => {
    const removers = names.split(',').map((event) => eventBus.on(event as EventName, () => recount()));
    return () => removers.forEach((remove) => remove());
  }, [names]);
  return value;
}
