/*
 * Tests how heroes gain levels, stars, awakening stages and assistants, mostly by tapping through
 * the hero pages and comparing the client's records with the server's player. Expected stocks are
 * worked out from the price formulas before the tap that spends them. Several tests put rules on
 * `game.peer.controls`, which refuse, delay or drop replies to one kind of request, to see that
 * the client ends up in step with the server. A change made to `game.player` after the start is
 * one that the client has to find out about.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { heroItemsForLevelUp, heroItemsForStar, meatForLevelUp, stonesForAwakening } from '#content/formulas';
import { clipOf } from '#content/items/items';
import { heroes } from '#content/world';
import { teamPower } from '#peer/rules/heroInfos';
import { Team } from '#peer/rules/Team';
import { pb } from '#protocol/pb';
import type { NoviceTarget } from '#tasks/core/NoviceTarget';
import { endGame, Game } from '#tests/play/Game';
import { reopened } from '#tests/play/reopened';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { NoviceStartPoint } from '#ui/menu/NoviceStartPoint';
import { openHero, recordOf, setStock, stockOf, teamOf, unitOf } from './play';

afterEach(endGame);

const { knight, miner, dragonKing, moonGoddess, frostQueen } = heroes;
const { PROP_ID_MEAT, PROP_ID_COIN, PROP_ID_AWAKE_STONE } = pb.PROP_ID;
/**
 * The knight starts at level 40, so this is what his first level-up takes, and the next line has
 * the price of his second.
 */
const price = meatForLevelUp(40);
const nextPrice = meatForLevelUp(41);

it('levels a hero: cost, power, top bar and the unit on the map follow', async () => {
  const game = await Game.enter();
  const attack = unitOf(game, knight).Attribute.getAtk();
  const power = teamOf(game).Data.StartingPowerVal.Value;
  // This and the next line are the stocks expected after the level-up, so they have to be worked
  // out before the tap.
  const meat = stockOf(game, PROP_ID_MEAT) - price;
  const clips = stockOf(game, clipOf(knight)) - heroItemsForLevelUp(40);
  await openHero(game, knight);
  await game.tap('upgradeBtn');
  await game.run(1);
  const hero = recordOf(game, knight);
  expect([hero.Level, stockOf(game, PROP_ID_MEAT), stockOf(game, clipOf(knight))]).toEqual([41, meat, clips]);
  expect(teamOf(game).Data.StartingPowerVal.Value).toBeGreaterThan(power);
  // The page has to show the meat left against the price of the next level, besides the new power
  // of the hero and of the team.
  for (const text of [`${meat}/${nextPrice}`, hero.PowerVal, teamOf(game).Data.StartingPowerVal.Value]) await game.read(String(text));
  expect(unitOf(game, knight).Attribute.getAtk()).toBeGreaterThan(attack);

  // The hero is at 41. Three taps take him to 44, and the fourth meets the limit that the team's
  // level sets, which the message tells.
  for (let i = 0; i < 4; i++) await game.tap('upgradeBtn');
  await game.read('队伍41级后可继续升级');
  // `hero` is the record fetched at level 41, so this also shows that the client updates its
  // records in place.
  expect(hero.Level).toBe(44);
  await game.tap('skill', 0);
  await game.read('觉醒5阶');
  expect(await reopened(game)).toEqual([]);
});

// The last number says how many requests the rule applies to. Silence has to last for three,
// because the client repeats a request that gets no answer. The tap after that meets no rule and
// succeeds.
it.each([
  ['refused', { code: pb.ERR_CODE.ERR_CODE_NOT_ALLOWED }, 1],
  ['never answered', { mute: true }, 3],
])('a level-up that is %s takes nothing, celebrates nothing and can be tried again', async (_, rule, times) => {
  const game = await Game.enter();
  await openHero(game, knight);
  const sounds = vi.spyOn((await import('#framework/audio/AudioManager')).AudioManager.Instance, 'playSoundWithPath');
  game.peer.controls.on(pb.HeroUpgradeLevelReq, rule, times);
  const meat = stockOf(game, PROP_ID_MEAT);
  await game.tap('upgradeBtn');
  // Long enough for the client to give up on the unanswered request, so that the second tap isn't
  // taken for a part of the first.
  await game.run(30);
  expect([recordOf(game, knight).Level, stockOf(game, PROP_ID_MEAT)]).toEqual([40, meat]);
  expect(sounds).not.toHaveBeenCalledWith('audios/Hero/level_up');
  await game.tap('upgradeBtn');
  expect(recordOf(game, knight).Level).toBe(41);
  expect(sounds).toHaveBeenCalledWith('audios/Hero/level_up');
});

it('a price that the player has lost the means for is refused once, then the page shows what is left', async () => {
  const game = await Game.enter();
  await openHero(game, knight);
  // Only the server's stock changes, so the client still believes that the price can be paid and
  // sends the request.
  setStock(game.player, PROP_ID_MEAT, 7);
  // The extra coins have nothing to do with the price. They show below whether the client has
  // fetched its stock anew after the refusal.
  setStock(game.player, PROP_ID_COIN, game.player.count(PROP_ID_COIN) + 1000);
  await game.tap('upgradeBtn');
  await game.read('所需物品不足');
  await game.read(`7/${price}`);
  await game.run(5);
  expect([recordOf(game, knight).Level, stockOf(game, PROP_ID_COIN)]).toEqual([40, game.player.count(PROP_ID_COIN)]);
  // The coins that turn up with the new stock are no reward and mustn't be announced as one.
  expect(game.sees('恭喜获得')).toBe(false);
});

it.each([1, 3])('finds out about a level-up whose reply was lost %i times, and about its price', async times => {
  const game = await Game.enter();
  await openHero(game, knight);
  // The server does what was asked and only the reply is lost. After one loss a repeated request
  // can still bring the news, but after three the client has to learn it in another way.
  game.peer.controls.on(pb.HeroUpgradeLevelReq, { loseReply: true }, times);
  const meat = stockOf(game, PROP_ID_MEAT) - price;
  const clips = stockOf(game, clipOf(knight)) - heroItemsForLevelUp(40);
  await game.tap('upgradeBtn');
  await game.read(`${meat}/${nextPrice}`, 30);
  // Level 41 and the price of one level show that the repeated requests didn't raise the hero, or
  // charge the player, more than once.
  expect([recordOf(game, knight).Level, stockOf(game, clipOf(knight))]).toEqual([41, clips]);
});

it("a late reply to a level-up doesn't undo what has strengthened the heroes since", async () => {
  const game = await Game.enter();
  game.peer.controls.on(pb.HeroUpgradeLevelReq, { loseReply: true });
  // Kept as a promise, as its first reply is lost. The goddess can thus be upgraded while the
  // level-up is still unsettled.
  const levelUp = teamOf(game).upgradeHero(recordOf(game, knight));
  const { Instance: goddess } = (await import('#heroes/growth/goddess/GoddessModule')).GoddessModule;
  await game.finish(goddess.goddessUpgradeReq(goddess.LevelData.getCurrentLevel() + 1, goddess.LevelData.getCurrentStage()));
  // Measured after the goddess's upgrade and before the level-up is settled. If the late reply
  // brought back older values, the attack would fall below this.
  const attack = unitOf(game, knight).Attribute.getAtk();
  await game.finish(levelUp);
  await game.run(1);
  // The server's own sum is the measure here, so the gains from both the goddess and the level-up
  // have to be in it.
  expect(teamOf(game).Data.StartingPowerVal.Value).toBe(teamPower(game.player));
  expect(unitOf(game, knight).Attribute.getAtk()).toBeGreaterThanOrEqual(attack);
});

it('pays once for two presses, and leads a player without meat to where it is', async () => {
  // Enough for the first level-up and one short for the second. If both presses counted, the stock
  // couldn't end at `nextPrice - 1`.
  const game = await Game.enter({ before: player => setStock(player, PROP_ID_MEAT, price + nextPrice - 1) });
  await openHero(game, knight);
  // The reply takes three seconds, so the second press falls into the wait for the first. The four
  // seconds below then cover the reply.
  game.peer.controls.on(pb.HeroUpgradeLevelReq, { delay: 3000 });
  await game.tap('upgradeBtn');
  await game.tap('upgradeBtn');
  await game.run(4);
  expect([recordOf(game, knight).Level, stockOf(game, PROP_ID_MEAT)]).toEqual([41, nextPrice - 1]);
  await game.tap('upgradeBtn');
  await game.until(() => game.isOpen('CommonGetWayView'));
});

it('breaks level and stars, then raises a star, whose power comes when its window closes', async () => {
  const game = await Game.enter({ before: player => setStock(player, clipOf(miner), 2 * heroItemsForStar(6)) });
  await openHero(game, miner);
  await game.read('等级突破后开启');
  // The same button makes both breaks: that of the level on this page, and that of the stars after
  // the change of tab.
  await game.tap('breakBtn');
  await game.read('突破天赋');
  await game.tap('升星');
  await game.tap('breakBtn');
  // Read after both breaks, so that the comparison below covers the price of the star alone.
  const clips = stockOf(game, clipOf(miner));
  await game.tap('upgradeBtn');
  await game.read('新天赋');
  expect(game.sees('60.00%')).toBe(true);
  expect(stockOf(game, clipOf(miner))).toBe(clips - heroItemsForStar(6));
  await game.tapBeside();
  await game.read('需要英雄达到35级');
  // Leads from the stars back to the page for levels, where the next tap on `upgradeBtn` raises
  // the level from 30 to 31.
  await game.tap('goBtn');
  await game.tap('upgradeBtn');
  // Looks at the server's hero, which has to have both breaks, the sixth star and the one level.
  expect(game.player.part(Team).hero(miner.id)).toMatchObject({ level: 31, star: 6, levelBreaks: 1, starBreaks: 1 });
});

it.each([
  ['level', '升级'],
  ['star', '升星'],
])("a player who can't pay a %s break is shown where to get what he lacks", async (_, tab) => {
  // Ten coins are too few for either break, so both cases end in the window that shows where to
  // get more.
  const game = await Game.enter({ before: player => setStock(player, PROP_ID_COIN, 10) });
  await openHero(game, miner, tab);
  expect(recordOf(game, miner).checkUpgradeAble()).toBe(false);
  await game.tap('breakBtn');
  await game.until(() => game.isOpen('CommonGetWayView'));
});

it("the red dot of the stars goes out when the next star can't be paid", async () => {
  const game = await Game.enter({
    before(player) {
      // The other heroes get no clips, so that the count of red dots can come from the miner
      // alone.
      for (const hero of Object.values(heroes)) setStock(player, clipOf(hero), hero === miner ? 500 : 0);
    },
  });
  const team = teamOf(game);
  const dots = (await import('#ui/redDot/RedDotModule')).RedDotModule.Instance;
  const hero = recordOf(game, miner);
  await game.finish(team.doHeroStarBreak(hero));
  expect(dots.getRedDotCount(RedDotEnum.RED_DOT_TYPE_HERO_UPGRADE_STAR)).toBe(1);
  // Spends clips on the star, after which those left no longer pay for another. The count is
  // checked once the window of success has closed.
  await game.finish(team.upgradeHeroStar(hero));
  await game.read('新天赋');
  await game.run(2);
  await game.tapBeside();
  await game.until(() => !game.isOpen('HeroUpgradeSuccView'));
  expect(dots.getRedDotCount(RedDotEnum.RED_DOT_TYPE_HERO_UPGRADE_STAR)).toBe(0);
});

it('awakens to the end of a stage, which changes a skill; the next stage wants more stars', async () => {
  // There are stones for the fifth and the sixth stage. The second attempt therefore fails for
  // want of stars and not of stones.
  const game = await Game.enter({ before: player => setStock(player, PROP_ID_AWAKE_STONE, stonesForAwakening(5) + stonesForAwakening(6)) });
  await openHero(game, dragonKing, '觉醒');
  await game.tap('前往觉醒');
  const stones = stockOf(game, PROP_ID_AWAKE_STONE);
  await game.tap('awakeingBtn');
  await game.read('觉醒 5/15阶');
  expect(stockOf(game, PROP_ID_AWAKE_STONE)).toBe(stones - stonesForAwakening(5));
  expect(recordOf(game, dragonKing).HeroAwakeSkillData.getCurSkillSpotData().get(2)?.getSkillLevel()).toBe(4);
  await game.tap('awakeingBtn');
  await game.read('需要星级达到银星1');
  await game.close();
  await game.read('方可觉醒至6阶');
  await game.tap('awakeingInfoBtn');
  await game.read('觉醒技能');
  expect(await reopened(game)).toEqual([]);
});

it('shows only the last hero when paged through while replies are slow', async () => {
  const game = await Game.enter();
  const order = teamOf(game).getSortHeroList();
  const view = await game.open('HeroDetailView', { heroData: order[1] });
  // Marks the two heroes that paging will reach as outdated, so that the client has to ask the
  // server about each.
  for (const hero of order.slice(2, 4)) hero.IsRichInfoDirty = true;
  // The rules are used up in order: the first request waits 3000 and the second 500. The reply
  // about `order[2]` thus arrives when `order[3]` is already on the page.
  game.peer.controls.on(pb.GetRichHeroInfoReq, { delay: 3000 });
  game.peer.controls.on(pb.GetRichHeroInfoReq, { delay: 500 });
  await game.press('rightBtn');
  await game.press('rightBtn');
  await game.run(5);
  expect(view.heroData).toBe(order[3]);
  expect(game.texts(view.node)).toContain(order[3].HeroName);
  // The late reply isn't thrown away: it brings the record of its own hero up to date, without
  // changing what the page shows.
  expect(order[2].IsRichInfoDirty).toBe(false);
});

it('lets a hero on the bench assist, until it is lined up', async () => {
  const game = await Game.enter();
  const before = recordOf(game, knight).PowerVal;
  await openHero(game, knight, '专属');
  await game.tap('assistSlot');
  await game.tap('assistBtn');
  // The bond is kept on both sides: the knight names his assistant, and she names him.
  expect([recordOf(game, knight).AssistHeroID, recordOf(game, moonGoddess).ToAssistHeroID]).toEqual([moonGoddess.id, knight.id]);
  expect(recordOf(game, knight).PowerVal).toBeGreaterThan(before);
  await game.close();
  // Takes one hero out of the full team, so that there is a place for the assistant.
  await game.finish(teamOf(game).setSelectHero(recordOf(game, dragonKing), false));
  await game.tap('布阵');
  await game.tap(moonGoddess.name);
  await game.tap('确认');
  // Being lined up ends the assistance. The knight's assistant goes back to 0, and his power to
  // exactly what it was before.
  expect([recordOf(game, moonGoddess).IsSelected, recordOf(game, knight).AssistHeroID]).toEqual([true, 0]);
  expect(recordOf(game, knight).PowerVal).toBe(before);
});

it("shows a hero that the player doesn't own, and adds the hero once for two clips", async () => {
  const game = await Game.enter();
  await openHero(game, frostQueen);
  for (const text of ['尚未获得', '前往招募']) await game.read(text);
  await game.open('HeroAttrInfoView', recordOf(game, frostQueen));
  await game.read('流血伤害');
  game.player.give({ PropID: clipOf(frostQueen), Value: 2 });
  // Each clip can announce the hero. The first call adds her and says true, the second finds her
  // there and says false.
  expect([teamOf(game).addRewardHero(frostQueen.id), teamOf(game).addRewardHero(frostQueen.id)]).toEqual([true, false]);
  await game.run(1);
  expect(teamOf(game).Data.OwnHeroAry.filter(hero => hero.UnitID === frostQueen.id)).toHaveLength(1);
});

it('leaves out a hero that no table knows, and logs in all the same', async () => {
  // Starts without logging in, so that the login reply can be changed before the client reads it.
  const game = await Game.start();
  game.expectFault(/hero 89999 has no row/);
  // Puts an unknown hero in front of the real ones. If he weren't skipped, he would spoil the
  // line-up or stop the login.
  game.peer.handlers.onLogin(({ TeamInfo }) => {
    Object.assign(TeamInfo!, { StartHeroInfos: [{ BriefHeroInfo: { UnitID: 89999 } }, ...TeamInfo!.StartHeroInfos!] });
  });
  await game.enterAs('settled');
  expect(teamOf(game).getCurTeamHeroAry()).toHaveLength(6);
});

it('lets the tutorial walk through a level-up and the automatic line-up', async () => {
  const game = await Game.enter();
  const { NoviceUpgradeHero: lesson } = NoviceStartPoint;
  // Does one step as the tutorial would: it waits briefly, checks that the node to be pointed at
  // is visible, and then calls the target's own click function. A missing target gives undefined
  // and fails the check, with the step's number in the message.
  const follow = async (target: NoviceTarget | undefined, step: number) => {
    await game.run(0.5);
    expect(target?.getNoviceStepNode(lesson, step)?.activeInHierarchy, `step ${step}`).toBe(true);
    await game.finish(target?.noviceStepNodeClickFunction(lesson, step));
  };
  const window = await game.open('HeroManagementView');
  await follow(window.getNoviceNode(lesson, 4), 4);
  const [detail] = game.shown((await import('#heroes/team/detail/HeroDetailView')).HeroDetailView);
  await follow(detail.upgradeLevelView, 5);
  await follow(detail, 6);
  await follow(window.getNoviceNode(lesson, 7), 7);
  await follow(window, 8);
  await game.run(1);
  // Step 5 has raised the first hero shown by one level, and the steps after it have brought in
  // the hero from the bench and closed the window.
  expect([recordOf(game, dragonKing).Level, recordOf(game, moonGoddess).IsSelected]).toEqual([41, true]);
  expect(game.isOpen('HeroManagementView')).toBe(false);
});

it('a hero at the highest level has no level-up and no promised gain, and says so', async () => {
  const game = await Game.enter({
    before(player) {
      // Sets team and hero to the end of their growth on the server before the login. The breaks
      // have to fit the level, so they are set with it.
      const team = Object.assign(player.part(Team), { level: 100, breaks: 3 });
      Object.assign(team.hero(knight.id), { level: 100, levelBreaks: 3, star: 15, starBreaks: 2 });
    },
  });
  const hero = recordOf(game, knight);
  expect([hero.checkUpgradeAble(), hero.NextLevelConfig.DeltaAtk]).toEqual([false, 0]);
  await openHero(game, knight);
  await game.tap('upgradeBtn');
  // The button can still be pressed, but a single message is the whole answer.
  expect(game.texts('ToastPopupView')).toEqual(['已满级']);
});
