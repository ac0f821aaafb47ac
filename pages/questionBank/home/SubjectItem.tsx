import { StyleSheet, Text, View } from 'react-native';
import { CText } from '@/component/CText';
import { ImagePressable, useSingleClick } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { countRight, type Subject } from '@/school';
import { getRouter } from '@/store';
import { appStyles } from '@/utils/appStyles';
import { commonFiles } from '@/utils/image/commonFiles';
import { toMyHref } from '@/utils/routeParams';
import { ownAnswers } from '../parts/ownAnswers';
import { SubjectRow } from '../parts/SubjectRow';

const USUAL_COUNT = 20;

/** A subject with the count of its right answers. */
export function SubjectItem({ subject }: { subject: Subject }) {
  const { subject_id: subjectId, subject_desc: desc, subject_name: title } = subject;
  const answers = useAppSelector((state) => ownAnswers(state, subjectId));
  const open = useSingleClick(() =>
    getRouter()?.push(toMyHref('/pages/newQuestionLib/exerciseList', { subjectId, desc, title })),
  );
  return (
    <SubjectRow onPress={open}>
      <View style={styles.wideBox}>
        <View style={styles.plate}>
          <CText style={styles.name} numberOfLines={2}>
            {title}
          </CText>
        </View>
      </View>
      <View style={styles.box}>
        <CText style={styles.count}>
          {answers !== undefined && <Text style={appStyles.font_color_pro}>{countRight(answers)}/</Text>}
          {answers?.length ?? USUAL_COUNT}
        </CText>
        <CText style={styles.caption}>正确作答</CText>
      </View>
      <View style={styles.box}>
        <ImagePressable
          img={commonFiles.btn_orange_390_128}
          textDesc="立即练习"
          onClick={open}
          pressAbleStyle={styles.button}
          textStyle={styles.buttonText}
        />
      </View>
    </SubjectRow>
  );
}

const styles = StyleSheet.create({
  wideBox: { flex: 2.5 },
  box: { flex: 1, alignItems: 'center' },
  plate: { height: 140, justifyContent: 'center', paddingHorizontal: 36, borderRadius: 44, backgroundColor: '#ffe7ad' },
  name: { fontSize: 48, fontWeight: 'bold', color: '#781600' },
  count: { fontSize: 52, fontWeight: 'bold', color: '#781600' },
  caption: { fontSize: 36, color: '#9b4d0b' },
  button: { width: '100%', maxWidth: 390, aspectRatio: 390 / 140 },
  buttonText: { fontSize: 44, fontWeight: 'bold', color: 'white' },
});
