/*
 * Plays the daemon altar and the daemon page through the screen and checks the result against the
 * peer's player. A test enters a game, often with a `before` hook that sets stock or level, then
 * presses buttons, lets game time run and compares counts. The same facts are read from several
 * places: the texts shown, the client's team data and stock, and the peer's own counts. Replies of
 * the peer can be delayed or lost to see whether the client still ends up in step. After a draw
 * the rewards have to be closed with `takeEggs` before the next step on the altar.
 */
import { afterEach, expect, it } from 'vitest';
import { chance, pick } from '#art/brush/chance';
import { daemonID, daemons, everyDaemon, summonLevels } from '#content/growth/daemons';
import { heroes, tasks } from '#content/world';
import { Privileges } from '#peer/handlers/privileges';
import { skipTo } from '#peer/handlers/tasks';
import type { Player } from '#peer/Player';
import { Altar, WornDaemons } from '#peer/rules/Daemons';
import { teamPower } from '#peer/rules/heroInfos';
import { Team } from '#peer/rules/Team';
import { rows } from '#peer/tables';
import { pb } from '#protocol/pb';
import { openHero, recordOf, setStock, stockOf, teamOf } from '#tests/heroes/play';
import { type EnterOptions, endGame, Game } from '#tests/play/Game';
import { reopened } from '#tests/play/reopened';
import { closeRewards } from '#tests/shop/play';
import { openFromMore } from '#tests/social/play';
import { Pupil } from '#tests/tasks/Pupil';
import { enterTown } from '#tests/world/tour';

afterEach(endGame);

const { knight, mage, rogue } = heroes;
const { PROP_ID_DAEMON_SUMMON_TICKET_BLUE: TICKET, PROP_ID_GEM } = pb.PROP_ID;
const fox = daemonID(daemons.emberFox);
const bat = daemonID(daemons.duskBat);

/**
 * Each row is daemon ID, wearer's unit ID and count, with 0 as the wearer of a daemon nobody
 * wears. The rows are new arrays, so an earlier result stays as it was when the client's list
 * changes. `sort` without a comparer orders them as strings, which isn't numeric order but is the
 * same for both sides of a comparison.
 */
const listOf = (game: Game) =>
  teamOf(game)
    .Data.daemonList.map(one => [one.DaemonID, one.heroData?.UnitID ?? 0, one.getPropCount()])
    .sort();
const heldOnPeer = ({ player }: Game): number => rows('DaemonConfig').reduce((sum, { DaemonID }) => sum + player.count(DaemonID), 0);
/**
 * Rows with a wearer count as 0, because the peer's stock, which `heldOnPeer` adds up, is compared
 * with unworn daemons only.
 */
const heldInList = (game: Game): number => listOf(game).reduce((sum, [, wearer, count]) => sum + (wearer ? 0 : count), 0);

/** Expects the client's own list to be what a fresh fetch gives. */
async function expectListInStep(game: Game): Promise<void> {
  // Has to be read before the fetch. Read afterwards, it would be compared with itself, and a
  // client that had drifted from the peer would pass.
  const kept = listOf(game);
  await game.finish(teamOf(game).getDaemonInfo());
  expect(kept).toEqual(listOf(game));
  // Heroes without a daemon have ID 0 and are dropped here, as the peer's map has entries for
  // wearers only. Comparing maps also makes the order of the heroes irrelevant.
  const worn = teamOf(game).Data.OwnHeroAry.flatMap(hero => (hero.DaemonID ? [[hero.UnitID, hero.DaemonID] as const] : []));
  expect(new Map(worn)).toEqual(game.player.part(WornDaemons).byHero);
  expect(teamOf(game).Data.StartingPowerVal.Value).toBe(teamPower(game.player));
}

/**
 * The options go to `Game.enter`, so a `before` hook changes the player before any screen is built
 * from him. Waiting for the text of the ten-draw button makes sure that the altar is up before a
 * test taps it.
 */
async function openAltar(options?: EnterOptions): Promise<Game> {
  const game = await Game.enter(options);
  await enterTown(game);
  await game.tap('shouhulingbtn');
  await game.read('召唤10次');
  await game.run(1);
  return game;
}
async function takeEggs(game: Game): Promise<void> {
  await closeRewards(game);
  await game.run(1);
}
/**
 * Finds the cell by position: the daemon's index in the client's list is also its index in the
 * list on screen. The wearer is part of the search, since one daemon ID can have an entry in the
 * bag (wearer 0) and another on a hero. The pair must exist, or `indexOf` gives -1 and there is no
 * cell to tap.
 */
async function choose(game: Game, id: number, wearerID = 0): Promise<void> {
  const { DaemonItem } = await import('#heroes/growth/daemons/DaemonItem');
  const cells = game.shown(DaemonItem).filter(cell => cell.list);
  const index = teamOf(game).Data.daemonList.indexOf(teamOf(game).getDaemonData(id, wearerID)!);
  await game.tap(cells.at(-1)!.list!.getNode(index)!);
}

it('draws one and ten, pays once for presses on both buttons, and exchanges the points', async () => {
  const game = await openAltar();
  const held = heldOnPeer(game);
  // With fewer than 1000 points this button only leads to the details. Further down, at 1020
  // points, the same button makes the exchange.
  await game.tap('rewardBtn');
  await game.tap('detailBtn');
  await game.tap('PropItemView', 0);
  await game.read(daemons.lampSpirit.name);
  await game.close();
  await game.tap('helpBtn');
  await game.read('75%');
  await game.close();
  // The second button is tapped before the eggs of the first are taken, and must cost nothing: 50
  // tickets become 40, not 39, and ten daemons arrive, not eleven.
  await game.tap('召唤10次');
  await game.tap('召唤1次');
  await takeEggs(game);
  expect([stockOf(game, TICKET), game.player.count(TICKET), heldOnPeer(game)]).toEqual([40, 40, held + 10]);
  // A draw is worth 10 points. The altar starts at 920, so ten draws give 1020, and the exchange
  // takes 1000 and leaves 20.
  await game.read('1020/1000');
  await game.tap('rewardBtn');
  await takeEggs(game);
  await game.read('20/1000');
  await game.tap('召唤1次');
  await takeEggs(game);
  // Ten from the first draw, one from the exchange and one from the last single draw.
  expect(heldOnPeer(game)).toBe(held + 12);
  for (const { DaemonID } of rows('DaemonConfig')) expect(stockOf(game, DaemonID)).toBe(game.player.count(DaemonID));
});

it('takes gems for missing tickets, less with the privilege, and shows the ways when those are short too', async () => {
  const game = await openAltar({
    before(player) {
      // The tickets of all levels are emptied, so that gems are the only way left to pay.
      for (const { ticket } of summonLevels) setStock(player, ticket, 0);
      setStock(player, PROP_ID_GEM, 850);
      // A value of 8000 is shown as 8折 and lowers the price of ten from 1000 to 800. Of 850 gems
      // 50 are left, which can't pay for a second ten, so the next tap opens the window with the
      // ways to get more.
      const items = [{ PrivilegeType: pb.PRIVILEGE_TYPE.PRIVILEGE_TYPE_DEAMON_BATCH_RECRUIT_REDUCE, Value: 8000 }];
      player.part(Privileges).bySource.set('test', { items });
    },
  });
  for (const text of ['8折', 'X800', 'X1000', 'X100']) await game.read(text);
  await game.tap('召唤10次');
  await takeEggs(game);
  expect(stockOf(game, PROP_ID_GEM)).toBe(50);
  await game.tap('召唤10次');
  await game.until(() => game.isOpen('CommonGetWayView'));
});

it('gives a ticket for a video, and the button offers tickets again', async () => {
  const game = await openAltar({ before: player => setStock(player, TICKET, 0) });
  // X100 is the price of a single draw in gems, shown because there is no ticket. Once the video
  // has brought one, the button must say X1 and the video button must be gone.
  await game.read('X100');
  await game.tap('adBtn');
  await game.read('视频奖励');
  await game.run(1.5);
  await game.tapBeside();
  await game.run(1);
  expect([stockOf(game, TICKET), game.texts().includes('X1'), game.all('adBtn')]).toEqual([1, true, []]);
});

it('lets a higher level run out while the altar is open', async () => {
  // The level ends 60 seconds after entry, so the last read may wait up to 70.
  const game = await openAltar({ before: player => Object.assign(player.part(Altar), { level: 2, endTime: player.now + 60 }) });
  await game.read('高级召唤');
  await game.read('限时开启');
  await game.read('普通召唤', 70);
  expect(game.sees('限时开启')).toBe(false);
});

it('draws until a higher level opens, and sees it end during a draw', async () => {
  const game = await openAltar({ before: player => setStock(player, TICKET, 200) });
  const altar = () => game.player.part(Altar);
  // Nobody can say which draw opens the level, so the loop asks the peer after each ten. 200
  // tickets pay for twenty rounds.
  while (altar().level === 1) {
    await game.tap('召唤10次');
    await takeEggs(game);
  }
  await game.read('高级召唤');
  // Stops two seconds before the level ends. With the reply held back for 3.5 seconds, the end
  // falls between the press and the answer, and eight more seconds cover both.
  await game.run(altar().endTime - game.player.now - 2);
  game.peer.controls.on(pb.DaemonSummonReq, { delay: 3500 });
  await game.tap('召唤1次');
  await game.run(8);
  await takeEggs(game);
  await game.read('普通召唤');
});

it('hatches ten eggs at a time: the best of them is named, the others are beside it, and then come the rewards', async () => {
  const game = await openAltar();
  const { DaemonNode } = await import('#heroes/growth/daemons/DaemonItem');
  const held = () => new Map(rows('DaemonConfig').map(row => [row.DaemonID, game.player.count(row.DaemonID)]));
  const before = held();
  await game.press('召唤10次');
  // The peer has booked the draw at this point while the eggs are still breaking on screen, so the
  // winners can be worked out before the rewards show them.
  await game.until(() => heldOnPeer(game) === [...before.values()].reduce((sum, count) => sum + count) + 10);
  // Kinds whose count went up. A daemon drawn twice appears once, and several can share the top
  // quality, so the name of any of the best is accepted.
  const won = everyDaemon.filter(one => held().get(daemonID(one))! > before.get(daemonID(one))!);
  const best = won.filter(({ quality }) => quality === Math.max(...won.map(one => one.quality)));
  await game.run(2.5);
  // One egg is named and the other nine are nodes beside it, while the heading of the rewards must
  // not be there yet.
  expect([best.some(({ name }) => game.sees(name)), game.shown(DaemonNode).length, game.sees('恭喜获得')]).toEqual([true, 9, false]);
  await takeEggs(game);
  await game.tap('召唤1次');
  expect(game.shown(DaemonNode)).toEqual([]);
});

it('breaks no egg for a developer who has switched that off', async () => {
  const game = await openAltar();
  (await import('#heroes/growth/daemons/DaemonDrawModule')).DaemonDrawModule.Instance.isJumpAnimation = true;
  await game.press('召唤1次');
  // Half a second is too short for an egg to break, so the rewards must come straight after the
  // reply.
  await game.read('恭喜获得', 0.5);
  await takeEggs(game);
  await game.read('930/1000');
});

it.each([1, 10])('keeps and shows %i drawn when the altar is left while the egg breaks', async count => {
  const game = await openAltar();
  const held = heldOnPeer(game);
  await game.press(`召唤${count}次`);
  // Leaves only after the peer has paid out the draw. The rewards must still appear after the
  // altar is closed, and the client's stock must match without a new fetch.
  await game.until(() => heldOnPeer(game) === held + count);
  await game.run(0.5);
  expect(game.sees('恭喜获得')).toBe(false);
  await game.close();
  await takeEggs(game);
  expect(game.isOpen('DaemonDrawView')).toBe(false);
  for (const id of [TICKET, ...rows('DaemonConfig').map(row => row.DaemonID)]) expect(stockOf(game, id)).toBe(game.player.count(id));
  await openFromMore(game, '守护灵');
  await game.read('升星');
  expect([stockOf(game, TICKET), heldInList(game)]).toEqual([50 - count, held + count]);
});

it.each([
  ['a lost reply', { loseReply: true }, 1],
  ['a cut socket', { loseReply: true, drop: true }, 1],
  ['nothing but lost replies', { loseReply: true }, 3],
])('after %s one egg is paid, the tickets are right and the button works', async (_, rule, times) => {
  const game = await openAltar();
  const held = heldOnPeer(game);
  // The rule holds for the next one or three requests. However many replies are lost, one tap may
  // cost one ticket: 50 becomes 49 and one daemon is added.
  game.peer.controls.on(pb.DaemonSummonReq, rule, times);
  await game.tap('召唤1次');
  await game.run(times === 1 ? 10 : 40);
  await takeEggs(game);
  expect([stockOf(game, TICKET), heldOnPeer(game)]).toEqual([49, held + 1]);
  await game.read('49');
  // The tickets were checked without help, but the list is fetched first, so this line checks the
  // list that the peer sends.
  await game.finish(teamOf(game).getDaemonInfo());
  expect(heldInList(game)).toBe(held + 1);
  await game.tap('召唤1次');
  await takeEggs(game);
  expect(heldOnPeer(game)).toBe(held + 2);
});

it('lets a newcomer hatch the egg of his story task', async () => {
  const game = await Game.enter({ as: 'new', tutorial: true, before: player => skipTo(player, tasks.drawDaemon) });
  const pupil = new Pupil(game);
  await pupil.learn();
  await enterTown(game);
  await game.tap('shouhulingbtn');
  await pupil.learn(5);
  expect(pupil.taps).toContain('NoviceShouhuling 1!');
  await game.tap('召唤1次');
  await takeEggs(game);
  await game.tap('前往出战');
  await game.tap(knight.name);
  await game.tap('goBattleBtn');
  await game.run(1);
  await expectListInStep(game);
  expect(recordOf(game, knight).DaemonID).not.toBe(0);
  // Windows are closed one by one until the main screen's 更多 button is there and the altar is
  // gone.
  while (!game.all('更多').length || game.isOpen('DaemonDrawView')) await game.close();
  await game.tap('MainTaskView/召唤一只守护灵');
  await game.until(() => game.client.services.MainTaskModule.getCurMainTaskID() > tasks.drawDaemon.id);
});

it('puts a daemon on one hero, moves it to another and raises it there', async () => {
  const game = await Game.enter();
  const strength = () => [
    recordOf(game, knight).PowerVal,
    recordOf(game, knight).AttributeData!.getAttrItemValue(pb.ATTR_TYPE.ATTR_TYPE_CRIT_RATE),
  ];
  const bare = strength();
  // `wearerID` says where the daemon is taken from: 0 for the bag, otherwise the hero who wears it
  // now.
  const wear = async (wearerID: number, hero: { name: string }) => {
    await choose(game, fox, wearerID);
    await game.tap('wearBtn');
    await game.tap(hero.name);
    await game.tap('goBattleBtn');
  };
  await openFromMore(game, '守护灵');
  await wear(0, knight);
  await game.run(1);
  expect(strength().map((value, i) => value > bare[i])).toEqual([true, true]);
  await wear(knight.id, mage);
  // Taking a daemon from another hero needs a confirmation, which the first wearing didn't.
  // Afterwards the knight must be back at exactly his bare values.
  await game.tap('confirmBtn');
  await game.run(1);
  expect([strength(), recordOf(game, mage).DaemonID]).toEqual([bare, fox]);

  await choose(game, fox, mage.id);
  // The slow reply lets the second tap fall into the first request. Only one star may be gained:
  // the ID of the next star is one higher, so the mage wears `fox + 1`, not `fox + 2`.
  game.peer.controls.on(pb.DaemonUpgradeStarReq, { delay: 2000 });
  await game.tap('upgradeBtn');
  await game.tap('upgradeBtn');
  await game.read('54.00');
  await game.run(1);
  await game.tapBeside();
  expect([recordOf(game, mage).DaemonID, game.player.count(fox)]).toEqual([fox + 1, 1]);
  await expectListInStep(game);
  expect(await reopened(game)).toEqual([]);
});

it('shows a daemon as worn and raised though all replies were lost', async () => {
  const game = await Game.enter();
  await openFromMore(game, '守护灵');
  await choose(game, fox, 0);
  await game.tap('wearBtn');
  await game.tap(knight.name);
  game.peer.controls.on(pb.EquipDaemonReq, { loseReply: true }, 3);
  await game.tap('goBattleBtn');
  // The window closes although no reply arrived, so the hero's record must show the daemon by
  // then.
  await game.until(() => !game.all('goBattleBtn').length);
  expect(recordOf(game, knight).DaemonID).toBe(fox);

  await game.run(1);
  await choose(game, fox, knight.id);
  game.peer.controls.on(pb.DaemonUpgradeStarReq, { loseReply: true }, 3);
  await game.tap('upgradeBtn');
  await game.until(() => recordOf(game, knight).DaemonID > fox);
  await game.run(3);
  expect(game.sees('尚未出战')).toBe(false);
  await expectListInStep(game);
});

it("a daemon in the bag isn't material for its own star", async () => {
  // Two bats look like enough for a price of two, but one of them is the daemon being raised. The
  // page must therefore offer 1/1, and the upgrade uses up both and leaves one `bat + 1`.
  const game = await Game.enter({ before: player => setStock(player, bat, 2) });
  await openHero(game, knight, '专属');
  await game.tap('daemonSlot');
  await game.tap('cultivateBtn');
  await game.run(1);
  await choose(game, bat);
  await game.read('1/1');
  await game.tap('upgradeBtn');
  await game.run(2);
  await game.tapBeside();
  await game.read('0/2');
  await expectListInStep(game);
  expect([game.player.count(bat), game.player.count(bat + 1)]).toEqual([0, 1]);
  await choose(game, daemonID(daemons.cloudLamb));
  await game.tap('upgradeBtn');
  await game.until(() => game.isOpen('CommonGetWayView'));
});

it('a daemon gets its last star for nothing but its price, in a team of any level', async () => {
  const drake = daemonID(daemons.sunDrake);
  const before = (player: Player) => {
    player.part(Team).level = 12;
    setStock(player, drake, 4);
    setStock(player, drake + 3, 1);
  };
  const game = await Game.enter({ before });
  await openFromMore(game, '守护灵');
  await choose(game, drake + 3);
  await game.tap('upgradeBtn');
  await game.run(2);
  // The four plain drakes are the price, and the raised one is replaced by the next star, so only
  // `drake + 4` remains. The low team level must not stand in the way.
  expect([drake, drake + 3, drake + 4].map(id => game.player.count(id))).toEqual([0, 0, 1]);
});

it('stays in step through a random run of wearing, swapping and raising', async () => {
  const game = await Game.enter({ before: player => [fox, bat].map(id => setStock(player, id, 14)) });
  const { deployDaemon, canPayStarUp, meetsStarUpConditions } = await import('#heroes/growth/daemons/daemonRules');
  const team = teamOf(game);
  // A fixed seed gives the same steps in each run, so a failure can be repeated.
  const random = chance(7);
  await game.finish(team.getDaemonInfo());
  for (let step = 0; step < 40; step++) {
    const daemon = pick(team.Data.daemonList, random);
    // Raises with a chance of 40 percent, and only where the client's own rules allow it. A daemon
    // at its last star has no `UpgradeStarID` and falls through to being deployed.
    if (random() < 0.4 && daemon.UpgradeStarID && canPayStarUp(daemon) && meetsStarUpConditions(daemon))
      expect(await game.finish(team.upgradeDaemonStar(daemon.DaemonID, daemon.heroData?.UnitID))).toBe(true);
    else expect(await game.finish(deployDaemon(recordOf(game, pick([knight, mage, rogue, heroes.miner], random)), daemon))).toBeDefined();
    // Checked after each step, so a mismatch is reported at the step that caused it.
    await expectListInStep(game);
  }
});
