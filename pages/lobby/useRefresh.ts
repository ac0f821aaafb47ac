import { useRef, useState } from 'react';
import { showToast } from '@/utils/feedback';

/** The refresh button's work lasts from the tap until the first list has ended a load. */
export function useRefresh() {
  const [isRefreshing, setIsRefreshing] = useState(false);
  // The lists keep `onLoaded`, which must not change with the flag.
  const isAwaited = useRef(false);
  const mark = (isOn: boolean) => {
    isAwaited.current = isOn;
    setIsRefreshing(isOn);
  };
  const onLoaded = (succeeded: boolean) => {
    if (isAwaited.current && succeeded) showToast('刷新成功');
    mark(false);
  };
  return { isRefreshing, handleStartRefresh: () => mark(true), onLoaded };
}
