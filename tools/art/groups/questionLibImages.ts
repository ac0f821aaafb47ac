import {
  button,
  clouds,
  columnTitle,
  hills,
  layers,
  marker,
  panel,
  put,
  rowPart,
  sky,
  star,
  tab,
  type Drawings,
} from '../kit/index.ts';

export default {
  bg: layers(
    sky({ top: '#f3a64b', bottom: '#fff4d6' }),
    clouds(
      [
        [0.3, 0.04, 0.12],
        [0.66, 0.08, 0.15],
      ],
      0.45,
    ),
    hills([0.66, 0.58, 0.64, 0.57, 0.63, 0.6], '#ffe7b4', '#ffdc9c'),
    hills([0.82, 0.78, 0.84, 0.77, 0.82, 0.79], '#e5ecaa', '#cbe292'),
    hills([0.94, 0.9, 0.95, 0.92, 0.95, 0.91], '#b9dd80', '#98cc5f'),
  ),
  categoryOn: ({ width, height }) =>
    put({
      x: 0,
      y: 0,
      width: width + 60,
      height,
      style: `border-radius:52px;background:linear-gradient(#fffaf0,#ffe1a0);box-shadow:inset 0 0 0 7px #f4a63c`,
    }),
  categoryStar: star(),
  grade: tab({ round: 0.5 }),
  gradeOn: tab({ chosen: true, round: 0.5 }),
  rowLeft: rowPart('left'),
  rowCenter: rowPart('middle'),
  tile: panel({ rim: 16, round: 60 }),
  lastBadge: marker('red'),
  explain: button({ colour: 'green' }),
  columnNumber: columnTitle('序号'),
  columnProblem: columnTitle('题目'),
  columnCourse: columnTitle('课程'),
  columnTime: columnTitle('时间'),
  tab: tab(),
  tabOn: tab({ chosen: true }),
} satisfies Drawings;
