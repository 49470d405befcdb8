/*
 * Plays the page that composes three runes of one quality into a new one, and compares what it
 * shows with the runes on the peer. Tests enter through `enterCompose`, which can change the
 * player's runes before the login. They then read the page through `slots` and the client's marked
 * runes through `marked`. Numbers such as `[3, 3, 3]` are the qualities of the runes in the slots.
 */
import { afterEach, expect, it, onTestFinished } from 'vitest';
import { composeRates } from '#content/runes/runes';
import type { Player } from '#peer/Player';
import { BagGrids } from '#peer/rules/Bag';
import { RunePouch } from '#peer/runes/RunePouch';
import { kindOfRune } from '#peer/runes/runes';
import { pb } from '#protocol/pb';
import { widgets } from '#tests/items/play';
import { endGame, Game } from '#tests/play/Game';
import { requestsTo } from '#tests/social/play';
import { expectRunesInStep, heldRunes, openRunes, runesOnPeer } from './play';

afterEach(endGame);

async function enterCompose(before?: (pouch: RunePouch, player: Player) => void): Promise<Game> {
  const game = await Game.enter({ before: player => before?.(player.part(RunePouch), player) });
  await openRunes(game);
  await game.tap('符文合成');
  return game;
}
/**
 * Emptied slots give `[]`, not three times undefined.
 */
const slots = async (game: Game) => (await widgets(game, 'RuneComposeView')).map(view => view.getPropData()?.getQuailty());
const marked = (game: Game): number => heldRunes(game).filter(rune => rune.getIsSelected()).length;

// A rate of 10,000 makes the composition succeed and 0 makes it fail. A failure still yields a
// rune, but of the quality 3 that was put in.
it.each([
  { rate: 10_000, title: '合成成功', quality: 4, showsPower: 1 },
  { rate: 0, title: '未能提升品质', quality: 3, showsPower: 0 },
])('takes the lowest quality that has three free runes, once for two presses: $title', async ({ rate, title, quality, showsPower }) => {
  const game = await enterCompose(pouch => {
    // Leaves only two unlocked runes of quality 2, one too few, so the button has to move on to
    // quality 3.
    for (const rune of [...pouch.runes.values()].filter(one => kindOfRune(one).quality === 2).slice(2)) rune.isLocked = true;
  });
  const usual = composeRates.get(3)!;
  composeRates.set(3, rate);
  // The table is shared by all tests of this file, so the usual rate is put back even if an
  // expectation fails.
  onTestFinished(() => void composeRates.set(3, usual));
  const requests = requestsTo(game);
  const count = heldRunes(game).length;

  await game.tap('一键放入');
  // The page shows 75% in both cases, so its figure doesn't follow the rate that was just set for
  // the peer.
  expect([await slots(game), game.sees('75%')]).toEqual([[3, 3, 3], true]);
  // Holds the reply back, so that the second press comes while the first request is still open.
  game.peer.controls.on(pb.SynthesisGoddessRuneReq, { delay: 1000 });
  await game.tap('合成');
  await game.tap('合成');
  await game.read(title);
  await game.run(1);
  const made = runesOnPeer(game).at(-1)!;
  // Three runes go and one comes, hence two fewer.
  expect([kindOfRune(made).quality, heldRunes(game).length, game.all('powerNode').length]).toEqual([quality, count - 2, showsPower]);
  // Each affix fills two texts: a rune with 3 affixes shows 6.
  expect(game.texts('successAffixParent')).toHaveLength(2 * made.affixes.length);
  expect(requests.filter(name => name === 'SynthesisGoddessRuneReq')).toHaveLength(1);
  await game.close();
  expect(await slots(game)).toEqual([]);
  expectRunesInStep(game);
});

it('keeps the tabs on the picked quality until the player agrees, and asks before it uses red runes', async () => {
  const game = await enterCompose();
  await game.tap('一键放入');
  await game.tap('composeSlot');
  // Three runes are marked already, so one more is refused.
  await game.tap('selectBtn');
  await game.read('最多选择3枚符文');
  await game.tap('红色');
  await game.tap('ConfirmPopupView/取消');
  expect(marked(game)).toBe(3);

  await game.tap('红色');
  await game.tap('btnOK');
  expect([marked(game), await slots(game), game.sees('已选择 0/3')]).toEqual([0, [], true]);
  for (const nth of [0, 1, 2]) await game.tap('selectBtn', nth);
  await game.tap('confirmBtn');
  // The marks belong to the choice and are cleared once it is confirmed, while the slots keep the
  // runes.
  expect([marked(game), await slots(game)]).toEqual([0, [6, 6, 6]]);

  const requests = requestsTo(game);
  await game.tap('合成');
  await game.tap('ConfirmPopupView/取消');
  expect(requests).not.toContain('SynthesisGoddessRuneReq');
  // The first agreed attempt is refused and must leave the slots filled. The question was silenced
  // with it, so the next press sends at once, and this time succeeds.
  game.peer.controls.on(pb.SynthesisGoddessRuneReq, { code: pb.ERR_CODE.ERR_CODE_NOT_ALLOWED });
  await game.tap('合成');
  await game.tap('todayNotTipToggle');
  await game.tap('btnOK');
  expect(await slots(game)).toEqual([6, 6, 6]);
  await game.tap('合成');
  await game.read('合成成功');
  expectRunesInStep(game);
});

it('empties the slots without a question once that is silenced; a cancelled choice changes nothing', async () => {
  const game = await enterCompose();
  await game.tap('一键放入');
  await game.tap('composeSlot');
  // Unmarks one of the three runes, which leaves the two expected below.
  await game.tap('selectBtn', 0);
  await game.tap('蓝色');
  // Silencing counts although the question itself is then cancelled.
  await game.tap('todayNotTipToggle');
  await game.tap('ConfirmPopupView/取消');
  await game.tap('蓝色');
  expect([game.isOpen('ConfirmPopupView'), marked(game)]).toEqual([false, 2]);

  await game.tap((await widgets(game, 'RuneComposeChooseView'))[0].clickBtn);
  // The spreads add an element for every button found, so `[true]` also proves that the tip offers
  // neither locking nor decomposing.
  expect([game.isOpen('RuneTipView'), ...game.all('lockBtn'), ...game.all('decomposeBtn')]).toEqual([true]);
  await game.close();
  await game.tap('cancelBtn');
  // Cancelling drops the marks but restores nothing in the slots, as unmarking a rune never took
  // it out of them.
  expect([marked(game), await slots(game)]).toEqual([0, [2, 2, 2]]);

  await game.tap('composeSlot');
  await game.tap('蓝色');
  expect([marked(game), await slots(game)]).toEqual([0, []]);
});

it('shows the new rune though the page has more runes than slots', async () => {
  const { BAG_PAGE_TYPE_RUNE: runes } = pb.BAG_PAGE_TYPE;
  // With 40 runes the page gets 35 slots. Composing lowers the excess from 5 to 3, so the new rune
  // arrives on a page that is still overfull.
  const game = await enterCompose((pouch, player) => player.part(BagGrids).counts.set(runes, pouch.runes.size - 5));
  await game.tap('一键放入');
  await game.tap('合成');
  await game.run(2);
  expect(game.texts('successAffixParent')).toHaveLength(2 * runesOnPeer(game).at(-1)!.affixes.length);
  expectRunesInStep(game);
});

it('empties the slots and finds the new rune when the reply was lost', async () => {
  const game = await enterCompose();
  await game.tap('一键放入');
  // The peer composes the runes, but the client isn't told. It has 30 seconds to find out by
  // itself.
  game.peer.controls.on(pb.SynthesisGoddessRuneReq, { loseReply: true });
  await game.tap('合成');
  await game.run(30);
  expect(await slots(game)).toEqual([]);
  expectRunesInStep(game);
});
