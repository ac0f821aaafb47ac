import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { Panel } from '@/component/widgets';
import type { TinyUserInfo } from '@/protocol';
import { calcExpLevelString } from '@/school';
import { colours } from '@/utils/colours';
import { noviceMatchImages } from '@/utils/image/noviceMatchImages';
import { raceImages } from '@/utils/image/raceImages';
import { parsePhotoUrl } from '@/utils/photo';

const steps = [
  { left: '42%', top: '44%' },
  { left: '10%', top: '54%' },
  { left: '74%', top: '60%' },
] as const;

/** The winners, the first one first. */
export type Placed = (TinyUserInfo | undefined)[];

export const faceOf = (user?: TinyUserInfo) => (user ? parsePhotoUrl(user._photo) : noviceMatchImages.anonymousAvatar);

/** The podium above the rounds. */
export const KnockoutRoundHeader = ({ placed }: { placed: Placed }) => (
  <Panel picture={raceImages.podium}>
    {steps.map((step, place) => (
      <View key={place} style={[styles.placing, step]} testID="placing">
        <RankResultItem user={placed[place]} />
      </View>
    ))}
  </Panel>
);

const RankResultItem = ({ user }: { user?: TinyUserInfo }) => (
  <>
    <View style={styles.face}>
      <Image source={faceOf(user)} style={styles.avatar} />
      {user && <CText style={styles.text}>{calcExpLevelString(user._exp)}</CText>}
    </View>
    <CText style={styles.text} numberOfLines={1}>
      {user?._nick ?? '???'}
    </CText>
  </>
);

const styles = StyleSheet.create({
  placing: { position: 'absolute', width: 170, height: 140, alignItems: 'center' },
  face: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  avatar: { width: 70, height: 70, borderRadius: 35 },
  text: { maxWidth: 260, fontSize: 33, lineHeight: 54, fontWeight: 'bold', color: colours.ink },
});
