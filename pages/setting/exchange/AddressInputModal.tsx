import { StyleSheet, View } from 'react-native';
import { exchangeGiftWb } from '@/api/userWebSocketApi';
import { ConfirmButton, Dialog, showDialog } from '@/component/boxes';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { useCloseOverlay, useDraft } from '@/component/overlay';
import { Field } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { useOneAtATime } from '@/hooks/useOneAtATime';
import { getLoginAckUserInfo, setCoin } from '@/models/user';
import { DuihuanAck } from '@/protocol';
import type { Prize } from '@/school';
import { appStyles } from '@/utils/appStyles';
import { coverWhile, showErrorToast, showToast } from '@/utils/feedback';
import { exchangeGiftImages } from '@/utils/image/exchangeGiftImages';
import { prizePicture } from './prizePicture';

export const showAddressInput = ({ data }: { data: Prize }) => showDialog(<AddressInputModal data={data} />);

/** Where a gift shall go. */
function AddressInputModal({ data }: { data: Prize }) {
  const close = useCloseOverlay();
  const { _nickname, _username } = useAppSelector(getLoginAckUserInfo);
  const [address, setAddress, settle] = useDraft('address', '');
  const order = useOneAtATime(async () => {
    const ordered = new Promise<unknown>((resolve) => {
      const callBackFunc = (reply: unknown) => {
        if (reply instanceof DuihuanAck) {
          setCoin(reply._coin);
          settle(true);
        }
        resolve(reply);
      };
      exchangeGiftWb({ idx: data.idx, address, callBackFunc });
    });
    const reply = await coverWhile(ordered);
    if (!(reply instanceof DuihuanAck)) return showErrorToast(reply);
    showToast('兑换成功!');
    close();
  });
  return (
    <Dialog picture={exchangeGiftImages.addressBg} title="请填写收货地址信息" style={styles.panel}>
      <View style={styles.form}>
        <Image source={prizePicture(data)} resizeMode="contain" style={styles.picture} />
        <CText style={appStyles.title_font}>奖品名称:{data.name}</CText>
        <CText style={[appStyles.title_font, styles.besidePicture]} numberOfLines={1}>
          收件人:{_nickname}
        </CText>
        <CText style={appStyles.title_font}>电话:{_username}</CText>
        <CText style={appStyles.title_font}>邮寄地址:</CText>
        <Field
          multiline
          placeholder="请详细输入邮寄地址"
          value={address}
          onChangeText={setAddress}
          style={appStyles.flex}
        />
      </View>
      <ConfirmButton onClick={order} />
    </Dialog>
  );
}

const styles = StyleSheet.create({
  panel: { width: 1400, height: 1120, gap: 36, paddingTop: 150, paddingBottom: 80, paddingHorizontal: 110 },
  picture: { position: 'absolute', right: 60, top: 0, width: 280, height: 280 },
  besidePicture: { marginRight: 360 },
  form: { flex: 1, width: '100%', gap: 20 },
});
