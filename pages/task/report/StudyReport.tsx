import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/component/CText';
import { Image, ImageBackground } from '@/component/Image';
import { AutoScaleImage, Backdrop, Banner, BigBackButton, ImagePressable } from '@/component/widgets';
import { useAppSelector } from '@/hooks/store';
import { downloadPage } from '@/modals/share';
import { getLoginAckUserInfo, getStudyInfo } from '@/models/user';
import { appStyles } from '@/utils/appStyles';
import { colours } from '@/utils/colours';
import { studyReportImages as pictures } from '@/utils/image/studyReportImages';
import { parsePhotoUrl } from '@/utils/photo';
import { getShortName } from '@/utils/texts';
import { dateFormat } from '@/utils/time';
import { figuresOf } from './figures';
import { QRCode } from './QRCode';
import { useReport } from './useReport';

/** What the learner has done today. For sharing, the page turns into a card that leads others to the app. */
export function StudyReport() {
  const page = useRef<View>(null);
  const { report, isCapturing, share } = useReport(page);
  return (
    <View ref={page} collapsable={false} style={styles.page}>
      <Backdrop source={pictures.bg} resizeMode="cover" />
      <AutoScaleImage imagePath={pictures.contentBg} isHeight isBackgroundImage style={styles.board}>
        <Banner text="今日学习报告" picture={pictures.title} style={styles.title} />
        <View style={styles.top}>
          <UserCard />
          {isCapturing && <Invitation />}
        </View>
        {report && <Figures figures={figuresOf(report, getStudyInfo())} />}
        {isCapturing && <CText style={styles.date}>日期: {dateFormat({ fmt: 'YYYY-MM-DD' })}</CText>}
      </AutoScaleImage>
      <Image source={pictures.podium} style={styles.podium} />
      {!isCapturing && (
        <>
          <BigBackButton />
          <ImagePressable
            img={pictures.share}
            textDesc="分享打卡"
            onClick={share}
            pressAbleStyle={styles.share}
            textStyle={appStyles.btn_font}
          />
        </>
      )}
    </View>
  );
}

function UserCard() {
  const { _photo, _nickname, _id } = useAppSelector(getLoginAckUserInfo);
  return (
    <ImageBackground source={pictures.infoBg} resizeMode="stretch" style={styles.card}>
      <Image source={parsePhotoUrl(_photo)} style={styles.photo} />
      <View style={appStyles.flex}>
        <CText style={styles.name} numberOfLines={1}>
          {getShortName(_nickname, 10)}
        </CText>
        <CText style={styles.small}>ID:{_id}</CText>
      </View>
    </ImageBackground>
  );
}

const Invitation = () => (
  <>
    <ImageBackground source={pictures.ewm} style={[styles.code, appStyles.fullCenter]}>
      <QRCode text={downloadPage()} side={231} />
    </ImageBackground>
    <View style={styles.hint}>
      <Image source={pictures.arrow} style={styles.arrow} />
      <CText style={styles.hintText}>扫码下载APP</CText>
    </View>
    <Image source={pictures.hdIcon} style={styles.icon} />
  </>
);

const Figures = ({ figures }: { figures: Record<string, string | number> }) => (
  <View style={styles.figures}>
    {Object.entries(figures).map(([title, value]) => (
      <View key={title} style={styles.figure} accessible accessibilityLabel={`${title} ${value}`}>
        <CText style={styles.figureTitle}>{title}</CText>
        <View style={styles.pill}>
          <Value text={String(value)} />
        </View>
      </View>
    ))}
  </View>
);

/** The characters that a line of a pill holds. */
const LINE = 14;

/** A busy day's stages take more lines, which break after a comma, and then smaller print. */
const Value = ({ text }: { text: string }) => (
  <CText style={[styles.value, text.length > 1.5 * LINE && styles.longValue]} numberOfLines={4}>
    {text.length > LINE ? text.replaceAll(',', ',\u200b') : text}
  </CText>
);

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', overflow: 'hidden', backgroundColor: colours.meadow },
  board: { top: 120, height: 0.8 * 1600, justifyContent: 'flex-start' },
  title: { position: 'absolute', top: -60, width: 728, height: 161 },
  top: { marginTop: 140, flexDirection: 'row', alignItems: 'center', gap: 16 },
  card: { width: 700, height: 263, flexDirection: 'row', alignItems: 'center', gap: 16, paddingHorizontal: 18 },
  photo: { width: 210, height: 210, borderRadius: 105 },
  name: { fontSize: 36, fontWeight: 'bold', color: colours.ink },
  small: { fontSize: 36, color: colours.softInk },
  code: { width: 263, height: 263 },
  hint: { width: 190, alignItems: 'center' },
  arrow: { width: 120, height: 70 },
  hintText: { fontSize: 34, textAlign: 'center', fontWeight: 'bold', color: colours.softInk },
  icon: { width: 263, height: 263 },
  figures: { width: '90%', marginTop: 50, flexDirection: 'row', flexWrap: 'wrap' },
  figure: { width: '50%', height: 165, flexDirection: 'row', alignItems: 'center', gap: 16, paddingRight: 16 },
  figureTitle: { width: 320, textAlign: 'right', fontSize: 44, fontWeight: 'bold', color: colours.softInk },
  pill: {
    ...appStyles.center,
    minHeight: 104,
    paddingHorizontal: 26,
    borderRadius: 52,
    backgroundColor: colours.chosen,
  },
  value: { fontSize: 42, lineHeight: 58, textAlign: 'center', fontWeight: 'bold', color: 'white' },
  longValue: { fontSize: 28, lineHeight: 36 },
  date: { position: 'absolute', bottom: 84, fontSize: 42, color: colours.softInk },
  podium: { position: 'absolute', left: '4%', bottom: '4%', width: 301, height: 244 },
  share: { position: 'absolute', bottom: 24, width: 858, height: 152 },
});
