import { z } from 'zod';
import { BLACK, isFlagMark, loadTm, type MarkKey, type Problem } from '@/go';
import { text } from '../core/calls';
import { escapeHtml, htmlPage } from '../core/html';
import type { School } from '../core/school';
import { findProblem } from '../problems';

const PATH = '/dtblayer/';

const asking = z.object({ photo: text(500).catch(''), nick: text(50).catch('') });

const STYLE = `
  img { width: 3em; height: 3em; border-radius: 50%; vertical-align: middle; }
  svg { display: block; width: min(94vw, 80vh); margin: 1em auto; border-radius: 0.5em; background: #eebb6c; }
  text { stroke: none; }
  h1 { font-size: 1.3em; }`;

/** What a friend sees who is asked for help: the learner, the question and the position. */
export function helpPage(school: School) {
  school.page(PATH, { query: asking }, ({ path, query, response }) => {
    const problem = findProblem(path.slice(PATH.length));
    if (!problem) {
      response.statusCode = 404;
      return htmlPage('请教高手', STYLE, '<p>没有找到这道题</p>');
    }
    const { photo, nick } = query;
    const face = /^https?:\/\//.test(photo) ? `<img src="${escapeHtml(photo)}" alt=""> ` : '';
    const asker = escapeHtml(nick || '小棋手');
    return htmlPage(
      '请教高手',
      STYLE,
      `<p>${face}${asker}请教高手：</p><h1>${escapeHtml(problem._content)}</h1>${drawPosition(problem)}`,
    );
  });
}

/** One unit is the distance between two lines. */
function drawPosition(problem: Problem): string {
  const { boardData, markData, boardSize, refPt } = loadTm(problem);
  const last = boardSize - 1;
  // A corner's lines run on where the board does.
  const [left, bottom] = refPt.map((start) => (start > 0 ? -1 : 0));
  const [right, top] = refPt.map((start) => (start + boardSize < boardData.length ? last + 1 : last));
  const parts = Array.from({ length: boardSize }, (_, i) => {
    const row = last - i;
    return `<path d="M${left} ${row}H${right}M${i} ${last - top}V${last - bottom}"/>`;
  });
  for (let x = 0; x < boardSize; x += 1) {
    for (let y = 0; y < boardSize; y += 1) {
      const stone = boardData[x + refPt[0]][y + refPt[1]];
      const place = `cx="${x}" cy="${last - y}"`;
      if (stone) parts.push(`<circle ${place} r="0.48" fill="${stone === BLACK ? '#111' : '#fff'}"/>`);
      for (const mark of markData[x + refPt[0]]?.[y + refPt[1]] ?? []) {
        if (!stone) parts.push(`<circle ${place} r="0.4" fill="#eebb6c" stroke="none"/>`);
        const colour = stone === BLACK ? '#fff' : '#111';
        parts.push(`<text x="${x}" y="${last - y + 0.25}" fill="${colour}">${escapeHtml(textOf(mark))}</text>`);
      }
    }
  }
  return `<svg viewBox="-0.8 -0.8 ${last + 1.6} ${last + 1.6}" stroke="#5a3a10" stroke-width="0.04" font-size="0.7" text-anchor="middle">
    ${parts.join('')}
  </svg>`;
}

/** Problems mark stones with triangles, and points with letters or numbers. */
const textOf = (mark: MarkKey) => (isFlagMark(mark) ? '▲' : String(mark));
