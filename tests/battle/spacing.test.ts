/*
 * Measures where heroes, speech bubbles, warnings and menu parts end up, so that faces, graves and
 * life bars stay visible. Most tests build a team in the ring, let the game run and compare
 * distances between nodes or areas on the screen; the last three use the open world instead.
 * Faults are often gathered in a list and compared with an empty one at the end, so that a failure
 * names the units concerned. Monsters tend to get huge `Hp` and an `Atk` of 1, which keeps a fight
 * going without losses.
 */
import { afterEach, expect, it } from 'vitest';
import type { HeroUnit } from '#battle/units/hero/HeroUnit';
import type { WorldHero } from '#content/world';
import { heroes, monsters } from '#content/world';
import type { Point } from '#engine/node';
import type { BaseMapView } from '#map/BaseMapView';
import type { Area } from '#ui/helpers/areaOf';
import { enterWorld } from '../map/world';
import { endGame, type Game } from '../play/Game';
import { overlap } from '../play/overlap';
import { enterRing } from './ring';

afterEach(endGame);

/** The width of a hero's sprite, in pixels. */
const BODY = 70;
/** Horizontal and vertical distance in pixels below which a hero hides the face of another. */
const FACE = [60, 110] as const;
/** The gap that seven of eight samples exceed: heroes with the same goal may come closer for a moment. */
const mostly = (sorted: readonly number[]): number => sorted[sorted.length >> 3];

/** The areas of the heroes' speech bubbles on the screen. */
async function wordsOf(game: Game): Promise<Area[]> {
  const [{ HeroBubbleView }, { areaOf }] = await Promise.all([import('#battle/units/hero/HeroBubbleView'), import('#ui/helpers/areaOf')]);
  return game.shown(HeroBubbleView).map(({ ground }) => areaOf(ground));
}
/**
 * Returns the ids of the battle units, heroes and monsters alike, whose face lies inside the area.
 * A face counts as one point, 75 above the unit's node; a point exactly on the border is not
 * covered.
 */
const facesIn = ({ left, right, bottom, top }: Area, game: Game, view: BaseMapView): number[] =>
  view.getUnitList().flatMap(unit => {
    const { x, y } = game.client.nodeToScreen(unit.node, 0, 75);
    return unit.isBattleUnit() && x > left && x < right && y > bottom && y < top ? unit.UnitID : [];
  });

it('where there is room six heroes stand a body apart, at rest, in the fight and on the walk', async () => {
  const { game, sandbox, join } = await enterRing();
  const kinds: WorldHero[] = [heroes.knight, heroes.berserker, heroes.rogue, heroes.archer, heroes.mage, heroes.priest];
  const team = kinds.map(hero => join(hero, { level: 30 }));
  /** Samples the distance from each hero to his nearest neighbour for so many seconds. The smallest comes first. */
  async function gaps(seconds: number): Promise<number[]> {
    const found: number[] = [];
    // Four looks a second at six heroes give 24 distances per second. Two heroes who are nearest
    // to each other put the same distance in twice.
    for (let i = 0; i < seconds * 4; i++) {
      await game.run(0.25);
      for (const one of team) {
        const others = team.filter(hero => hero !== one);
        found.push(Math.min(...others.map(({ node }) => Math.hypot(node.x - one.node.x, node.y - one.node.y))));
      }
    }
    return found.sort((a, b) => a - b);
  }
  await game.run(2);
  // At rest the very smallest distance counts, so no sample may be too close.
  expect((await gaps(1))[0]).toBeGreaterThan(BODY);

  const pack = [-1, 0, 1].map(side => sandbox.spawn(monsters.golem.id, 200, 90 * side, { Hp: 1e6, Atk: 1 }));
  await game.until(() => pack.some(golem => !golem.isFullHp()), 'the first blow', 10);
  await game.run(1);
  // Four seconds give 96 samples, and `mostly` takes the one at index 96 >> 3 = 12. Up to twelve
  // samples may therefore be a body's width or less.
  expect(mostly(await gaps(4))).toBeGreaterThan(BODY);
  // Without this the heroes would still have someone to fight during the walk that is measured
  // next.
  for (const golem of pack) sandbox.releaseUnit(golem);

  // The steering holds until `lift()`, so the samples below are taken while the team is walking.
  await game.steer(-1, 0.3);
  await game.run(1);
  // Heroes close ranks a little on the walk.
  expect(mostly(await gaps(2))).toBeGreaterThan(0.85 * BODY);
  game.lift();
  await game.run(2);
  expect((await gaps(1))[0]).toBeGreaterThan(BODY);
});

it('words said in the midst of a fight cover no face, whoever leaps about', async () => {
  const { game, sandbox, join, view } = await enterRing();
  const kinds: WorldHero[] = [heroes.knight, heroes.berserker, heroes.rogue, heroes.archer, heroes.mage, heroes.priest];
  // Two heroes start on the same spot in each of three rows, at 0, 90 and 180, so the team begins
  // crowded.
  const team = kinds.map((hero, i) => join(hero, { level: 30 }, 0, 90 * (i % 3)));
  const pack = [-1, 0, 1, 2].map(side => sandbox.spawn(monsters.goblin.id, 90, 90 * side, { Hp: 1e6, Atk: 1 }));
  await game.until(() => pack.some(goblin => !goblin.isFullHp()), 'the first blow', 10);
  const hidden: string[] = [];
  for (const speaker of team) {
    speaker.getUnitController().showBubble('风里有木头的味道，附近有片好林子。', 1, 1000);
    await game.run(0.3);
    // A goblin steps behind the speaker, where the words are.
    pack[0].node.setPosition(speaker.node.x, speaker.node.y + 120);
    await game.run(0.3);
    for (let look = 0; look < 3; look++) {
      // If no bubble is on the screen, `words` is undefined and `facesIn` throws. The test thus
      // also demands that the words are still there at the third look.
      const [words] = await wordsOf(game);
      hidden.push(...facesIn(words, game, view).map(id => `${speaker.UnitID} hides ${id}`));
      await game.run(0.2);
    }
    // Gives these words time to go, because the next round looks at the first bubble it finds.
    await game.run(0.5);
  }
  expect(hidden).toEqual([]);
});

it('before a boss words stand beside the fight, neither on him nor on the numbers over his head', async () => {
  const { game, sandbox, join, view } = await enterRing();
  const team = [heroes.knight, heroes.berserker, heroes.archer, heroes.mage].map(hero => join(hero, { level: 30 }));
  // Keeps the heroes from warning of the boss's charge.
  game.client.services.HeroBubbleManager['isUnlocked'] = false;
  const boss = sandbox.spawn(monsters.stoneKing.id, 0, 200, { Hp: 1e7, Atk: 1 });
  await game.until(() => !boss.isFullHp(), 'the first blow', 10);
  await game.run(1);
  const faults: number[] = [];
  for (const speaker of team) {
    speaker.getUnitController().showBubble('大家稳住！', 1, 800);
    await game.run(0.6);
    const [words] = await wordsOf(game);
    expect(facesIn(words, game, view)).toEqual([]);
    // The two points span a box around the boss, from 80 left of his feet to 80 right of them and
    // 300 up. It takes in the space over his head where the numbers appear.
    const foot = game.client.nodeToScreen(boss.node, -80, 0);
    const crown = game.client.nodeToScreen(boss.node, 80, 300);
    if (overlap(words, { left: foot.x, right: crown.x, bottom: foot.y, top: crown.y })) faults.push(speaker.UnitID);
    await game.run(0.9);
  }
  expect(faults).toEqual([]);
});

it('the tail of a speech bubble crosses no face, though the heroes stand in a row', async () => {
  const { game, join, view } = await enterRing();
  const team = [heroes.knight, heroes.priest, heroes.mage].map(hero => join(hero, { level: 30 }));
  const [{ HeroBubbleView }, { MapCover }] = await Promise.all([
    import('#battle/units/hero/HeroBubbleView'),
    import('#ui/helpers/MapCover'),
  ]);
  const { x, y } = view.getTeamUnitPos()!;
  // Puts the heroes back on their places with every frame, 90 apart in one column. Left alone,
  // they would step aside and the tail would have no faces to avoid.
  game.onFrame.push(() => {
    for (const [row, hero] of team.entries()) hero.teleportToLocalPos(x, y + 90 * row);
  });
  // The speaker is the one in the middle, with a hero above and another below him.
  team[1].getUnitController().showBubble('还是家里暖和。', 1, 9000);
  await game.run(1);
  const [{ tail }] = game.shown(HeroBubbleView);
  // With a height of 0 the loop below would check nothing and the test would pass for no reason.
  expect(tail!.height).toBeGreaterThan(0);
  // Walks down the tail in steps of 5 and tests a square of 4 by 4 around each spot. `along`
  // stands on both sides of the comparison so that a failure tells how far down the face was hit.
  for (let along = 0; along < tail!.height; along += 5) {
    const spot = game.client.nodeToScreen(tail!, 0, -along);
    expect([along, MapCover.hidesHero({ left: spot.x - 2, right: spot.x + 2, bottom: spot.y - 2, top: spot.y + 2 })]).toEqual([
      along,
      false,
    ]);
  }
});

it("a fallen hero's last words can be read before he fades", async () => {
  const { game, sandbox, join } = await enterRing();
  const team = [heroes.knight, heroes.archer].map(hero => join(hero, { level: 30 }));
  await game.run(1);
  for (const hero of team) hero.getUnitController()['showTeamRing'](true);
  // One goblin on either side, strong enough to fell heroes quickly and too tough to be beaten
  // first.
  for (const side of [-1, 1]) sandbox.spawn(monsters.goblin.id, 90 * side, 0, { Hp: 1e6, Atk: 1e6 });
  await game.until(() => team.some(hero => hero.isDeathState()), 'the first to fall', 10);
  const speaker = team.find(hero => hero.isDeathState())!;
  await game.run(2.5);
  // 2.5 seconds after his fall the speaker must still be fully opaque, with his bubble open.
  // Fading to 100 is expected only once the words are over.
  expect([speaker.getUnitController().isBubbleActive(), speaker.node.opacity]).toEqual([true, 255]);
  await game.until(() => team.every(hero => hero.isDeathState()), 'the last to fall', 10);
  await game.run(2);
  // Only the first to fall had last words, and they are over.
  expect(team.map(hero => [hero.getUnitController().isBubbleActive(), hero.node.opacity])).toEqual([
    [false, 100],
    [false, 100],
  ]);
});

it('small talk covers no face and no other words, and ends when a fight begins; talk about a fight ends with the fight', async () => {
  const { game, sandbox, join, view } = await enterRing();
  const kinds: WorldHero[] = [heroes.knight, heroes.berserker, heroes.rogue, heroes.archer, heroes.mage, heroes.priest];
  const team = kinds.map(hero => join(hero, { level: 30 }));
  await game.run(2);
  const faults: string[] = [];
  for (const [at, speaker] of team.entries()) {
    // The neighbour in the list speaks too, and the last hero is paired with the first: (5 + 1) %
    // 6 = 0.
    const second = team[(at + 1) % team.length];
    speaker.getUnitController().showBubble('出发吧，前面一定有宝藏！', 1, 1500);
    second.getUnitController().showBubble('到了！看看附近有什么。', 1, 1500);
    await game.run(0.6);
    const both = await wordsOf(game);
    expect(both).toHaveLength(2);
    for (const words of both) faults.push(...facesIn(words, game, view).map(id => `${speaker.UnitID} or ${second.UnitID} hides ${id}`));
    const [one, other] = both;
    // The largest of the four separations: positive if the bubbles are apart in at least one
    // direction, negative if they overlap in both. With x from 0 to 100 and 95 to 200, and y from
    // 0 to 40 and 10 to 50, it is -5, a fault; an overlap of up to 2 is let pass.
    const gap = Math.max(one.left - other.right, other.left - one.right, one.bottom - other.top, other.bottom - one.top);
    if (gap < -2) faults.push(`${speaker.UnitID} and ${second.UnitID} speak across each other`);
    // A bubble left over from this pair would spoil the count of two in the next round.
    await game.until(() => !team.some(hero => hero.getUnitController().isBubbleActive()), 'silence', 10);
  }
  expect(faults).toEqual([]);

  // The time given is far longer than the test runs, so if the words vanish, it is the fight that
  // ended them.
  team[0].getUnitController().showBubble('出发吧，前面一定有宝藏！', 1, 60_000);
  await game.run(0.5);
  expect(await wordsOf(game)).toHaveLength(1);
  const golem = sandbox.spawn(monsters.golem.id, 200, 0, { Hp: 1e6, Atk: 1 });
  await game.until(() => !golem.isFullHp(), 'the first blow', 10);
  expect(await wordsOf(game)).toEqual([]);
  const { HeroBubbleManager } = game.client.services;
  // The same call is made again after the fight. Here it must bring up no words, there it must,
  // which shows that the fight is what holds small talk back.
  HeroBubbleManager.onMoveWithJoyStick();
  await game.run(0.5);
  expect(await wordsOf(game)).toEqual([]);
  // Words about the fight may appear during it. They too get a long time, so that their end has to
  // come from the golem's removal.
  team[0].getUnitController().showBubble('你们小心！', 1, 60_000);
  await game.run(0.5);
  expect(await wordsOf(game)).toHaveLength(1);
  sandbox.releaseUnit(golem);
  await game.run(3);
  expect(await wordsOf(game)).toEqual([]);
  HeroBubbleManager.onMoveWithJoyStick();
  await game.run(0.5);
  expect(await wordsOf(game)).not.toEqual([]);
});

it('the warning of a charge lies on nobody, also when the team fights below its leader', async () => {
  const { game, sandbox, join, view } = await enterRing();
  const team = [heroes.knight, heroes.berserker, heroes.rogue].map(hero => join(hero, { level: 30 }));
  // Standing at -200, the golem draws the team to below its starting place, which is the case the
  // title speaks of.
  const golem = sandbox.spawn(monsters.golem.id, 0, -200, { Hp: 1e6, Atk: 1 });
  await game.until(() => !golem.isFullHp(), 'the first blow', 10);
  const [{ AlarmView }, { areaOf }] = await Promise.all([import('#battle/units/hero/AlarmView'), import('#ui/helpers/areaOf')]);
  const { nodeToScreen } = game.client;
  team[0].getUnitController().showBubble('快离开红色区域！', 2, 3000);
  await game.run(0.6);
  for (let look = 0; look < 8; look++) {
    // Throws if the warning is no longer shown, so it has to stay up for all eight looks.
    const [{ ground }] = game.shown(AlarmView);
    const { left, right, bottom, top } = areaOf(ground);
    // A unit counts as a vertical line from its feet to 100 above them. It is hidden if that line
    // lies between the sides of the warning and reaches into its height, so more than the face has
    // to stay free.
    const hidden = view.getUnitList().filter(({ node }) => {
      const foot = nodeToScreen(node, 0, 0);
      const brow = nodeToScreen(node, 0, 100);
      return foot.x > left && foot.x < right && foot.y < top && brow.y > bottom;
    });
    expect(hidden.filter(unit => unit.isBattleUnit()).map(({ UnitID }) => UnitID)).toEqual([]);
    await game.run(0.25);
  }
});

it("heroes stand around a leader who is stopped by a wall, and don't push into each other", async () => {
  const { game, join, view } = await enterRing();
  const kinds: WorldHero[] = [heroes.knight, heroes.berserker, heroes.rogue, heroes.archer, heroes.mage, heroes.priest];
  const team = kinds.map(hero => join(hero, { level: 30 }));
  const leader = view.getTeamUnit()!.getUnitController();
  // Walks left until the edge stops the leader. The steering is kept up while the distances are
  // taken, so the others go on pressing towards him.
  await game.steer(-1, 0);
  await game.until(() => leader.isBlocking, 'the edge of the map', 30);
  await game.run(2);
  const near: number[] = [];
  for (let i = 0; i < 12; i++) {
    await game.run(0.25);
    // `slice(0, at)` pairs each hero with those before him, so a pair is counted once. Six heroes
    // make 15 pairs, and twelve looks make 180 distances.
    for (const [at, one] of team.entries())
      for (const other of team.slice(0, at)) near.push(Math.hypot(one.node.x - other.node.x, one.node.y - other.node.y));
  }
  // Of the 180 distances at most 17 may be shorter than a body.
  expect(near.filter(gap => gap < BODY).length / near.length).toBeLessThan(0.1);
  game.lift();
});

it('a hero who waits behind another at a wall moves up when that one falls', async () => {
  const { game, join, view } = await enterRing();
  const team = [heroes.knight, heroes.berserker, heroes.rogue].map(hero => join(hero, { level: 30 }));
  const leader = view.getTeamUnit()!;
  // Reads both nodes anew at each call, so the same function serves before and after the move.
  const away = ({ node }: HeroUnit) => Math.hypot(node.x - leader.node.x, node.y - leader.node.y);
  await game.steer(-1, 0);
  await game.until(() => leader.getUnitController().isBlocking, 'the edge of the map', 30);
  await game.run(3);
  // Sorts by distance from the team unit: `first` is the nearest and `second` the one waiting
  // behind him.
  const [first, second] = team.sort((one, other) => away(one) - away(other));
  const before = away(second);
  // The fall of the title comes from this call. The distance of the second hero has to be taken
  // before it, since he starts to move up afterwards.
  first.oreMagVue(1e9);
  await game.run(2);
  // Makes sure that he really had to wait further off; otherwise being close at the end would
  // prove nothing.
  expect(before).toBeGreaterThan(BODY);
  expect(away(second)).toBeLessThan(BODY);
  game.lift();
});

it('heroes at rest who stand behind each other step aside until each can be seen', async () => {
  const { game, join, view } = await enterRing();
  const team = [heroes.knight, heroes.priest, heroes.mage, heroes.berserker].map(hero => join(hero, { level: 30 }));
  await game.run(2);
  const { x, y } = view.getTeamUnitPos()!;
  // Places the four at +130, +42, -46 and -134 in one column. Neighbours are 88 apart, less than
  // the 110 of `FACE`, while the next but one is 176 away. That gives the three hidden pairs
  // expected below.
  for (const [row, hero] of team.entries()) hero.teleportToLocalPos(x, y + 130 - 88 * row);
  const hidden = () =>
    team.flatMap((a, i) =>
      team.slice(i + 1).filter(b => Math.abs(a.node.x - b.node.x) < FACE[0] && Math.abs(a.node.y - b.node.y) < FACE[1]),
    ).length;
  expect(hidden()).toBe(3);
  await game.until(() => !hidden(), 'room for all', 5);
  const places = () => team.map(({ node }) => [node.x, node.y]);
  // Gives the last hero time to come to a stop.
  await game.run(1);
  const before = places();
  // The places must be exactly the same three seconds later, so heroes who keep shuffling about
  // fail the test even if everyone can be seen.
  await game.run(3);
  expect(places()).toEqual(before);
});

it("the task's card is faint over a boss's life bar, even if it doesn't reach his face", async () => {
  const { game, maps, monsters: found, putAt, somewhereIn } = await enterWorld();
  const { SmallInFight } = await import('#tasks/story/SmallInFight');
  const { MapCover } = await import('#ui/helpers/MapCover');
  const { areaOf } = await import('#ui/helpers/areaOf');
  const [{ card }] = game.shown(SmallInFight);
  await putAt(somewhereIn(12));
  const [boss] = found(monsters.stoneKing.id);
  // The life bar is used further down, so the boss has to be loaded first.
  await game.until(() => boss.isLoad());
  maps.pauseMapView();
  await game.run(1.5);
  expect(card.opacity).toBe(225);
  boss.onShowHpProgress();
  const bar = areaOf(boss.getUnitController().lifeBar!.node);
  const place = areaOf(card);
  // Shifts the boss by the distance between bar and card on the screen. The left edges then meet,
  // and the top of the bar reaches just 10 above the card's lower edge.
  boss.setPosition(boss.node.x + place.left - bar.left, boss.node.y + place.bottom + 10 - bar.top);
  await game.run(0.5);
  // `hidesChief` has to be false, which shows that the card turned faint because of the bar and
  // not because of his face.
  expect([MapCover.hidesChief(place), card.opacity]).toEqual([false, 120]);
});

/** Puts the team on the fresh grave of the stone king, with no other monster near. */
async function enterAtGrave() {
  const world = await enterWorld();
  const { game, view, putAt, somewhereIn, monsters: found } = world;
  await putAt(somewhereIn(12));
  const [boss] = found(monsters.stoneKing.id);
  await putAt(boss.getRealPosition());
  // With a single point of life left, the next blow that hurts him brings him down, and the team
  // standing there deals it.
  boss.Attribute.setHp(1);
  await game.until(() => boss.isDeathState(), 'his fall', 20);
  // The boss himself has to stay, because his grave is looked up in the unit list afterwards.
  for (const one of found()) if (one !== boss) world.world.removeUnitAtAll(one);
  await game.run(3);
  const { node: grave } = view()
    .getUnitList()
    .find(unit => unit.isGrave())!;
  return { ...world, grave };
}

it("no hero rests in front of or behind a boss's grave, so that its countdown can be read", async () => {
  const { game, view, putAt, grave } = await enterAtGrave();
  await putAt({ x: grave.x - 120, y: grave.y });
  const hidesIt = ({ node }: HeroUnit) => Math.abs(node.x - grave.x) < FACE[0] && Math.abs(node.y - grave.y) < FACE[1];
  // Some hero must stand over the grave at first. If none did, the check after eight seconds would
  // pass without anyone having stepped aside.
  expect(view().getHeroUnitList().some(hidesIt)).toBe(true);
  await game.run(8);
  expect(view().getHeroUnitList().filter(hidesIt)).toEqual([]);
});

it("the menu doesn't hide a boss's grave: the task and the icons are faint over it", async () => {
  const { game, team, view, world, putAt, grave } = await enterAtGrave();
  // The task's card gives way to chests, too, so there must be none.
  for (const chest of view()
    .getUnitList()
    .filter(unit => unit.isChest()))
    world.removeUnitAtAll(chest);
  const { SmallInFight } = await import('#tasks/story/SmallInFight');
  const { nodeToScreen } = game.client;
  const [{ card }] = game.shown(SmallInFight);
  const icon = game.all('福利')[0].parent!;
  /** Moves the team so that the grave lies at this place of the screen. */
  const bringUnder = async (place: Point) => {
    // The view follows the team, so a step of the team moves the grave the other way on the
    // screen. If the stone is at 500 and should be at 100, the team goes 400 to the right. The aim
    // is 40 above the grave's foot.
    const { x, y } = team();
    const stone = nodeToScreen(grave, 0, 40);
    await putAt({ x: x + stone.x - place.x, y: y + stone.y - place.y });
    await game.run(3);
  };
  // Far below the grave neither the card nor the icon lies over it, which gives the full opacity
  // to compare with.
  await putAt({ x: grave.x + 60, y: grave.y - 700 });
  await game.run(3);
  // Taken while the card is untouched: a point 60 to the right of its node's origin, under which
  // the grave is brought next.
  const whole = nodeToScreen(card, 60, 0);
  expect([card.opacity, icon.opacity]).toEqual([255, 255]);
  await bringUnder(whole);
  expect(card.opacity).toBe(120);
  // The grave leaves the card for the icon here, so the two are tested one after the other.
  await bringUnder(nodeToScreen(icon, 0, 0));
  expect(icon.opacity).toBeLessThan(128);
});
