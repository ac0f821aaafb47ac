/** The parts that the two dialogs for a new lesson share. */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Dialog } from '@/component/boxes';
import { CText } from '@/component/CText';
import { Field, SelectNew } from '@/component/widgets';
import { isTablet } from '@/platform/device';
import { appStyles } from '@/utils/appStyles';
import { commonFiles } from '@/utils/image/commonFiles';
import { showToast } from '@/utils/feedback';
import { pad2Start } from '@/utils/texts';
import { getLastOrNextFewDateBy } from '@/utils/time';
import { DESC_PLACEHOLDER, DESC_TOO_LONG, isDesc, isPassword } from './schedule';
import type { Start } from './schedule';

export const FormDialog = ({ onClose, children }: { onClose?: () => void; children: ReactNode }) => (
  <Dialog picture={commonFiles.pannle_bg} title="创建课堂" style={styles.panel} onClose={onClose}>
    {children}
  </Dialog>
);

export const Words = ({ children, style }: { children: ReactNode; style?: object }) => (
  <CText style={[appStyles.font_comm, style]}>{children}</CText>
);

export const Row = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={styles.row} role="group" aria-label={label}>
    <Words style={styles.label}>{label}</Words>
    {children}
  </View>
);

interface SelectProps<Value> {
  values: readonly Value[];
  value: Value;
  nameOf?: (value: Value) => string;
  width: number;
  onChange: (value: Value) => void;
}

export function Select<Value>({ values, value, nameOf = String, width, onChange }: SelectProps<Value>) {
  return (
    <SelectNew
      arrows
      datas={values.map((one) => ({ name: nameOf(one), value: one }))}
      defTxt={nameOf(value)}
      defIdx={values.indexOf(value)}
      style={{ ...styles.select, width }}
      txtStyle={appStyles.font_comm}
      onChange={(chosen) => onChange(chosen)}
    />
  );
}

export const defaultStart = (): Start => ({ day: getLastOrNextFewDateBy(1)[0], hour: '20', minute: '00' });

const steps = (count: number, step: number) => Array.from({ length: count }, (_, at) => pad2Start(at * step));

export function StartRow({ days, start, onChange }: { days: number; start: Start; onChange: (start: Start) => void }) {
  const select = (part: keyof Start, values: string[], width: number) => (
    <Select {...{ values, width }} value={start[part]} onChange={(value) => onChange({ ...start, [part]: value })} />
  );
  return (
    <Row label="开课时间：">
      {select('day', getLastOrNextFewDateBy(days), 480)}
      <Words>日</Words>
      {select('hour', steps(24, 1), 240)}
      <Words>时</Words>
      {select('minute', steps(12, 5), 240)}
      <Words>分</Words>
    </Row>
  );
}

interface FieldProps {
  value: string;
  onChange: (text: string) => void;
}

/** Takes nothing but letters and digits. */
export const PasswordField = ({ value, onChange }: FieldProps) => (
  <Field
    style={styles.password}
    placeholder="请输入6位数字或字母"
    value={value}
    onChangeText={onChange}
    accepts={isPassword}
    autoCapitalize="none"
    autoComplete="off"
    autoCorrect={false}
  />
);

export const DescRow = ({ value, onChange }: FieldProps) => (
  <Row label="讲课内容：">
    <Field
      style={styles.desc}
      placeholder={DESC_PLACEHOLDER}
      value={value}
      onChangeText={onChange}
      accepts={isDesc}
      onRefused={() => showToast(DESC_TOO_LONG)}
      multiline
      numberOfLines={4}
    />
  </Row>
);

const styles = StyleSheet.create({
  panel: { width: 1800, height: 1400, paddingTop: 110, paddingBottom: 50, justifyContent: 'space-evenly' },
  row: { width: 1580, flexDirection: 'row', alignItems: 'center', gap: 20 },
  label: { fontWeight: 'bold' },
  select: {
    height: isTablet() ? 100 : 130,
    borderWidth: 5,
    borderRadius: 30,
    borderColor: '#f3c078',
    backgroundColor: 'white',
    paddingRight: 14,
  },
  password: { width: 560, height: isTablet() ? 104 : 130, fontSize: 44 },
  desc: { flex: 1, height: 240, fontSize: 42 },
});
