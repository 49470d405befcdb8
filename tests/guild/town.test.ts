/*
 * Tests the guild's town, both as a map with units walking about and as the view laid over it.
 * inTown() enters the game, switches to the guild map and returns functions that read its units
 * afresh. The tests then change the guild on the peer, by a departure, a kick or a new level, and
 * check that units, locks and the current map follow. The last ones stay on the town's view and
 * look at how a stale guild level is noticed.
 */
import { afterEach, expect, it } from 'vitest';
import { buildings } from '#content/world';
import { Title } from '#peer/guild/Guild';
import { seatIn } from '#peer/guild/Guilds';
import { kickMember, leaveGuild } from '#peer/guild/members';
import type { Player } from '#peer/Player';
import { pb } from '#protocol/pb';
import { endGame, Game } from '../play/Game';
import { chooseTab, guildModule, openHall } from './play';
import { demote, guildOfPlayer } from './seats';

afterEach(endGame);

const { MAP_TYPE_GUILD, MAP_TYPE_WORLD } = pb.MAP_TYPE;

async function inTown(before?: (player: Player) => unknown) {
  const game = await Game.enter({ before });
  const { GameMapManager: maps, TeamModule } = game.client.services;
  // The change of map must report success before any unit is looked up, as units() relies on a
  // current map and its view.
  expect(await game.finish(maps.onChangeMapView(1, MAP_TYPE_GUILD, TeamModule.getCurTeamHeroAry()))).toBe(true);
  await game.run(1);
  const { GuildHeroUnit } = await import('#modes/guild/city/guildHero');
  // A function rather than a list, since units come and go: after a member has left, the next call
  // must no longer find him.
  const units = () => maps.CurMapManager!.MapView!.getUnitList();
  return { game, maps, units, members: () => units().filter(unit => unit instanceof GuildHeroUnit) };
}

it('the other members stroll near their places, and a member who leaves disappears', async () => {
  const { game, maps, members } = await inTown();
  expect(game.isOpen('GuildCityView')).toBe(true);
  // The first member is the player himself, who does not appear among the strolling members.
  const others = guildModule(game).Data.GuildInfo!.Members.slice(1);
  // Both sides are sorted because the order of units on the map need not be that of the members.
  expect(
    members()
      .map(unit => unit.PlayerName)
      .sort(),
  ).toEqual(others.map(({ Name }) => Name).sort());
  expect(maps.CurMapManager!.getAllHeroUnitList()).toHaveLength(6);
  await game.run(25);
  for (const { node, StartPos } of members()) {
    // Straight distance from the starting place. More than 1 shows that the unit has moved at all,
    // less than 210 that it stays near its place.
    const away = Math.hypot(node.x - StartPos!.x, node.y - StartPos!.y);
    expect(away).toBeGreaterThan(1);
    expect(away).toBeLessThan(210);
  }

  // Picks a member whose hero no other of them uses. The "!" takes for granted that the invented
  // guild has one.
  const { Name, RoleID } = others.find(one => others.filter(({ HeroUnitID }) => HeroUnitID === one.HeroUnitID).length === 1)!;
  const guild = guildOfPlayer(game.player);
  // The departure takes place on the peer. The client is given twelve seconds to notice it and
  // remove the unit, which leaves five of six.
  leaveGuild(game.player.server, guild, seatIn(guild, RoleID)!);
  await game.run(12);
  expect([members().length, game.sees(Name)]).toEqual([5, false]);
});

it("opens its buildings by the guild's level", async () => {
  const { units } = await inTown(player => (guildOfPlayer(player).level = 2));
  const { FunctionUnit } = await import('#world/functions/FunctionUnit');
  const standing = units().filter(unit => unit instanceof FunctionUnit);
  const maps = (await import('#map/GameMapManager')).GameMapManager.Instance;
  // Loads the buildings at once, wherever they stand, so that their Unlock can be read without
  // walking to each.
  for (const unit of standing) maps.CurMapManager!.MapView!.forceLoadUnit(unit);
  expect([standing.length, standing.filter(unit => !unit.Unlock).map(unit => unit.UnitID)]).toEqual([5, [buildings.guildResearch.id]]);
});

it("the hall's building opens the hall, and a player who leaves the guild there goes home", async () => {
  const { game, maps, units } = await inTown(player => demote(player, Title.member));
  // Closes the town's view but not its map, on which the player now has to walk.
  await game.tap('fanhuibtn');
  const hall = units().find(({ UnitID }) => UnitID === buildings.guildHall.id)!;
  const map = maps.CurMapManager!;
  // Looks the button up anew each time, as the hall may have no entry or no item yet. The brackets
  // reach a member that TypeScript would not let a test read with a dot.
  const button = () => map.MapButtonView?.['entries'].get(hall.IndexID)?.item?.button;
  // Walks in short steps and takes the direction from the current positions each time, until the
  // hall's button shows. The limit of 30 steps ends the loop if it never does, and the tap below
  // then fails.
  for (let steps = 0; steps < 30 && !button()?.node.activeInHierarchy; steps++) {
    const team = map.MapView!.getTeamUnitPos()!;
    const goal = hall.getRealPosition();
    await game.walk(goal.x - team.x, goal.y - team.y, 0.2);
  }
  await game.tap(button()!);
  await game.until(() => game.isOpen('GuildHallView'));
  await chooseTab(game, '公会大厅');
  await game.tap('quitBtn');
  await game.tap('btnOK');
  // Leaving the guild has to bring the player back to the world map by itself. The further 15
  // seconds make sure that neither the hall nor the town opens again.
  await game.until(() => maps.checkCurrentMapType(MAP_TYPE_WORLD));
  await game.run(15);
  expect({
    isMember: guildModule(game).Data.IsJoinedGuild,
    isHallOpen: game.isOpen('GuildHallView'),
    isTownOpen: game.isOpen('GuildCityView'),
  }).toEqual({ isMember: false, isHallOpen: false, isTownOpen: false });
});

it('a player who is kicked in the town is told so, and goes home once he has read it', async () => {
  const { game, maps } = await inTown(player => demote(player, Title.member));
  await openHall(game);
  const guild = guildOfPlayer(game.player);
  kickMember(game.player.server, guild, guild.seats[0], seatIn(guild, game.player.roleID)!);
  await game.read('你已被请离公会');
  // The client keeps its guild data while the message is open. Confirming it is what ends the
  // membership on screen and sends the player home.
  expect(guildModule(game).Data.IsJoinedGuild).toBe(true);
  await game.run(0.5);
  await game.tap('btnOK');
  await game.until(() => maps.checkCurrentMapType(MAP_TYPE_WORLD));
  await game.run(15);
  expect([guildModule(game).Data.IsJoinedGuild, game.isOpen('GuildHallView')]).toEqual([false, false]);
});

it("the menu's icon opens the hub, whose doors lead to the boss and the chest", async () => {
  const game = await Game.enter();
  const icon = (await import('#resources/System/Menu/Prefabs/GuildMenuIconView')).default();
  await icon.onBtnClicked();
  // The icon was made by hand from its prefab, outside any menu, so the test has to remove it
  // itself.
  icon.node.destroy();
  await game.run(1);
  await game.tap('gonghuitiaozhanbtn');
  expect(game.isOpen('GuildBossPlayMainView')).toBe(true);
  await game.close();
  await game.tap('zhuanshuwuqibtn');
  expect(game.isOpen('ExclusiveEquipmentChestView')).toBe(true);
});

// Each way takes an action in the client and returns whether the building or page now counts as
// unlocked. They share one test, so each starts from a client that was refused at level 1.
it.each<[way: string, raised: (game: Game) => Promise<boolean>]>([
  [
    'a tap in the open town',
    async game => {
      await game.tap('gonghuitiaozhanbtn');
      return game.isOpen('GuildBossPlayMainView');
    },
  ],
  [
    'the town when it is opened anew',
    async game => {
      await game.tap('fanhuibtn');
      await game.open('GuildCityView');
      // A lock that is present but inactive means unlocked; a missing one would fail the test.
      return !game.all('gonghuitiaozhanbtn')[0].child('suo')!.active;
    },
  ],
  [
    "the challenges' hub",
    async game => {
      await game.open('ChallengeMainView');
      await game.tap('ChallengeMainView/公会');
      return game.sees('公会排名');
    },
  ],
])("%s learns that another member's donation has raised the guild", async (_, isUnlocked) => {
  const game = await Game.enter({ before: player => void (guildOfPlayer(player).level = 1) });
  await game.open('GuildCityView');
  await game.tap('gonghuitiaozhanbtn');
  await game.read('公会达到2级后才能解锁');
  // Raised on the peer alone. The client still holds level 1, so each way has to ask for the guild
  // again to succeed.
  guildOfPlayer(game.player).level = 2;
  expect(await isUnlocked(game)).toBe(true);
});

it('a player who leaves the town while it asks for the guild hears nothing of a lock', async () => {
  const game = await Game.enter({ before: player => void (guildOfPlayer(player).level = 1) });
  await game.open('GuildCityView');
  guildOfPlayer(game.player).level = 2;
  // Keeps the answer back long enough for the player to leave the town before it arrives.
  game.peer.controls.on(pb.GetGuildInfoReq, { delay: 1500 });
  await game.tap('gonghuitiaozhanbtn');
  await game.tap('fanhuibtn');
  // Looks several times over two seconds instead of once at the end, because a message that came
  // up briefly might be gone by then.
  for (let i = 0; i < 4; i++) {
    await game.run(0.5);
    expect(game.sees('公会达到2级后才能解锁')).toBe(false);
  }
});
