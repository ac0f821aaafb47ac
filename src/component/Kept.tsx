import { memo, startTransition, useEffect, useEffectEvent, useRef, useState } from 'react';
import type { CSSProperties, ReactNode } from 'react';
import { whenIdle } from './whenIdle';

interface KeptProps {
  /** its place and size */
  style: CSSProperties;
  /** its entries, by their numbers */
  from: number;
  to: number;
  /** how far an entry is from what is seen first; 0 is built at once */
  distanceOf: (entry: number) => number;
  children: (entry: number) => ReactNode;
}

/** A part of a long list in a browser: built in an idle moment, or when it comes near, and then kept. */
export function Kept({ style, from, to, distanceOf, children }: KeptProps) {
  const [isWhole, setIsWhole] = useState(false);
  const surroundings = useRef<HTMLDivElement>(null);
  const buildSoon = useEffectEvent((build: () => void) => whenIdle(distanceOf(from), build));
  useEffect(() => {
    if (isWhole) return;
    const build = () => setIsWhole(true);
    const stop = buildSoon(() => startTransition(build));
    const observer = new IntersectionObserver((notes) => notes.some((note) => note.isIntersecting) && build());
    observer.observe(surroundings.current!);
    return () => {
      stop();
      observer.disconnect();
    };
  }, [isWhole]);
  const entries = Array.from({ length: to - from }, (_, place) => from + place);
  return (
    <div style={{ position: 'absolute', ...style }}>
      {!isWhole && <div ref={surroundings} style={near} />}
      {entries.map((entry) => (isWhole || !distanceOf(entry)) && <Entry key={entry} {...{ entry, children }} />)}
    </div>
  );
}

const Entry = memo(({ entry, children }: Pick<KeptProps, 'children'> & { entry: number }) => children(entry));

/** A part is near when this touches the screen. */
const near: CSSProperties = { position: 'absolute', inset: -6000, visibility: 'hidden' };
