import { StyleSheet, View } from 'react-native';
import { postFeedback } from '@/api/users';
import { ConfirmButton, Dialog, showDialog } from '@/component/boxes';
import { CText } from '@/component/CText';
import { useDraft } from '@/component/overlay';
import { Field } from '@/component/widgets';
import { feedbackLengths } from '@/school';
import { appStyles } from '@/utils/appStyles';
import { showErrorToast, showToast } from '@/utils/feedback';
import { exchangeGiftImages } from '@/utils/image/exchangeGiftImages';

export const showFeedBack = () => showDialog(<FeedBackModal />);

/** A complaint or a suggestion for whoever runs the school. */
function FeedBackModal() {
  const [text, setText] = useDraft('feedback', '');
  const [contact, setContact] = useDraft('contact', '');
  return (
    <Dialog picture={exchangeGiftImages.addressBg} title="投诉与建议" style={styles.panel}>
      <Field multiline placeholder="请详细的描述你的问题" value={text} onChangeText={setText} style={styles.text} />
      <View style={appStyles.rowHStVc}>
        <CText style={appStyles.title_font}>联系方式:</CText>
        <Field
          multiline
          placeholder="微信/QQ/手机(可选)"
          value={contact}
          onChangeText={setContact}
          style={styles.contact}
        />
      </View>
      <ConfirmButton onClick={() => void send(text, contact)} />
    </Dialog>
  );
}

async function send(text: string, contact: string) {
  if (text.length < feedbackLengths.shortest) return showToast('请详细描述你问题');
  const reply = await postFeedback({ text, concat: contact }).catch(() => undefined);
  if (reply?.errcode === 0) showToast('您的反馈我们已经接受，会尽快处理');
  else showErrorToast(reply);
}

const styles = StyleSheet.create({
  panel: { width: 1400, height: 1120, gap: 36, paddingTop: 160, paddingBottom: 80, paddingHorizontal: 100 },
  text: { flex: 1, width: '100%' },
  contact: { flex: 1, height: 130, marginLeft: 24 },
});
