/*
 * Plays records on a small tree of real nodes and checks what a viewer would get: poses, pictures
 * and events. Most tests put a record's text, events and pictures into the shared tables with
 * `define`, start it on `player`, move time on with `run` and compare the nodes and `heard`.
 * Frames advance through the director, while loading and releasing wait on faked timers, so a test
 * must drive both. The root and its one child are nodes 0 and 1 of a record; a text with "(("
 * therefore leaves the root at rest.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Clip } from '#engine/animation/clip';
import { ClipAnimation, ClipAnimationEvent } from '#engine/animation/clipAnimation';
import { track, trackOf } from '#engine/animation/track';
import { assets } from '#engine/assets/assets';
import { pictureAt, pictureSource } from '#engine/assets/picture';
import { director } from '#engine/director';
import { Node } from '#engine/node';
import { registerPictures } from '#engine/picture';
import { Sprite } from '#engine/widgets/sprite';
import { openStage } from '#engine/widgets/stage.testing';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { MapGameTime } from '#map/MapGameTime';
import { AnimationEx } from './AnimationEx';
import { AnimationRecorder } from './AnimationRecorder';
import type { RecordEvents } from './AnimRecord';
import { animRecordSystem } from './animRecordSystem';
import { ReleaseAnimRes, spritesOf } from './recordSprites';
import { AnimEventList, AnimGetUnitResIDMap, AnimRecordList, AnimSpriteList, getEventList } from './recordTables';
import { Code, parseRecord, writeRecord } from './recordText';

// The name "lost" has no picture, which gives the tests a load that fails.
registerPictures('p', name => (name === 'lost' ? undefined : { width: 1, height: 1, draw() {} }));
assets.defineBundle('resources').addSource(pictureSource);

let root: Node;
let child: Node;
let player: AnimationEx;
let heard: string[];

function tree(): Node {
  const made = new Node('root');
  made.add(new Node('child')).addComponent(Sprite);
  return made;
}
function define(name: string, text: string, events: RecordEvents = {}, pictures: string[] = []): void {
  AnimRecordList.set(name, text);
  AnimEventList.set(name, events);
  AnimSpriteList.set(name, { ids: pictures.map(picture => `p/${picture}/spriteFrame`) });
}
/**
 * Rounding gives whole ticks despite floating-point products: 2.1 s at 60 a second are 126 ticks.
 * Zero seconds tick nothing.
 */
function run(seconds: number, perSecond = 60): void {
  for (let i = 0; i < Math.round(seconds * perSecond); i++) director.tick(1 / perSecond);
}
/**
 * Advancing by 0 ms fires the timers that are already due and lets pending promises settle,
 * without moving the clock.
 */
const loaded = () => vi.advanceTimersByTimeAsync(0);

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'info').mockImplementation(() => {});
  root = openStage().add(tree());
  root.parent!.addComponent(EventManager).setEventEnum(EventEnum);
  MapGameTime.init();
  child = root.children[0];
  player = root.addComponent(AnimationEx);
  heard = [];
  for (const name of ['a', 'b', 'Hit', ClipAnimationEvent.Finished])
    player.on(name, (...params) => heard.push([name, ...params].join(' ')));
});
// The root goes first, so that its players leave the system before the size is checked. A record
// that is still registered after that fails the test.
afterEach(() => {
  root.destroy();
  ReleaseAnimRes();
  expect(animRecordSystem.size).toBe(0);
  vi.useRealTimers();
  vi.restoreAllMocks();
});

describe('the text of a record', () => {
  it.each([
    ['(', 1, 1],
    ['@(', 1, 2],
    ['#', 255, 1],
    ['0((x)', 0, 1],
  ])('%s has its count and its mode', (text, count, wrapMode) => {
    // An empty count reads as 1 and "#" as 255, by the same shorthand as values; only the leading
    // "@" changes the mode.
    expect(parseRecord(text)).toMatchObject({ count, wrapMode });
  });

  // After frame 0 the reader stands at 1, and n4 moves it to 5. "s32" is hexadecimal 50, stored in
  // hundredths, hence 0.5; a bare "L" is −1 hundredth.
  it('is read into changes by frame, and written as it was', () => {
    const text = '@3c(x#Y2s32)n4xL)Xm)(';
    const record = parseRecord(text);
    // Frames 1 to 4 are holes in the array. Spreading it into an object drops them, so only frames
    // with changes are compared.
    expect({ ...record.frames }).toEqual({
      0: [0, Code.X, 255, 0, Code.Y, -2, 0, Code.ScaleX, 0.5],
      5: [0, Code.X, 1, 0, Code.ScaleY, -0.01],
      6: [0, Code.X, -1, 0, Code.Frame, 1],
    });
    // The last "(" has to survive, too: a node that never changes keeps its empty section, or the
    // nodes after it would shift.
    expect(writeRecord(record)).toBe(text);
  });
});

describe('a record', () => {
  // 30 frames: x starts at 0 and gains 2 in each of the 30 steps, while opacity falls by 1 in the
  // first 29 only. The "v" in the last step is expected to hide the child.
  const attack = `1e((x0o#v)${'x2O)'.repeat(29)}x2v)`;
  // A frame holds a bare name, one event with its parameters (frame 30), or a list of events
  // (frame 12). A list is told from a single event by its first item being an array.
  const events: RecordEvents = { 0: 'a', 12: [['Hit', 20001, 'two'], 'b'], 30: ['a', 1] };

  it.each([
    [60, 0.5],
    [20, 0.5],
    [1, 3],
  ])('ends in the same pose, and tells each event once and in order, at %i frames a second', (rate, seconds) => {
    define('attack', attack, events);
    player.play('attack');
    // Stops one tick before the given time. At one tick a second, this half-second record must
    // still be running after two ticks, so a long tick may not count in full.
    run(seconds - 1 / rate, rate);
    expect(heard).not.toContain('finished');
    // Runs well past the end, so that an event told twice would show up in `heard`.
    run(2, rate);
    expect(heard).toEqual(['a', 'Hit 20001 two', 'b', 'a 1', 'finished']);
    expect([child.x, child.opacity, child.active]).toEqual([60, 226, false]);
  });

  it('that follows another finds the nodes as they were, and may be started by the end of that one', () => {
    define('first', '2((x5r0)x)x)');
    define('second', '@a((y7)');
    // Starts the next record from within the end event of the first, while that one is still being
    // wound up.
    player.once(ClipAnimationEvent.Finished, () => player.play('second'));
    player.play('first');
    // No tick has passed yet: `play` applies frame 0 at once. Red 0 turns white into 0x00ffff.
    expect(child.need(Sprite).colour).toBe(0x00ffff);
    run(0.1);
    // The second record changes only y, so x 0 and white prove that the first one's changes were
    // undone.
    expect([child.x, child.y, child.need(Sprite).colour, player.isPlaying('second')]).toEqual([0, 7, 0xffffff, true]);
  });

  it('goes on after a pause at any frame of its loop, also between two passes', () => {
    define('idle', '@3((x0)x)x)x)', { 0: 'a' });
    player.play('idle');
    for (let i = 0; i < 12; i++) {
      // Runs 0, 1, 2 or 3 ticks between pauses, so that some pauses directly follow a resume.
      run((i % 4) / 60);
      player.pause();
      run(0.1);
      player.resume();
      // Exactly one entry: resuming must neither lose the player nor register it twice.
      expect(animRecordSystem.size).toBe(1);
    }
  });

  it('repeats its section for the loop time, and tells what comes after it once', () => {
    define('charge', `3c((x0)${'x)'.repeat(60)}`, { 10: 'Loop', 30: 'LoopEnd', 45: 'Hit' });
    player.play('charge');
    player.setLoopTime(2);
    run(2.1);
    // After 126 ticks a plain run would have ended long ago at x 60. Since x equals the frame
    // here, it shows that playback is still between frames 10 and 30.
    expect([heard, child.x > 10 && child.x <= 30]).toEqual([[], true]);
    run(0.4);
    expect(heard).toEqual(['Hit']);
    run(0.3);
    expect(heard).toEqual(['Hit', 'finished']);
  });

  it('has no listeners, speed or pose left after a reset', () => {
    define('attack', attack, events);
    player.setSpeed(2);
    player.play('attack');
    run(0.1);
    // Six ticks at double speed are 12 frames of 2 each. After the reset, the same six ticks give
    // 12.
    expect(child.x).toBe(24);
    player.reset();
    expect(child.x).toBe(0);
    // The first run has already told events, which would hide whether the second is silent.
    heard.length = 0;
    player.play('attack');
    run(0.1);
    expect([child.x, heard]).toEqual([12, []]);
    player.stop();
  });

  it.each([
    ['record', 'nowhere', 'Animation:playRecord load record error'],
    ['picture', 'torn', 'Animation:loadSpriteList error!'],
  ])('whose %s is missing is reported once, and ends all the same', async (_, name, warning) => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
    define('torn', '2((m)m)', {}, ['one', 'lost']);
    // Plays twice, since the end must come each time but the warning only once.
    for (let i = 0; i < 2; i++) {
      player.play(name);
      await loaded();
      run(1);
    }
    expect([heard, warn.mock.calls.map(call => call[1])]).toEqual([['finished', 'finished'], [warning]]);
  });
});

describe('the pictures of records', () => {
  it('come on demand; what is asked for last is what plays', async () => {
    define('one', '@2((m)m)M)', {}, ['1a', '1b']);
    // Frame numbers count from 1, so "m2" shows the second picture.
    define('two', '@2((m2)', {}, ['2a', '2b']);
    player.play('one');
    // Asked for before the pictures of "one" have arrived; these must not replace it later. The
    // record is found by the last part of the path.
    player.play('folder/two');
    await loaded();
    expect(child.need(Sprite).frame?.name).toBe('2b');
  });

  it('of a hero are loaded at once only for standing and walking', async () => {
    const names = ['Hero1_Attack_01', 'Hero1_Idle_01', 'Hero1_Move_01', 'Hero1_Die_01'];
    for (const name of names) define(name, '2((m)', {}, [name]);
    const missing = () => names.filter(name => spritesOf(name).isMissing);
    expect(await player.preload(names, '', true)).toBe(true);
    expect(missing()).toEqual(['Hero1_Attack_01', 'Hero1_Die_01']);
    // The attack's pictures follow about a second later without another request; those for dying
    // stay unloaded.
    await vi.advanceTimersByTimeAsync(1050);
    expect(missing()).toEqual(['Hero1_Die_01']);
  });

  it('survive a lack of memory while anybody holds them, also when another preload has failed', async () => {
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    define('held', '2((m)', {}, ['held']);
    define('broken', '2((m)', {}, ['lost']);
    const other = tree().addComponent(AnimationEx);
    await player.preload(['held']);
    // The preload fails as a whole, yet its share in "held" must be counted correctly, or the next
    // reset would release the pictures under `player`.
    expect(await other.preload(['broken', 'held'])).toBe(false);
    const [frame] = spritesOf('held').frames!;
    // The order matters: the frame has to outlive the first leaver and go with the last.
    for (const [leaver, isValid] of [
      [other, true],
      [player, false],
    ] as const) {
      leaver.reset(true);
      ReleaseAnimRes(0);
      await vi.advanceTimersByTimeAsync(10);
      expect(frame.isValid).toBe(isValid);
    }
  });
});

// Times become frames: 0.0083 × 60 rounds to 0, and 0.5 × 60 is 30. Events of one frame keep their
// given order. The first of several is wrapped even without parameters, as ['A'], because a list
// that begins with a string reads as a single event.
it('joins the events of one frame, and finds the effects that they name', () => {
  const at = (time: number, func: string, ...params: number[]) => ({ time, func, params });
  const list = getEventList([
    at(0.0083, 'A'),
    at(0, 'B', 5),
    at(0.5, 'AttackHitting', 0),
    at(0.5, 'B'),
    at(0.5, 'AttackStartCharge', 0.5, 10074, 10070),
    at(1, ''),
  ]);
  expect(list).toEqual({ 0: [['A'], ['B', 5]], 30: [['AttackHitting', 0], 'B', ['AttackStartCharge', 0.5, 10074, 10070]] });
  AnimEventList.set('clip', list!);
  // The leading 0.5 of the charge event isn't an id and is left out, and a clip without events
  // adds nothing.
  expect([...AnimGetUnitResIDMap(85021, ['clip', 'none'])]).toEqual([
    ['AttackStartCharge', [10074, 10070]],
    ['AttackCastEffect', [10111]],
  ]);
  expect(getEventList([])).toBeNull();
});

it('records a clip so that the text plays the same poses, and leaves the nodes as they were', async () => {
  const clip = new Clip({
    name: 'wave',
    events: [{ time: 0.25, func: 'Hit', params: [7] }],
    tracks: [
      track('child', 'x', [0, -3], [0.5, 40.4, 'sineInOut']),
      track('child', 'scaleY', [0, 1], [0.5, 0.333]),
      track('', 'angle', [0.1, 0], [0.4, -90]),
      trackOf(Sprite, 'child', 'frame', [0, pictureAt('p/x')], [0.2, pictureAt('p/y')], [0.4, pictureAt('p/x')]),
    ],
  });
  const recorder = tree().addComponent(AnimationRecorder, { clips: [clip] });
  const [, name, text, sprites] = recorder.clipsToRecord().match(/^\["(.*?)", "(.*?)", (\[.*?\]), \{15:\["Hit",7\]\}\],\n$/)!;
  // Sampling has moved the recorder's own nodes, so their angle and x must be back at 0. The
  // picture that returns at 0.4 s is listed only once.
  expect([recorder.node.angle, recorder.node.children[0].x, JSON.parse(sprites)]).toEqual([
    0,
    0,
    ['p/x/spriteFrame', 'p/y/spriteFrame', 2],
  ]);

  // A second tree plays the clip itself, in step with the record on the first.
  const model = root.parent!.add(tree());
  define('copy', text, {}, ['x', 'y']);
  await player.preload(['copy']);
  player.play('copy');
  model.addComponent(ClipAnimation, { clips: [clip] }).play(name);
  for (let frame = 0; frame <= 30; frame++, run(1 / 60)) {
    const [twin] = model.children;
    // Offsets and angles are stored as whole numbers and scales in hundredths, so each may be off
    // by half a step; scale is multiplied by 100 to share the limit. The extra 0.01 allows for
    // floating-point error. A larger gap would mean that rounding errors add up.
    expect(
      Math.max(Math.abs(child.x - twin.x), Math.abs(root.angle - model.angle), Math.abs(child.scaleY - twin.scaleY) * 100),
    ).toBeLessThan(0.51);
    expect(child.need(Sprite).frame).toBe(twin.need(Sprite).frame);
  }
});

it("takes a record's file into the tables, and then plays it by the clip's name", () => {
  // Here the clip's tracks are a record's text and its pictures, not curves.
  const clip = new Clip({ name: 'filed.record', tracks: ['2((x9m)', [pictureAt('p/filed')]], events: [{ time: 0, func: 'a' }] });
  const other = root.parent!.add(tree()).addComponent(AnimationEx, { clips: [clip] });
  const told = vi.fn();
  other.on('a', told);
  other.play();
  run(0.1);
  expect([other.node.children[0].x, other.node.children[0].need(Sprite).frame?.name, told.mock.calls.length]).toEqual([9, 'filed', 1]);
});
