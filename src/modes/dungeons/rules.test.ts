/*
 * Checks which dungeon counts as the highest open one, and how drops are divided among monsters.
 */
import { expect, test } from 'vitest';
import { pb } from '#protocol/pb';
import { highestOpenDungeon } from './DungeonCenterData';
import { sharesOf } from './loot';

/**
 * Three dungeons, for levels 1-10, 11-20 and 21-30. The second therefore opens at 11 and not at
 * 10.
 */
const dungeons = [1, 11, 21].map(Min => new pb.SummonDungeonListRow({ DungeonLevelRange: { Min, Max: Min + 9 } }));

test.each([
  [0, 0, -1],
  [0, 30, 0],
  [5, 30, 0],
  [10, 10, 0],
  [10, 11, 1],
  [30, 30, 2],
])('passed %i and open up to %i, dungeon %i is the highest', (MaxPassLevel, MaxDungeonLevel, dungeon) => {
  expect(highestOpenDungeon(dungeons, new pb.UnlockDungeonItem({ MaxPassLevel, MaxDungeonLevel }))).toBe(dungeon);
});

test.each([
  [10, 3, [3, 3, 4]],
  [12, 5, [2, 2, 2, 2, 4]],
  [2, 5, [0, 0, 0, 1, 1]],
  [0, 2, [0, 0]],
])('%i among %i monsters fall as %j', (amount, monsters, inOrderOfKills) => {
  // Reversed because drops are taken from the end: 10 among 3 is stored as 4, 3, 3 and falls as 3,
  // 3, 4.
  expect(sharesOf(amount, monsters).reverse()).toEqual(inOrderOfKills);
});
