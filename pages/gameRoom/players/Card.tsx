/** The pieces of a player's card. It is drawn at its tablet size; `Seating` scales it. */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { ImageSourcePropType, TextProps } from 'react-native';
import { Image, ImageBackground } from '@/component/Image';
import { Text } from '@/component/Text';
import { colours } from '@/utils/colours';
import { roomImages } from '@/utils/image/roomImages';
import { RING } from './TurnRing';

interface CardProps {
  ground?: number;
  testID?: string;
  children: ReactNode;
}

export const Card = ({ ground = roomImages.userBg, testID, children }: CardProps) => (
  <View style={styles.card} testID={testID}>
    <Image source={ground} resizeMode="stretch" style={styles.paper} />
    {children}
  </View>
);

interface AvatarProps {
  isBlack: boolean;
  photo: ImageSourcePropType;
  level: string;
  onPress?: () => void;
  /** lies over the avatar's ground: the ring, the offline mark */
  children?: ReactNode;
}

export function Avatar({ isBlack, photo, level, onPress, children }: AvatarProps) {
  return (
    <View style={styles.avatar}>
      <ImageBackground source={isBlack ? roomImages.blackBg : roomImages.whiteBg} style={styles.ground}>
        <Pressable accessibilityRole="button" accessibilityLabel={isBlack ? '黑方' : '白方'} onPress={onPress}>
          <Image source={photo} style={styles.photo} />
        </Pressable>
        {children}
      </ImageBackground>
      <ImageBackground source={roomImages.levelBg} style={styles.level}>
        <Line style={styles.white}>{level}</Line>
      </ImageBackground>
    </View>
  );
}

/** The card has no room for the system's larger texts. */
export const Line = ({ style, ...text }: TextProps) => (
  <Text allowFontScaling={false} {...text} style={[styles.line, style]} />
);

/** The column beside the avatar: the name, then the children's lines. */
export const Info = ({ name, children }: { name: string; children?: ReactNode }) => (
  <View style={styles.info}>
    <Line style={styles.name} numberOfLines={2}>
      {name}
    </Line>
    {children}
  </View>
);

export const ColourBadge = ({ isBlack, size = 80 }: { isBlack: boolean; size?: number }) => (
  <Image
    source={isBlack ? roomImages.black_ : roomImages.white_}
    style={[styles.badge, { width: size, height: size }]}
  />
);

/** A colour's points while the estimate shows. They make way for the result's flag. */
export const Points = ({ count, besideFlag }: { count: number; besideFlag?: boolean }) => (
  <ImageBackground source={roomImages.newXKBg} style={[styles.points, besideFlag && styles.besideFlag]}>
    <Line style={styles.white}>{`${count} 目`}</Line>
  </ImageBackground>
);

export const EmptySeat = ({ fontSize }: { fontSize: number }) => (
  <Line style={[styles.empty, { fontSize }]}>等待用户进入房间</Line>
);

const centred = { justifyContent: 'center', alignItems: 'center' } as const;

const styles = StyleSheet.create({
  card: { width: 548, height: 304, flexDirection: 'row', alignItems: 'center' },
  paper: { position: 'absolute', width: '100%', height: '100%' },
  avatar: { marginLeft: 24, alignItems: 'center' },
  ground: { width: RING, height: RING, ...centred },
  photo: { width: 176, height: 176, borderRadius: 88 },
  level: { width: 150, height: 50, marginTop: -4, ...centred },
  info: { flex: 1, marginLeft: 20, marginRight: 16, marginBottom: 8 },
  line: { fontSize: 32, fontWeight: 'bold', color: colours.softInk, fontVariant: ['tabular-nums'] },
  name: { fontSize: 38, lineHeight: 52, color: colours.ink },
  white: { fontSize: 30, color: 'white' },
  badge: { position: 'absolute', right: 22, bottom: 24 },
  points: { position: 'absolute', right: 30, top: -12, width: 267, height: 44, ...centred },
  besideFlag: { right: 115 },
  empty: { flex: 1, textAlign: 'center' },
});
