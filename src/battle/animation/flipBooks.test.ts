/*
 * Tests flip-book playback and the sharing of frames, with small made-up configurations and
 * pictures that draw nothing. Before each test a player loads the set of material 7, and its
 * callbacks write to `heard`. Playback tests move the director by hand through `watch` and compare
 * the visible pictures as a string of digits. The last test asks the manager directly to check
 * when frames are freed.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { assets } from '#engine/assets/assets';
import { pictureSource } from '#engine/assets/picture';
import { director } from '#engine/director';
import { Node } from '#engine/node';
import { registerPictures } from '#engine/picture';
import { Sprite } from '#engine/widgets/sprite';
import { pb } from '#protocol/pb';
import { MaterialUnitPrefabNodeConfig } from '../display/layoutTables';
import { UnitToward } from '../units/core/UnitConst';
import { MaterialAnimationConfig } from './animationTables';
import { animRecordSystem } from './animRecordSystem';
import { UnitFrameAnimation } from './UnitFrameAnimation';
import { UnitResManager } from './UnitResManager';

registerPictures('Main/Unit/Textures', () => ({ width: 1, height: 1, draw() {} }));
assets.defineBundle('resources').addSource(pictureSource);

const material = pb.UNIT_CATEGORY.UNIT_CATEGORY_MATERIAL;
// The box for animations without a `nodeConfig`: 'Lock' gets its height of 100 and y of 50 from
// here.
MaterialUnitPrefabNodeConfig.set(7, [{ name: 'Sprite', x: 0, y: 50, w: 70, h: 100 }]);
MaterialAnimationConfig.set(7, [
  { animateName: 'Idle', animateIndex: 1, maxFrameCount: 4 },
  { animateName: 'Die', animateIndex: 12, maxFrameCount: 3, keyFrameList: [1], nodeConfig: { name: '', x: 1, y: 2, w: 3, h: 4 } },
  { animateName: 'Attack', animateIndex: 1, maxFrameCount: 5, animateRate: 0.25, loopConfig: { startIndex: 1, endIndex: 3 } },
  { animateName: 'Lock', animateIndex: 1, maxFrameCount: 1, animatePath: 'one/lock' },
]);

let sprite: Sprite;
let player: UnitFrameAnimation;
let heard: string[];

function playerOn(node: Node): UnitFrameAnimation {
  const made = new UnitFrameAnimation();
  made.onInit(node);
  return made;
}
/** Returns the number of the visible frame after each update. */
const watch = (updates: number, dt = 1 / 60): string =>
  Array.from({ length: updates }, () => {
    director.tick(dt);
    // The last character of a picture's name is its frame number, which holds for up to ten
    // frames.
    return sprite.frame?.name.at(-1);
  }).join('');

beforeEach(async () => {
  vi.useFakeTimers();
  vi.spyOn(console, 'info').mockImplementation(() => {});
  sprite = new Node().addComponent(Sprite);
  player = playerOn(sprite.node);
  heard = [];
  player.setFinishCallBack((name, index) => heard.push(`end ${name} ${index}`));
  player.setKeyFrameCallBack((name, _, frame) => heard.push(`key ${name} ${frame}`));
  await player.loadAnimationAssetWithResID(7, material);
});
afterEach(() => {
  // The manager is shared by the tests, so a hold left over here would keep the frames valid in
  // the last one.
  player.onRelease();
  expect(animRecordSystem.size).toBe(0);
  vi.useRealTimers();
});

it('carries the overshoot from frame to frame, and is not restarted while it loops', () => {
  player.playAnimation('Idle', true);
  // Picture 0 shows for five updates but 1 and 2 for four, since time left over at a change counts
  // for the next picture.
  expect(watch(14)).toBe('00000111122223');
  expect(player.playAnimation('Idle', true)).toBeUndefined();
  // Picture 3 completes its four updates and wraps to 0; a restart would have begun with 0.
  expect([watch(5), heard]).toEqual(['33300', ['end Idle 1']]);
});

it('plays once in its own box, tells key frame and end, and leaves the system', () => {
  expect(player.playAnimation('Die')).toBeUndefined();
  // The last argument doubles the speed: picture 0 lasts three updates and picture 1 two, instead
  // of five and four.
  player.playAnimation('Die', false, 12, 0, 0, 2);
  expect(watch(9)).toBe('000112222');
  expect([sprite.frame?.id, sprite.node.height, heard, animRecordSystem.size]).toEqual([
    'Main/Unit/Textures/Material/7/Animation/Die/12/Material7_Die12_2/spriteFrame',
    4,
    ['key Die 1', 'end Die 12'],
    0,
  ]);
  player.playAnimation('Lock', true);
  expect([sprite.frame?.name, sprite.node.height, sprite.node.y, watch(30).length, heard.length]).toEqual(['lock', 100, 50, 30, 2]);
});

it.each([
  ['once without a duration', 0, 3, '012344'],
  ['until the duration has passed', 1.2, 0, '01231244'],
  ['at most so many times', 9, 2, '012312344'],
])('repeats its section %s', (_, duration, times, frames) => {
  player.playAnimation('Attack', false, 1, duration, times);
  // An update lasts as long as a picture, so each one moves a picture on until the last, which
  // stays.
  expect([watch(frames.length, 0.25), heard]).toEqual([frames, ['end Attack 1']]);
});

it.each([
  [UnitToward.Right, -2, 3],
  [UnitToward.Up, 2, -3],
  [UnitToward.Left, 2, 3],
])('faces %i', (toward, x, y) => {
  sprite.node.setScale(2, 3);
  player.towardChange(toward);
  expect([sprite.node.scaleX, sprite.node.scaleY]).toEqual([x, y]);
});

it('shares frames, and frees them only when nobody holds them, not even one who left while they loaded', async () => {
  const manager = UnitResManager.Instance;
  const hasty = playerOn(new Node().addComponent(Sprite).node);
  const loading = hasty.loadAnimationAssetWithResID(7, material);
  // Released before loading ends, this player must give back its own hold and leave the other
  // player's.
  hasty.onRelease();
  await loading;
  expect(hasty.playAnimation('Idle')).toBeUndefined();
  player.setAnimationFrame('Idle');
  const frame = sprite.frame!;
  for (const isValid of [true, false]) {
    manager.ReleaseAnimAssets(0);
    // Timers are faked, so time must be moved by hand before `isValid` is read.
    await vi.advanceTimersByTimeAsync(100);
    expect(frame.isValid).toBe(isValid);
    player.onRelease();
  }
  expect(await manager.loadAnimationFrame(7, pb.UNIT_CATEGORY.UNIT_CATEGORY_HERO)).toBeUndefined();
  const borrowed = await manager.loadAnimationFrame(8, material, 7, 'Idle');
  expect(borrowed?.map(({ frames }) => frames[0].name)).toEqual(['Material8_Idle01_0']);
});
