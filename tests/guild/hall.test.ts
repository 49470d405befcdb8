/*
 * Plays the guild hall: ranks and what they allow, applications, settings, leaving and the event
 * list. `inHall` enters a game, lets a hook change the guild on the peer beforehand, and opens the
 * hall. Several tests then act behind the client's back, by removing a member or admitting an
 * applicant elsewhere directly on the peer, and check that the open window still does the right
 * thing. Others silence the peer or lose its replies, and expect the windows to close on what the
 * guild's data shows rather than on the reply.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { recordTrend } from '#peer/guild/Chronicle';
import { Title } from '#peer/guild/Guild';
import { guildsOf, seatIn } from '#peer/guild/Guilds';
import { admitMember, leaveGuild } from '#peer/guild/members';
import type { Player } from '#peer/Player';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { stockOf } from '../heroes/play';
import { endGame, Game } from '../play/Game';
import { reopened } from '../play/reopened';
import { dot, requestsTo } from '../social/play';
import { chooseTab, guildModule, inRowOf, memberNames, openHall, pickMember } from './play';
import { demote, guildOfPlayer } from './seats';

afterEach(endGame);

const APPLY_DOT = RedDotEnum.RED_DOT_TYPE_GUILD_APPLY;

async function inHall(before?: (player: Player) => unknown): Promise<Game> {
  const game = await Game.enter({ before });
  await openHall(game);
  return game;
}

it.each([
  ['president', undefined, [false, true, true, true], ['转让会长', '任命职位', '请离公会']],
  ['vice-president', Title.vice, [false, false, false, true], ['请离公会']],
  ['member', Title.member, [false, false, false, false], []],
])('a %s can pick only those below him', async (_, title, pickable, actions) => {
  // Without a title nothing is changed, and the player remains the president he is by default.
  const game = await inHall(player => title && demote(player, title));
  const { GuildMemberItemView } = await import('#modes/guild/hall/memberRows');
  const rows = game
    .shown(GuildMemberItemView)
    .sort((a, b) => b.node.y - a.node.y)
    .slice(0, 4);
  expect(rows.map(({ headIcon }) => headIcon.clickBtn?.interactable)).toEqual(pickable);
  // One manage button if the title allows any action, otherwise none: four or fewer actions all
  // come down to 1.
  expect(game.all('manageBtn')).toHaveLength(Math.min(1, actions.length));
  if (!actions.length) return;
  // The fourth row is the one that both president and vice-president may pick.
  await game.tap(rows[3].headIcon);
  expect(game.texts('bubble').slice(1)).toEqual(actions);
  await game.tap('backdropBtn');
  await game.tap('manageBtn');
  expect(game.sees('公会设置')).toBe(!title);
});

it('kicks the named member although the list has changed behind the question', async () => {
  const game = await inHall();
  // Copies, so the names and IDs stay as they were when the list changes.
  const [, second, third] = guildModule(game).Data.GuildInfo!.Members.map(member => ({ ...member }));
  await pickMember(game, third.Name, 'kickBtn');
  const guild = guildOfPlayer(game.player);
  // The second member leaves while the question about the third is open, which moves the third up
  // by one. A kick by position would now hit somebody else. Seven members lose two, so five
  // remain.
  leaveGuild(game.player.server, guild, seatIn(guild, second.RoleID)!);
  await game.run(1);
  await game.tap('btnOK');
  expect(memberNames(game)).toHaveLength(5);
  expect(memberNames(game)).not.toContain(third.Name);
});

it('offers no third vice-presidency, and never hands the guild over by a tap beside the window', async () => {
  // This makes the second vice-president, which fills the places.
  const game = await inHall(player => (guildOfPlayer(player).seats[1].title = Title.vice));
  const requests = requestsTo(game);
  await pickMember(game, memberNames(game)[3], 'appointBtn');
  expect(game.sees('名额已满')).toBe(true);
  await game.tap('cancelBtn');
  // A tap beside the window must count as neither yes nor no to handing the guild over: the window
  // before it stays open and no request goes out.
  await pickMember(game, memberNames(game)[1], 'transferBtn');
  await game.tapBeside();
  expect([game.isOpen('GuildAppointView'), requests.includes('AppointGuildReq')]).toEqual([true, false]);
});

it("gives invented members the same power in the hall, on the ranking and in the boss's reports", async () => {
  const game = await inHall();
  // `parseFloat` takes the number at the start of a label and drops the text after it, so labels
  // from different windows can be compared.
  const shownFor = (name: string, part: string) => game.texts(inRowOf(game, name, part)).map(Number.parseFloat);
  const { Members } = guildModule(game).Data.GuildInfo!;
  const inHallRow = shownFor(Members[1].Name, 'powerLabel');
  await game.open('RankMainView', { rankType: pb.USER_RANK_TYPE.USER_RANK_TYPE_POWER });
  expect(shownFor(Members[1].Name, 'powerText')).toEqual(inHallRow);
  await game.open('GuildBossRankDamageView', guildOfPlayer(game.player).id);
  const [fighter] = game.texts(game.all('GuildBossRankDamageView/userNameLabel')[0]);
  expect(shownFor(fighter, 'powerLabel')).toEqual([Members.find(({ Name }) => Name === fighter)?.Power]);
});

it('accepts applications, and drops one by a player who has joined another guild meanwhile', async () => {
  const game = await inHall();
  expect(dot(game, APPLY_DOT)).toBe(1);
  await game.tap('manageBtn');
  await game.tap('入会申请');
  expect([dot(game, APPLY_DOT), game.sees('2/20')]).toEqual([0, true]);
  const { server } = game.player;
  // The second applicant joins another guild on the peer while the open list still shows him. The
  // first 同意 is answered with the message about him, and the second admits the other one, so seven
  // members become eight and the list is empty.
  const [, taken] = guildOfPlayer(game.player).applications.keys();
  admitMember(server, guildsOf(server)[1], taken);
  await game.tap('同意');
  await game.read('对方已经加入了公会');
  await game.tap('同意');
  expect([game.sees('0/20'), game.sees('暂时没有人'), memberNames(game).length]).toEqual([true, true, 8]);
});

it('sends the settings together and keeps them after a failure; only the first new name is free', async () => {
  const game = await inHall();
  const gems = stockOf(game, pb.PROP_ID.PROP_ID_GEM);
  await game.tap('manageBtn');
  // The first new name shows no price, the second does, and 200 gems are gone after both.
  for (const name of ['新火', '薪火']) {
    await game.tap('editNameBtn');
    expect(game.sees('改名花费')).toBe(name === '薪火');
    game.type('输入公会名称', name);
    await game.tap('okBtn');
  }
  expect(stockOf(game, pb.PROP_ID.PROP_ID_GEM)).toBe(gems - 200);
  await game.tap('editNoticeBtn');
  // One character over the limit of 60, so it must be refused and the editor stays open. An empty
  // notice is allowed.
  game.type('写下想对成员们说的话', '字'.repeat(61));
  await game.tap('okBtn');
  await game.read('不能超过60');
  game.type('写下想对成员们说的话', '');
  await game.tap('okBtn');
  await game.tap('nextPowerBtn');
  // Three unanswered requests make the saving fail. The second confirm works without typing
  // anything again, which shows that the window has kept the notice and the power limit.
  game.peer.controls.on(pb.EditGuildReq, { mute: true }, 3);
  await game.tap('confirmBtn');
  await game.read('网络不稳');
  await game.run(1);
  await game.tap('confirmBtn');
  expect(guildOfPlayer(game.player).settings).toMatchObject({ GuildNotice: '', JoinMinPower: 10_000 });
  expect({
    isManaging: game.isOpen('GuildManageView'),
    isNoticeEmpty: game.sees('会长还没有写下公告'),
    hasName: game.texts('GuildHallView').includes('薪火'),
  }).toEqual({ isManaging: false, isNoticeEmpty: true, hasName: true });
  expect(await reopened(game)).toEqual([]);
});

it('a notice of line breaks leaves the guild to its members, and the settings to the president', async () => {
  // The 50 line breaks are shown as one space. Drawn as they are, they could push the buttons
  // tapped below out of reach.
  const GuildNotice = `今晚${'\n'.repeat(50)}打首领`;
  const game = await inHall(player => Object.assign(guildOfPlayer(player).settings, { GuildNotice }));
  expect(game.texts('guildNoticeText')).toEqual(['今晚 打首领']);
  await game.tap('退出公会');
  await game.tap('确认');
  await game.tap('manageBtn');
  expect(game.texts('guildNotice')).toEqual(['今晚 打首领']);
  // The editor is opened and confirmed without a change. The saved notice must still have its line
  // breaks, so the shortened text is for display only and must not be written back.
  await game.tap('editNoticeBtn');
  await game.tap('okBtn');
  await game.tap('nextPowerBtn');
  await game.tap('confirmBtn');
  expect(guildOfPlayer(game.player).settings).toMatchObject({ GuildNotice, JoinMinPower: 10_000 });
});

it("closes the rename window when the replies were lost but the guild's data has the new name", async () => {
  const game = await inHall();
  await game.tap('manageBtn');
  await game.tap('editNameBtn');
  game.type('输入公会名称', '新火');
  // The peer renames the guild but the client hears none of the replies, so only the guild's data
  // can tell the window that it may close.
  game.peer.controls.on(pb.RenameGuildReq, { loseReply: true }, 3);
  await game.tap('okBtn');
  await game.until(() => !game.isOpen('GuildChangeNameView'));
  expect(game.texts('GuildManageView')).toContain('新火');
});

it("closes the settings once the guild's data shows that they were saved, and reports a failure only once", async () => {
  const game = await inHall();
  await game.tap('manageBtn');
  await game.tap('nextPowerBtn');
  const tell = vi.spyOn(game.client.services.GameViewCtrl, 'showToast');
  // Muted requests leave the guild as it was, so the window stays open and one message is shown
  // for all three attempts. With `loseReply` the settings are saved, and the window must close by
  // itself.
  game.peer.controls.on(pb.EditGuildReq, { mute: true }, 3);
  await game.tap('confirmBtn');
  await game.run(25);
  expect([game.isOpen('GuildManageView'), tell.mock.calls.length]).toEqual([true, 1]);
  game.peer.controls.on(pb.EditGuildReq, { loseReply: true }, 3);
  await game.tap('confirmBtn');
  await game.until(() => !game.isOpen('GuildManageView'));
});

it('keeps a president from leaving his members, warns of the chest, and lets the last member dissolve the guild', async () => {
  const game = await inHall();
  const giftsInMarket = () => dot(game, RedDotEnum.RED_DOT_TYPE_UNIVERSAL_STORE_GUILD);
  expect(giftsInMarket()).toBe(1);
  await game.tap('quitBtn');
  await game.read('请先把会长转让');
  await game.tap('btnOK');
  const guild = guildOfPlayer(game.player);
  // `filter` makes a new array first, so members can leave the guild during the loop without any
  // being skipped.
  for (const seat of guild.seats.filter(({ title }) => title !== Title.president)) leaveGuild(game.player.server, guild, seat);
  // Stands in for an active chest, so that the warning about it appears before the question about
  // dissolving. Each is confirmed with its own tap.
  vi.spyOn(game.client.services.ExclusiveEquipmentModule, 'getIsChestActived').mockResolvedValue(true);
  await game.run(1);
  await game.tap('quitBtn');
  await game.read('宝箱已经激活');
  await game.tap('btnOK');
  await game.read('要到1小时后');
  expect(game.sees('解散公会')).toBe(true);
  await game.tap('btnOK');
  expect({
    isHallOpen: game.isOpen('GuildHallView'),
    isMember: guildModule(game).Data.IsJoinedGuild,
    doesGuildExist: guildsOf(game.player.server).includes(guild),
    giftsInMarket: giftsInMarket(),
  }).toEqual({ isHallOpen: false, isMember: false, doesGuildExist: false, giftsInMarket: 0 });
});

it.each([
  [Title.vice, false],
  [Title.president, true],
])('only a president can dissolve the guild (title %i: %s)', async (title, isDissolved) => {
  const game = await Game.enter({ before: player => void demote(player, title) });
  const guild = guildOfPlayer(game.player);
  // Calls the module directly instead of the button, so that the refusal doesn't depend on what
  // the hall offers to a vice-president.
  expect(await game.finish(guildModule(game).deleteGuild())).toBe(isDissolved);
  expect([guildModule(game).Data.IsJoinedGuild, guildsOf(game.player.server).includes(guild)]).toEqual([!isDissolved, !isDissolved]);
});

it('lists events under their days, and remembers to hide the donations', async () => {
  const game = await inHall();
  const view = (await import('#modes/guild/hall/GuildHistoryView')).GuildHistoryView;
  // Names of 15 characters each make this event wrap. Its box must be taller than another one, or
  // the text would run into the next row.
  recordTrend(
    game.player.server,
    guildOfPlayer(game.player),
    pb.GUILD_TRENDS_TYPE.GUILD_TRENDS_TYPE_KICK,
    '很长的名字'.repeat(3),
    '另一个'.repeat(5),
  );
  await chooseTab(game, '公会动态');
  const [long, short] = game
    .all('descBox')
    .map(({ height }) => height)
    .sort((a, b) => b - a);
  expect(long).toBeGreaterThan(short);
  const rows = () => game.shown(view)[0].historyList.numItems;
  const all = rows();
  await game.tap('hideDonateToggle');
  // More than six rows must disappear. After closing and reopening the hall the donations must
  // still be hidden, while other events are listed.
  expect([game.sees('捐献了'), rows() < all - 6]).toEqual([false, true]);
  await game.close();
  await openHall(game, '公会动态');
  expect([game.sees('捐献了'), game.sees('加入了公会')]).toEqual([false, true]);
});

it("shows each member's day, and what the guild's level still locks", async () => {
  // At the lowest level one perk has its tick and others are still locked. The joined text checks
  // that the three columns of a member follow each other in this order.
  const game = await inHall(player => (guildOfPlayer(player).level = 1));
  await game.tap('成员详情');
  expect(game.texts('GuildHallMemberView').join()).toContain('在线,0/4,未解锁');
  await game.close();
  await game.tap('infoBtn');
  expect([game.all('tickImage').length, game.all('lockImage').length > 0]).toEqual([1, true]);
});
