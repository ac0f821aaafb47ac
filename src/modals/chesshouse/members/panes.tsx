import { useState } from 'react';
import { FlatList, Pressable, StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { EmptyShow, Field, fixedRows } from '@/component/widgets';
import { isTablet } from '@/platform/device';
import type { ClassMember } from '@/school';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { ELSEWHERE, look } from '../parts/look';
import { Avatar } from '../parts/pieces';
import { matches } from './roll';

const ROW = 230;
const memberRows = { ...fixedRows(ROW), keyExtractor: ({ id }: ClassMember) => String(id) };

interface InClass {
  classId: number;
  handleItemClick: (member: ClassMember) => void;
}

type PaneProps = InClass & { members: ClassMember[] };
type ItemProps = InClass & { member: ClassMember };

export const TeacherPart = ({ members, creatorId, ...inClass }: PaneProps & { creatorId: number }) => (
  <View style={appStyles.flex}>
    <View style={[styles.heading, appStyles.fullCenter]}>
      <CText style={look.name}>老师</CText>
    </View>
    <FlatList
      {...memberRows}
      data={members}
      renderItem={({ item }) => <TeacherPartItem {...inClass} member={item} isCreator={item.id === creatorId} />}
    />
  </View>
);

export function StudentPart({ members, ...inClass }: PaneProps) {
  const [search, setSearch] = useState('');
  const listed = members.filter((member) => matches(member, search.trim().toLowerCase()));
  return (
    <View style={styles.students}>
      <View style={styles.heading}>
        <CText style={look.name}>学员</CText>
        <Field
          placeholder="ID/昵称"
          value={search}
          onChangeText={setSearch}
          autoCapitalize="none"
          style={styles.search}
        />
      </View>
      <View style={appStyles.flex}>
        {listed.length === 0 ? (
          <EmptyShow />
        ) : (
          <FlatList
            {...memberRows}
            data={listed}
            renderItem={({ item }) => <StudentPartItem {...inClass} member={item} />}
          />
        )}
      </View>
    </View>
  );
}

const TeacherPartItem = ({ member, classId, handleItemClick, isCreator }: ItemProps & { isCreator: boolean }) => (
  <Pressable role="button" aria-label={member.cnick} onPress={() => handleItemClick(member)} style={styles.tile}>
    <Face member={member} size={150} />
    <ClassNickname member={member} classId={classId} fontSize={36} />
    {isCreator && <CText style={styles.badge}>班主任</CText>}
  </Pressable>
);

const StudentPartItem = ({ member, classId, handleItemClick }: ItemProps) => (
  <Pressable
    role="button"
    aria-label={member.cnick}
    onPress={() => handleItemClick(member)}
    style={[styles.row, look.underlined]}
  >
    <Face member={member} size={180} />
    <View style={styles.facts}>
      <ClassNickname member={member} classId={classId} fontSize={48} />
      <View style={appStyles.row}>
        <CText style={[look.small, appStyles.flex]}>本周做题: {member.week.b}</CText>
        <CText style={[look.small, appStyles.flex]}>本周对弈: {member.week.f}</CText>
      </View>
    </View>
  </Pressable>
);

const Face = ({ member, size }: { member: ClassMember; size: number }) => (
  <Avatar photo={member.photo} size={size}>
    {member.gate === '' && <CText style={styles.offline}>离线</CText>}
  </Avatar>
);

const ClassNickname = ({ member, classId, fontSize }: { member: ClassMember; classId: number; fontSize: number }) => (
  <CText
    style={[look.name, styles.nickname, { fontSize }, member.clsid !== classId && { color: ELSEWHERE }]}
    numberOfLines={1}
  >
    {member.cnick}
  </CText>
);

const styles = StyleSheet.create({
  students: { flex: 3 },
  heading: { height: isTablet() ? 130 : 200, flexDirection: 'row', alignItems: 'center', gap: 40 },
  search: { width: 640, paddingVertical: 14, fontSize: 44 },
  tile: { height: ROW, justifyContent: 'center', alignItems: 'center' },
  row: { height: ROW, flexDirection: 'row', alignItems: 'center', gap: 40 },
  facts: { flex: 1, gap: 16 },
  nickname: { maxWidth: '100%' },
  offline: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    textAlign: 'center',
    fontSize: 34,
    color: 'white',
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  badge: {
    position: 'absolute',
    top: 4,
    left: 30,
    overflow: 'hidden',
    paddingHorizontal: 14,
    borderRadius: 20,
    fontSize: 34,
    fontWeight: 'bold',
    color: 'white',
    backgroundColor: colours.accent,
  },
});
