/*
 * Plays through the player's profile: name, titles, settings and gift codes. The tests mostly tap
 * through the windows as a player would, then compare what is shown with the client's data, the
 * red dots and the stock. Replies are lost or refused on purpose in some places, and `requestsTo`
 * counts what really reaches the peer. Entering again with the same peer and storage stands for a
 * later login.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { goods } from '#content/items/items';
import { titles } from '#content/social/titles';
import { Titles } from '#peer/rules/Titles';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { endGame, Game } from '../play/Game';
import { closeRewards, owned } from '../shop/play';
import { dot, openFromMore, requestsTo } from './play';

afterEach(endGame);

it('renames the player for one card, after all checks', async () => {
  const game = await Game.enter();
  expect(dot(game, RedDotEnum.RED_DOT_TYPE_USER_HEAD_ICON)).toBe(1);
  await game.open('UserCenterView');
  expect(dot(game, RedDotEnum.RED_DOT_TYPE_USER_HEAD_ICON)).toBe(0);
  await game.tap('editNameBtn');
  const { BlockedWords } = await import('#launch/words/BlockedWords');
  const rename = async (name: string) => {
    game.type('请输入1到10个字的昵称', name);
    await game.tap('确认');
  };
  const tell = vi.spyOn(game.client.services.GameViewCtrl, 'showToast');
  // Every name fails a different check, so the last toast is enough to tell which one stopped it.
  // The second name has eleven characters, one more than allowed.
  for (const [name, toast] of [
    ['a*b', '不能使用的字符'],
    ['一二三四五六七八九十一', '请输入1到10'],
    [BlockedWords.pingbilist[0], '敏感词'],
    [game.player.server.simulatedPlayers[0].brief.Name, '已经有人使用'],
  ]) {
    await rename(name);
    expect(tell.mock.lastCall?.[0]).toContain(toast);
  }
  // Ten characters are the longest valid name. Although the reply is lost, the new name must show
  // up and the window must close; a second charge for a repeated request would leave fewer than 2
  // cards.
  game.peer.controls.on(pb.UserRenameReq, { loseReply: true });
  await rename('一二三四五六七八九十');
  await game.run(10);
  expect(game.isOpen('EditNameView')).toBe(false);
  expect(game.texts('UserCenterView')).toContain('一二三四五六七八九十');
  expect(owned(game, goods.renameCard.id)).toBe(2);
});

it('a new player sees locked places for heroes, and has no renaming card and no titles yet', async () => {
  const game = await Game.enter({ as: 'new' });
  await game.open('UserCenterView');
  expect([game.all('heroNode').length, game.all('addNode').length]).toEqual([1, 0]);
  expect(game.all('UserCenterView/lockNode').length).toBeGreaterThan(0);
  // Below team level 11, the button explains the lock and doesn't open the window.
  await game.tap('更换');
  expect([game.isOpen('UserTitleView'), game.sees('队伍达到11级后解锁')]).toEqual([false, true]);
  await game.tap('editNameBtn');
  game.type('请输入1到10个字的昵称', '阿安');
  await game.tap('确认');
  expect(game.sees('改名卡不足')).toBe(true);
});

// Runs twice: the peer accepts the removal of the expired title in the first run and refuses it in
// the second.
it.each([{}, { code: pb.ERR_CODE.ERR_CODE_NOT_ALLOWED }])(
  "a title is worn, makes the team stronger, and expires (the server's reply to that: %o)",
  async rule => {
    const { guest, pathfinder } = titles;
    const game = await Game.enter({
      // The title ends 60 seconds after the start, which leaves time to try on both titles before
      // it expires.
      before: player => void player.part(Titles).gained.set(guest.id, { endTime: player.now + 60, isNew: true }),
    });
    const { PlayerModule, TeamModule } = game.client.services;
    // The strength without a title is the base for the later comparisons.
    const bare = TeamModule.Data.StartingPowerVal.Value;
    await game.open('UserCenterView');
    await game.tap('更换');
    expect(game.all('newMark')).toHaveLength(3);
    await game.tap(`获取：${pathfinder.source}`);
    await game.tap('佩戴');
    await game.tap('卸下');
    expect([PlayerModule.Data.UserTittleID, TeamModule.Data.StartingPowerVal.Value]).toEqual([0, bare]);
    // The guest title comes last because it is the one that expires. It replaces the other without
    // taking that off first, and exactly one mark may remain.
    for (const { id, source } of [pathfinder, guest]) {
      await game.tap(`获取：${source}`);
      await game.tap('佩戴');
      expect([PlayerModule.Data.UserTittleID, game.all('usingMark').length, game.sees('卸下')]).toEqual([id, 1, true]);
    }
    expect(TeamModule.Data.StartingPowerVal.Value).toBeGreaterThan(bare);

    // New data selects the worn title again.
    await game.tap(`获取：${pathfinder.source}`);
    expect(game.sees('卸下')).toBe(false);
    const { UserTitleModule } = await import('#social/titles/UserTitleModule');
    await game.finish(UserTitleModule.Instance.getUserTitleDataInfoReq());
    expect(game.sees('卸下')).toBe(true);

    // Counting starts here, so that the title taken off by hand above isn't included.
    const requests = requestsTo(game);
    game.peer.controls.on(pb.UserTitlePutOffReq, rule);
    // The wait of 70 seconds outlasts the 60 seconds of the title.
    await game.read('佩戴的称号已到期', 70);
    await game.run(5);
    // One request must do, even if it is refused, and the client shows no title in either case.
    // The strength is compared just for the accepted removal.
    expect(requests.filter(name => name === 'UserTitlePutOffReq')).toHaveLength(1);
    expect([PlayerModule.Data.UserTittleID, game.all('usingMark').length]).toEqual([0, 0]);
    if (!rule.code) expect(TeamModule.Data.StartingPowerVal.Value).toBe(bare);
  },
);

it('tells how long titles last, and explains one that comes as an item', async () => {
  const game = await Game.enter();
  const { durationText } = await import('#social/titles/UserTitleHelpTool');
  // Zero minutes at the end are dropped (90,000 s = 1 day and 1 hour), but zero hours between days
  // and minutes stay (86,460 s). Less than a minute gives zeros throughout, and -1 means
  // permanent.
  expect([90_000, 3660, 86_460, 30, -1].map(durationText)).toEqual(['1天1小时', '1小时1分钟', '1天0小时1分钟', '0天0小时0分钟', '永久']);
  await openFromMore(game, '邮件');
  await game.tap('重要邮件');
  await game.tap('城主的来信');
  // The title is looked at while still attached to the mail: it shows its term of 7 days but no
  // source.
  await game.tap('MailContentView/PropItemView', 0);
  expect([game.sees('期限：7天'), game.sees('获取：')]).toEqual([true, false]);
  await game.tapBeside();
  await game.tap('领取');
  await closeRewards(game);
  expect(dot(game, RedDotEnum.RED_DOT_TYPE_USER_TITLE_TOTAL)).toBe(1);
});

it('settings apply at once, and only to their role', async () => {
  let game = await Game.enter();
  // Reads `game` at the time of the call, so after each new login below it reports the settings of
  // the current role.
  const state = async () => {
    const { AudioManager } = await import('#framework/audio/AudioManager');
    const { Data } = game.client.services.SettingPanelModule;
    return [AudioManager.Instance.musicOn, AudioManager.Instance.soundOn, Data.isShowDamageOn, Data.isJoystickOn];
  };
  await openFromMore(game, '设置');
  const { SettingPanelView } = await import('#social/settings/SettingPanelView');
  const [{ switches }] = game.shown(SettingPanelView);
  // Music isn't tapped here, yet it is off afterwards: switching off the sound silences it, too.
  // Music can then be switched on again by itself.
  for (const control of [switches.isSoundOn, switches.isShowDamageOn, switches.isJoystickOn]) await game.tap(control);
  expect(await state()).toEqual([false, false, false, false]);
  await game.tap(switches.isMusicOn);
  expect(await state()).toEqual([true, false, false, false]);

  await game.tap('用户协议');
  // The first tap closes the agreement and leads back to the settings; the second one closes
  // those.
  await game.tap('closeBtn');
  expect(game.sees('版本号')).toBe(true);
  await game.tap('closeBtn');
  expect(game.isOpen('SettingPanelView')).toBe(false);

  const { peer, storage } = game;
  game = await Game.enter({ peer, storage });
  expect(await state()).toEqual([true, false, false, false]);
  game = await Game.enter({ peer, storage, as: 'new' });
  expect(await state()).toEqual([true, true, true, true]);
});

it('redeems a gift code once, and sends no further codes for a minute after ten wrong ones', async () => {
  const game = await Game.enter();
  const gems = owned(game, pb.PROP_ID.PROP_ID_GEM);
  // The code is handed over on opening, so it can be redeemed without typing.
  await game.open('SettingPanelView', 'WELCOME');
  await game.tap('兑换');
  await closeRewards(game);
  expect(owned(game, pb.PROP_ID.PROP_ID_GEM)).toBe(gems + 100);
  game.type('请输入兑换码', 'WELCOME');
  await game.tap('兑换');
  expect(game.sees('领取上限')).toBe(true);

  // Counting starts after both uses of the valid code. The refusal of the second use doesn't count
  // as a wrong guess, as ten guesses still go out.
  const requests = requestsTo(game);
  const sent = () => requests.filter(name => name === 'ClaimRedeemCodeReq').length;
  game.type('请输入兑换码', 'GUESS');
  // Of twelve taps, ten reach the peer and the last two are held back. After 60 seconds, the next
  // tap is sent as number 11.
  for (let i = 0; i < 12; i++) await game.tap('兑换');
  expect(sent()).toBe(10);
  await game.run(60);
  await game.tap('兑换');
  expect(sent()).toBe(11);
});
