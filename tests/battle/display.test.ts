import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { afterEach, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { openResources } from '#app/resources';
import { AnimationEx } from '#battle/animation/AnimationEx';
import {
  AdditionalEffectConfigMap,
  HeroAnimatorConfig,
  initUnitAnimationConst,
  MonsterAnimatorConfig,
  SpecialSkillConfig,
} from '#battle/animation/animationTables';
import { animRecordSystem } from '#battle/animation/animRecordSystem';
import { ReleaseAnimRes, spritesOf } from '#battle/animation/recordSprites';
import { AnimEventList, AnimRecordInit, AnimRecordList, callsOf } from '#battle/animation/recordTables';
import { UnitResManager } from '#battle/animation/UnitResManager';
import type { EffectSkill } from '#battle/display/contracts';
import { FastNodePool } from '#battle/display/FastNodePool';
import {
  HeroUnitPrefabNodeConfig,
  initUnitPrefabConst,
  type LayoutTable,
  MonsterUnitPrefabNodeConfig,
  SpineBossConfig,
} from '#battle/display/layoutTables';
import { UnitAdditionalEffect } from '#battle/display/UnitAdditionalEffect';
import { ReleaseAllLabelEffect, UnitLabelEffect } from '#battle/display/UnitLabelEffect';
import { type PoolName, UnitPoolManager, unitPools } from '#battle/display/UnitPoolManager';
import { UnitToward } from '#battle/units/core/UnitConst';
import { effects } from '#content/battle/looks/effects';
import { heroes, monsters } from '#content/world';
import { ClipAnimationEvent } from '#engine/animation/clipAnimation';
import { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { director } from '#engine/director';
import { Node } from '#engine/node';
import { screen } from '#engine/screen';
import { Label } from '#engine/widgets/label';
import { Sprite } from '#engine/widgets/sprite';
import { AudioManager } from '#framework/audio/AudioManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { replaceService } from '#framework/services';
import { figure } from '#kit/figure';
import { openKitStage } from '#kit/stage.testing';
import { GameMapManager } from '#map/GameMapManager';
import { MapGameTime } from '#map/MapGameTime';
import { pb } from '#protocol/pb';
import { builtContent } from '#scripts/content/built';
import type { Area } from '#ui/helpers/areaOf';
import { MapCover } from '#ui/helpers/MapCover';
import { topBarHeight } from '#ui/topBar/topBarHeight';

// These tests use the built content and the real prefabs. The map is only a node.

const pools = UnitPoolManager.Instance;
/**
 * The settings service hands out this very object, so a test can switch the numbers off by
 * changing its field.
 */
const settings = { isShowDamageOn: true };
let map: Node;
/** The units that the map lists. Units that a test strikes needn't be among them. */
let fighters: unknown[];
let sounds: string[];
let nodeBeforeWarmUp: Node | null;

/**
 * Moves timers and frames forward together, since effects may wait on either. One second is 60
 * steps by default; a smaller `perSecond` passes long stretches with fewer, longer frames.
 */
async function run(seconds: number, perSecond = 60): Promise<void> {
  for (let i = 0; i < seconds * perSecond; i++) {
    await vi.advanceTimersByTimeAsync(1000 / perSecond);
    director.tick(1 / perSecond);
  }
}
/** Lets enough frames pass for the numbers to notice which units stand on the map. */
function noticeUnits(): void {
  for (let i = 0; i < 3; i++) director.tick(0.01);
}
function openMap(): void {
  map = openKitStage();
  const add = (node: Node) => map.add(node);
  const remove = (node: Node) => node.detach();
  const view = { addNode: add, addLabelUnit: add, removeNode: remove, removeLabelUnit: remove, getUnitList: () => fighters };
  // Stays configurable because each test defines it again for its own map.
  Object.defineProperty(GameMapManager.Instance, 'CurMapView', { value: view, configurable: true });
}
function unitAt(x: number, y: number, toward: UnitToward = UnitToward.Left) {
  const node = map.add(new Node());
  node.setPosition(x, y);
  // Height above the feet and height of the node, for each name that effects may ask for.
  const anchors: Record<string, number[]> = { Top: [100, 0], Middle: [40, 0], Bottom: [0, 0], CollisionNode: [40, 172] };
  return {
    node,
    isRelease: false,
    getToward: () => toward,
    getUnitController: () => ({ getSubNodeConfig: (name: string) => ({ name, x: 0, y: anchors[name][0], w: 50, h: anchors[name][1] }) }),
    // The face reaches from 49 to 85 above the feet, so its middle is at 67. The tests on covered
    // faces count on these numbers.
    readFace: (out: Area) => !!Object.assign(out, { left: x - 25, right: x + 25, bottom: y + 49, top: y + 85 }),
    getLabelEffectPos: () => [x, y + 100],
    getBlockCenter: () => ({ x, y }),
  };
}

beforeAll(async () => {
  vi.spyOn(console, 'info').mockImplementation(() => {});
  replaceService('SettingPanelModule', { Data: settings });
  // Must come before the tables, which are read through this loader from the built files.
  openResources(async path => JSON.parse(await readFile(join(builtContent(), 'resources', path), 'utf8')));
  await Promise.all([initUnitPrefabConst(), initUnitAnimationConst(), AnimRecordInit(), import('#art/folders/all')]);
  await UnitResManager.Instance.loadUnitSpine(monsters.fireDragon.resId);
  // Taken while the pools are still empty; a later test expects null here.
  nodeBeforeWarmUp = pools.getHeroNode();
  // Fake timers start only now, because the loading above works with real files. The warm-up, in
  // contrast, is spread over timers, and the two seconds below let it finish.
  vi.useFakeTimers();
  await pools.createCacheNode();
  await vi.advanceTimersByTimeAsync(2000);
});
beforeEach(() => {
  fighters = [];
  openMap();
  MapGameTime.init();
  sounds = [];
  Object.defineProperty(AudioManager, 'Instance', {
    value: { playSoundWithPath: (path: string) => sounds.push(path) },
    configurable: true,
  });
});
afterEach(async () => {
  // Lets running effects and numbers end by themselves first; the calls below collect what is
  // still there.
  await run(2, 10);
  UnitAdditionalEffect.recycleAllEffect();
  ReleaseAllLabelEffect();
  // Must happen before the map is destroyed, or pooled nodes that still hang on it would be
  // destroyed with it.
  FastNodePool.reset();
  map.destroy();
  // An animation still registered here would go on being updated in the next test.
  expect(animRecordSystem.size).toBe(0);
});

describe('the pools', () => {
  it('are warm after the launch, and make more when they run out', () => {
    const names = Object.keys(unitPools) as PoolName[];
    // Has to be the first look at the pools: later tests take nodes out, and the sizes would no
    // longer be those of the warm-up.
    expect(names.map(name => pools.sizeOf(name))).toEqual(names.map(name => unitPools[name].warm));
    expect([nodeBeforeWarmUp, pools.getStaticNode(), pools.getBuffEffectNode()]).toEqual([null, null, null]);
    // Three entries mean that the two nodes differ and that neither is null.
    expect(new Set([pools.getGuildHeroNode(), pools.getGuildHeroNode(), null]).size).toBe(3);
  });

  it('take each node back to its own pool, and rescue those still on a map when that map ends', () => {
    const boss = map.add(pools.getBossNode()!);
    const dragon = map.add(pools.getSpineBossNode()!);
    for (const node of [boss, dragon]) pools.recycleUnitNode({ node });
    // Recycling leaves the node on its map for the moment. Only the reset takes it off, in time
    // before the map and its children are destroyed.
    expect(boss.parent).toBe(map);
    FastNodePool.reset();
    map.destroy();
    // Index 1 is the dragon and 0 the boss, so each pool gives back the node that came from it.
    expect([pools.getSpineBossNode(), pools.getBossNode()].map(node => [boss, dragon].indexOf(node!))).toEqual([1, 0]);
  });
});

describe('the data of the sample world', () => {
  it('has all pictures of all records, and every effect and sound that an event names', async () => {
    const lacking: string[] = [];
    for (const name of AnimRecordList.keys()) {
      const sprites = spritesOf(name);
      const frames = ((await sprites.load()) && sprites.frames) || [];
      const isSound = frames.every(frame => frame.quads!().every(quad => quad.corners.every(Number.isFinite)));
      // A record needs at least one picture, no two pictures of the same name, and corners that
      // are real numbers.
      if (!frames.length || new Set(frames.map(frame => frame.name)).size < frames.length || !isSound) lacking.push(name);
      for (const [event, ...params] of Object.values(AnimEventList.get(name) ?? {}).flatMap(one => callsOf(one!)))
        for (const param of ['AttackStartCharge', 'AttackHittingSP'].includes(event) ? params.slice(1) : params)
          if (!(event === 'PlayAudio' ? param in AudioNames : AnimRecordList.has(`AdditionalEffect_${param}`)))
            lacking.push(`${name}: ${param}`);
    }
    expect(lacking).toEqual([]);
  });

  it.each([60, 20, 6])(
    'lets every attack of everybody hit once and end, and a charge hit as its warning ends, at %i frames a second',
    async rate => {
      const animation = map.add(pools.getMonsterNode()!).child('Animation')!.need(AnimationEx);
      // Bosses with a skeleton don't use these clips; a test of their own covers them below.
      const fighters = [...HeroAnimatorConfig, ...MonsterAnimatorConfig].filter(([id]) => !SpineBossConfig.has(id));
      for (const name of fighters.flatMap(([, clips]) => clips).filter(clip => clip.includes('Attack'))) {
        await animation.preload([name]);
        const began = director.time;
        const hits: number[] = [];
        let warned = 0;
        let isOver = false;
        for (const event of ['AttackHitting', 'AttackTriggerSkill']) animation.on(event, () => hits.push(director.time - began));
        // The event's parameter is added to the 1.5 seconds that are set as loop time below. The
        // sum is the moment at which the warning ends and the hit is due.
        animation.on('AttackStartCharge', extra => (warned = 1.5 + extra));
        animation.on(ClipAnimationEvent.Finished, () => (isOver = true));
        animation.play(name);
        animation.setLoopTime(1.5);
        // The limit of five seconds keeps a clip that never finishes from hanging the test; it
        // then fails by `isOver`.
        while (!isOver && director.time - began < 5) director.tick(1 / rate);
        expect([name, hits.length, isOver]).toEqual([name, 1, true]);
        // The allowance grows with the length of a frame: about 0.06 seconds at 60 frames a
        // second, about 0.44 at 6, where a hit can only fall on a coarse step.
        if (warned) expect(Math.abs(hits[0] - warned), name).toBeLessThan(0.02 + 2.5 / rate);
        animation.reset(true);
      }
    },
  );

  it("places a mage's life bar above his hat", () => {
    const top = (id: number) => HeroUnitPrefabNodeConfig.get(id)!.find(entry => entry.name === 'Top')!.y;
    expect(top(heroes.mage.id)).toBeGreaterThan(top(heroes.militia.id) + 25);
  });

  it('knows that a raging dragon king’s face is higher and larger, and where a beast’s is', () => {
    const faceOf = (table: LayoutTable, id: number, name = 'Face') => table.get(id)!.find(entry => entry.name === name)!;
    const king = faceOf(HeroUnitPrefabNodeConfig, heroes.dragonKing.id);
    const raging = faceOf(HeroUnitPrefabNodeConfig, heroes.dragonKing.id, 'Face_1');
    // `Face_1` is the face of the raging form, listed beside the ordinary one.
    expect([raging.y > king.y + 5, raging.w > king.w]).toEqual([true, true]);
    expect(faceOf(MonsterUnitPrefabNodeConfig, monsters.wolf.resId).x).toBeLessThan(-20);
  });

  it.each([...SpecialSkillConfig].flatMap(([id, skills]) => [...skills].map(([skill, points]) => [id, skill, points.length])))(
    "lets dragon %i's breath %i hit at each of its %i points",
    async (id, skill, points) => {
      const prefab = await UnitResManager.Instance.loadUnitSpine(id);
      const player = map.add(prefab!.instantiate()).need(SkeletonPlayer);
      const hits: unknown[] = [];
      // Notes the index of the point and whether the breath can be seen at that moment, so a hit
      // before the flame appears would fail too.
      player.on('AttackHittingSP', event => hits.push([event.int, player.node.child('Breath')!.opacity > 0]));
      player.setAnimation(0, `Attack_${skill}`);
      await run(3);
      expect(hits).toEqual(Array.from({ length: points }, (_, i) => [i, true]));
    },
  );
});

describe('an effect', () => {
  function play(id: number, self = unitAt(0, 0), target = unitAt(200, 300)): UnitAdditionalEffect {
    const effect = UnitAdditionalEffect.getAdditionEffect(id);
    effect.initEffect(self, target);
    effect.play();
    return effect;
  }

  // The columns give the parent, the position in it and the horizontal scale. On a unit only the
  // height of the anchor counts, such as 40 for the middle or 100 for the top. On the map the
  // unit's place is added: the sweep stands at 10 and 20 + 40 = 60. A negative scale mirrors the
  // effect for a unit that faces right.
  it.each([
    ['hit', 'target', 0, 40, -1],
    ['stunned', 'target', 0, 100, 1],
    ['poisoned', 'target', 0, 40, 2],
    ['fireCircle', 'self', 0, 0, 2],
    ['meteor', 'map', 200, 300, 1],
    ['sweep', 'map', 10, 60, -1],
  ] as const)('%s stands on the %s', (name, parent, x, y, scaleX) => {
    const self = unitAt(10, 20, UnitToward.Right);
    const target = unitAt(200, 300);
    const { node } = play(effects[name].id, self, target);
    expect([node.parent === { self: self.node, target: target.node, map }[parent], node.x, node.y, node.scaleX]).toEqual([
      true,
      x,
      y,
      scaleX,
    ]);
  });

  it("is faint over the team's ring, and opaque again on the next unit", () => {
    const fighter = unitAt(0, 0);
    // A child of this name is what makes the effect on the same unit turn faint.
    fighter.node.add(new Node('TeamRing'));
    const effect = play(effects.fireCircle.id, fighter);
    const { node } = effect;
    expect({ isVisible: node.visible, isSeen: node.opacity > 60, isFaint: node.opacity < 180 }).toEqual({
      isVisible: true,
      isSeen: true,
      isFaint: true,
    });
    effect.recycleEffect();
    const next = play(effects.fireCircle.id);
    // The same node comes back from the pool, so the faintness of its last use must have been
    // undone.
    expect([next.node === node, node.opacity]).toEqual([true, 255]);
  });

  it('is seen and heard once each time that its node is used, and goes back to its pool', async () => {
    // The second round shows that a used node starts anew, with its picture and its sound.
    for (let i = 0; i < 2; i++) {
      const effect = play(effects.cut.id);
      await run(0.05);
      expect(effect.node.children[0].need(Sprite).frame?.id).toContain('slash');
      await run(0.5);
      expect([effect.IsRecycled, effect.node.parent, UnitAdditionalEffect.liveCount]).toEqual([true, null, 0]);
    }
    expect(sounds).toEqual([AudioNames.SKILL_SWORD_01, AudioNames.SKILL_SWORD_01]);
  });

  it('plays only as many copies at once as it may, and plays again after refusals', async () => {
    // Asks for more than may play at once. The surplus is refused and must not be counted as live,
    // or the effect would stay blocked once the others have ended.
    for (let i = 0; i < 30; i++) play(effects.hit.id);
    expect(UnitAdditionalEffect.liveCount).toBe(effects.hit.config.maxPlayingCount);
    await run(1);
    expect([play(effects.hit.id).IsRecycled, UnitAdditionalEffect.liveCount]).toEqual([false, 1]);
  });

  it("doesn't stay on the node of a unit that has left", async () => {
    const target = unitAt(0, 0);
    play(effects.hit.id, target, target);
    await run(0.05);
    // The unit leaves while the effect hangs on its node. If it stayed there, it would turn up
    // again with whoever uses the node next.
    target.node.detach();
    await run(0.05);
    expect(target.node.children).toHaveLength(0);
  });

  // The picture points to the left at angle 0, so up needs -90, down 90 and right 180. The half
  // turn would put it upside down, which the negative vertical scale makes good. `FANS_H` isn't
  // turned at all but only mirrored.
  it.each([
    ['RECT', 1, 0, 180, 1, -1],
    ['FANS', 0, 1, -90, 1, 1],
    ['RECT', 0, -1, 90, 1, 1],
    ['FANS_H', 1, 0, 0, -1, 1],
  ] as const)('lies along a range %s that points to %i, %i', (type, x, y, angle, scaleX, scaleY) => {
    const range = {
      getSkillTargetRangeType: () => pb.SKILL_RANGE_TYPE[`SKILL_RANGE_TYPE_${type}`],
      getSkillRangePos: () => ({ x: 5, y: 6 }),
      getSkillRangeDirection: () => ({ x, y }),
    };
    const skill: EffectSkill = { getSkillEffectAry: () => [{ getSkillTargetData: () => range }] };
    const effect = UnitAdditionalEffect.getAdditionEffect(13005);
    effect.initSkillEffect(skill, unitAt(0, 0));
    const { node } = effect;
    expect([effect.spriteCount, node.x, node.angle, node.scaleX, node.scaleY]).toEqual([40, 5, angle, scaleX, scaleY]);
  });

  it('starts after its delay, less its advance', async () => {
    AdditionalEffectConfigMap.set(effects.judgement.id, { minDelaySeconds: 2, maxDelaySeconds: 2, advanceSeconds: 0.5 });
    const effect = play(effects.judgement.id);
    // The start is due after 2 - 0.5 = 1.5 seconds, so it lies between the checks at 1.4 and 1.6.
    await run(1.4);
    expect(effect.animation.isPlaying()).toBe(false);
    await run(0.2);
    expect(effect.animation.isPlaying()).toBe(true);
  });
});

describe('floating numbers', () => {
  const numbers = UnitLabelEffect.Instance;
  const shown = () => map.getComponentsInChildren(Label).map(label => label.string);

  it.each([
    [true, ['120', 'A300', 'MISS', '3', 'EXP 35']],
    [false, ['3', 'EXP 35']],
  ])('show what the setting allows (%s), and go after a second and a half', async (isOn, texts) => {
    settings.isShowDamageOn = isOn;
    const unit = unitAt(0, 0);
    numbers.onPlayDamageNumberAnimation(unit, 120);
    numbers.onPlayRealDamageNumberAnimation(unit, 300);
    numbers.onPlayMissNumberAnimation(unit);
    numbers.onPlayGatherNumberAnimation(unit, 3);
    numbers.onPlayPropLootExpNumberAnimation(unit, 35);
    // A unit that has been released gets no number, so the 4 is missing from both lists.
    numbers.onPlayGatherNumberAnimation({ ...unit, isRelease: true }, 4);
    // Put back before the checks, so that a failing one can't leave the numbers switched off for
    // later tests.
    settings.isShowDamageOn = true;
    await run(1.2);
    // After 1.2 seconds the numbers are fully faded but still on the map. Their nodes go shortly
    // afterwards, as the check at 1.6 seconds shows.
    expect([shown(), map.children.at(-1)!.y, map.children.at(-1)!.opacity]).toEqual([texts, 15, 0]);
    await run(0.4);
    expect(shown()).toEqual([]);
  });

  // Faded labels stay on the map for a while, so only those with some opacity count as seen.
  const seen = () => map.getComponentsInChildren(Label).filter(({ node }) => node.opacity);

  it('appear side by side and in rows; once these are full, only a critical one replaces the oldest', () => {
    const unit = unitAt(0, 2000);
    const texts = () => seen().map(label => label.string);
    for (let blow = 0; blow < 20; blow++) numbers.onPlayDamageNumberAnimation(unit, 100 + blow);
    const first = texts();
    // Nobody can have read the first numbers yet, so they stay.
    for (let blow = 0; blow < 5; blow++) numbers.onPlayDamageNumberAnimation(unit, 200 + blow);
    numbers.onPlayDamageNumberAnimation(unit, 777, true);
    // Neither the five ordinary blows nor the 777 find room. Its extra argument doesn't make it
    // critical, as only the 950 below gets through.
    expect([first.length > 4, first.length < 13, texts()]).toEqual([true, true, first]);
    numbers.onPlayCritDamageNumberAnimation(unit, 950);
    expect(texts()).toContain('950');
    const labels = seen().map(({ node }) => node);
    // Boxes may overlap by up to 8 pixels at the sides; rows that are 18 or more apart never count
    // as covering.
    const covers = (a: Node, b: Node) => Math.abs(a.x - b.x) < (a.width + b.width) / 2 - 8 && Math.abs(a.y - b.y) < 18;
    expect(labels.flatMap((a, i) => labels.slice(i + 1).filter(b => covers(a, b)))).toEqual([]);
    // The lowest row stands 130 above the unit's feet. Other tests place their faces and covers at
    // just this height.
    expect(Math.min(...labels.map(({ y }) => y))).toBe(2130);
  });

  it("take up no room once they are gone, even if the device's clock was set back meanwhile", async () => {
    const unit = unitAt(0, 2000);
    const strike = () => {
      for (let blow = 0; blow < 20; blow++) numbers.onPlayDamageNumberAnimation(unit, 100 + blow);
    };
    strike();
    // An hour back, the old numbers would seem to lie in the future. If their age came from this
    // clock, they would hold their places and the second round would find none.
    vi.setSystemTime(Date.now() - 3_600_000);
    await run(2);
    strike();
    expect(seen().length).toBeGreaterThan(0);
  });

  it('of an unneeded healing are shown once for a team, but not where other numbers stand', () => {
    const alone = unitAt(0, 1000);
    const friend = unitAt(120, 1000);
    const struck = unitAt(0, 2000);
    // Overrides only whether the unit has all its HP, which decides if the healing was needed.
    const heal = (unit: typeof alone, value: number, isWhole: boolean) =>
      numbers.onPlayHealingNumberAnimation({ ...unit, isFullHp: () => isWhole }, value);
    heal(alone, 30, true);
    heal(friend, 31, true);
    numbers.onPlayDamageNumberAnimation(struck, 120);
    heal(struck, 40, true);
    heal(struck, 50, false);
    // The 31 is left out because the 30 already speaks for the team nearby, and the 40 because a
    // damage number stands there. The 50 heals a real wound and is shown all the same.
    expect(shown()).toEqual(['30', '120', '50']);
  });

  it('of neighbours never read as one', () => {
    const chance = vi.spyOn(Math, 'random').mockReturnValue(0.5);
    // Each distance from 0 to 79 gets its own height, 300 apart, so the pairs don't disturb each
    // other.
    for (let apart = 0; apart < 80; apart++) {
      numbers.onPlayDamageNumberAnimation(unitAt(0, 300 * apart), 258);
      numbers.onPlayDamageNumberAnimation(unitAt(apart, 300 * apart), 58);
    }
    const labels = map.getComponentsInChildren(Label).flatMap(({ node }) => (node.opacity ? node : []));
    chance.mockRestore();
    // Digits are 12 pixels wide.
    const runsOn = (a: Node, b: Node) => Math.abs(a.x - b.x) < 2.5 * 12 + 6 && Math.abs(a.y - b.y) < 20;
    expect(labels.flatMap((a, i) => labels.slice(i + 1).filter(b => runsOn(a, b)))).toEqual([]);
    // Two for each of the 80 pairs: the gap must not be won by dropping a number.
    expect(labels).toHaveLength(160);
  });

  it('cover neither the face of a boss who is struck, nor faces and life bars behind a struck unit', () => {
    // The screen ends above this boss's head.
    const boss = { ...unitAt(0, 440), isBoss: () => true };
    for (const value of [120, 85, 3000, 42, 777]) numbers.onPlayDamageNumberAnimation(boss, value);
    // The inner edge of each number stays more than 40 pixels from the boss's middle, on either
    // side.
    expect(Math.min(...seen().map(({ node }) => Math.abs(node.x) - node.width / 2))).toBeGreaterThan(40);
    const before = seen().length;

    const face = -230;
    const bar = -160;
    const behind = {
      ...unitAt(0, face - 67),
      isBattleUnit: () => true,
      isDeathState: () => false,
      isBoss: () => false,
      isChief: () => false,
    };
    // Its position is relative to the unit's node, so the feet are subtracted to bring the bar to
    // the height of `bar`.
    const lifeBar = { node: { active: true, x: 0, y: bar - behind.node.y, width: 60, height: 10 } };
    fighters = [{ ...behind, getUnitController: () => ({ ...behind.getUnitController(), lifeBar }) }];
    // Numbers begin 130 above the feet, which is exactly the height of the face behind, so they
    // must give way.
    const unit = unitAt(0, face - 130);
    // The list of fighters is read only every few frames; without these the numbers wouldn't know
    // of the new one.
    noticeUnits();
    for (const value of [120, 85, 3000, 42, 777]) numbers.onPlayDamageNumberAnimation(unit, value);
    // The boss's numbers are still on the map and come first, so they are cut off.
    const over = seen()
      .slice(before)
      .map(({ node }) => node);
    const countOn = (y: number, half: number, height: number) =>
      over.filter(node => Math.abs(node.x) < half + 15 && Math.abs(node.y - y) < height / 2 + 10).length;
    expect([over.length > 2, countOn(face, 20, 36), countOn(bar, 30, 10)]).toEqual([true, 0, 0]);
  });

  it.each([
    ['who stands there', false, 67],
    ['who has fallen', true, 30],
  ])('of gains stand beside %s', (_, isDead, up) => {
    const feet = 3000;
    fighters = [{ ...unitAt(0, feet), isBattleUnit: () => true, isDeathState: () => isDead, isBoss: () => false }];
    noticeUnits();
    numbers.onPlayPropLootExpNumberAnimation(unitAt(0, feet + up), 90);
    const [{ node }] = map.getComponentsInChildren(Label);
    // Clear of the body at the side, below the feet, or above the top of the face at 85. The 40
    // and the 12 allow for half the size of the number itself.
    const isBeside = Math.abs(node.x) > 25 + 40 || node.y < feet - 12 || node.y > feet + 85 + 12;
    expect(isBeside).toBe(true);
  });

  it('are not blurred by older ones that fade below them', async () => {
    const unit = unitAt(0, 2000);
    numbers.onPlayCritDamageNumberAnimation(unit, 1593);
    // The first number is already fading by then. It has to vanish at once when the new one takes
    // its place, instead of showing through.
    await run(0.85);
    numbers.onPlayCritDamageNumberAnimation(unit, 1195);
    expect(seen().map(label => label.string)).toEqual(['1195']);
  });

  it("keep clear of what lies over the map, and numbers of gains stay within the screen's sides", () => {
    const card = map.add(new Node());
    card.setSize(92, 92);
    card.setPosition(-300, 130);
    // The component marks the node as something that lies over the map, which is what the numbers
    // look for.
    card.addComponent(MapCover);
    noticeUnits();
    numbers.onPlayDamageNumberAnimation(unitAt(-250, 0), 120);
    numbers.onPlayPropLootExpNumberAnimation(unitAt(700, 0), 90);
    const [blow, sum] = seen().map(({ node }) => node);
    // Half of the card is 46; the 18 and 12 allow for half the width and height of the number.
    expect(Math.abs(blow.x - card.x) > 46 + 18 || Math.abs(blow.y - card.y) > 46 + 12).toBe(true);
    // The unit stands at 700, far outside the side at 360, so the number has been moved inwards.
    expect(sum.x + sum.width / 2).toBeLessThan(360);
  });

  it('may lie under a faint menu, but not as high as the messages about the fight', () => {
    const menu = map.add(new Node());
    // The opacity is set on the parent, not on the disc that carries the mark, so it must be taken
    // from further up the tree.
    menu.opacity = 80;
    const disc = menu.add(new Node());
    disc.setSize(300, 92);
    disc.setPosition(0, 130);
    disc.addComponent(MapCover);
    noticeUnits();
    numbers.onPlayDamageNumberAnimation(unitAt(0, 0), 120);
    // The disc lies where the first number goes, and the number stays there, unlike beside the
    // opaque card of the test before.
    expect(Math.abs(seen()[0].node.y - 130)).toBeLessThan(20);

    const top = screen.height / 2 - topBarHeight - 79;
    // The first row would begin 20 below the limit, so twelve critical numbers stacked upwards
    // would soon pass it.
    for (let value = 900; value < 912; value++) numbers.onPlayCritDamageNumberAnimation(unitAt(0, top - 150), value);
    expect(Math.max(...seen().map(({ node }) => node.y))).toBeLessThanOrEqual(top);
  });

  it('of gains stand above each other', () => {
    const unit = unitAt(500, 2000);
    for (const value of [518, 10, 264]) numbers.onPlayPropLootNumberAnimation(unit, value);
    const rows = map.getComponentsInChildren(Label).map(({ node }) => node.y);
    const { y } = unit.getBlockCenter();
    // Three rows, 26 apart, centred on the unit's block.
    expect(rows.sort((a, b) => a - b)).toEqual([y - 26, y, y + 26]);
  });

  it('reuse a label with the same text, or else the one with the smallest number', async () => {
    const unit = unitAt(0, 0);
    // Makes sixty labels, 160 down to 101, far enough apart that none is refused. Two seconds
    // later all of them are free to be used again.
    for (let value = 160; value > 100; value--) numbers.onPlayDamageNumberAnimation(unitAt(0, 300 * value), value);
    const labels = new Map(map.getComponentsInChildren(Label).map(label => [label, label.string]));
    await run(2);
    for (const value of [130, 87, 130]) numbers.onPlayDamageNumberAnimation(unit, value);
    // The first 130 gets the label that already says so. No label says 87, so it takes the
    // smallest, 101. The label of 130 is in use by the time of the second one, which therefore
    // takes the next smallest, 102.
    expect(map.getComponentsInChildren(Label).map(label => labels.get(label))).toEqual(['130', '101', '102']);
    expect(shown()).toEqual(['130', '87', '130']);
  });
});

describe('a figure in a view', () => {
  it('shows the figure that was requested last, or none; returns to idling, and outlasts the map', async () => {
    const hero = figure(heroes.archer.id, 600);
    map.add(hero.node);
    const frame = () => hero.node.getComponentsInChildren(Sprite)[0].frame;
    // The first request is overtaken by the second and answers false, even if its pictures arrive
    // later.
    expect(await Promise.all([hero.show(heroes.mage.id), hero.show(monsters.wolf.resId)])).toEqual([false, true]);
    hero.play('Attack');
    await run(0.1);
    expect(frame()?.id).toContain('wolf/Attack');
    // Releases the pictures as the end of a map does. The figure's own must remain valid, which
    // the check after the attack confirms.
    ReleaseAnimRes();
    await run(8, 10);
    expect([frame()?.id.includes('wolf/Idle'), frame()?.isValid]).toEqual([true, true]);
    // There is no figure with this id, so the last one must disappear instead of staying in view.
    expect([await hero.show(1), frame()]).toEqual([false, null]);
  });
});
