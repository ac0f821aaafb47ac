import AntDesign from '@expo/vector-icons/AntDesign';
import { type ComponentProps, useEffect, useState } from 'react';
import { View } from 'react-native';
import { attempt } from '@/api/calls';
import { sleep } from '@/utils/timers';
import { arePicturesHere } from './Image/arrivals';

/** seconds; a network that comes back after a while brings the icons soon */
const LONGEST_PAUSE = 15;

/** seconds; on a weak line a request may neither be answered nor fail */
const PATIENCE = 15;

async function hasCome(url: string) {
  const answer = await attempt({ method: 'GET', url, headers: {}, asBytes: true }, PATIENCE);
  return answer?.status === 200;
}

/** The font would count as loaded from when it is asked for. So the browser has its file before that. */
async function fetchFont() {
  let pause = 1;
  while (!(await hasCome(String(AntDesign.font.anticon)))) {
    await sleep(pause);
    pause = Math.min(2 * pause, LONGEST_PAUSE);
  }
  await AntDesign.loadFont().catch(console.warn);
}

let isHere = false;
let arrival: Promise<void> | undefined;
const fontArrives = () => (arrival ??= fetchFont().then(() => void (isHere = true)));

/** What the first screen shows comes first. */
export async function loadIcons() {
  while (!arePicturesHere()) await sleep(0.5);
  await fontArrives();
}

/** Until the font has come, nothing shows in its place: it would be a box. */
export function Icon(props: ComponentProps<typeof AntDesign>) {
  const [isReady, setIsReady] = useState(() => isHere);
  useEffect(() => {
    void fontArrives().then(() => setIsReady(true));
  }, []);
  return isReady ? <AntDesign {...props} /> : <View style={{ width: props.size, height: props.size }} />;
}
