import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Image } from '@/component/Image';
import { useCloseOverlay } from '@/component/overlay';
import { GlossyButton, TouchTarget, useSingleClick } from '@/component/widgets';
import { useAppDispatch, useAppSelector } from '@/hooks/store';
import { audiences, PASSWORD_MINUTES, PUBLIC_MINUTES } from '@/live';
import { getServerTime } from '@/models/session';
import { isTablet } from '@/platform/device';
import { initialLive, selectCreatLive, updateCreatLive } from '@/store/features/creatLive';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { showToast } from '@/utils/feedback';
import { commonFiles } from '@/utils/image/commonFiles';
import { liveImages } from '@/utils/image/liveImages';
import { defaultStart, DescRow, FormDialog, PasswordField, Row, Select, StartRow, Words } from './form';
import { createLesson, createVerify, onClickGroup, secondsOf } from './schedule';

interface CreatLiveProps {
  /** password lessons that are left; below 0 without a limit */
  leftCount?: number;
  successCallBack: () => void;
}

/** Schedules a public lesson. What was filled in outlasts the hardware back button, but not the close button. */
export function CreatLive({ leftCount = 0, successCallBack }: CreatLiveProps) {
  const form = useAppSelector(selectCreatLive);
  const dispatch = useAppDispatch();
  const [start, setStart] = useState(defaultStart);
  const [minutes, setMinutes] = useState(40);
  const closeOverlay = useCloseOverlay();
  const change = (fields: Partial<typeof form>) => dispatch(updateCreatLive(fields));
  const empty = () => dispatch(initialLive());

  function close() {
    closeOverlay();
    empty();
  }

  const create = useSingleClick(async () => {
    if (form.pwd && audiences.some(({ field }) => form[field])) setMinutes(PASSWORD_MINUTES);
    const lesson = createVerify(form, secondsOf(start), minutes, getServerTime());
    if (typeof lesson === 'string') return showToast(lesson);
    if (!(await createLesson(lesson, empty))) return;
    closeOverlay();
    successCallBack();
  });

  return (
    <FormDialog onClose={close}>
      <Words style={styles.heading}>听课权限设置</Words>
      <Row label="适合人群：">
        {audiences.map(({ field, name }) => (
          <Toggle key={field} name={name} isOn={form[field]} onPress={() => change(onClickGroup(form, field))} />
        ))}
      </Row>
      <Row label="设置密码：">
        <PasswordField value={form.pwd} onChange={(pwd) => change({ pwd })} />
        <View>
          <Words style={styles.hint}>(6位数字或字母)</Words>
          <Words style={styles.hint}>{leftCount < 0 ? '密码课堂:不限次数' : `密码课堂:剩余${leftCount}次`}</Words>
        </View>
      </Row>
      <Words style={styles.heading}>课堂信息设置</Words>
      <StartRow days={7} start={start} onChange={setStart} />
      <Row label="讲课时长：">
        {form.pwd ? (
          <Words style={styles.fixed}>{PASSWORD_MINUTES}</Words>
        ) : (
          <Select values={PUBLIC_MINUTES} value={minutes} width={240} onChange={setMinutes} />
        )}
        <Words>分钟</Words>
      </Row>
      <DescRow value={form.desc} onChange={(desc) => change({ desc })} />
      <GlossyButton img={commonFiles.btn_orange_498_160} text="创建课堂" onClick={create} />
    </FormDialog>
  );
}

const Toggle = ({ name, isOn, onPress }: { name: string; isOn: boolean; onPress: () => void }) => (
  <TouchTarget size={styles.toggle} role="checkbox" aria-checked={isOn} style={styles.toggle} onPress={onPress}>
    <Image source={isOn ? liveImages.choiceOn : liveImages.choice} resizeMode="stretch" style={appStyles.page} />
    <Words style={{ fontWeight: 'bold', color: isOn ? '#FCF4D6' : '#7a1700' }}>{name}</Words>
  </TouchTarget>
);

const styles = StyleSheet.create({
  heading: { width: 1580, fontWeight: 'bold', color: colours.accent },
  toggle: { width: 260, height: isTablet() ? 100 : 130, ...appStyles.fullCenter },
  hint: { fontSize: 38, color: colours.softInk },
  fixed: { lineHeight: 100, fontWeight: 'bold', color: '#1565d8' },
});
