/*
 * Plays the handbook: entries are activated, items are stored for strength and taken out again,
 * and chests are opened for progress. `openTab` leads to a page, `cellOf` finds an entry's cell on
 * it, and `celebrate` closes the window that an activation brings up, so the three are used in
 * that order. The results are read from the screen, from red dots and from the peer's player,
 * whose power must rise and fall with what is stored. Later tests hold back or refuse replies, cut
 * the connection and send requests that the peer must turn down.
 */
import { afterEach, expect, it } from 'vitest';
import { blessings, fragmentOf } from '#content/growth/blessings';
import { daemonID, daemons } from '#content/growth/daemons';
import { clipOf } from '#content/items/items';
import { heroes, monsters, tasks } from '#content/world';
import type { ListView } from '#engine/widgets/listView';
import { Armoury } from '#peer/equipment/Armoury';
import { everyEntry, Handbook } from '#peer/handbook/Handbook';
import { skipTo } from '#peer/handlers/tasks';
import { teamPower } from '#peer/rules/heroInfos';
import { RunePouch } from '#peer/runes/RunePouch';
import { pb } from '#protocol/pb';
import { dotOf } from '../equipment/play';
import { recordOf, stockOf } from '../heroes/play';
import { endGame, Game } from '../play/Game';
import { reopened } from '../play/reopened';
import { closeRewards } from '../shop/play';

const { RED_DOT_TYPE: Dot, ILLUSTRATED_STATUS: Status, PROP_ID } = pb;

afterEach(endGame);

async function openTab(game: Game, category: string, tab?: string): Promise<void> {
  await game.tap('图鉴');
  await game.tap(category);
  if (tab) await game.tap(tab);
  await game.run(0.5);
}
/**
 * The entry's page must already be open, since the cell is looked up in the first list shown. The
 * group gives the row and the item's place within the group gives the child node.
 */
async function cellOf(game: Game, unitID: number) {
  const { IllustratedClipListItem } = await import('#heroes/growth/handbook/views/IllustratedClipListItem');
  const { IllustratedModule } = await import('#heroes/growth/handbook/IllustratedModule');
  const { IllustratedType, IllustratedTag, IllustratedGroupID } = everyEntry().find(entry => entry.ActiveUnitID === unitID)!;
  const { groupDataList } = IllustratedModule.Instance.data.collectionOf(IllustratedType, IllustratedTag)!;
  const index = groupDataList.findIndex(group => group.GroupID === IllustratedGroupID);
  const { list } = game.shown(IllustratedClipListItem)[0] as { list?: ListView };
  // Scrolls first and lets a moment pass, so that the row has a node to be found even when it lay
  // outside the visible part.
  list!.scrollTo(index);
  await game.run(0.2);
  const place = groupDataList[index].IllustratedItemDataList.findIndex(item => item.ActiveUnitID === unitID);
  return list!.getNode(index)!.need(IllustratedClipListItem).content.children[place];
}
async function celebrate(game: Game, form: 'ClipActiveSuccView' | 'GroupActiveSuccView'): Promise<void> {
  await game.until(() => game.isOpen(form));
  await game.run(1.5);
  await game.tapBeside();
  await game.run(0.5);
}
/** Activates a new entry, and opens the pop-up about it. */
async function activateAndOpen(game: Game, unitID: number): Promise<void> {
  await game.tap(await cellOf(game, unitID));
  // An activation ends in one of two windows, depending on whether it concerns a single clip or a
  // group. If neither is open yet, the group window is awaited. The second tap then meets an entry
  // that is no longer new, and opens its pop-up.
  await celebrate(game, game.isOpen('ClipActiveSuccView') ? 'ClipActiveSuccView' : 'GroupActiveSuccView');
  await game.tap(await cellOf(game, unitID));
}

it('one tap activates all new heroes of a group; the group, the tag, the type and the book reward it', async () => {
  const game = await Game.enter();
  const power = recordOf(game, heroes.knight).PowerVal;
  const gems = stockOf(game, PROP_ID.PROP_ID_GEM);
  expect(await dotOf(Dot.RED_DOT_TYPE_ILLUSTRATED_HERO)).toBe(3);
  await openTab(game, '英雄图鉴');
  // Tapped before its goal is reached. If it paid out here, the gem sum at the end would be too
  // high.
  await game.tap('goalChest');
  await game.tap(await cellOf(game, clipOf(heroes.knight)));
  await game.read('+18');
  await celebrate(game, 'GroupActiveSuccView');
  // One tap on the knight has also activated the other hero of his group, hence 2/2. The group's
  // own bonus is a separate step, taken with 激活 below.
  expect([game.sees('稀有英雄 2/2'), await dotOf(Dot.RED_DOT_TYPE_ILLUSTRATED_TAG_HERO_STR)]).toEqual([true, 2]);
  await game.tap('激活');
  await celebrate(game, 'GroupActiveSuccView');
  expect(recordOf(game, heroes.knight).PowerVal).toBeGreaterThan(power);
  await game.tap('goalChest');
  await closeRewards(game);

  for (const hero of [heroes.dragonKing, heroes.berserker]) {
    await game.tap(await cellOf(game, clipOf(hero)));
    await celebrate(game, 'ClipActiveSuccView');
  }
  await game.close();
  await game.tap('怪物图鉴');
  for (const monster of [monsters.slime, monsters.bat]) {
    await game.tap(await cellOf(game, monster.id));
    await celebrate(game, 'GroupActiveSuccView');
  }
  await game.close();
  expect(await dotOf(Dot.RED_DOT_TYPE_ILLUSTRATED_TOTAL_PROGRESS)).toBe(1);
  for (const chest of [0, 1]) {
    await game.tap('goalChest', chest);
    await closeRewards(game);
  }
  // The three chests opened after their goals were reached add up to 120 gems.
  expect([stockOf(game, PROP_ID.PROP_ID_GEM) - gems, game.sees('Lv.1')]).toEqual([20 + 60 + 40, true]);
  await game.tap('加成');
  expect(game.isOpen('CommonAttrInfoView')).toBe(true);
  expect(await reopened(game)).toEqual([]);
});

it.each([
  ['英雄图鉴', '力量', clipOf(heroes.dragonKing), 10],
  ['怪物图鉴', '晨曦大陆', monsters.wolf.id, 5],
  ['珍藏图鉴', '祝福', fragmentOf(blessings.dawn), 3],
  ['珍藏图鉴', '守护灵', daemonID(daemons.emberFox), 1],
])("%s, %s: a stored item gives strength until it is taken out, and a refusal isn't shown as success", async (category, tab, id, price) => {
  const game = await Game.enter({ before: player => player.give({ PropID: id, Value: 10 }) });
  await openTab(game, category, tab);
  await activateAndOpen(game, id);
  // Counted after the activation, so the expected numbers hold whatever the player owned at the
  // start.
  const count = game.player.count(id);
  const power = teamPower(game.player);
  await game.read(`${count}/${price}`, 1);
  // Two presses in a row must store once. For the fox, with a price of 1, the count may drop by 1
  // and not by 2.
  await game.press('存入');
  await game.tap('存入');
  await game.read(`${count - price}/${price}`, 1);
  expect([game.player.count(id), teamPower(game.player) > power]).toEqual([count - price, true]);

  // Only the next request is refused, so the first 取出 fails and the second works. The success
  // message must be absent after the one and present after the other, and the power must return to
  // its exact old value.
  game.peer.controls.on(pb.TakeOutIllustratedItemReq, { code: pb.ERR_CODE.ERR_CODE_DATA_NOT_FOUND });
  await game.tap('取出');
  expect(game.sees('已从图鉴取出')).toBe(false);
  await game.tap('取出');
  await game.read(`${count}/${price}`, 1);
  expect([game.player.count(id), teamPower(game.player), game.sees('已从图鉴取出')]).toEqual([count, power, true]);
});

it.each([
  {
    category: '装备图鉴',
    tab: '武器防具',
    kind: 604_100,
    // Functions, because the table is built before any game exists.
    onPeer: (game: Game) => game.player.part(Armoury).pieces,
    held: (game: Game) => game.client.services.EquipmentModule.Data.getEquipPropDataMap(),
  },
  {
    category: '珍藏图鉴',
    tab: '符文',
    kind: 650_012,
    onPeer: (game: Game) => game.player.part(RunePouch).runes,
    held: (game: Game) => game.client.services.RuneModule.Data.getRunePropDataMap(),
  },
])('$tab: the chosen piece goes into the book, and the same comes back', async ({ category, tab, kind, onPeer, held }) => {
  const game = await Game.enter({
    // Adds a rune of the kind used below. The test picks the second candidate, so at least two
    // pieces of the kind must be there.
    before: player => player.give({ PropType: pb.PROP_TYPE.PROP_TYPE_ATTRIBUTE_RUNE, PropID: 650_012, Value: 1 }),
  });
  await openTab(game, category, tab);
  await activateAndOpen(game, kind);
  const all = [...onPeer(game).keys()];
  // Not the first piece, so that a client that ignores the choice and hands over the first one is
  // noticed.
  const second = [...onPeer(game).values()].filter(piece => piece.PropID === kind)[1].id;
  await game.tap('存入');
  await game.tap('candidate', 1);
  await game.tap('存入');
  const rest = all.filter(id => id !== second);
  // Compares the IDs on both sides as sets, as order doesn't matter. After the take-out the full
  // set must be back, which means the same ID and not a new piece of the same kind.
  expect([new Set(onPeer(game).keys()), new Set(held(game).keys())]).toEqual([new Set(rest), new Set(rest)]);
  await game.tap(await cellOf(game, kind));
  await game.tap('取出');
  expect([new Set(onPeer(game).keys()), new Set(held(game).keys())]).toEqual([new Set(all), new Set(all)]);
});

it("a page that comes late doesn't replace the open one, and a page that failed is fetched again", async () => {
  const game = await Game.enter();
  await openTab(game, '英雄图鉴');
  // The reply for 敏捷 comes two seconds late, when 力量 is already open. After three seconds both
  // have arrived, and the page must still show the hero of 力量.
  game.peer.controls.on(pb.GetIllustratedCollectInfoReq, { delay: 2000 });
  await game.tap('敏捷');
  await game.tap('力量');
  await game.run(3);
  expect([game.sees('敖烬'), game.sees('青禾')]).toEqual([true, false]);
  // The first tap on 智力 gets an error, so its page has no data. The second tap must ask again
  // instead of treating the page as loaded.
  game.peer.controls.on(pb.GetIllustratedCollectInfoReq, { code: pb.ERR_CODE.ERR_CODE_DATA_NOT_FOUND });
  await game.tap('智力');
  await game.tap('智力');
  await game.read('皎辞', 1);
  await game.tap(await cellOf(game, clipOf(heroes.frostQueen)));
  expect([game.sees('尚未收录'), game.sees('存入属性'), game.all('存入')]).toEqual([true, false, []]);
});

it('an open page shows what arrived while the client was offline', async () => {
  const game = await Game.enter({ as: 'new', before: player => skipTo(player, tasks.cavesMist) });
  await openTab(game, '怪物图鉴');
  expect(game.sees('可激活')).toBe(false);
  game.peer.dropAll();
  // The card is given while the connection is down, so no message can bring it at that moment. The
  // open page has ten seconds to reconnect and catch up without being tapped.
  game.peer.act(() => game.player.give({ PropID: monsters.slime.id, Value: 1 }));
  await game.read('可激活', 10);
});

it("a newcomer's kills leave cards, and the peer gives nothing that isn't due", async () => {
  const game = await Game.enter({ as: 'new', before: player => skipTo(player, tasks.cavesMist) });
  game.player.did(pb.TASK_TYPE.TASK_TYPE_KILL_APPOINTED_MONSTER, { id: monsters.slime.id, amount: 11 });
  await openTab(game, '怪物图鉴');
  await activateAndOpen(game, monsters.slime.id);
  await game.read('2/5', 1);

  const entry = everyEntry().find(({ ActiveUnitID }) => ActiveUnitID === monsters.slime.id)!;
  const { GameNetService } = await import('#net/GameNetService');
  const { pb: theirs } = await import('#protocol/pb');
  // These go straight through the client's net service, so the peer's own checks are tested
  // without the screen's in front of them. With 2 of 5 cards, an entry that is already active and
  // nothing stored, each must be refused with a code above 0.
  for (const name of [
    'StoreIllustratedItemReq',
    'TakeOutIllustratedItemReq',
    'ActivateIllustratedGroupReq',
    'ActivateIllustratedGroupAttrReq',
    'GetIllustratedProgressRewardReq',
    'GetIllustratedTotalProgressRewardReq',
  ] as const) {
    const reply = await game.finish(GameNetService.Instance.sendMsg<{ Head: pb.RspHead | null }>(new theirs[name]({ ...entry })));
    expect(reply?.Head?.Code, name).toBeGreaterThan(0);
  }
  // The refused requests must have left the entry as the activation made it.
  expect(game.player.part(Handbook).statusOf(entry)).toBe(Status.ILLUSTRATED_STATUS_UNLOCK);
});
