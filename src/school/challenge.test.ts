import { expect, test } from 'vitest';
import { aiPlaySelectDefaults } from './aiGames';
import { challengeSettings, receivedChoices } from './challenge';
import { stringToMap } from './gameSettings';

const plain = 'freetime=60|postype=0|sec=30|boardsize=9';

test.each([
  [{}, true, `${plain}|wintype=1|handicap=0|chicount=0|level=0|strong=9`],
  [{ chiCount: 3, level: -6 }, true, `${plain}|wintype=1|handicap=0|chicount=0|level=-6|strong=-6`],
  [{ chiCount: 3, handiCap: 2 }, false, `${plain}|wintype=2|handicap=2|chicount=3`],
  [{ postType: 2, handiCap: 4 }, false, 'freetime=60|postype=2|sec=30|boardsize=9|wintype=1|handicap=0|chicount=0'],
  [
    { level: 10, freeTime: 10, postType: 1, boardSize: 19, sec: 60, handiCap: 2 },
    true,
    'freetime=600|postype=1|sec=60|boardsize=19|wintype=1|handicap=2|chicount=0|level=10|strong=-1',
  ],
])('the choices %j, against the AI: %s', (choices, isAgainstAI, settings) => {
  expect(challengeSettings({ ...aiPlaySelectDefaults, ...choices }, isAgainstAI)).toBe(settings);
});

test.each([1200, 900, 123])('a received challenge of %i seconds is accepted as it came', (freetime) => {
  const received = `freetime=${freetime}|postype=0|sec=60|boardsize=13|wintype=2|handicap=0|chicount=5`;
  expect(challengeSettings(receivedChoices(stringToMap(received)), false)).toBe(received);
});

test('a received strength shows as its difficulty', () => {
  const levelOf = (settings: string) => receivedChoices(stringToMap(settings)).level;
  expect(['strong=3', 'strong=-1', 'strong=7', 'strong=3|level=-6', 'sec=30'].map(levelOf)).toEqual([5, 10, 0, -6, 0]);
});
