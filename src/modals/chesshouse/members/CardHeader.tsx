import { StyleSheet, View } from 'react-native';
import type { UserRecord } from '@/wire';
import { CText } from '@/component/CText';
import { NoticeBar, Panel } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { selectIsTeenMode } from '@/models/ownRecord';
import type { ClassMember } from '@/school';
import { appStyles } from '@/utils/appStyles';
import { chessHouseImages } from '@/utils/image/chessHouseImages';
import { classLine, rankLine } from '../../userSimpleInfo/lines';
import { look } from '../parts/look';
import { Avatar } from '../parts/pieces';

interface CardHeaderProps {
  member: ClassMember;
  user?: UserRecord;
  /** the member's active class is another one */
  isInactive: boolean;
}

export function CardHeader({ member, user, isInactive }: CardHeaderProps) {
  const told = useAppSelector(selectIsTeenMode) ? undefined : user;
  return (
    <View style={styles.header}>
      <View style={styles.who}>
        <Avatar photo={member.photo} size={230} />
        <View style={appStyles.flex}>
          <CText style={[look.name, styles.nick]} numberOfLines={2}>
            {member.nick}
          </CText>
          <CText style={look.small}>ID:{member.id}</CText>
          {told && <CText style={[look.small, look.highlight]}>{rankLine(told)}</CText>}
        </View>
        {isInactive && (
          <Panel picture={chessHouseImages.inactiveTag} style={styles.tag}>
            <CText style={styles.tagText}>非活跃</CText>
          </Panel>
        )}
      </View>
      {!!told?.cls_name && <NoticeBar isChessHouse>{classLine(told)}</NoticeBar>}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { height: 310, marginBottom: 30 },
  who: { flexDirection: 'row', alignItems: 'center', gap: 40, paddingRight: 100 },
  nick: { fontSize: 54 },
  tag: { width: 190, height: 76, alignSelf: 'flex-start', justifyContent: 'center', alignItems: 'center' },
  tagText: { fontSize: 34, fontWeight: 'bold', color: 'white' },
});
