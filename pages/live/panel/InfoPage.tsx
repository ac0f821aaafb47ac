/*
 * Lays out the facts of one lesson in a column. The creator's id, name and photo come from the
 * room and are left out when it has no creator info; the rest comes from the lesson's info. The
 * length is divided by 60 to give minutes, so a `_duration` of 5400 reads as 90.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image } from '@/component/Image';
import { parsePhotoUrl } from '@/utils/photo';
import { plannedStart } from '../room/clockTexts';
import { useLesson, useRoom } from '../room/room';
import { pageStyles } from './pageStyles';

export function InfoPage() {
  const { creatorInfo } = useRoom();
  const info = useLesson((lesson) => lesson.info);
  // The photo is positioned absolutely and takes no space in the column, so text beside it needs
  // its own right margin: 200 for the photo and 5 to spare.
  const beside = [pageStyles.text, styles.besidePhoto];
  return (
    <View style={styles.page}>
      {creatorInfo && (
        <>
          <CText style={beside}>老师ID：{creatorInfo._id}</CText>
          <CText style={beside}>老师名称：{creatorInfo._nickname}</CText>
          <Image source={parsePhotoUrl(creatorInfo._photo)} style={styles.photo} />
        </>
      )}
      <CText style={beside}>教室号：{info._roomid}</CText>
      <CText style={pageStyles.text}>开课时间：{plannedStart(info)}</CText>
      <CText style={pageStyles.text}>时长：{info._duration / 60}分钟</CText>
      <CText style={pageStyles.text} numberOfLines={3}>
        讲课内容：{info._desc}
      </CText>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, padding: 24, gap: 26, borderRadius: 20, backgroundColor: 'white' },
  besidePhoto: { marginRight: 205 },
  photo: { position: 'absolute', right: 24, top: 24, width: 200, height: 200, borderRadius: 100 },
});
