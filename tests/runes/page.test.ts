/*
 * Drives the rune page, the bag and the rune tip through the client's buttons, and compares what
 * they show with the runes that the peer holds. Tests that change runes mostly end with a full
 * comparison of both sides. Runes are chosen by quality, type or lattice from the player's current
 * stock, so the tests lean on what a fresh game provides. Where a test needs a special stock, it
 * rewrites the peer's pouch before the client enters.
 */
import { afterEach, expect, it } from 'vitest';
import { runeKinds } from '#content/runes/runes';
import { monsters } from '#content/world';
import { Team } from '#peer/rules/Team';
import { RunePouch } from '#peer/runes/RunePouch';
import { pb } from '#protocol/pb';
import { dotOf, tapPiece } from '#tests/equipment/play';
import { openBag } from '#tests/items/play';
import { enterWorld } from '#tests/map/world';
import { endGame, Game } from '#tests/play/Game';
import { requestsTo } from '#tests/social/play';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { expectRunesInStep, heldRunes, openRunes, runesOf, runesOnPeer } from './play';

afterEach(endGame);

const { RED_DOT_TYPE_GODDESS_RUNE_TAB: TAB_DOT } = RedDotEnum;
/**
 * The quality button has to show more rays than there are nodes named activeNode, so with three
 * such nodes it takes a fourth ray. For other buttons a single ray is enough.
 */
const glows = (game: Game, button: string): boolean =>
  game.all(`${button}/rays`).length > (button === 'qualityAttrBtn' ? game.all('activeNode').length : 0);

async function wearBest(game: Game, lattice: number): Promise<void> {
  await game.tap(`lattice${lattice}`);
  await game.press('镶嵌');
  // Waits for the rune to arrive in the client's own page data, since the tap alone doesn't prove
  // that the request has been answered.
  await game.until(() => runesOf(game).Data.getRunePageData(1)?.getRuneLatticeDataWitIndex(lattice)?.getRunePropData());
  await game.run(0.3);
}

it('fills a plate and the page, shows both bonuses, and takes all off', async () => {
  const game = await Game.enter();
  await openRunes(game);
  await game.tap('plate1/plateAttrBtn');
  await game.read('镶嵌3枚主属性相同的符文即可激活');

  await wearBest(game, 3);
  expect(glows(game, 'plate1/plateAttrBtn')).toBe(true);
  await game.tap('plate1/plateAttrBtn');
  await game.read('攻击加成 2.50%');
  await game.close();

  // Lattice 3 is already filled, so these four bring the runes worn in this test to the five that
  // the task counts.
  for (const lattice of [5, 6, 8, 9]) await wearBest(game, lattice);
  expect(glows(game, 'qualityAttrBtn')).toBe(true);
  expect(game.player.progress({ TaskType: pb.TASK_TYPE.TASK_TYPE_EQUIP_RUNE_COUNT })).toBe(5);
  expectRunesInStep(game);
  await game.tap('qualityAttrBtn');
  await game.read('（9/9）');
  // The window has other texts, so the bonuses are picked out by their green colour and the
  // percent sign at the end.
  const green = game.shown(game.client.TextWidget).filter(({ colour, string }) => colour === 0x24c953 && string.endsWith('%'));
  expect(green.map(({ string }) => string)).toEqual(['6.00%', '6.00%', '1.00%']);
  await game.close();
  await game.tap('totalAttrBtn');
  await game.read('符文属性');
  await game.close();

  await game.tap('pickDownBtn');
  // A lattice of 0 means that the rune isn't worn, so the filter keeps worn runes only.
  expect(runesOnPeer(game).filter(rune => rune.lattice)).toEqual([]);
  expectRunesInStep(game);
  await game.tap('totalAttrBtn');
  await game.read('暂无属性');
  // With nothing left to take off, the same button now answers with a message.
  await game.tap('pickDownBtn');
  await game.read('还没有镶嵌符文');
});

it('locks, takes off and replaces a rune in its lattice, and survives a refusal', async () => {
  const game = await Game.enter();
  await openRunes(game);
  const [first] = runesOnPeer(game);
  await game.tap('lattice1');
  await game.tap('lockBtn');
  // Only the first of the two equal taps below meets this refusal. The second takes the rune off,
  // which also shows that the button still works after an error.
  game.peer.controls.on(pb.PickUpGoddessRuneReq, { code: pb.ERR_CODE.ERR_CODE_NOT_ALLOWED });
  await game.tap('卸下');
  await game.tap('卸下');
  // The lock survives the removal, and the button for putting the rune back is there once.
  expect([runesOnPeer(game)[0], game.all('pickUpBtn').length]).toMatchObject([{ id: first.id, lattice: 0, isLocked: true }, 1]);
  await game.tap('镶嵌');

  await game.tap('lattice1');
  const other = heldRunes(game).find(rune => rune.getRuneType() === 1 && rune.getQuailty() === 3)!;
  await tapPiece(game, other.getPID());
  await game.tap('镶嵌');
  // The list must have exactly one entry: had the replaced rune kept its lattice on the peer,
  // there would be two.
  expect(runesOnPeer(game).filter(rune => rune.lattice === 1)).toMatchObject([{ id: other.getPID() }]);
  expectRunesInStep(game);
});

it('says why a lattice takes nothing', async () => {
  const game = await Game.enter({
    before(player) {
      const pouch = player.part(RunePouch);
      // Leaves one rune in the whole pouch and puts it in lattice 1. Lattice 2 then finds its kind
      // worn elsewhere, while lattice 4 finds none of its kind. Level 25 keeps lattice 8 shut,
      // which opens at 30.
      pouch.runes.clear();
      pouch.add(runeKinds[0], Math.random).lattice = 1;
      player.part(Team).level = 25;
    },
  });
  await openRunes(game);
  for (const [target, toast, showsWays] of [
    ['lattice8', '30级开启', false],
    ['qualityAttrBtn', '解锁全部符文格后开启', false],
    ['lattice2', '这类符文都已镶嵌在别处', true],
    ['lattice4', '还没有这类符文', true],
  ] as const) {
    await game.tap(target);
    // The target is passed as the message, so that a failure names the row of the table.
    expect([game.sees(toast), game.isOpen('CommonGetWayView')], target).toEqual([true, showsWays]);
    // The window with ways to get runes would otherwise cover the next target.
    if (showsWays) await game.close();
  }
});

it('lights empty lattices once a day', async () => {
  const game = await Game.enter();
  await openRunes(game);
  await game.tap('lattice3');
  await game.close();
  // Five lattices are empty, and looking at lattice 3 has put out its light: 5 - 1 = 4.
  expect(await dotOf(TAB_DOT)).toBe(4);
  await game.close();
  await openRunes(game);
  // Leaving the page has put out the other four as well, though they are still empty.
  expect(await dotOf(TAB_DOT)).toBe(0);
  await game.close();

  game.peer.nextDay(0);
  await game.run(25);
  game.peer.nextDay(0);
  await game.run(25);
  await openRunes(game);
  // On a later day all five are lit again, including lattice 3, which was looked at before.
  expect(await dotOf(TAB_DOT)).toBe(5);
});

it('dismantles from the bag: one by one, with a question for fine ones, and many at once', async () => {
  const game = await Game.enter();
  await openBag(game);
  await game.tap('runeBtn');
  const requests = requestsTo(game);
  const coin = game.player.count(pb.PROP_ID.PROP_ID_COIN);
  // Searches anew at each call, so a rune that has been dismantled is never returned. It throws if
  // no free rune of that quality is left.
  const spare = (quality: number) =>
    heldRunes(game)
      .find(rune => rune.isFree && rune.getQuailty() === quality)!
      .getPID();

  await tapPiece(game, spare(6));
  await game.tap('lockBtn');
  await game.tap('decomposeBtn');
  await game.read('该符文已锁定');
  await game.tap('lockBtn');
  await game.tap('decomposeBtn');
  // After the lock is lifted, the button only asks. Nothing may reach the peer before the question
  // is confirmed.
  expect(requests).not.toContain('DismantleGoddessRuneReq');
  await game.tap('btnOK');
  await tapPiece(game, spare(3));
  await game.tap('decomposeBtn');
  // Coin is compared after both runes are gone: 1440 + 360 = 1800. The rune of quality 3 went
  // without a question.
  expect(game.player.count(pb.PROP_ID.PROP_ID_COIN) - coin).toBe(1440 + 360);

  await game.tap('oneKeyBtn');
  await game.tap('toggles', 2);
  await game.tap('confirmBtn');
  await game.tap('btnOK');
  const purple = heldRunes(game).filter(rune => rune.getQuailty() === 4);
  // Dismantling many at once has to spare runes that aren't free, so just these three of quality 4
  // remain.
  expect(purple.map(rune => rune.isFree)).toEqual([false, false, false]);
  expectRunesInStep(game);
});

it('adds a boss’s dropped rune to the bag after the next sync', async () => {
  // The pouch starts empty, so whatever rune turns up later must be the boss's drop.
  const { game, putAt, somewhereIn, monsters: foes, kill } = await enterWorld({ before: player => player.part(RunePouch).runes.clear() });
  await putAt(somewhereIn(12));
  await game.until(() => foes(monsters.stoneKing.id).length);
  await kill(foes(monsters.stoneKing.id)[0]);
  await game.until(() => heldRunes(game).length);
  expectRunesInStep(game);
});

it.each([
  { IsShowStableAffix: true, lines: ['攻击', '5-9', '? ? ?', '生命', '7', '? ? ?'] },
  { IsShowStableAffix: false, lines: ['? ? ?', '? ? ?', '? ? ?', '? ? ?'] },
])('previews only what is revealed of a rune that nobody owns yet: $IsShowStableAffix', async ({ IsShowStableAffix, lines }) => {
  const game = await Game.enter();
  const range = (Index: number, AttrType: pb.ATTR_TYPE, Min: number, Max: number) => ({ Index, AttrType, ValueRange: { Min, Max } });
  const PreviewInfo = { BaseRuneAttrInfos: [range(0, 2, 60, 80)], AffixRuneAttrInfos: [range(1, 1, 5, 9), range(3, 2, 7, 7)] };
  const info = new pb.GoddessRunePropInfo({ PropQuality: 5, RuneType: 1, PrimaryAttrType: 2, PreviewInfo, IsShowStableAffix });
  await game.open('RuneTipView', game.client.services.PropDataFactory.createRunePropDataWithPropInfo(info)!);
  expect([game.texts('mainAttrText'), game.texts('attrParent')]).toEqual([['生命60-80'], lines]);
  // The score and the buttons for locking and dismantling make sense only for a rune that somebody
  // owns.
  expect(['scoreNode', 'lockBtn', 'decomposeBtn'].flatMap(part => game.all(part))).toEqual([]);
});
