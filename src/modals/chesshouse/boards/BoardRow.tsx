import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Text } from '@/component/Text';
import { colours } from '@/utils/colours';
import { PlaceMark } from '../../common/PlaceMark';
import { look } from '../parts/look';
import { Avatar } from '../parts/pieces';

export const BOARD_ROW = 208;

/** place, picture, name, score, and for a class its button */
const shares = [1, 1, 2.3, 1, 1];

const Columns = ({ cells }: { cells: ReactNode[] }) =>
  cells.map((cell, column) => (
    <View key={column} style={[styles.cell, { flex: shares[column] }]}>
      {cell}
    </View>
  ));

export const BoardHeadings = ({ names }: { names: string[] }) => (
  <View style={styles.headings}>
    <Columns
      cells={names.map((name) => (
        <CText key={name} style={look.label}>
          {name}
        </CText>
      ))}
    />
  </View>
);

interface BoardRowProps {
  rank: number;
  photo: string;
  name: string;
  score: number;
  onPress: () => void;
  button?: ReactNode;
  /** on the coloured band */
  isOwn?: boolean;
}

const getRankNum = (rank: number, isLight?: boolean) => <PlaceMark rank={rank} isLight={isLight} />;

/** A class on a board, or a member behind a class's score. */
export function BoardRow({ rank, photo, name, score, onPress, button, isOwn }: BoardRowProps) {
  const words = [look.name, isOwn && look.white];
  const cells = [
    getRankNum(rank, isOwn),
    <Avatar key="photo" photo={photo} size={150} isRound />,
    <CText key="name" style={[words, styles.name]} numberOfLines={2}>
      {name}
    </CText>,
    <CText key="score" style={words}>
      {score}
      <Text style={isOwn ? styles.ownUnit : look.highlight}>分</Text>
    </CText>,
  ];
  return (
    <Pressable role="listitem" onPress={onPress} style={[styles.row, !isOwn && look.underlined]}>
      <Columns cells={button === undefined ? cells : [...cells, button]} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  headings: { height: 90, flexDirection: 'row', borderRadius: 30, backgroundColor: colours.shade },
  row: { height: BOARD_ROW, flexDirection: 'row' },
  cell: { justifyContent: 'center', alignItems: 'center' },
  name: { textAlign: 'center' },
  ownUnit: { color: '#fff0a8' },
});
