/*
 * Climbs the two awakening ladders, one shared by the heroes of an element and one for a single
 * hero's skills. Most tests open the ladder from a hero's window, light nodes through `light`, and
 * compare the lock states in the client's track with titles, stones and power. Each ladder can
 * hold back the other: the skills appear after some element lights, and a later element grade
 * waits for skills. The random climb leaves out the screens and checks the client's own updates
 * against freshly fetched data.
 */
import { afterEach, expect, it } from 'vitest';
import { chance, pick } from '#art/brush/chance';
import { elementTracks, LAST_AWAKENING } from '#content/growth/awakening';
import { elements, heroes, type WorldHero } from '#content/world';
import type { AwakeTrack } from '#heroes/growth/elementAwake/BaseAwakeSingleData';
import type { AwakeModule } from '#heroes/growth/elementAwake/lighting';
import { LitNodes } from '#peer/rules/awakening';
import { richHero } from '#peer/rules/heroInfos';
import { Team } from '#peer/rules/Team';
import { rows } from '#peer/tables';
import { pb } from '#protocol/pb';
import { openHero, recordOf, setStock, stockOf } from '#tests/heroes/play';
import { type EnterOptions, endGame, Game } from '#tests/play/Game';
import { reopened } from '#tests/play/reopened';
import { requestsTo } from '#tests/social/play';

afterEach(endGame);

const { stormSage, rogue, knight } = heroes;
/**
 * Short names keep the tables of states readable. `OPEN` is a node that can be lit now, and
 * `PASSED` is the side of a pair that lost its turn when the other was lit.
 */
const { LOCK_STATE_LOCKED: LOCKED, LOCK_STATE_UNLOCKABLE: OPEN, LOCK_STATE_USEABLE: LIT, LOCK_STATE_UNUSEABLE: PASSED } = pb.LOCK_STATE;
const STORM_STONE = elementTracks.paralysis.stone;
const DARK_STONE = elementTracks.dark.stone;

/**
 * The client's modules are imported on demand, and each test calls this only after its game has
 * been entered.
 */
const modules = async () => ({
  ofElements: (await import('#heroes/growth/elementAwake/ElementFeatureAwakeModule')).ElementFeatureAwakeModule.Instance,
  ofSkills: (await import('#heroes/growth/elementAwake/ElementSkillAwakeModule')).ElementSkillAwakeModule.Instance,
});
const statesOf = (track: AwakeTrack) => track.getTotalShowLineDatas().map(line => line.getItemDatas().map(item => item.lockState));

async function openLadder(hero: WorldHero, options?: EnterOptions): Promise<Game> {
  const game = await Game.enter(options);
  await openHero(game, hero, '觉醒');
  await game.tap('HeroAwakeningView/elementBtn');
  await game.run(1.5);
  return game;
}
/**
 * Finds the row by the level written on it, not by its position in the list. A line that isn't on
 * the screen gives undefined, and the tap that follows then throws.
 */
async function rowOf(game: Game, line: number) {
  const { BaseElementAwakeListItem } = await import('#heroes/growth/elementAwake/views/BaseElementAwakeListItem');
  return game.shown(BaseElementAwakeListItem).find(row => row.levelTexts[0].string === String(line))!;
}
/**
 * The places a node can have in a row: alone, on either side of a pair, or as the full node that
 * also lights what is still dark in its grade.
 */
type Place = 'singleItem' | 'leftItem' | 'rightItem' | 'fullItem';
async function tapNode(game: Game, line: number, place: Place): Promise<void> {
  await game.tap((await rowOf(game, line))[place].clickBtn);
}
/**
 * Lighting takes two taps, one on the node and one in the window that it opens. The wait lets the
 * effect end, so that the next tap isn't blocked.
 */
async function light(game: Game, line: number, place: Place): Promise<void> {
  await tapNode(game, line, place);
  await game.tap('ElementAwakeUnLockView/clickBtn');
  await game.run(1.5);
}

it('lights one side of a pair, brings the tab of skills, and the hero grows by both', async () => {
  const game = await openLadder(stormSage);
  const track = (await modules()).ofElements.getStoredTrack(elements.paralysis.id)!;
  const powers = [recordOf(game, stormSage).PowerVal];
  const skillTab = () => game.texts('ElementAwakeView').includes('技能觉醒');
  await light(game, 2, 'rightItem');
  expect(statesOf(track)).toEqual([[LIT], [PASSED, LIT], [OPEN], [LOCKED, LOCKED], [LOCKED]]);
  expect([(await rowOf(game, 3)).singleItem.lockedNode.active, skillTab()]).toEqual([false, false]);
  await light(game, 3, 'singleItem');
  // Power is noted between the two kinds of light, so the check below can tell that each of them
  // raised it by itself.
  powers.push(recordOf(game, stormSage).PowerVal);
  await game.tap('ElementAwakeView/技能觉醒');
  await game.read('技能觉醒 0级');
  await light(game, 1, 'singleItem');
  await game.read('技能觉醒 1级');
  expect([powers[1] > powers[0], recordOf(game, stormSage).PowerVal > powers[1], stockOf(game, STORM_STONE)]).toEqual([true, true, 44]);
  // The peer keeps the rate in ten-thousandths: 300 is the 3% that the attribute window shows
  // below.
  expect(richHero(game.player, stormSage.id).AttrInfos).toContainEqual({
    AttrType: pb.ATTR_TYPE.ATTR_TYPE_SKILL_NORMAL_DMG_INCR_RATE,
    Value: 300,
  });

  await game.tap('attrBtn');
  await game.read('普攻增伤+3%');
  await game.close();
  await game.tap('ElementAwakeView/元素觉醒');
  await game.run(1);
  // Only two elements are open, so the arrow goes from storm to dark and then round to storm
  // again, which has its three lit lines.
  for (const title of ['暗影系觉醒 4级', '雷霆系觉醒 3级']) {
    await game.tap('ElementAwakeView/rightBtn');
    await game.read(title);
    await game.run(1);
  }
  expect(await reopened(game)).toEqual([]);
});

it('lights the rest of a grade line by line for the price of all, and frees the input at the end', async () => {
  const game = await openLadder(rogue);
  await tapNode(game, 5, 'fullItem');
  expect(game.texts('ElementAwakeUnLockView')).toContain('6');
  const second = await rowOf(game, 2);
  const fourth = await rowOf(game, 4);
  const fifth = await rowOf(game, 5);
  // Numbers the nodes in the order in which they should light up, from the lowest line to the
  // highest.
  const waiting = new Map([second.rightItem, fourth.leftItem, fifth.fullItem].map((view, i) => [view, i]));
  await game.press('ElementAwakeUnLockView/clickBtn');
  for (const [view, i] of waiting) {
    await game.until(() => view.activedEffect.node.active, `light ${i}`, 2);
    // When one node lights up, no later one may be lit yet. This is what proves the order, since
    // waiting for each in turn would also pass if all came at once.
    expect([...waiting].filter(([later, j]) => j > i && later.activedEffect.node.active)).toEqual([]);
    expect(game.all('blocker')).toHaveLength(1);
  }
  await game.run(3);
  // The single blocker that held back input during the whole chain must be gone, or the player
  // could tap nothing more.
  expect([game.all('blocker').length, stockOf(game, DARK_STONE)]).toEqual([0, 44]);
  await light(game, 6, 'singleItem');
  await game.read('暗影系觉醒 6级');
});

it('shows the attack that a light has brought in the window of a hero on the bench', async () => {
  const game = await openLadder(stormSage);
  const { atkHpOf } = await import('#heroes/team/widgets/HeroAtkHpView');
  // Calculated anew at each call, so the same function gives the value before and after the light.
  // The number is also what the hero's window must show once the ladder is closed.
  const attack = () => Number(atkHpOf(recordOf(game, stormSage)).atk);
  const before = attack();
  await light(game, 2, 'leftItem');
  await game.close();
  expect(attack()).toBeGreaterThan(before);
  await game.read(String(attack()));
});

it('every element has a hero who can open it', () => {
  const openers = rows('HeroList').filter(hero => hero.ElementAwakeSwitch);
  // Comparing the sets checks both directions: no element lacks a hero who can open it, and no
  // such hero has an element outside the world's list. The hero's first feature type is taken as
  // the element.
  expect(new Set(openers.map(hero => hero.FeatureType[0]))).toEqual(new Set(Object.values(elements).map(({ id }) => id)));
});

it("locks the next grade until a hero's skills are awakened far enough, and then opens it", async () => {
  const game = await openLadder(rogue, { before: player => player.part(LitNodes).byHero.set(rogue.id, [10]) });
  await light(game, 5, 'fullItem');
  await game.run(2);
  await tapNode(game, 6, 'singleItem');
  await game.read('1名同系英雄的技能觉醒达到2级后解锁');
  // Closes the window that names the condition, because it covers the tabs.
  await game.tapBeside();
  await game.tap('ElementAwakeView/技能觉醒');
  await game.run(1);
  await light(game, 2, 'leftItem');
  expect(statesOf((await modules()).ofElements.getStoredTrack(elements.dark.id)!)[5]).toEqual([OPEN]);
});

it('sends nothing without the stones, and shows the ways to them', async () => {
  const game = await openLadder(stormSage, { before: player => setStock(player, STORM_STONE, 1) });
  // Recording has to begin before the tap, or a request sent by it would be missed.
  const requests = requestsTo(game);
  await light(game, 2, 'leftItem');
  // One stone is less than the price, so the window of ways to get more takes the place of the one
  // that would light the node.
  expect([game.isOpen('CommonGetWayView'), game.isOpen('ElementAwakeUnLockView')]).toEqual([true, false]);
  expect(requests).not.toContain(pb.ElementAwakeUpgradeReq.typeName);
});

it('shows a light whose reply was lost, and goes on from there', async () => {
  const game = await openLadder(stormSage);
  // The peer carries out the upgrade and only its reply is lost, so the stones are already spent
  // on its side. The client has to find this out within the 30 seconds below.
  game.peer.controls.on(pb.ElementAwakeUpgradeReq, { loseReply: true });
  await light(game, 2, 'leftItem');
  await game.run(30);
  await game.read('雷霆系觉醒 2级');
  expect(stockOf(game, STORM_STONE)).toBe(game.player.count(STORM_STONE));
  await light(game, 3, 'singleItem');
  await game.read('雷霆系觉醒 3级');
  // Two lights were paid once each. The first test lights a third node from the same start and
  // ends at 44.
  expect(stockOf(game, STORM_STONE)).toBe(46);
});

it('opens an element when one of its heroes awakens for the last time', async () => {
  const game = await Game.enter({
    // One awakening short of the last, so the single one made below is what opens the element.
    before: player => Object.assign(player.part(Team).hero(knight.id), { star: 10, awake: LAST_AWAKENING - 1 }),
  });
  await game.open('ElementAwakeAttrView', 0, 0, elements.holy.id);
  await game.read('1名同系英雄觉醒至15阶后解锁');
  await game.close();
  await openHero(game, knight, '觉醒');
  await game.tap('goBtn');
  await game.tap('awakeingBtn');
  await game.run(3);
  await game.close();
  await game.tap('HeroAwakeningView/elementBtn');
  await game.read('圣光系觉醒 1级');
});

it('matches a fresh fetch after every step of a random climb of both tracks', async () => {
  const game = await Game.enter({ before: player => setStock(player, STORM_STONE, 999) });
  const { ofElements, ofSkills } = await modules();
  const random = chance(5);
  // Pairs each module with the fetch for its track. The order must match that of `tracks`, because
  // one random index serves both.
  const roads: { module: AwakeModule; fetch(): Promise<AwakeTrack | undefined> }[] = [
    { module: ofElements, fetch: () => ofElements.getElementAwakeInfo(elements.paralysis.id) },
    { module: ofSkills, fetch: () => ofSkills.getElementSkillAwakeData(stormSage.id) },
  ];
  // The awake data is copied, since the fetch may change the same object and the kept summary
  // would then change along with it.
  const summary = (track: AwakeTrack) => [statesOf(track), track.getLastActivedLine(), { ...track.getAwakeData() }];
  const tracks: AwakeTrack[] = [(await game.finish(roads[0].fetch()))!, (await game.finish(roads[1].fetch()))!];
  for (let step = 0; step < 90; step++) {
    const which = pick([0, 1], random);
    const { module, fetch } = roads[which];
    const track = tracks[which];
    const open = track.getTotalShowLineDatas().flatMap(line => line.getItemDatas().filter(item => item.lockState === OPEN));
    // A finished track has no open node left, so the step is skipped while the other track goes on
    // climbing.
    if (!open.length) continue;
    const item = pick(open, random);
    expect(
      await game.finish<unknown>(item.lightsAll ? module.upgradeAllElementAwake(item.flag, item.grade) : module.upgradeElementAwake(item)),
    ).toBeTruthy();
    const kept = summary(track);
    // Marking the track as dirty makes the module ask the peer again instead of answering from
    // what it holds. Only then is the comparison one between the client's own update and the
    // peer's state.
    track.isDirty = true;
    await game.finish<unknown>(fetch());
    expect(kept).toEqual(summary(track));
  }
  // Shows that 90 steps were enough to bring both tracks to their top, so every grade has been
  // compared on the way.
  expect(tracks.map(track => [track.getAwakeData().getLevel(), track.getAwakeData().getIsMaxGrade()])).toEqual([
    [15, true],
    [15, true],
  ]);
  expect(stockOf(game, STORM_STONE)).toBe(game.player.count(STORM_STONE));
});
