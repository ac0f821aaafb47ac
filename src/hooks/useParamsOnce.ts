import { useLocalSearchParams } from 'expo-router';
import { useEffect, useState } from 'react';
import { forgetMyParams, requireMyParams } from '@/utils/routeParams';

/** The arguments of a screen that may not be opened again by a browser's forward button. They were passed as `secret`. */
export function useParamsOnce<Params>(): Params {
  const given = useLocalSearchParams<{ json?: string }>();
  const [params] = useState(() => requireMyParams<Params>(given));
  useEffect(() => () => forgetMyParams(given.json), [given.json]);
  return params;
}
