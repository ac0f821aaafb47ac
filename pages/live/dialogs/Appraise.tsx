import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { appraiseLive } from '@/api/live';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { useCloseOverlay } from '@/component/overlay';
import { Field } from '@/component/widgets';
import { getUid } from '@/models/ownRecord';
import { colours } from '@/utils/colours';
import { coverWhile, showErrorToast, showToast } from '@/utils/feedback';
import { resultImages } from '@/utils/image/resultImages';
import { DialogButton, LiveDialog } from './LiveDialog';

interface AppraiseProps {
  roomid: number;
  creator: number;
  creatorName: string;
  /** why the lesson ended; may be empty */
  reason: string;
  /** runs when the rating has arrived */
  callback: () => void;
}

const STARS = ['非常差', '差', '一般', '好', '非常好'];
const isRemark = ({ length }: string) => length <= 100;
const sayTooLong = () => showToast('你输入的文字太多了!');

/** A student rates the lesson that has just ended. */
export function Appraise({ roomid, creator, creatorName, reason, callback }: AppraiseProps) {
  const [star, setStar] = useState(5);
  const [remark, setRemark] = useState('');
  const close = useCloseOverlay();

  async function submit() {
    if (!isRemark(remark)) return sayTooLong();
    const rating = { star, remark, def_remark: '', appraise_id: getUid(), roomid, be_appraise_id: creator };
    const reply = await coverWhile(appraiseLive(rating));
    if (reply?.errcode !== 0) return showErrorToast(reply);
    showToast('评价成功！');
    close();
    callback();
  }

  return (
    <LiveDialog title="评价" tall style={styles.panel}>
      <CText style={[styles.text, styles.wide]} numberOfLines={2}>
        {reason || '课堂已结束'}、给<CText style={styles.accent}>{creatorName}</CText>一些建议吧
      </CText>
      <CText style={[styles.text, styles.wide]}>
        综合评价 <CText style={styles.accent}>{STARS[star - 1]}</CText>
      </CText>
      <View style={[styles.wide, styles.stars]}>
        {STARS.map((label, at) => (
          <Pressable key={label} role="button" aria-label={`${at + 1}星`} onPress={() => setStar(at + 1)}>
            <Image source={at < star ? resultImages.starGold : resultImages.starGray} style={styles.star} />
          </Pressable>
        ))}
      </View>
      <View style={styles.wide}>
        <CText style={styles.text}>建议:</CText>
        <Field
          style={styles.field}
          placeholder="输入你的建议..."
          value={remark}
          onChangeText={setRemark}
          accepts={isRemark}
          onRefused={sayTooLong}
          multiline
          numberOfLines={4}
          autoCorrect={false}
          autoCapitalize="none"
          autoComplete="off"
          enterKeyHint="done"
          submitBehavior="blurAndSubmit"
        />
      </View>
      <DialogButton text="提交" onPress={submit} />
    </LiveDialog>
  );
}

const styles = StyleSheet.create({
  panel: { width: 1200 },
  wide: { width: '86%' },
  text: { fontSize: 46, color: colours.ink },
  accent: { fontSize: 46, fontWeight: 'bold', color: colours.accent },
  stars: { flexDirection: 'row', justifyContent: 'space-between' },
  star: { width: 166, height: 163 },
  field: { height: 240, marginTop: 16, fontSize: 44 },
});
