/*
 * Plays the life of one guild with two clients, ann and Bo, who share a server because Bo enters
 * `beside` ann. The helpers at the top tap through one errand each, and the single test strings
 * them together, so its steps depend on the guild state that the earlier ones left behind. After
 * an action of one player the test often looks at the other's screen, to see what reaches him
 * without a request of his own. The guild's log at the end sums up the whole run.
 */
import { afterEach, expect, it } from 'vitest';
import { Profile } from '#peer/handlers/player';
import type { Player } from '#peer/Player';
import { patience } from '#scripts/patience';
import { endGame, Game } from '../play/Game';
import { closeRewards } from '../shop/play';
import { chooseTab, guildModule, memberNames, openHall, pickMember } from './play';
import { guildOfPlayer, withoutGuild } from './seats';

afterEach(endGame);

/**
 * The name holds an opening tag on purpose: it has to come out as text wherever names are shown,
 * and not as markup.
 */
const BO = '<b>阿波';
const named = (name: string) => (player: Player) => {
  withoutGuild(player);
  player.part(Profile).name = name;
  player.server.peer.chat.isQuiet = true;
};

/**
 * Expects a player without a guild. The guild's name is the one that `applyTo` searches for, so
 * the two have to stay the same.
 */
async function found(game: Game): Promise<void> {
  await game.open('GuildSearchView');
  await game.tap('createBtn');
  await game.tap('editNameBtn');
  game.type('输入公会名称', '双星');
  await game.tap('okBtn');
  await game.tap('preJoinBtn');
  await game.tap('GuildCreateView/createBtn');
  await game.until(() => game.isOpen('GuildCityView'));
}
async function applyTo(game: Game): Promise<void> {
  await game.open('GuildSearchView');
  game.type('输入公会名称', '双星');
  await game.tap('searchBtn');
  await game.tap('viewBtn');
  await game.tap('申请加入');
  await game.read('已申请');
}
/**
 * Works only while a single application is waiting: after the one approval it reads the notice
 * that nobody applies any more. It then closes the window, so that ann is back where she was.
 */
async function accept(game: Game): Promise<void> {
  await game.tap('manageBtn');
  await game.tap('入会申请');
  await game.tap('同意');
  await game.read('暂时没有人申请加入');
  await game.close();
}
/**
 * Leaves the chat open, so that the test can read both messages in it. The caller has to close it.
 */
async function say(game: Game, text: string): Promise<void> {
  await game.open('ChatPopupView');
  await game.tap('ChatPopupView/公会');
  game.type('说点什么吧', text);
  await game.tap('sendBtn');
}

it('two players found, join, talk in, raise, leave and hand over a guild', { timeout: patience(2) }, async () => {
  const ann = await Game.enter({ before: named('阿岸') });
  const president = ann.player;
  const bo = await Game.enter({ beside: ann, id: 'Bo', before: named(BO) });

  await found(ann);
  await openHall(ann);
  await applyTo(bo);
  expect(ann.all('manageBtn/redDot')).toHaveLength(1);
  await accept(ann);
  // Bo did nothing after applying. The approval alone has to take him from the search to the
  // guild's city, and bring him the guild's name.
  expect([bo.isOpen('GuildSearchView'), bo.isOpen('GuildCityView')]).toEqual([false, true]);
  expect(bo.client.services.PlayerModule.Data.ClanName).toBe('双星');

  await say(bo, '大家好');
  await say(ann, '欢迎');
  for (const game of [ann, bo]) {
    // The pattern also fixes the order: Bo's message stands before ann's on both screens, whoever
    // sent it.
    expect(game.texts('ChatPopupView').join()).toMatch(/大家好.*欢迎/);
    expect(game.all('guildTittleSprite')).toHaveLength(1);
    await game.close();
  }

  await openHall(bo);
  // A plain member gets no button to manage the guild. After the appointment below he has one,
  // with his hall still open.
  expect(bo.all('manageBtn')).toHaveLength(0);
  await pickMember(ann, BO, 'appointBtn');
  // The escaped form shows that the tag in Bo's name was made harmless text for the label.
  expect(ann.sees('&lt;b&gt;阿波')).toBe(true);
  await ann.tap('副会长');
  await ann.tap('okBtn');
  expect(bo.all('manageBtn')).toHaveLength(1);

  // The server doesn't push donations: the other player sees the new level after his next request.
  guildOfPlayer(president).exp = 100;
  // The line above changes the experience on the server alone, so ann's client has to ask for it
  // before the page with the upgrade is opened.
  await ann.finish(guildModule(ann).getGuildInfo());
  await chooseTab(ann, '公会等级');
  await ann.tap('upgradeBtn');
  // The loop's value isn't read: both rounds make the same taps and give the most that the page
  // allows. The rewards have to be closed before the next donation can be tapped.
  for (const _ of ['wood', 'ore']) {
    await ann.tap('donateBtn');
    await ann.tap('btnMax');
    await ann.tap('btnDonate');
    await closeRewards(ann);
  }
  // Ann made the requests and knows level 2, while Bo's client still holds level 1. Going back
  // into the hall makes his client ask, and then it shows 2.
  expect([ann, bo].map(game => guildModule(game).getMyGuildLevel())).toEqual([2, 1]);
  await bo.close();
  await bo.tap('gonghuidatingbtn');
  expect(bo.texts('guildLevelText')).toEqual(['2']);

  await chooseTab(ann, '公会大厅');
  await pickMember(ann, BO, 'kickBtn');
  await ann.tap('btnOK');
  // Bo learns of his removal without asking, so he can apply again. That is why the log below has
  // him joining twice.
  expect([memberNames(ann), guildModule(bo).Data.IsJoinedGuild]).toEqual([['阿岸'], false]);
  await bo.close();
  await applyTo(bo);
  await accept(ann);

  await openHall(bo);
  await pickMember(ann, BO, 'transferBtn');
  await ann.tap('okBtn');
  // The office moves as a whole: the button to manage disappears for ann and appears for Bo, while
  // both have the hall open.
  expect([ann.all('manageBtn').length, bo.all('manageBtn').length]).toEqual([0, 1]);
  await ann.tap('quitBtn');
  await ann.tap('btnOK');
  expect([ann.isOpen('GuildHallView'), ann.isOpen('GuildCityView'), memberNames(bo)]).toEqual([false, false, [BO]]);

  await chooseTab(bo, '公会动态');
  // The log's markup goes first, then the escaped tag that is part of Bo's name. The pattern
  // doesn't touch the escaped tag, as that has no angle brackets. One replacement is enough, since
  // no line names Bo twice.
  const lines = bo.all('tipLabel').map(node =>
    bo
      .texts(node)[0]
      .replace(/<[^>]*>/g, '')
      .replace('&lt;b&gt;', ''),
  );
  // The newest entry comes first, so the list reads from the bottom up as the story of this test.
  expect(lines).toEqual([
    '阿岸离开了公会',
    '阿岸任命阿波为会长',
    '阿波加入了公会',
    '阿岸将阿波请离了公会',
    '阿岸捐献了100木材',
    '阿岸捐献了100蓝晶矿',
    '阿岸任命阿波为副会长',
    '阿波加入了公会',
    '阿岸创建了公会',
  ]);
});
