import { type ReactNode, useEffect, useRef } from 'react';
import type { View } from 'react-native';
import { type Frame, frameOnCanvas } from '../canvas';
import { Mask, PortalsManager } from '../overlay';

/** For a selector's box: its list opens above everything, and goes with a tap beside it, or with the box. */
export function useListAtBox() {
  const box = useRef<View>(null);
  const remover = useRef(() => {});
  useEffect(() => () => remover.current(), []);

  const closeList = () => remover.current();
  const openList = (listAt: (box: Frame) => ReactNode) => {
    const frame = frameOnCanvas(box.current);
    if (!frame) return;
    closeList();
    remover.current = PortalsManager.push(<Mask>{listAt(frame)}</Mask>);
  };
  return { box, openList, closeList };
}
