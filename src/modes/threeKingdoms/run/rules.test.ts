/*
 * Checks the rules of a run that need no map: progress and blocks of rounds, waves, buffs,
 * warnings and the score bonus. Most cases feed a sequence of inputs to one object, because the
 * results depend on what it has seen before. The helpers build rounds with regular times, so that
 * expected values can be worked out by hand.
 */
import { expect, test } from 'vitest';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { ThreeKingDomsLevelData, ThreeKingDomsUpHeroData } from '../ThreeKingDomsLevelData';
import { OverLimitWatch } from './OverLimitWatch';
import { ThreeKingDomsBattleData } from './ThreeKingDomsBattleData';

// Short texts make the inserted numbers visible. The countdown's text leaves out {0}, the limit,
// and shows only the seconds.
Object.assign(languages, {
  three_kingdoms_warning_middle: 'middle {0} {1}',
  three_kingdoms_warning_kill: 'kill {0}',
  three_kingdoms_warning_fail: 'fail {1}',
  three_kingdoms_up_hero_desc: '',
  three_kingdoms_score_up_tip: 'score ',
});

const BOSS = { UnitType: pb.MONSTER_UNIT_TYPE.MONSTER_UNIT_TYPE_BOSS };
/**
 * `UnitID` is the wave's position in `seconds`, which lets a test tell waves apart even if they
 * share a second.
 */
const roundAt = (Round: number, ...seconds: number[]) =>
  new pb.ThreeKingdomsRoundInfo({
    Round,
    MonsterArea: seconds.map((MonsterBornTime, UnitID) => ({ MonsterBornTime, UnitArea: { UnitID } })),
    MonsterAttr: Round % 6 ? [] : [BOSS],
  });

/** A run in which round r begins at second 10 r, and every sixth round has a boss. */
function runOf(totalRound: number, known = totalRound): ThreeKingDomsBattleData {
  const run = Object.assign(new ThreeKingDomsBattleData(), { totalRound, currentLevelData: new ThreeKingDomsLevelData() });
  // The times are out of order and one repeats, so sorting and removing repeats are tested too.
  // Round 1 has waves at 14, 10 and 10.
  run.updateMonsterRoundInfo(Array.from({ length: known }, (_, i) => roundAt(i + 1, 10 * i + 14, 10 * i + 10, 10 * i + 10)));
  return run;
}

// In round 3 at second 35, half of the way from 30 to 40 is done, which gives (3 + 0.5) / 5 = 0.7.
// `boss` is an index within the block: after round 5 the block is 6 to 10, so round 6 has index 0.
// At second 99 the approach stops at 1.
test.each([
  { total: 20, round: 0, clock: 5, progress: 0.1, boss: -1, missing: [] },
  { total: 20, round: 3, clock: 35, progress: 0.7, boss: -1, missing: [] },
  { total: 20, round: 5, clock: 50, progress: 0, boss: 0, missing: [] },
  { total: 20, round: 20, clock: 200, progress: 1, boss: 2, missing: [] },
  { total: 18, round: 18, clock: 180, progress: 1, boss: 2, missing: [] },
  { total: 18, known: 15, round: 15, clock: 170, progress: 0, boss: -1, missing: [16, 17, 18] },
  { total: 20, round: 4, clock: 99, progress: 1, boss: -1, missing: [] },
])('round $round of $total at second $clock', ({ total, known, round, clock, progress, boss, missing }) => {
  const run = Object.assign(runOf(total, known), { currentRound: round, currentGameTime: clock });
  expect(run.getProgress()).toBeCloseTo(progress);
  expect(run.getRoundBossAry().indexOf(true)).toBe(boss);
  expect(run.missingRounds()).toEqual(missing);
});

test('each wave is given once, at its second, or at once in a round that begins late', () => {
  const run = runOf(2);
  const takenAt = (currentGameTime: number) =>
    Object.assign(run, { currentGameTime })
      .takeDueWaves()
      .map(({ UnitID }) => UnitID);
  run.beginNextRound();
  // Second 10 is asked for twice, and the repeat gives nothing.
  expect([10, 10, 13, 14, 30].map(takenAt)).toEqual([[1, 2], [], [], [0], []]);
  run.beginNextRound();
  // Round 2 has waves at 24, 20 and 20. At second 30 all are overdue and come together.
  expect(takenAt(30)).toEqual([0, 1, 2]);
});

test('a run holds five groups of buffs, each at its highest level and in its first place', () => {
  const run = runOf(5);
  const choose = ([GroupID, BuffLevel]: number[]) => !!run.chooseCurrentBuffData(new pb.ThreeKingdomsBuffItem({ GroupID, BuffLevel }));
  expect(
    [
      [3, 1],
      [1, 1],
      [3, 2],
      [3, 1],
      [3, 2],
    ].map(choose),
  ).toEqual([true, true, true, false, false]);
  // Group 5 takes the last place, so group 6 is refused. Group 1 can still rise to level 3, as it
  // needs no new place.
  expect(
    [
      [2, 1],
      [4, 1],
      [5, 1],
      [6, 1],
      [1, 3],
    ].map(choose),
  ).toEqual([true, true, true, false, true]);
  expect(run.currentBuffDatas.map(({ groupID, buffLevel }) => `${groupID}.${buffLevel}`)).toEqual(['3.2', '1.3', '2.1', '4.1', '5.1']);
  expect([run.isNewBuff(3), run.isNewBuff(6)]).toEqual([false, true]);
});

// With a limit of 2 seconds, the loss comes at the fifth check: one to announce, three to count 2,
// 1, 0, and one to lose. A single check with 8 alive starts the countdown afresh, but gives no
// middle warning, since the count fell from 9.
test.each([
  { alive: [4, 5, 6, 4, 5], warnings: [undefined, 'middle 5 9', undefined, undefined, 'middle 5 9'], isLost: false },
  { alive: [9, 9, 9, 9, 9], warnings: ['kill 9', 'fail 2', 'fail 1', 'fail 0', undefined], isLost: true },
  { alive: [9, 9, 9, 8, 9, 9], warnings: ['kill 9', 'fail 2', 'fail 1', undefined, 'kill 9', 'fail 2'], isLost: false },
])('warnings while $alive are alive', ({ alive, warnings, isLost }) => {
  const watch = new OverLimitWatch();
  const limits = new pb.OverLimitInfo({ OverLimitCountMid: 5, OverLimitCountHigh: 9, OverLimitTime: 2 });
  expect(alive.map(count => watch.check(count, limits))).toEqual(warnings);
  expect(watch.isLost).toBe(isLost);
});

test('a favoured hero raises the score only at the level named', () => {
  const hero = new ThreeKingDomsUpHeroData(new pb.ThreeKingdomsUpHeroInfo({ UnitID: 7, Level: 40, AddScoreRate: 1550 }));
  const level = Object.assign(new ThreeKingDomsLevelData(), { baseScore: 1200, upHeroDatas: [hero] });
  // A rate of 1550 means 15.5%, and 1200 × 0.155 = 186. At level 41 the hero no longer matches.
  expect([40, 41].map(Level => level.scoreBonus([{ UnitID: 7, Level }]))).toEqual([186, 0]);
  // The description cuts 15.5% down to whole percent.
  expect(hero.getShowDesc()).toContain('score 15%');
});
