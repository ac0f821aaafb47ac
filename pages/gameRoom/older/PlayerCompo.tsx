import { useLocalSearchParams } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { Backdrop, BigBackButton } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { getLoginAckUserInfo } from '@/models/ownRecord';
import type { UserInfo } from '@/protocol';
import { calcExpLevelString } from '@/school';
import { colours } from '@/utils/colours';
import { roomImages } from '@/utils/image/roomImages';
import { parsePhotoUrl } from '@/utils/photo';
import { parseMyParams } from '@/utils/routeParams';
import { getShortName } from '@/utils/texts';
import { QiZiTypeEnum } from '../boardEnums';
import { Avatar, ColourBadge, Line } from '../players/Card';
import { TurnRing } from '../players/TurnRing';

interface CardParams {
  userInfo?: { _user: Pick<UserInfo, '_photo' | '_exp' | '_nickname'> };
  pos?: QiZiTypeEnum;
}

/** A player's card by itself, outside any game; by default the learner's own, as Black. */
export function PlayerCompo() {
  const { userInfo, pos } = parseMyParams<CardParams>(useLocalSearchParams());
  const own = useAppSelector(getLoginAckUserInfo);
  const { _photo, _exp, _nickname } = userInfo?._user ?? own;
  const isBlack = pos !== QiZiTypeEnum.white;
  return (
    <View style={styles.screen}>
      <Backdrop source={roomImages.bj} />
      <View style={styles.card} testID={isBlack ? 'blackCard' : 'whiteCard'}>
        <Avatar isBlack={isBlack} photo={parsePhotoUrl(_photo)} level={calcExpLevelString(_exp)}>
          <TurnRing grows={false} />
        </Avatar>
        <View style={styles.info}>
          <Line style={[styles.white, styles.name]} numberOfLines={2}>
            {getShortName(_nickname, 5)}
          </Line>
          <Line style={styles.white}>{'\n\n提2子'}</Line>
        </View>
        <ColourBadge isBlack={isBlack} />
      </View>
      <BigBackButton />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'center', alignItems: 'center', backgroundColor: colours.plainRoom },
  card: {
    width: 548,
    height: 304,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 60,
    backgroundColor: '#c9772a',
  },
  info: { flex: 1, marginHorizontal: 20 },
  white: { color: 'white' },
  name: { fontSize: 38 },
});
