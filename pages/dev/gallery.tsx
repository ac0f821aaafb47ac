import { useLocalSearchParams } from 'expo-router';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import { CText } from '@/component/CText';
import { frameOnCanvas, useDesignTouch } from '@/component/canvas';
import { showLoader } from '@/component/wait';
import { PortalsManager } from '@/component/overlay';
import { ImagePressable, ModifyTxt, selectNewTs } from '@/component/widgets';
import { useAppDispatch, useAppSelector } from '@/hooks/store';
import { showToastModal } from '@/modals/base';
import { getRouter, goBack } from '@/store';
import { getUserPersistUserSetting, updatePersistUserModelState } from '@/store/features/userModelState';
import { colours } from '@/utils/colours';
import { showAskBoxTs, showKeyAsk, showMsgBoxTs, showToast, showWaitLayer } from '@/utils/feedback';
import type { BoxOptions } from '@/utils/feedback';
import { commonImages } from '@/utils/image/commonImages';

const long = '棋盘上有十九条横线和十九条竖线，交叉点上下棋子。黑棋先走，双方轮流，每次一子。'.repeat(12);

const hours = Array.from({ length: 10 }, (_, hour) => ({ name: `${hour}点`, value: hour }));

/** The shell's pieces, to be looked at and tried over each other. */
export function Gallery() {
  const [answers, setAnswers] = useState<string[]>([]);
  const note = (answer: unknown) => setAnswers((before) => [...before, String(answer)]);
  const depth = Number(useLocalSearchParams().depth ?? 1);
  const dispatch = useAppDispatch();
  const { isVibrate, isRefuseLockCount } = useAppSelector(getUserPersistUserSetting);
  const box = (options: BoxOptions): BoxOptions => ({
    callback: note,
    onDismiss: () => note('none'),
    content: '要再下一盘吗？',
    ...options,
  });

  const pieces: Record<string, () => void> = {
    提示: () => showToast('已保存'),
    询问: () => showAskBoxTs(box({ sec: 3 })),
    等待回答: () => void showKeyAsk({ content: '要等一等吗？' }).then((answer) => note(`key:${answer}`)),
    消息: () => showMsgBoxTs(box({ content: '网络已断开' })),
    长消息: () => showMsgBoxTs(box({ autoHeight: true, content: long })),
    大框: () => showAskBoxTs(box({ large: true, content: long })),
    无按钮: () => showMsgBoxTs(box({ noBut: true, content: <CText>任何元素</CText> })),
    等待: () => showWaitLayer('申请悔棋'),
    可放弃: () => void showLoader({ content: '等待对手', closeCallback: () => note('given up') }),
    编辑: () => void PortalsManager.push(<ModifyTxt title="昵称" callback={note} placeholder="请输入" />),
    设置: () =>
      dispatch(updatePersistUserModelState({ isVibrate: !isVibrate, isRefuseLockCount: isRefuseLockCount + 1 })),
    另一页: () => getRouter()?.push({ pathname: 'pages/dev/gallery', params: { depth: depth + 1 } }),
    问着返回: () => {
      showMsgBoxTs(box({ content: '页面在下面离开' }));
      goBack();
    },
    全局提示: () => showToastModal({ msg: '好', maxShowTime: 1 }),
  };

  return (
    <View style={styles.page}>
      <View style={styles.buttons}>
        {Object.entries(pieces).map(([name, open]) => (
          <ImagePressable
            key={name}
            img={commonImages.askConfirm}
            textDesc={name}
            textStyle={styles.label}
            pressAbleStyle={styles.button}
            onClick={open}
          />
        ))}
      </View>
      <View style={styles.buttons}>
        <TouchPad />
        {selectNewTs({ datas: hours, defTxt: '时间', arrows: true, style: styles.select, onChange: note })}
      </View>
      <CText testID="depth">{depth}</CText>
      <CText testID="settings">{`${isVibrate} ${isRefuseLockCount}`}</CText>
      <CText testID="answers">{answers.join(' ')}</CText>
      <View style={styles.lowSelect}>
        {selectNewTs({ datas: hours, defTxt: '低处', arrows: true, style: styles.select, onChange: note })}
      </View>
    </View>
  );
}

/** Marks the place of a tap where the tap was, if touches are turned into design units as they should be. */
function TouchPad() {
  const touch = useDesignTouch();
  const pad = useRef<View>(null);
  const [tapped, setTapped] = useState({ x: 0, y: 0 });
  const [frame, setFrame] = useState('');
  const tap = Gesture.Tap()
    .runOnJS(true)
    .onEnd((event) => setTapped(touch.point(event)));
  return (
    <GestureDetector gesture={tap}>
      <View
        ref={pad}
        style={styles.pad}
        testID="pad"
        onLayout={() => setFrame(JSON.stringify(frameOnCanvas(pad.current)))}
      >
        <View style={[styles.mark, { left: tapped.x - 20, top: tapped.y - 20 }]} testID="mark" />
        <CText testID="frame">{frame}</CText>
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colours.paper, padding: 60, gap: 30 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 20 },
  button: { width: 380, height: 122 },
  label: { color: 'white', fontSize: 44, fontWeight: 'bold' },
  pad: { width: 900, height: 500, backgroundColor: '#d3e3d1' },
  select: { width: 300, height: 80, backgroundColor: '#d3e3d1', justifyContent: 'center', alignItems: 'center' },
  lowSelect: { position: 'absolute', right: 100, bottom: 100 },
  mark: { position: 'absolute', width: 40, height: 40, borderRadius: 20, backgroundColor: colours.softInk },
});
