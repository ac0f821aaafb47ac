import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Icon } from '@/component/Icon';
import { liveValue, useLiveValue } from '@/component/liveValue';
import { ModifyTxt } from '@/component/widgets';
import { colours } from '@/utils/colours';
import { showToast } from '@/utils/feedback';
import { TickBox } from '../dialogs/Choices';
import { closePlaces, DialogButton, LiveDialog } from '../dialogs/LiveDialog';
import { showDialog } from '../dialogs/showDialog';

export interface LoadParam {
  title: string;
  immediatelyLoad: boolean;
  addToLoadList: boolean;
}

const NO_TITLE = '标题不能为空!';

/** The next dialog opens with what the last one showed, confirmed or not. */
const boxes = liveValue({ immediatelyLoad: true, addToLoadList: false });

/** Where material goes: onto the board, onto the load list, or both. */
export function PickLoadItemView(props: { title: string; callback: (param: LoadParam) => void }) {
  const [title, setTitle] = useState(props.title);
  const ticked = useLiveValue(boxes);
  const confirm = () => (ticked.addToLoadList && !title ? showToast(NO_TITLE) : props.callback({ title, ...ticked }));
  const box = (name: keyof typeof ticked, words: string) => (
    <TickBox title={words} isCheck={ticked[name]} onPress={() => boxes.set({ ...ticked, [name]: !ticked[name] })} />
  );
  return (
    <LiveDialog tall title="载入配置" closeStyle={closePlaces.close_btn1}>
      <View style={styles.content}>
        <View style={styles.boxes}>
          {box('immediatelyLoad', '载入到棋盘')}
          {box('addToLoadList', '添加到载入列表')}
        </View>
        {ticked.addToLoadList && <TitleLine sheet="载入标题" title={title} onChange={setTitle} />}
      </View>
      <DialogButton onPress={confirm} />
    </LiveDialog>
  );
}

/** The title under which a link is sent. */
export function PickTitleView(props: { title: string; callback: (title: string) => void }) {
  const [title, setTitle] = useState(props.title);
  return (
    <LiveDialog tall title="发送标题" closeStyle={closePlaces.close_btn1}>
      <View style={styles.content}>
        <TitleLine sheet="发送标题" title={title} onChange={setTitle} />
      </View>
      <DialogButton onPress={() => (title ? props.callback(title) : showToast(NO_TITLE))} />
    </LiveDialog>
  );
}

function TitleLine({ sheet, title, onChange }: { sheet: string; title: string; onChange: (title: string) => void }) {
  const edit = () => showDialog(<ModifyTxt title={sheet} callback={(text) => text && onChange(text)} />);
  return (
    <Pressable role="button" aria-label="标题" style={styles.line} onPress={edit}>
      <CText style={styles.text} numberOfLines={3}>
        标题
        <Icon name="edit" size={50} color={colours.accent} />：
        <CText style={[styles.text, styles.title]} selectable>
          {title}
        </CText>
      </CText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  content: { width: '100%', height: 400, justifyContent: 'space-evenly' },
  boxes: { alignSelf: 'center', gap: 24 },
  line: { paddingHorizontal: 70 },
  text: { fontSize: 48, color: colours.ink },
  title: { textDecorationLine: 'underline' },
});
