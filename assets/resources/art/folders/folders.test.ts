/*
 * Asks the picture registry for many names and checks that it has an answer. Importing `./all`
 * matters for its side effect, since that is what registers the folders. The cases cover runs of
 * numbers, odd names, and the rule by which a number picks from a list.
 */
import { expect, it } from 'vitest';
import { findPicture } from '#engine/picture';
import './all';
import { pickByNumber } from './members';

/** Folders with an example of a name, and how many of 100 neighbouring numbers must look different. */
const folders: [path: string, distinct: number][] = [
  ['System/UI/HeroIcon/{0}', 100],
  ['System/MonsterIcon/{0}', 100],
  ['System/DaemonIcon/{0}', 100],
  ['System/Currency/{0}', 60],
  ['System/Props/Textures/PropIcon/{0}', 60],
  ['System/EquipmentIcon/{0}', 60],
  ['System/SkillIcon/{0}', 40],
  ['System/ChestIcon/{0}', 6],
  ['System/Props/Textures/Quality/{0}', 7],
  ['System/RuneIcon/3/{0}', 4],
  ['System/RuneIcon/Icon/{0}', 15],
  ['System/BuildingIcon/{0}', 15],
  ['System/BottomIcon/Icon/Activity/{0}', 20],
  ['System/Guild/Textures/Emblem/guild_emblem{0}', 12],
  ['Activity/Anything/Textures/icon_{0}', 60],
];

it.each(folders)('%s has a picture for every number', (path, distinct) => {
  const numbers = Array.from({ length: 100 }, (_, i) => i + 1);
  // `{0}` stands for the number, so `icon_{0}` is asked for as `icon_1` to `icon_100`.
  const pictures = numbers.map(number => findPicture(path.replace('{0}', `${number}`)));
  expect(pictures.every(picture => picture && picture.width > 0 && picture.height > 0)).toBe(true);
  // Drawings that wrap others are new objects each time, so this proves something only where drawings are shared.
  expect(new Set(pictures).size).toBeGreaterThanOrEqual(distinct);
});

// Covers empty, nested, negative, huge and non-Latin names. Only an undefined result counts as a
// refusal.
it.each(['', 'x', 'a/b/c', '../x', '0', '-1', '99999999999999999999', '图'])('no name is refused: "%s"', name => {
  for (const folder of ['System/UI/HeroIcon', 'System/RuneIcon', 'System/Shop/Textures', 'Main/Map', 'Main/Unit/Textures/Hero', 'Common']) {
    expect(findPicture(`${folder}/${name}`)).toBeDefined();
  }
});

// Numbers count from one and wrap around: of three entries, 4 gives the first again and 0 the
// last. A name without a number gets the first.
it.each([
  ['emblem', 'a'],
  ['emblem0', 'c'],
  ['emblem1', 'a'],
  ['emblem4', 'a'],
])('whatever is numbered has an entry: %s', (name, entry) => {
  expect(pickByNumber(['a', 'b', 'c'], name)).toBe(entry);
});
