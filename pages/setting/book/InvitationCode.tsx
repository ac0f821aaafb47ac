import { StyleSheet } from 'react-native';
import { sendInviteCode } from '@/api/users';
import { ConfirmButton, Dialog, showDialog } from '@/component/boxes';
import { CText } from '@/component/CText';
import { useCloseOverlay, useDraft } from '@/component/overlay';
import { Field } from '@/component/widgets';
import { useOneAtATime } from '@/hooks/useOneAtATime';
import { dispatch } from '@/models/state';
import { INVITATION_CODE_LENGTH, INVITATION_COINS } from '@/school';
import { updateExtraInfo } from '@/store/features/extraInfo';
import { colours } from '@/utils/colours';
import { coverChange, showErrorToast, showToast } from '@/utils/feedback';
import { commonImages } from '@/utils/image/commonImages';

/** Asks for the code of the friend who has invited the learner. */
export const showUserSetting = () => showDialog(<UserSettingPopInputModal />);

function UserSettingPopInputModal() {
  const close = useCloseOverlay();
  const [text, setText] = useDraft('invitation code', '');
  const submit = useOneAtATime(() => sendCode(text, close));
  return (
    <Dialog picture={commonImages.box} title="填写邀请码" style={styles.panel}>
      <Field
        placeholder="邀请码"
        value={text}
        onChangeText={setText}
        onSubmitEditing={submit}
        returnKeyType="done"
        autoCorrect={false}
        style={styles.field}
      />
      <CText style={styles.note}>成功填写邀请码可获得{INVITATION_COINS}个围棋币</CText>
      <ConfirmButton onClick={submit} />
    </Dialog>
  );
}

async function sendCode(text: string, close: () => void) {
  const code = text.replace(/\s/g, '').toUpperCase();
  if (code.length !== INVITATION_CODE_LENGTH) return showToast('邀请码长度错误!');
  const reply = await coverChange(sendInviteCode(code), ({ invitorUid }) => {
    if (invitorUid) dispatch(updateExtraInfo({ invitorUid }));
  });
  if (reply?.errcode !== 0) return showErrorToast(reply);
  showToast('填写成功!');
  close();
}

const styles = StyleSheet.create({
  panel: { width: 1058, height: 854, justifyContent: 'space-evenly', paddingTop: 160, paddingBottom: 30 },
  field: { width: 800, height: 140, textAlign: 'center', fontSize: 60 },
  note: { fontSize: 42, color: colours.softInk },
});
