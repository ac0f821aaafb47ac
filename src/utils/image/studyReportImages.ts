// Written by tools/art/tables.ts from tools/pictures.txt.
import bg from '@assets/studyReport/bg.webp';
import close from '@assets/studyReport/close.png';
import contentBg from '@assets/studyReport/contentBg.png';
import infoBg from '@assets/studyReport/infoBg.png';
import title from '@assets/studyReport/title.png';
import podium from '@assets/studyReport/podium.png';
import ewm from '@assets/studyReport/ewm.png';
import share from '@assets/studyReport/share.png';
import hdIcon from '@assets/studyReport/hdIcon.png';
import arrow from '@assets/studyReport/arrow.png';

/** The study report page. */
export const studyReportImages = {
  bg,
  close,
  contentBg,
  infoBg,
  title,
  podium,
  ewm,
  share,
  hdIcon,
  arrow,
};
