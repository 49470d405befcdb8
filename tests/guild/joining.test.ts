/*
 * Plays a player's way into a guild through the client's screens: the gate, the search, joining or
 * applying, founding, and the cases in which he is kept out. Preparation callbacks change the
 * peer's state before the login; taps and typed text then drive the client. The checks compare
 * what the views show with the guild settings and gems the peer holds, and with the requests that
 * were sent. The tests of searching and founding begin with searching(), which hands them a player
 * without a guild and the opened search view.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { buildings, tasks } from '#content/world';
import { Guilds, guildsOf } from '#peer/guild/Guilds';
import { skipTo } from '#peer/handlers/tasks';
import type { Player } from '#peer/Player';
import { Team } from '#peer/rules/Team';
import { pb } from '#protocol/pb';
import { setStock, stockOf } from '../heroes/play';
import { endGame, Game } from '../play/Game';
import { requestsTo } from '../social/play';
import { enterTown, tapUnit, visit } from '../world/tour';
import { guildModule, inRowOf } from './play';
import { guildOfPlayer, withoutGuild } from './seats';

afterEach(endGame);

const GEM = pb.PROP_ID.PROP_ID_GEM;
/**
 * Looks the guild up in the peer's own list, so a change to the result changes the peer's state.
 * The "!" hides a miss: a misspelt name gives undefined and fails at the first property read.
 */
const guildNamed = ({ server }: Player, name: string) => guildsOf(server).find(guild => guild.name === name)!;

/**
 * Takes the player out of his guild first and runs prepare afterwards, so prepare works on guilds
 * he has already left. The returned listed() reads the view's data source anew at each call; keep
 * its result, as the paging test does, to compare two pages.
 */
async function searching(prepare?: (player: Player) => void) {
  const before = (player: Player): void => {
    withoutGuild(player);
    prepare?.(player);
  };
  const game = await Game.enter({ before });
  const view = await game.open('GuildSearchView');
  return { game, listed: () => view.guildListView.DataSource.map(({ GuildName }) => GuildName) };
}
const openDetails = (game: Game, name: string) => game.tap(inRowOf(game, name, 'viewBtn'));

it('the story leads a new player through the gate into a guild, where tasks await him', async () => {
  const before = (player: Player): void => {
    skipTo(player, tasks.openGuildGate);
    player.part(Team).level = 12;
  };
  const game = await Game.enter({ as: 'new', before });
  const gate = await visit(game, pb.FUNCTION_UNIT_TYPE.FUNCTION_UNIT_TYPE_BUILDING, buildings.guildGate.id);
  await tapUnit(game, gate);
  // The first tap only sets the unlocking off. The gate has to report Unlock before the second tap
  // can lead on to the list of guilds.
  await game.until(() => gate.Unlock);
  await game.run(5);
  await tapUnit(game, gate);
  await openDetails(game, '猫尾酒馆');
  await game.tap('直接加入');
  expect(['GuildSearchView', 'GuildDetailView', 'GuildCityView'].map(form => game.all(form).length)).toEqual([0, 0, 1]);

  await game.tap('zhuanshuwuqibtn');
  await game.read('公会达到3级后才能解锁');
  await game.tap('richangrenwubtn');
  expect(game.all('GuildDailyTaskBoardView/targetTxt')).toHaveLength(4);
  await game.close();
  await game.tap('gonghuishangdianbtn');
  expect(game.isOpen('BlackMarketView')).toBe(true);
});

it('pages through the guilds, no faster than the cool-down allows, which outlasts the view', async () => {
  const { game, listed } = await searching();
  const first = listed();
  await game.tap('refreshBtn');
  expect(listed()[0]).not.toBe(first[0]);
  await game.close();
  await game.open('GuildSearchView');
  // The view was closed and opened again, yet the timer still shows a remainder of less than ten
  // seconds, so the cool-down cannot live in the view.
  expect(game.texts('cdTimerView')[0]).toMatch(/^0\d秒$/);
  // The list keeps growing while the game runs, so it is taken before the tap whose requests are
  // to be checked.
  const requests = requestsTo(game);
  await game.tap('refreshBtn');
  expect([game.sees('刚刚刷新过'), requests.includes('GetGuildListReq')]).toEqual([true, false]);
  // Eleven seconds outlast whatever is left, as the timer showed a single digit after its leading
  // zero.
  await game.run(11);
  expect(game.texts('refreshBtn')).toEqual(['换一批']);
});

it('filters without a request, and searches only for what can be a name or an id', async () => {
  // A required team level of 50 makes this guild the one that the filter drops from the list
  // below.
  const { game, listed } = await searching(player => (guildNamed(player, '北境守望').settings.TeamLevel = 50));
  const requests = requestsTo(game);
  await game.tap('filterToggle');
  expect(listed()).toEqual(['炉火同盟', '拾穗人', '猫尾酒馆', '破晓旅团', '铁砧兄弟会']);
  await game.tap('searchBtn');
  await game.read('请先输入');
  game.type('输入公会名称', '猫 尾');
  await game.tap('searchBtn');
  await game.read('公会名称只含');
  await game.tap('searchByIDToggle');
  await game.tap('searchBtn');
  await game.read('公会编号只含数字');
  game.type('输入公会编号', '20004');
  // The second tap repeats a search that has just been made. The check below expects a single
  // FindGuildReq for the whole test, so neither the filter, the three refused searches nor this
  // repetition may send a guild request.
  await game.tap('searchBtn');
  await game.tap('searchBtn');
  expect([listed(), requests.filter(name => name.includes('Guild'))]).toEqual([['猫尾酒馆'], ['FindGuildReq']]);
});

it('says what keeps the player out of each guild', async () => {
  const { game } = await searching(player => {
    // The view shows power in units of 万, ten thousand: 155,000 / 10,000 gives the 15.5万 expected
    // below.
    guildNamed(player, '北境守望').settings.JoinMinPower = 155_000;
    const full = guildNamed(player, '拾穗人');
    full.level = 1;
    // Moves all but the first two seats of one guild into the other, which together with level 1
    // makes the receiving guild count as full.
    full.seats.push(...guildNamed(player, '溪边营地').seats.splice(2));
    // The waiting time after leaving applies to the player and therefore to all three guilds
    // below. The first two still name their own obstacle, so power and free seats are judged
    // before the wait.
    player.server.part(Guilds).leftAt.set(player.roleID, player.now);
  });
  expect(game.sees('战力要求：15.5万')).toBe(true);
  for (const [name, caption, reason] of [
    ['北境守望', '申请加入', '你还未达到'],
    ['拾穗人', '成员已满', '该公会成员已满'],
    ['猫尾酒馆', '直接加入', '还需等待59分'],
  ]) {
    await openDetails(game, name);
    await game.tap(caption);
    await game.read(reason, 3);
    await game.close();
  }
  // Here the refusal is part of the view itself: there is no join button to tap.
  await openDetails(game, '云上书院');
  expect([game.sees('该公会暂不招人'), game.all('joinBtn')]).toEqual([true, []]);
});

it('marks an application, which invented officers accept after a while', async () => {
  const { game } = await searching();
  await openDetails(game, '破晓旅团');
  await game.tap('申请加入');
  expect([game.isOpen('GuildDetailView'), game.all('applyNode').length]).toEqual([false, 1]);
  // Nothing is tapped any more. The acceptance alone has to open the town.
  await game.until(() => game.isOpen('GuildCityView'));
  expect(guildModule(game).Data.GuildName).toBe('破晓旅团');
});

it('founds a guild with all that was chosen, paying once however the first try ends', async () => {
  const { game } = await searching();
  const gems = stockOf(game, GEM);
  const create = () => game.tap('GuildCreateView/createBtn');
  await game.tap('createBtn');
  await create();
  await game.read('请先为公会取个名字');
  await game.tap('editNameBtn');
  // The first name has nine characters, one too many, and the second holds an underscore. The
  // third is well formed, so the box takes it and the text awaited is the name itself; that it is
  // in use comes out when the guild is to be created.
  for (const [name, objection] of [
    ['一二三四五六七八九', '1至8个字'],
    ['a_b', '只能使用'],
    ['拾穗人', '拾穗人'],
  ]) {
    game.type('输入公会名称', name);
    await game.tap('okBtn');
    await game.read(objection, 2);
  }
  await game.tap('changeIconBtn');
  // Positions in the lists count from 0 and the resource ids from 1, so position 4 becomes
  // StyleResID 5 and, below, position 6 becomes EmblemResID 7.
  await game.tap('styleListView/logoItemView', 4);
  await game.tap('纹章');
  await game.tap('emblemListView/logoItemView', 6);
  await game.tap('fixBtn');
  await game.tap('nextJoinBtn');
  await game.tap('preLevelBtn');
  await create();
  await game.read('已经有人使用');

  await game.tap('editNameBtn');
  game.type('输入公会名称', 'Dawn7');
  await game.tap('okBtn');
  // Set after the refused attempt, so the delay falls on the request that does found the guild.
  game.peer.controls.on(pb.CreateGuildReq, { delay: 1500 });
  await create();
  await game.until(() => game.isOpen('GuildCityView'));
  expect(guildOfPlayer(game.player).settings).toMatchObject({ StyleResID: 5, EmblemResID: 7, IsAllowJoin: 1, TeamLevel: 50 });
  // Client and peer must both be down by exactly 300 gems: the refused attempt cost nothing and
  // the late reply was not charged twice.
  expect([stockOf(game, GEM), game.player.count(GEM), game.all('suo').length]).toEqual([gems - 300, gems - 300, 2]);
});

it('founds no guild below the VIP level or with a blocked word, and keeps a typed power within bounds', async () => {
  const { game } = await searching();
  // Replaces the getter on the client's module for the first attempt. It has to be restored before
  // the end of the test, where the guild is really founded.
  const demand = vi.spyOn(guildModule(game), 'RequireVipLevel', 'get').mockReturnValue(99);
  const { form } = await game.open('GuildCreateView');
  await game.tap('GuildCreateView/createBtn');
  expect(game.all('创建公会需要达到 VIP 99')).toHaveLength(2);
  demand.mockRestore();

  for (const [button, box] of [
    ['editNoticeBtn', 'GuildEditNoticeView'],
    ['editNameBtn', 'GuildEditNameView'],
  ] as const) {
    await game.tap(button);
    // Takes the placeholder from the edit box shown last, so the loop serves both the notice and
    // the name without knowing their texts.
    const { placeholder } = game.shown(game.client.EditBox).at(-1)!;
    game.type(placeholder, '专业代练');
    await game.tap('okBtn');
    expect([game.sees('敏感词'), game.isOpen(box)]).toEqual([true, true]);
    game.type(placeholder, '晨星');
    await game.tap('okBtn');
    // Gives the messages of this round time to go, since one left over could satisfy the next
    // round's check.
    await game.run(3);
  }

  for (const [typed, kept] of [
    ['12', '12'],
    ['51', '12'],
  ]) {
    const { powerEditBox } = form;
    await game.tap(powerEditBox);
    // Appends to what the box holds, and the blur ends the input. The first entry is kept as 12;
    // the second goes out of bounds, so the box reports it and falls back to 12, later stored as
    // 12 × 10,000 = 120,000.
    powerEditBox.type(powerEditBox.string + typed);
    powerEditBox.blur();
    await game.run(0.3);
    expect([powerEditBox.string, game.sees('超出了')]).toEqual([kept, typed !== kept]);
  }
  await game.tap('GuildCreateView/createBtn');
  expect(guildOfPlayer(game.player).settings).toMatchObject({ JoinMinPower: 120_000, GuildNotice: '晨星' });
});

it.each([{ IsOpen: 0 }, { OpenSrvIDs: '1-1,3-9' }])('where guilds are closed by %o, nothing asks for one or leads to one', async closed => {
  async function prepare(): Promise<void> {
    const { ConfigModule } = await import('#framework/config/ConfigModule');
    // Binds the original before it is replaced; the replacement would otherwise call itself. Only
    // the GuildConst row is altered, and in a fresh object, so the loaded row keeps its values.
    const rowOf = ConfigModule.getConfigObj.bind(ConfigModule);
    ConfigModule.getConfigObj = key => (key === 'GuildConst' ? Object.assign(new pb.GuildConstRow(), rowOf(key), closed) : rowOf(key));
  }
  const game = await Game.enter({ prepare });
  expect([guildModule(game).IsOpen, guildModule(game).Data.GuildInfo]).toEqual([false, null]);
  await game.open('TasksBoardView');
  expect(game.texts('TasksBoardView')).not.toContain('公会');
  await game.close();
  await enterTown(game);
  await game.tap('gonghuibtn');
  expect(['GuildCityView', 'GuildSearchView'].flatMap(view => game.all(view))).toEqual([]);
  await game.run(3);
  await game.open('GuildCityView');
  await game.tap('gonghuidatingbtn');
  await game.read('敬请期待', 1);
});

it('checks the price of a new guild before anything else', async () => {
  // One gem less than the 300 that founding costs. No name is typed either, so the missing message
  // about the name shows which check comes first.
  const { game } = await searching(player => setStock(player, GEM, 299));
  await game.tap('createBtn');
  await game.tap('GuildCreateView/createBtn');
  expect([game.sees('不足'), game.sees('取个名字')]).toEqual([true, false]);
});

it('the unlocked buildings of a former guild are locked in a smaller one', async () => {
  const game = await Game.enter();
  const guild = guildModule(game);
  await enterTown(game);
  await game.tap('gonghuibtn');
  expect(game.all('suo')).toHaveLength(0);
  withoutGuild(game.player);
  // The seat has vanished on the peer alone. The client learns of it by asking again, and only
  // then is its ClanID null.
  await game.finish(guild.getGuildInfo());
  expect(game.client.services.PlayerModule.Data.ClanID).toBeNull();
  await game.finish(guild.joinGuild(guildNamed(game.player, '溪边营地').id));
  expect([guild.isBuildingUnlock(buildings.guildResearch.id), game.all('suo').length]).toEqual([false, 1]);
});
