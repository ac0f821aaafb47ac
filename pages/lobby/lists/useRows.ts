import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { showToast } from '@/utils/feedback';
import { keepUnchanged } from './keepUnchanged';

/** How the lobby hosts a list. */
export interface HostedList {
  /** its tab is showing */
  needInit: boolean;
  /** it is asked to load again */
  isReFresh: boolean;
  /** a list turns the refresh off when a load has ended, and says how it went */
  updateRefreshState: (isOn: boolean, succeeded?: boolean) => void;
}

/** The rows, or the words for why there are none. */
export type Loaded<Row> = Row[] | string;

/**
 * A list's rows, none before the first load. Of overlapping loads the newest counts; a failed one keeps the rows, and where
 * there are none it leaves a `retry`.
 */
export function useRows<Row extends object>(
  { isReFresh, updateRefreshState }: HostedList,
  fetchRows: () => Promise<Loaded<Row>>,
  idOf: (row: Row) => unknown,
) {
  const [rows, setRows] = useState<Row[]>();
  const [hasFailed, setHasFailed] = useState(false);
  const loads = useRef(0);
  const take = (loaded: Loaded<Row>) => {
    const isFailure = typeof loaded === 'string';
    setHasFailed(isFailure);
    if (isFailure) showToast(loaded);
    else setRows((earlier = []) => keepUnchanged(earlier, loaded, idOf));
    updateRefreshState(false, !isFailure);
  };
  const load = () => {
    const own = (loads.current += 1);
    void fetchRows().then((loaded) => own === loads.current && take(loaded));
  };

  const retry = () => {
    setHasFailed(false);
    load();
  };

  const refresh = useEffectEvent(load);
  useEffect(() => {
    if (isReFresh) refresh();
  }, [isReFresh]);
  // A reply that comes after the lobby has closed is nobody's.
  useEffect(() => () => void (loads.current += 1), []);
  return { rows, load, retry: hasFailed && !rows ? retry : undefined };
}
