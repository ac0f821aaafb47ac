// Written by tools/art/tables.ts from tools/pictures.txt.
import bg from '@assets/newQuestionLib/bg.webp';
import categoryOn from '@assets/newQuestionLib/categoryOn.png';
import categoryStar from '@assets/newQuestionLib/categoryStar.png';
import grade from '@assets/newQuestionLib/grade.png';
import gradeOn from '@assets/newQuestionLib/gradeOn.png';
import rowLeft from '@assets/newQuestionLib/rowLeft.png';
import rowCenter from '@assets/newQuestionLib/rowCenter.png';
import tile from '@assets/newQuestionLib/tile.png';
import lastBadge from '@assets/newQuestionLib/lastBadge.png';
import explain from '@assets/newQuestionLib/explain.png';
import practise from '@assets/newQuestionLib/practise.png';
import bowl0 from '@assets/newQuestionLib/bowl0.png';
import bowl1 from '@assets/newQuestionLib/bowl1.png';
import bowl2 from '@assets/newQuestionLib/bowl2.png';
import bowl3 from '@assets/newQuestionLib/bowl3.png';
import bowl4 from '@assets/newQuestionLib/bowl4.png';
import columnNumber from '@assets/newQuestionLib/columnNumber.png';
import columnProblem from '@assets/newQuestionLib/columnProblem.png';
import columnCourse from '@assets/newQuestionLib/columnCourse.png';
import columnTime from '@assets/newQuestionLib/columnTime.png';
import tab from '@assets/newQuestionLib/tab.png';
import tabOn from '@assets/newQuestionLib/tabOn.png';

/** Question bank, problem grids and the question book. */
export const questionLibImages = {
  bg,
  categoryOn,
  categoryStar,
  grade,
  gradeOn,
  rowLeft,
  rowCenter,
  tile,
  lastBadge,
  explain,
  practise,
  bowl0,
  bowl1,
  bowl2,
  bowl3,
  bowl4,
  columnNumber,
  columnProblem,
  columnCourse,
  columnTime,
  tab,
  tabOn,
};
