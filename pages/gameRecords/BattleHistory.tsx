import { useLocalSearchParams } from 'expo-router';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ImageSourcePropType } from 'react-native';
import { getUserSimpleInfo } from '@/api/users';
import { CText } from '@/component/CText';
import { ImageBackground } from '@/component/Image';
import { RecordList } from '@/modals/gameRecords';
import { getUid } from '@/models/user';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { battleHistoryImages } from '@/utils/image/battleHistoryImages';
import { parseMyParams } from '@/utils/routeParams';
import { RecordPage } from './RecordPage';

/** The stored games of a user, by default one's own. */
export function BattleHistory() {
  const uid = Number(parseMyParams<{ uid?: string }>(useLocalSearchParams()).uid) || getUid();
  return (
    <RecordPage>
      <HeaderPart uid={uid} />
      <View style={styles.panel}>
        <RecordList key={uid} uid={uid} />
      </View>
      <CText style={styles.note}>注: 对局手数少于棋盘可填充子数的 10% 将视为无效对局，不保存回放数据!</CText>
    </RecordPage>
  );
}

function HeaderPart({ uid }: { uid: number }) {
  const [totals, setTotals] = useState<{ win: number; fail: number }>();
  useEffect(() => {
    let isWanted = true;
    getUserSimpleInfo(uid).then(
      (reply) => isWanted && !reply.errcode && setTotals(reply),
      (error) => console.warn('the totals do not load', error),
    );
    return () => {
      isWanted = false;
    };
  }, [uid]);
  return (
    <View style={styles.header}>
      <Total picture={battleHistoryImages.vicBg} text={totals && `胜利:${totals.win}`} />
      <Total picture={battleHistoryImages.defeatBg} text={totals && `失败:${totals.fail}`} />
    </View>
  );
}

const Total = ({ picture, text }: { picture: ImageSourcePropType; text?: string }) => (
  <ImageBackground source={picture} resizeMode="stretch" style={[styles.total, appStyles.fullCenter]}>
    <CText style={styles.totalText} numberOfLines={1}>
      {text}
    </CText>
  </ImageBackground>
);

const styles = StyleSheet.create({
  header: { height: 225, paddingTop: 10, flexDirection: 'row', alignItems: 'center', gap: 60 },
  total: { width: 440, height: 130, paddingBottom: 31 },
  totalText: { fontSize: 50, fontWeight: 'bold', color: 'white' },
  panel: {
    flex: 1,
    width: '96%',
    overflow: 'hidden',
    paddingTop: 20,
    paddingHorizontal: 30,
    borderRadius: 70,
    borderWidth: 12,
    borderColor: colours.band,
    backgroundColor: colours.paper,
  },
  note: {
    marginVertical: 10,
    paddingHorizontal: 36,
    overflow: 'hidden',
    borderRadius: 30,
    backgroundColor: colours.haze,
    fontSize: 38,
    color: colours.ink,
  },
});
