/*
 * Follows mail from the peer's mailbox to the player's bag: reading, claiming, deleting, expiry,
 * and letters for items that a full bag can't take. The tests prepare the mailbox or the bag on
 * the peer, act through the client's pages, and compare what the player owns before and after.
 * Lost, delayed and refused replies are set through `peer.controls`, just before the tap they
 * should affect. One further test covers the game's notices, and the last one a device that can't
 * store anything.
 */
import { afterEach, expect, it } from 'vitest';
import { anyPiece } from '#content/dungeons/dungeons';
import { goods } from '#content/items/items';
import { item } from '#content/items/loots';
import type { Player } from '#peer/Player';
import { BagGrids, usedGrids } from '#peer/rules/Bag';
import { Mailbox, mailsOf, sendMail } from '#peer/rules/Mailbox';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { openShop } from '../offers/play';
import { endGame, Game } from '../play/Game';
import { reopened } from '../play/reopened';
import { closeRewards, enterWithActivities, owned, payCash } from '../shop/play';
import { dot, openFromMore, requestsTo } from './play';

afterEach(endGame);

const { RED_DOT_TYPE_MAIL, RED_DOT_TYPE_NORMAL_MAIL } = RedDotEnum;
const GEM = pb.PROP_ID.PROP_ID_GEM;

it('reads, claims and deletes mail; a restart keeps what was read, and no unclaimed reward is lost', async () => {
  let game = await Game.enter();
  expect(dot(game, RED_DOT_TYPE_MAIL)).toBe(1);
  await openFromMore(game, '邮件');
  // No letter has been read yet, so there is nothing to delete and the player is told so.
  await game.tap('删除已读');
  expect(game.sees('没有可删除的邮件')).toBe(true);

  const gems = owned(game, GEM);
  await game.tap('维护补偿');
  await game.tap('领取');
  await closeRewards(game);
  expect(owned(game, GEM)).toBe(gems + 200);
  expect(game.texts('MailContentView')).toContain('删除');
  await game.close();
  for (const title of ['牧场的谢礼', '北境的路通了']) {
    await game.tap(title);
    await game.close();
  }

  game = await Game.enter({ peer: game.peer, storage: game.storage });
  await openFromMore(game, '邮件');
  await game.tap('删除已读');
  const titles = () => game.all('mailTitle').flatMap(node => game.texts(node));
  // Of the four letters two are gone: one was claimed and one was read before the restart. 牧场的谢礼
  // was read too, but its reward is unclaimed, so it must survive; the other one left was never
  // opened.
  expect(titles().sort()).toEqual(['牧场的谢礼', '给新冒险者的三句话']);

  const chests = owned(game, goods.woodenChest.id);
  await game.tap('一键领取');
  await closeRewards(game);
  expect(owned(game, goods.woodenChest.id)).toBe(chests + 3);
  // Claiming everything doesn't read a letter that holds no reward, so the dot stays until that
  // one is opened.
  expect(dot(game, RED_DOT_TYPE_NORMAL_MAIL)).toBe(1);
  await game.tap('给新冒险者的三句话');
  await game.tap('删除');
  await game.tap('删除已读');
  expect(game.sees('信箱里空空的')).toBe(true);

  await game.tap('重要邮件');
  await game.tap('一键领取');
  await closeRewards(game);
  expect(dot(game, RED_DOT_TYPE_MAIL)).toBe(0);
  // The letter comes while the client is running, so the dots must light up without another login.
  sendMail(game.player, { title: '赛季奖励', message: '' });
  await game.run(1);
  expect([dot(game, RED_DOT_TYPE_MAIL), dot(game, RED_DOT_TYPE_NORMAL_MAIL)]).toEqual([1, 1]);
  expect(await reopened(game)).toEqual([]);
});

it.each([0, 3])('an open mailbox shows a letter that comes, and the one before is claimed, though %i replies are lost', async lost => {
  const before = (player: Player): void => {
    // The mailbox is emptied first, so the dot at the end depends on these two letters alone.
    player.part(Mailbox).mails = [];
    sendMail(player, { title: '昨天的信', message: '', loots: [item(GEM, 5)] });
  };
  const game = await Game.enter({ before });
  await openFromMore(game, '邮件');
  await game.tap('昨天的信');
  sendMail(game.player, { title: '今天的信', message: '' });
  await game.read('今天的信', 2);
  if (lost) game.peer.controls.on(pb.ClaimMailRewardReq, { loseReply: true }, lost);
  await game.tap('领取');
  // Leaves time to repeat the claim after each lost reply: 30 for three of them, and none if
  // nothing was lost.
  await game.run(10 * lost);
  await closeRewards(game);
  expect(game.texts('MailContentView')).toContain('删除');
  await game.close();
  // The letter that came in between is still unread. It holds no reward, so opening it is enough
  // to clear the dot.
  expect(dot(game, RED_DOT_TYPE_MAIL)).toBe(1);
  await game.tap('今天的信');
  expect(dot(game, RED_DOT_TYPE_MAIL)).toBe(0);
});

it('a refusal, a second press and an early close neither lose a reward nor pay it twice', async () => {
  const game = await Game.enter();
  await openFromMore(game, '邮件');
  game.peer.controls.on(pb.ClaimMailRewardReq, { code: pb.ERR_CODE.ERR_CODE_NOT_ALLOWED });
  await game.tap('一键领取');
  expect(game.sees('领取失败')).toBe(true);

  const gems = owned(game, GEM);
  const requests = requestsTo(game);
  // The reply takes longer than the second press and the closing of the page, so both fall into
  // the time when the claim is still open.
  game.peer.controls.on(pb.ClaimMailRewardReq, { delay: 3000 });
  await game.tap('一键领取');
  await game.tap('一键领取');
  await game.close();
  await closeRewards(game);
  // The list was begun after the refused attempt, so the one request is that of the first press;
  // the second must send nothing.
  expect(requests.filter(name => name === 'ClaimMailRewardReq')).toHaveLength(1);
  expect(owned(game, GEM)).toBe(gems + 200);
  expect(mailsOf(game.player).filter(mail => mail.IsClaimed)).toHaveLength(2);
});

it('a mail that expires while it is open can’t be claimed, and isn’t called claimed', async () => {
  const game = await Game.enter();
  await openFromMore(game, '邮件');
  await game.tap('维护补偿');
  // Ends the letter on the peer while the client has it open, so the refusal comes from the peer's
  // answer to the claim.
  mailsOf(game.player).find(({ Title }) => Title === '维护补偿')!.EndTime = 0;
  await game.tap('领取');
  expect([game.sees('领取失败'), game.sees('已经领取过了')]).toEqual([true, false]);
});

it('shows notices in the order of position and id, and calls back when it closes', async () => {
  const notice = (GameNoticeTitle: string, Pos: number, NoticeID: number) => ({
    GameNoticeTitle,
    Pos,
    NoticeID,
    GameNoticeMsg: `第${NoticeID}号`,
  });
  const NoticeInfos = [notice('一二三四五六', 2, 7), notice('一二三四五', 5, 3), notice('最新', 5, 9)];
  const game = await Game.enter({ before: (_, peer) => peer.controls.on(pb.GetGameNoticePagingReq, { reply: { NoticeInfos } }) });
  let closes = 0;
  const view = await game.open('NoticeInGameView', () => closes++);
  // Higher positions come first, and equal ones go by the higher id: 5 with 9, 5 with 3, then 2
  // with 7. A title of five characters fits its tab, while one of six is cut to four and dots.
  expect(view.tittleTabs.buttons.map(tab => tab.btnTxt.string)).toEqual(['最新', '一二三四五', '一二三四...']);
  expect(game.sees('第9号')).toBe(true);
  await game.tap('一二三四...');
  expect(game.texts('NoticeInGameView')).toEqual(expect.arrayContaining(['一二三四五六', '第7号']));
  await game.close();
  expect(closes).toBe(1);
});

it("items that don't fit into a full bag wait in the mail until there is room", async () => {
  const { BAG_PAGE_TYPE_PROP: props, BAG_PAGE_TYPE_EQUIPMENT: pieces } = pb.BAG_PAGE_TYPE;
  const { woodenChest } = goods;
  const before = (player: Player): void => {
    // Leaves exactly one free grid on each of the two pages.
    for (const page of [props, pieces]) player.part(BagGrids).counts.set(page, usedGrids(player, page) + 1);
    player.give([{ ...anyPiece(4), Value: 3 }, item(woodenChest.id, 100), item(woodenChest.id, 100), item(GEM, 5)]);
  };
  let game = await Game.enter({ before });
  const { player } = game;
  // One of the three pieces fits, so two wait. Chests pile up to 99: the 50 already held grow to
  // 99 and the free grid takes 99 more, which leaves 52 of the 200 for the letter. Gems take no
  // grid and so don't appear in it.
  expect([player.count(woodenChest.id), mailsOf(player)[0].Loots.map(({ Value }) => Value)]).toEqual([2 * woodenChest.pile, [2, 52]]);
  await openFromMore(game, '邮件');
  await game.tap('背包已满');
  await game.tap('领取');
  // With too little room the claim is refused with a hint, and the letter keeps its items for
  // later.
  await game.read('背包满了，请先整理', 1);

  const held = usedGrids(player, pieces);
  for (const page of [props, pieces]) player.part(BagGrids).counts.set(page, 120);
  game = await Game.enter({ peer: game.peer });
  await openFromMore(game, '邮件');
  await game.tap('背包已满');
  await game.tap('领取');
  await closeRewards(game);
  // The 198 chests in the bag and the 52 from the letter make 250, and each of the two pieces
  // takes one grid.
  expect([owned(game, woodenChest.id), usedGrids(player, pieces)]).toEqual([250, held + 2]);
});

it('many pieces gained one by one wait in letters that a tidied bag has room for', async () => {
  const { BAG_PAGE_TYPE_EQUIPMENT: pieces } = pb.BAG_PAGE_TYPE;
  const before = (player: Player): void => {
    // Sets the size of the page to what is used, so none of the 20 pieces fits and all of them go
    // to the mail.
    player.part(BagGrids).counts.set(pieces, usedGrids(player, pieces));
    player.give(Array.from({ length: 20 }, () => anyPiece(4)));
    player.part(BagGrids).counts.set(pieces, usedGrids(player, pieces) + 12);
  };
  const game = await Game.enter({ before });
  const held = usedGrids(game.player, pieces);
  await openFromMore(game, '邮件');
  await game.tap('背包已满', 0);
  await game.tap('领取');
  await closeRewards(game);
  // The first letter holds 10 pieces, which the 12 free grids can take. A single letter with all
  // 20 would stay out of reach.
  expect(usedGrids(game.player, pieces)).toBe(held + 10);
});

it('a weapon bought with a full bag goes to the mail, and the player is told so', async () => {
  const { BAG_PAGE_TYPE_EQUIPMENT: pieces } = pb.BAG_PAGE_TYPE;
  const game = await enterWithActivities({ before: player => player.part(BagGrids).counts.set(pieces, usedGrids(player, pieces)) });
  await openShop(game, pb.STORE_FIRST_TYPE.STORE_FIRST_TYPE_NEWBIE_GIFT);
  await game.tap('30 元');
  await payCash(game);
  expect(game.sees('背包已满，放不下的物品已存入邮件')).toBe(true);
  expect(mailsOf(game.player)[0]).toMatchObject({ Title: '背包已满', Loots: [{ Value: 1 }] });
});

it('on a device whose storage is full, mails can be opened and claimed, and settings still change', async () => {
  const game = await Game.enter();
  game.expectFault(/Error writing key/);
  // From here on each write to the device throws, so whatever the client remembers has to be kept
  // in memory.
  game.storage.setItem = () => {
    throw new Error('the device is full');
  };
  await openFromMore(game, '邮件');
  const gems = owned(game, GEM);
  await game.tap('维护补偿');
  await game.tap('领取');
  await closeRewards(game);
  expect(owned(game, GEM)).toBe(gems + 200);
  await game.close();
  await game.tap('北境的路通了');
  await game.close();
  await game.tap('删除已读');
  // The letter can be deleted only if it counts as read, although that couldn't be stored.
  expect(game.sees('北境的路通了')).toBe(false);
  await game.close();

  await openFromMore(game, '设置');
  const { Data } = game.client.services.SettingPanelModule;
  const { SettingPanelView } = await import('#social/settings/SettingPanelView');
  const [{ switches }] = game.shown(SettingPanelView);
  await game.tap(switches.isMusicOn);
  expect(Data.isMusicOn).toBe(false);
  // Closing the page must work even though the changed setting can't be written.
  await game.tap('closeBtn');
  expect(game.isOpen('SettingPanelView')).toBe(false);
});
