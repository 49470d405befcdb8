/*
 * Checks when and how often gains are displayed if something else is going on: other gains, a lost
 * connection, a hero's presentation, a lesson or midnight. Gains reach the client either through
 * real requests and payments on the peer, or by giving loot on the peer and handing the resulting
 * reward straight to the reward manager. The tests then close the displays one by one and compare
 * their number, order and contents. Connection faults start before the action under test and end
 * while the game is still being played, so the client can recover.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { item } from '#content/items/loots';
import { tasks } from '#content/world';
import { skipTo } from '#peer/handlers/tasks';
import { UpgradeChest } from '#peer/handlers/upgradeChest';
import { mailsOf, sendMail } from '#peer/rules/Mailbox';
import { createOrder, markPaid } from '#peer/rules/purchases';
import { Team } from '#peer/rules/Team';
import { pb } from '#protocol/pb';
import { endGame, Game } from '../play/Game';
import { enterWithActivities } from '../shop/play';
import { Pupil } from '../tasks/Pupil';
import { enterTown } from '../world/tour';
import { contentsOf, gift, widgets } from './play';

afterEach(endGame);

const { PROP_ID } = pb;
const GEM = PROP_ID.PROP_ID_GEM;

/** Closes one display of rewards after the other until none comes any more. Returns the items of each. */
async function displays(game: Game): Promise<number[][][]> {
  // Ends after quiet passes of a second each: three if nothing comes at all, two more after the
  // last display. A gain that follows its predecessor with a short delay is thereby still caught.
  const seen: number[][][] = [];
  for (let quiet = 0; quiet < 3; quiet++) {
    await game.run(1);
    for (const form of ['RewardDisplayView', 'RewardDisplayMoreView'] as const)
      while (game.isOpen(form)) {
        await game.run(1.5);
        // Has to be read before the tap below closes the display.
        seen.push(contentsOf(await widgets(game, form)));
        // Stops at the tenth display, so that a gain shown again and again fails with the texts on
        // screen and doesn't hang the test.
        if (seen.length > 9) throw new Error(`no end of displays; on screen: ${game.texts().join(' | ')}`);
        await game.tapBeside();
        quiet = 0;
      }
  }
  return seen;
}

/** Orders and pays a purchase on the peer. */
const pay = (game: Game, purchaseID: number): void => void game.peer.act(() => markPaid(game.player, createOrder(game.player, purchaseID)));

it('two orders that are paid while the game lies behind the store are both shown', async () => {
  const game = await enterWithActivities();
  // Both orders are paid before the game runs on, so the client learns of them together and must
  // not merge or drop one.
  for (const id of [1001, 1002]) pay(game, id);
  await game.run(1);
  expect((await displays(game)).map(([[id, count]]) => [id, count])).toEqual([
    [GEM, 120],
    [GEM, 600],
  ]);
});

it('stock and runes are right, and shown, after a server that accepted connections and said nothing for 150 s', async () => {
  const rune = { PropType: pb.PROP_TYPE.PROP_TYPE_ATTRIBUTE_RUNE, PropQuality: pb.PROP_QUALITY.PROP_QUALITY_GOLD, Value: 1 };
  const game = await Game.enter({
    before: player => sendMail(player, { title: 'gifts', message: '', loots: [rune, item(PROP_ID.PROP_ID_COIN, 1000)] }),
  });
  const { controls } = game.peer;
  const { MailModule } = await import('#social/mail/MailModule');
  const { RuneModule } = await import('#equipment/runes/RuneModule');
  // The client's own map, which it updates in place; that is why `runes.size` can be compared
  // again at the end.
  const runes = (await game.finish(RuneModule.Instance.getRuneMap()))!;
  const owned = runes.size;
  controls.on(pb.ClaimMailRewardReq, { loseReply: true });
  const claim = MailModule.Instance.claimMailReward([mailsOf(game.player).find(mail => mail.Title === 'gifts')!.MailID]);
  // Lets the claim reach the peer, which acts on it but loses the reply, before the silence
  // begins.
  await game.run(1);
  controls.silent = true;
  for (let t = 0; t < 180; t++) {
    // Silent for t = 0 to 149, then 30 s remain for the client to connect again and settle the
    // claim.
    if (t === 150) controls.silent = false;
    await game.run(1);
    for (const button of game.all('NetworkConfirmPopupView/btnOK')) game.client.player.tap(button);
  }
  await game.finish(claim);
  const [[coins, ...others]] = await displays(game);
  // The coins and one further item, the rune, stand in the first display, and the rune has joined
  // the client's map once.
  expect([coins, others.length, runes.size - owned]).toEqual([[PROP_ID.PROP_ID_COIN, 1000], 1, 1]);
});

it('a gain that comes while a hero is presented is shown after him', async () => {
  const game = await Game.enter();
  const { GameViewCtrl, RewardManager, TeamModule } = game.client.services;
  // Not awaited, as the view stays open until the test closes it.
  void GameViewCtrl.showPubNewHeroView([TeamModule.getCurTeamHeroAry()[0].UnitID]);
  await game.run(1);
  RewardManager.onProcessRewards(gift(game, GEM));
  await game.run(1);
  // The gain is held back while the hero is on screen, and appears once he is closed.
  expect(game.isOpen('RewardDisplayView')).toBe(false);
  await game.close();
  expect(await displays(game)).toEqual([[[GEM, 1]]]);
});

it('a staged pack moves on when its own gains have been seen', async () => {
  const game = await enterWithActivities();
  await game.tap('连环礼包');
  await game.run(1);
  const firstStage = () => game.texts().find(text => text.startsWith('Lv '));
  const { MultiPackageItemGridViewCell } = await import('#activities/packs/stages/MultiPackageItemGridViewCell');
  // Looked up anew for each stage, since the list moves on and a card found earlier may show
  // another stage.
  const cardOf = (stage: number) => game.shown(MultiPackageItemGridViewCell).find(card => card.indexLabel.string === `Lv ${stage}`)!;
  for (const stage of [1, 2]) {
    await game.press(cardOf(stage).buyNode.node);
    // The second stage costs money and needs the simulated payment; the first doesn't ask for it.
    if (stage === 2) await game.press('模拟支付');
    // A foreign gain arrives at the same time, so two displays have to be closed per stage.
    game.client.services.RewardManager.onProcessRewards(gift(game, PROP_ID.PROP_ID_COIN));
    await game.run(2.5);
    const stages = [firstStage()];
    for (let i = 0; i < 2; i++) {
      expect(game.isOpen('RewardDisplayView')).toBe(true);
      await game.tapBeside();
      await game.run(1.5);
      stages.push(firstStage());
    }
    // For stage 1 this reads Lv 1, Lv 1, Lv 2: the list stays put behind both displays and moves
    // on after the second is closed.
    expect(stages).toEqual([`Lv ${stage}`, `Lv ${stage}`, `Lv ${stage + 1}`]);
  }
});

it('a chest closes behind its own contents, though another gain comes first', async () => {
  const game = await Game.enter({ before: player => void Object.assign(player.part(UpgradeChest), { isActive: true, stage: 5 }) });
  await game.finish(game.client.services.ExclusiveEquipmentModule.openChestView());
  await game.run(1.5);
  await game.press('开启宝箱');
  // The payment's gain arrives while the chest is still opening, and so competes with the chest's
  // contents.
  pay(game, 1001);
  await game.run(3);
  // Two displays, one for each gain. Afterwards the button is back and no mask is left to block
  // the page.
  expect([(await displays(game)).length, game.all('activeBtn').length, game.all('maskNode')]).toEqual([2, 1, []]);
});

it("gains during a lesson don't interrupt it, and are shown with the next gain at the latest", async () => {
  const game = await Game.enter({
    as: 'new',
    tutorial: true,
    before(player) {
      skipTo(player, tasks.openTraining);
      player.give({ PropID: PROP_ID.PROP_ID_MINE, Value: 15 });
    },
  });
  const pupil = new Pupil(game);
  pupil.look = () => {
    const { RewardManager } = game.client.services;
    // After the pupil's second tap two gains come in the middle of the lesson.
    if (pupil.taps.length === 2) for (const id of [GEM, PROP_ID.PROP_ID_COIN]) RewardManager.onProcessRewards(gift(game, id));
  };
  await enterTown(game);
  await pupil.learn();
  // The fingers run through the lesson as usual and one training has been done on the peer, so the
  // gains took no tap away from it.
  expect([pupil.fingersOf('NoviceTraining'), game.player.part(Team).training.normal]).toEqual([[1, 4, 5], 1]);
  // The gains wait under the page that the lesson has opened.
  game.client.services.RewardManager.onProcessRewards(gift(game, PROP_ID.PROP_ID_WOOD));
  // The wood sets off the waiting gains too. Each keeps its own display, in the order of arrival.
  expect((await displays(game)).map(([[id]]) => id)).toEqual([GEM, PROP_ID.PROP_ID_COIN, PROP_ID.PROP_ID_WOOD]);
});

/**
 * How to reach each page and which button on it gives something. The names become part of the test
 * titles.
 */
const pages: Record<string, { open(game: Game): Promise<unknown>; press(game: Game): Promise<unknown> }> = {
  'the sign-in': { open: game => game.tap('福利'), press: game => game.press('signBtn') },
  'the daily board': { open: game => game.open('TasksBoardView'), press: game => game.press('领取', 0) },
  'the merchant': {
    open: game => game.open('BlackMarketView', { showType: pb.BLACK_MARKET_FIRST_TYPE.BLACK_MARKET_FIRST_TYPE_RANDOM }),
    press: game => game.press('免费', 0),
  },
  'the daily store': {
    open: game => game.open('BlackMarketView', { showType: pb.BLACK_MARKET_FIRST_TYPE.BLACK_MARKET_FIRST_TYPE_DAILY }),
    press: game => game.press('今日限购 3/3'),
  },
};
/** Faults of the connection. The server acts on the requests all the same. */
const losses: Record<string, (game: Game) => void> = {
  'its answers are lost for 12 s'({ peer: { controls } }) {
    // Applies to every request until the timer deletes the property again, so repeated attempts
    // are lost as well.
    controls.take = () => ({ loseReply: true });
    setTimeout(() => Reflect.deleteProperty(controls, 'take'), 12_000);
  },
  'the connection is gone for 30 s'({ peer: { controls } }) {
    controls.take = () => ({ loseReply: true, drop: true });
    // Dropping the connection alone would let the client return at once; refusing all connects
    // keeps it out for the full 30 s.
    controls.refusedConnects = Infinity;
    setTimeout(() => {
      Reflect.deleteProperty(controls, 'take');
      controls.refusedConnects = 0;
    }, 30_000);
  },
};

// Pairs each page with each fault: 4 × 2 = 8 tests.
it.each(Object.keys(pages).flatMap(page => Object.keys(losses).map(loss => [page, loss])))(
  'what %s gives right before midnight is shown, though %s',
  async (page, loss) => {
    const game = await enterWithActivities();
    await pages[page].open(game);
    await game.run(2);
    game.peer.nextDay(4);
    // This reply brings the new time to the client.
    await game.finish(game.client.services.VipModule.getActivityDetail());
    const toasts = vi.spyOn(game.client.services.GameViewCtrl, 'showToast');
    // Starts only now, because the request above still needs its answer to bring the new time.
    losses[loss](game);
    await pages[page].press(game);
    // 50 s outlast the longer fault of 30 s, and midnight passes in between, so the client must
    // recover the gain on the next day.
    for (let t = 0; t < 50; t++) {
      await game.run(1);
      for (const button of game.all('NetworkConfirmPopupView/btnOK')) game.client.player.tap(button);
    }
    // One display means neither lost nor doubled, and the player hasn't been bothered with a toast
    // about an error.
    expect([(await displays(game)).length, toasts.mock.calls]).toEqual([1, []]);
  },
);
