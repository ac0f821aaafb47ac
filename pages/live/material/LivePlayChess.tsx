import { StyleSheet, View } from 'react-native';
import { BoardFrame, gridPictures, MarkedPoints, PointPicture } from '@/component/board';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { lastPosOf } from '@/go';
import type { GameRecord } from '@/go';
import { getQiPanInfoV1 } from '@/models/boardSkin';
import { colours } from '@/utils/colours';
import { parsePhotoUrl } from '@/utils/photo';
import type { GamePreview, SeatCard } from './gamePreview';
import { PreviewFrame } from './previews';

const SIDE = 987;

/** The preview of a stored game: its terms, its players and its last position. */
export const LivePlayChess = ({ game, callback }: { game: GamePreview; callback: () => void }) => (
  <PreviewFrame callback={callback}>
    <View style={styles.details}>
      <View style={styles.pills}>
        {game.pills.map((text) => (
          <CText key={text} style={styles.pill}>
            {text}
          </CText>
        ))}
      </View>
      <View style={styles.cards}>
        <Card {...game.seats[0]} />
        <Card {...game.seats[1]} isRight />
      </View>
    </View>
    <LastPosition record={game.record} />
  </PreviewFrame>
);

function Card({ player, captures, isRight }: SeatCard & { isRight?: boolean }) {
  const last = [player?.info, `提${captures}子`];
  const lines = [player?.nick, player?.time, player?.count, (isRight ? last.reverse() : last).join(' ').trim()];
  return (
    <View style={[styles.card, isRight && styles.mirrored]}>
      {player && <Image source={parsePhotoUrl(player.photo)} resizeMode="contain" style={styles.photo} />}
      <View style={styles.lines}>
        {lines.map((line, at) => (
          <CText
            key={at}
            style={[styles.line, at === 0 && styles.nick, isRight && styles.right]}
            numberOfLines={1}
            ellipsizeMode="middle"
          >
            {line}
          </CText>
        ))}
      </View>
    </View>
  );
}

function LastPosition({ record }: { record: GameRecord }) {
  const { size, stones } = record;
  const skin = getQiPanInfoV1();
  const cell = SIDE / (size + 1);
  const last = lastPosOf(record);
  const stone = last ? stones[last.x][last.y] : 0;
  return (
    <BoardFrame side={SIDE} margin={cell} skin={skin.x_qp} grid={gridPictures[size]}>
      <MarkedPoints stones={stones} marks={[]} cnt={size} refpt={[0, 0]} cell={cell} skin={skin} />
      {last && stone !== 0 && (
        <PointPicture {...last} cell={cell} size={cell / 2} img={skin.lastpos} tint={stone > 0 ? 'white' : 'black'} />
      )}
    </BoardFrame>
  );
}

const styles = StyleSheet.create({
  details: { width: '100%', height: 275, marginTop: 10, gap: 5 },
  pills: { height: 62, flexDirection: 'row', justifyContent: 'space-evenly', alignItems: 'center' },
  pill: {
    paddingHorizontal: 36,
    lineHeight: 56,
    borderRadius: 28,
    fontSize: 34,
    color: colours.ink,
    backgroundColor: colours.band,
  },
  cards: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 50 },
  card: {
    width: 548,
    height: 200,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 20,
    paddingHorizontal: 25,
    borderRadius: 80,
    backgroundColor: '#fcedca',
  },
  mirrored: { flexDirection: 'row-reverse' },
  photo: { width: 150, height: 150, borderRadius: 75 },
  lines: { flex: 1 },
  line: { fontSize: 31, lineHeight: 45, color: colours.softInk },
  nick: { fontWeight: 'bold', color: colours.ink },
  right: { textAlign: 'right' },
});
