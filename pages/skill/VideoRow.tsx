import type { ReactNode } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { useSingleClick } from '@/component/widgets';
import { getRouter } from '@/store';
import { colours } from '@/utils/colours';
import { courseStripImages } from '@/utils/image/courseStripImages';
import { toMyHref } from '@/utils/routeParams';
import { ThreePartBar } from './ThreePartBar';

interface VideoRowProps {
  text: string;
  /** the film opened last is drawn paler */
  isLast?: boolean;
  /** what it is about, on a small board */
  board?: ReactNode;
  onClick: () => void;
}

const HEIGHT = 215;
const SPACE = 10;
/** From one row to the next. */
export const ROW_PITCH = HEIGHT + 2 * SPACE;

export function VideoRow({ text, isLast, board, onClick }: VideoRowProps) {
  const press = useSingleClick(onClick, 0.3);
  return (
    <Pressable
      onPress={press}
      accessibilityRole="button"
      accessibilityLabel={text}
      style={({ pressed }) => [css.row, (isLast || pressed) && css.pale]}
    >
      <ThreePartBar height={HEIGHT}>
        <CText style={css.text} numberOfLines={1}>
          {text}
        </CText>
        {board}
        <Image source={courseStripImages.videoIcon} style={css.sign} />
      </ThreePartBar>
    </Pressable>
  );
}

export const openVideo = (uri: string, title: string) =>
  getRouter()?.push(toMyHref('/pages/common/videoPlay', { uri, title }));

const css = StyleSheet.create({
  row: { marginVertical: SPACE },
  pale: { opacity: 0.5 },
  text: { flex: 1, fontSize: 50, fontWeight: 'bold', color: colours.ink },
  sign: { width: 114, height: 100, marginHorizontal: 60 },
});
