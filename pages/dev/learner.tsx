import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { useAppSelector } from '@/hooks/store';
import { showLogin } from '@/modals/showLogin';
import { addStudyCount, getLoginAckUserInfo, isAccountBind, jumpToNext, resetLogin } from '@/models/user';
import { getRouter } from '@/store';
import { colours } from '@/utils/colours';
import { Doors } from './Doors';

/** Who is logged in, and every way to change that, to be tried by hand and by tests. */
export function Learner() {
  const { _id, _nickname, _coin } = useAppSelector(getLoginAckUserInfo);
  const { index, subIdx, progress } = useAppSelector((state) => state.studyInfo);
  const isBound = useAppSelector(isAccountBind);
  const facts = { uid: _id, nickname: _nickname, coin: _coin, stage: `${index}_${subIdx}`, progress, isBound };
  const doors = {
    绑定账号: () => showLogin(true),
    切换账号: () => showLogin(),
    退出登录: () => resetLogin(),
    完成本关: () => addStudyCount(undefined, () => {}),
    跳到下一课: () => jumpToNext(),
    旧版题库: () => getRouter()?.push('/pages/questionBank/questionBank'),
  };
  return (
    <View style={styles.page}>
      {Object.entries(facts).map(([name, value]) => (
        <CText key={name} testID={name} style={styles.fact}>
          {String(value)}
        </CText>
      ))}
      <Doors doors={doors} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, padding: 60, gap: 20, backgroundColor: colours.paper },
  fact: { fontSize: 50, color: colours.ink },
});
