import { useEffect, useRef, useState } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { clsCreateClass, clsDisbandClass, clsModifyClass, getClsInfo } from '@/api/cls';
import { Dialog, showDialog } from '@/component/boxes';
import { CText } from '@/component/CText';
import { useCloseOverlay, useDraft } from '@/component/overlay';
import { Field, GlossyButton, ImagePressable } from '@/component/widgets';
import { useOneAtATime } from '@/hooks/useOneAtATime';
import { classFields, type ClassTexts, configured, faultOfClassTexts } from '@/school';
import { Appcfg } from '@/utils/appcfg';
import { showAskBoxTs, showErrorToast, showToast } from '@/utils/feedback';
import { chessHouseImages as images } from '@/utils/image/chessHouseImages';
import { awaitChange } from './notices';
import { look } from './parts/look';
import { ClassButton } from './parts/pieces';

interface Options {
  /** edits the class `classId`, in place of founding one */
  isWantToDisband: boolean;
  classId?: number;
  isCreator?: boolean;
}

const placeholders = { name: '例如:天元一班', loc: '例如:湖南长沙(可空)', notice: '（可空）', desc: '班级签名' };
const blank: ClassTexts = { name: '', loc: '', desc: '', notice: '' };

export const showChessHouseCreateClass = (options: Options) => void showDialog(<ChessHouseCreateClass {...options} />);

function ChessHouseCreateClass({ isWantToDisband: isEditing, classId = 0, isCreator }: Options) {
  const close = useCloseOverlay();
  const [loaded, setLoaded] = useState<ClassTexts>();
  const [changes, setChanges, settle] = useDraft<Partial<ClassTexts>>(`class ${classId}`, {});
  const updatePart = { ...blank, ...loaded, ...changes };
  useEffect(() => {
    if (!isEditing) return;
    getClsInfo(classId)
      .then((reply) => {
        if (reply?.errcode !== 0) return showErrorToast(reply);
        const { name, loc, desc, notice } = reply.data;
        setLoaded({ name, loc, desc, notice });
      })
      .catch(() => showToast('获取失败'));
  }, [isEditing, classId]);

  const fault = faultOfClassTexts(updatePart);
  const create = useOneAtATime(async () => {
    if (fault) return showToast(fault);
    if (!(await awaitChange(clsCreateClass(updatePart)))) return;
    settle(true);
    showToast('创建班级成功');
    close();
  });
  const save = async () => {
    // An empty form would wipe the class's texts.
    if (!loaded) return;
    if (fault) return showToast(fault);
    settle(false);
    close();
    if (!(await awaitChange(clsModifyClass({ classId, updatePart }), { onLost: showErrorToast }))) return;
    settle(true);
    showToast('修改成功');
  };
  const disband = async () => {
    if (!(await awaitChange(clsDisbandClass({ classId })))) return;
    showToast('班级解散成功');
    close();
  };
  const askToDisband = () => {
    if (!isCreator) return showToast('没有权限');
    const content = '一旦解散,无法恢复,确认解散班级?';
    showAskBoxTs({ title: '警告', content, callback: (confirmed) => confirmed && void disband() });
  };

  const fields = (['name', 'loc', 'notice', 'desc'] as const).filter((field) => isEditing || field !== 'notice');
  return (
    <Dialog picture={images.addTM} title="创建班级" style={[look.panel, styles.panel, isEditing && styles.higher]}>
      {fields.map((field) => (
        <InputLine
          key={field}
          field={field}
          value={updatePart[field]}
          onChange={(text) => setChanges((before) => ({ ...before, [field]: text }))}
        />
      ))}
      <View style={look.buttons}>
        {isEditing ? (
          <>
            <ClassButton img={images.addMember} text="保存修改" onClick={save} />
            <ClassButton img={images.deleteMember} text="解散班级" onClick={askToDisband} />
          </>
        ) : (
          <GlossyButton img={images.create} text={`创建(${configured(Appcfg, 'cls_creat_coin')})币`} onClick={create} />
        )}
      </View>
    </Dialog>
  );
}

function InputLine({
  field,
  value,
  onChange,
}: {
  field: keyof ClassTexts;
  value: string;
  onChange: (text: string) => void;
}) {
  const input = useRef<TextInput>(null);
  const { label } = classFields[field];
  return (
    <View style={styles.line}>
      <CText style={look.name}>{label}</CText>
      <Field
        ref={input}
        accessibilityLabel={label}
        placeholder={placeholders[field]}
        value={value}
        onChangeText={onChange}
        returnKeyType="done"
        style={styles.field}
      />
      <ImagePressable
        img={images.modify}
        accessibilityLabel={`填写${label}`}
        onClick={() => input.current?.focus()}
        pressAbleStyle={styles.pencil}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { paddingTop: 190, paddingHorizontal: 100, justifyContent: 'space-between' },
  higher: { height: 1130 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 30 },
  field: { flex: 1, minWidth: 0 },
  pencil: { width: 80, height: 80 },
});
