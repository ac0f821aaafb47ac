import { View } from 'react-native';
import { CText } from '@/component/CText';
import { flatStyles } from '@/component/flat';
import { Image } from '@/component/Image';
import type { UserInfo } from '@/protocol';
import { calcExpLevelString } from '@/school';
import { colours } from '@/utils/colours';
import { onlineListImages } from '@/utils/image/onlineListImages';
import { userInfoModalImages } from '@/utils/image/userInfoModalImages';
import { FramedAvatar } from './FramedAvatar';

/** Names up to this length are never cut. Each that may be costs a browser much in a long list. */
const ALWAYS_FITS = 10;

interface PlayerSummaryProps {
  user: Pick<UserInfo, '_photo' | '_nickname' | '_exp' | '_win' | '_fail'>;
}

/** The left part of a player's row: face, name and level, games won and lost. */
export const PlayerSummary = ({ user }: PlayerSummaryProps) => (
  <>
    <FramedAvatar photo={user._photo} frame={userInfoModalImages.avatarBg} size={220} share={0.91} radius={36} />
    <View style={styles.facts}>
      <View style={styles.line}>
        <CText style={styles.name} numberOfLines={user._nickname.length > ALWAYS_FITS ? 1 : undefined}>
          {user._nickname}
        </CText>
        <CText style={styles.level}>{calcExpLevelString(user._exp)}</CText>
      </View>
      <View style={styles.line}>
        <Image source={onlineListImages.winBg} aria-label="胜" style={styles.icon} />
        <CText style={styles.count}>{user._win}</CText>
        <Image source={onlineListImages.failBg} aria-label="负" style={styles.icon} />
        <CText style={styles.count}>{user._fail}</CText>
      </View>
    </View>
  </>
);

const styles = flatStyles({
  facts: { flex: 4, gap: 24, paddingHorizontal: 24 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  name: { flexShrink: 1, fontSize: 40, fontWeight: 'bold', color: colours.ink },
  level: { flexShrink: 0, fontSize: 36, fontWeight: 'bold', color: colours.accent },
  icon: { width: 54, height: 62 },
  count: { minWidth: 90, fontSize: 40, color: colours.softInk },
});
