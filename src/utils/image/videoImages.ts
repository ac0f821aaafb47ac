// Written by tools/art/tables.ts from tools/pictures.txt.
import titleBar from '@assets/video/titleBar.png';
import titlePlate from '@assets/video/titlePlate.png';
import backArrow from '@assets/video/backArrow.png';
import frame from '@assets/video/frame.webp';
import versionOn from '@assets/video/versionOn.png';
import version from '@assets/video/version.png';
import check from '@assets/video/check.png';
import thumb from '@assets/video/thumb.png';
import play from '@assets/video/play.png';
import pause from '@assets/video/pause.png';
import replay from '@assets/video/replay.png';
import record from '@assets/video/record.png';
import frameLeft from '@assets/video/frameLeft.png';
import frameCenter from '@assets/video/frameCenter.png';
import frameRight from '@assets/video/frameRight.png';

/** Lesson video page and video lists. */
export const videoImages = {
  titleBar,
  titlePlate,
  backArrow,
  frame,
  versionOn,
  version,
  check,
  thumb,
  play,
  pause,
  replay,
  record,
  frameLeft,
  frameCenter,
  frameRight,
};
