import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { Text } from '@/component/Text';
import { ImagePressable, useSingleClick } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { countRight, type Subject } from '@/school';
import { getRouter } from '@/store';
import { colours } from '@/utils/colours';
import { questionLibImages as pictures } from '@/utils/image/questionLibImages';
import { toMyHref } from '@/utils/routeParams';
import { ownAnswers } from '../parts/ownAnswers';
import { SubjectRow } from '../parts/SubjectRow';

const USUAL_COUNT = 20;
const bowls = [pictures.bowl0, pictures.bowl1, pictures.bowl2, pictures.bowl3, pictures.bowl4];
/** The first stones come with the first right answer, the star with the last. */
const bowlOf = (share: number) => bowls[share < 1 ? Math.ceil(3 * share) : 4];

/** A subject with the count of its right answers. */
export function SubjectItem({ subject }: { subject: Subject }) {
  const { subject_id: subjectId, subject_desc: desc, subject_name: title } = subject;
  const answers = useAppSelector((state) => ownAnswers(state, subjectId));
  const open = useSingleClick(() =>
    getRouter()?.push(toMyHref('/pages/newQuestionLib/exerciseList', { subjectId, desc, title })),
  );
  const [right, total] = [countRight(answers ?? ''), answers?.length ?? USUAL_COUNT];
  return (
    <SubjectRow onPress={open}>
      <View style={styles.wideBox}>
        <View style={styles.plate}>
          <Image source={bowlOf(right / (total || 1))} style={styles.bowl} />
          <CText style={styles.name} numberOfLines={2}>
            {title}
          </CText>
        </View>
      </View>
      <View style={styles.box}>
        <CText style={styles.count}>
          {answers !== undefined && <Text style={styles.right}>{right}/</Text>}
          {total}
        </CText>
        <CText style={styles.caption}>正确作答</CText>
      </View>
      <View style={styles.box}>
        <ImagePressable
          img={pictures.practise}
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
  plate: {
    height: 156,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 26,
    paddingHorizontal: 20,
    borderRadius: 44,
    backgroundColor: colours.shade,
  },
  bowl: { width: 136, height: 136 },
  name: { flex: 1, fontSize: 48, fontWeight: 'bold', color: colours.ink },
  count: { fontSize: 52, fontWeight: 'bold', color: colours.ink },
  right: { color: colours.accent },
  caption: { fontSize: 36, color: colours.softInk },
  button: { width: '100%', maxWidth: 390, aspectRatio: 390 / 140 },
  buttonText: { fontSize: 44, fontWeight: 'bold', color: colours.ink },
});
