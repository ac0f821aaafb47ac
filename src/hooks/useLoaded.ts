import { useEffect, useEffectEvent, useRef, useState } from 'react';

/**
 * What a screen loads as it opens, and anew for another `subject`. Where `load` rejects or gives nothing it has failed, and
 * there is a `retry`; the words for a toast are its own.
 */
export function useLoaded<Value>(load: () => Promise<Value | undefined>, subject?: string | number) {
  const [value, setValue] = useState<Value>();
  const [hasFailed, setHasFailed] = useState(false);
  const loads = useRef(0);

  const ask = () => {
    const own = (loads.current += 1);
    const take = (loaded?: Value) => {
      if (own !== loads.current) return;
      setHasFailed(loaded === undefined);
      if (loaded !== undefined) setValue(loaded);
    };
    load().then(take, () => take());
  };
  const askFirst = useEffectEvent(ask);
  useEffect(() => {
    askFirst();
    return () => void (loads.current += 1);
  }, [subject]);

  const retry = () => {
    setHasFailed(false);
    ask();
  };
  return { value, setValue, retry: hasFailed ? retry : undefined };
}
