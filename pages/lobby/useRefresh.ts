import { useRef, useState } from 'react';
import { showToast } from '@/utils/feedback';

/** The refresh button's work lasts from the tap until the first list has ended a load. */
export function useRefresh() {
  const [isRefreshing, setIsRefreshing] = useState(false);
  // The lists keep `updateRefreshState`, which must not change with the flag.
  const isAwaited = useRef(false);
  const updateRefreshState = (isOn: boolean, succeeded = false) => {
    if (isAwaited.current && succeeded) showToast('刷新成功');
    isAwaited.current = isOn;
    setIsRefreshing(isOn);
  };
  return { isRefreshing, handleStartRefresh: () => updateRefreshState(true), updateRefreshState };
}
