import { useEffect, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { clsExchangeClass, getUserClassList } from '@/api/cls';
import { Dialog, showDialog } from '@/component/boxes';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { useCloseOverlay } from '@/component/overlay';
import { useAppSelector } from '@/hooks/store';
import { useOneAtATime } from '@/hooks/useOneAtATime';
import { getActiveClsId } from '@/models/session';
import { dispatch } from '@/models/state';
import type { ClassEntry } from '@/school';
import { updateLoginAckInfo } from '@/store/features/loginAck';
import { updateNoPersistUserModelState } from '@/store/features/userModelState';
import { appStyles } from '@/utils/appStyles';
import { parseJson } from '@/utils/data';
import eventBus from '@/utils/event';
import { showErrorToast } from '@/utils/feedback';
import { chessHouseImages as images } from '@/utils/image/chessHouseImages';
import { commonImages } from '@/utils/image/commonImages';
import { showChessHouseCreateClass } from './ChessHouseCreateClass';
import { onNotices } from './notices';
import { look } from './parts/look';
import { ClassButton } from './parts/pieces';

export const showExchangeClass = () => void showDialog(<ExchangeClass />);

function takeOrder(_class_id: number[]) {
  dispatch(updateLoginAckInfo({ _class_id }));
  dispatch(updateNoPersistUserModelState({ activeClsId: _class_id[0] }));
  void eventBus.emit('user/cls/exchange', _class_id);
}

function useOwnClasses(): ClassEntry[] {
  const [classes, setClasses] = useState<ClassEntry[]>([]);
  useEffect(() => {
    getUserClassList().then(
      (reply) => Array.isArray(reply?.data) && setClasses(reply.data),
      () => {},
    );
    return onNotices(['cls/create'], ({ jv }) =>
      setClasses((known) => (!jv || known.some(({ cid }) => cid === jv.cid) ? known : [...known, jv])),
    );
  }, []);
  return classes;
}

/** The user's classes, to make another one the active one. */
function ExchangeClass() {
  const close = useCloseOverlay();
  const active = useAppSelector(getActiveClsId);
  const classes = useOwnClasses();
  const choose = useOneAtATime(async (classId: number) => {
    if (classId === active) return;
    const reply = await clsExchangeClass({ classId }).catch(() => 'lost' as const);
    if (reply === 'lost') return;
    if (reply?.errcode !== 0) return showErrorToast(reply);
    takeOrder(parseJson<number[]>(reply.data));
    close();
  });
  return (
    <Dialog picture={images.userInfoBg1} title="更换班级" style={look.panel}>
      <ScrollView contentContainerStyle={styles.rows}>
        {classes.map(({ cid, name, desc, loc, num }) => (
          <Pressable
            key={cid}
            role="radio"
            aria-checked={cid === active}
            onPress={() => choose(cid)}
            style={[look.inset, styles.row]}
          >
            <Image source={images.smallTB} style={styles.icon} />
            <View style={appStyles.flex}>
              <CText style={look.name}>{`${desc}${name} (${num}人)`}</CText>
              <CText style={look.small} numberOfLines={2}>
                {loc || '来源:未知'}
              </CText>
            </View>
            {cid === active && <Image source={commonImages.bigTick} style={styles.icon} />}
          </Pressable>
        ))}
      </ScrollView>
      <View style={look.buttons}>
        <ClassButton text="创建班级" onClick={() => showChessHouseCreateClass({ isWantToDisband: false })} />
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  rows: { gap: 20 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 36, paddingVertical: 30, paddingHorizontal: 40 },
  icon: { width: 96, height: 94 },
});
