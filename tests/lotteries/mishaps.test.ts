/*
 * Takes six lottery games through seven mishaps in a row and checks after each mishap that one
 * draw was sent and paid for and that the player can go on. A row of `games` tells how to press a
 * game, and a mishap gets that row as a `Scene` with its actions bound to the running game. The
 * mishaps of a row share one visit, so what one leaves behind meets the next, and a mishap's
 * position picks both button and outcome. A last test takes the tower alone through two lost
 * replies.
 */
import { afterEach, expect, it } from 'vitest';
import { type Lottery, lotteries } from '#content/lotteries/prizes';
import type { MessageClass } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { ViewFormName } from '#ui/lists/ViewForms';
import { expectSameStock } from '../funds/play';
import { gift } from '../items/play';
import { endGame, type Game } from '../play/Game';
import type { Target } from '../play/Visitor';
import { enterWithActivities } from '../shop/play';
import { requestsTo } from '../social/play';
import { openGame, rig, showsRewards, takeRewards } from './play';

afterEach(endGame);

interface Played {
  form: ViewFormName;
  lottery: Lottery;
  request: MessageClass;
  /** What is pressed for the nth draw. */
  button(game: Game, nth: number): Target;
  /** An outcome of the nth draw after which the game simply goes on. */
  outcome(nth: number): number;
  prepare?(game: Game): Promise<void>;
}

const games: Played[] = [
  {
    form: 'DragonBoatFestivalLotteryView',
    lottery: lotteries.boxes,
    request: pb.DragonBoatLotteryPlayReq,
    // The position runs from 0 to 6, so the mishaps press cells 4 to 10, another one each time.
    button: (game, nth) => game.all('cells')[4 + nth],
    // Starts at 1 because index 0 is the key, which would raise the question about the next floor.
    outcome: nth => nth + 1,
  },
  {
    form: 'EnergyForestLotteryView',
    lottery: lotteries.forest,
    request: pb.EnergyForestLotteryReq,
    button: () => 'singleDrawNode',
    outcome: () => 0,
    async prepare(game) {
      // Uses up the day's free draw, which would cost no ticket and so fail the check that tickets
      // were paid.
      game.player.counter('forest draw', 'day').claim();
      // Without a chosen grand prize the game refuses to draw.
      for (const target of ['选择大奖', 'bonusPropItemView', 'confirmNode']) await game.tap(target, 0);
    },
  },
  {
    form: 'ActivityQiXiView',
    lottery: lotteries.wishes,
    request: pb.WishLotteryPlayReq,
    button: () => 'lotteryOnceNode',
    outcome: () => 7,
  },
  {
    form: 'ActivityMagicLotteryView',
    lottery: lotteries.capsules,
    request: pb.MagicCapsuleLotteryReq,
    button: () => 'lotteryNode',
    outcome: () => 0,
  },
  {
    form: 'ActivityLuckyTurnTableView',
    lottery: lotteries.turntable,
    request: pb.LuckyTurntableLotteryReq,
    button: () => 'lotteryNode',
    outcome: nth => nth % 6,
  },
  {
    form: 'CrazyLotteryView',
    lottery: lotteries.tower,
    request: pb.CrazyLotteryPlayReq,
    button: () => 'payBtn',
    // Index 2 is one floor up and index 1 one floor down. The first play starts at the bottom, so
    // it climbs.
    outcome: nth => (nth ? 1 : 2),
  },
];

interface Scene extends Played {
  game: Game;
  press(): Promise<void>;
  closeView(): Promise<void>;
}

/** Each mishap presses for one draw, with something in the way. */
const mishaps: Record<string, (scene: Scene) => Promise<void>> = {
  async 'closed before the reply'({ game, request, press, closeView }) {
    game.peer.controls.on(request, { delay: 2000 });
    await press();
    await closeView();
  },
  async 'closed during the animation'({ game, press, closeView }) {
    await press();
    await game.run(0.5);
    await closeView();
  },
  async 'opened a second time before the reply'({ game, request, form, press, closeView }) {
    // The first view's reply is due while the second view is open, which has pressed nothing
    // itself.
    game.peer.controls.on(request, { delay: 3000 });
    await press();
    await closeView();
    await game.open(form);
  },
  async 'pressed twice'({ game, request, press, button }) {
    game.peer.controls.on(request, { delay: 2000 });
    await press();
    await game.run(0.7);
    // A press on another box must not draw either.
    const target = button(game, 7);
    // A target may be a name, something that holds a node, or a node, but `reaches` needs the node
    // itself. On the box board this is cell 11, which no other mishap presses; the other games
    // give the same button again.
    const node = typeof target === 'string' ? game.all(target)[0] : 'node' in target ? target.node : target;
    if (game.client.player.reaches(node)) await game.press(node);
  },
  async 'nothing won'({ game, request, press }) {
    game.peer.controls.on(request, { reply: { Rewards: [], CostRewards: [] } });
    await press();
  },
  async 'reply lost while others are heard'({ game, request, press }) {
    game.peer.controls.on(request, { loseReply: true });
    await press();
    await game.run(6);
    // Another request gets its answer here, so the lost reply cannot be taken for a dead
    // connection. With the waits around it, the client has 30 seconds to get over the loss.
    await game.finish(game.client.services.RedDotModule.fetch());
    await game.run(24);
  },
  async 'activity ends meanwhile'({ game, lottery, press }) {
    await press();
    await game.run(0.2);
    game.player.activities.end(lottery.type, 0);
  },
};

/** Waits until animations and late replies are over, and closes the windows that they have opened. */
async function settle(game: Game): Promise<void> {
  await game.run(10);
  if (showsRewards(game)) await takeRewards(game);
  await game.run(1);
  if (game.isOpen('ConfirmPopupView')) await game.tap('btnCancel');
  await game.run(2);
}

it.each(games)('$form: paid once, nothing lost, nothing blocked', async played => {
  const { form, lottery, request } = played;
  const game = await enterWithActivities();
  const sent = requestsTo(game);
  for (const [nth, [mishap, happen]] of Object.entries(mishaps).entries()) {
    const { GameUIManager, ViewForms, LimitPackageModule, RewardManager } = game.client.services;
    await openGame(game, form);
    if (nth === 0) await played.prepare?.(game);
    const tickets = game.player.count(lottery.ticket);
    // Empties the array in place, because `requestsTo` goes on filling this same one.
    sent.length = 0;
    rig(game, lottery, played.outcome(nth));
    await happen({
      ...played,
      game,
      press: () => game.press(played.button(game, nth)),
      closeView: () => game.finish(GameUIManager.closeView(ViewForms[form])),
    });
    await settle(game);

    expect(sent.filter(name => name === request.typeName).length, mishap).toBe(1);
    // Asks for no exact price, as the capsules get dearer within a set.
    expect(game.player.count(lottery.ticket), mishap).toBeLessThan(tickets);
    if (game.isOpen(form)) await game.close();
    // An entry of the main screen that can be reached shows that no leftover window or input block
    // lies over it.
    expect([game.isOpen(form), game.all('更多').some(game.client.player.reaches)], mishap).toEqual([false, true]);

    // The tower shows no rewards for a play, so it holds limited packs back until the next rewards are shown.
    if (lottery === lotteries.tower) {
      RewardManager.onProcessRewards(gift(game, pb.PROP_ID.PROP_ID_COIN));
      await takeRewards(game);
      await game.run(1);
    }
    expect(LimitPackageModule.needWait, mishap).toBe(false);

    // The mocked reply left out the price, so the client has to reread its stock.
    if (mishap === 'nothing won') await game.finish(game.client.services.rereadStock());
    expectSameStock(game);
  }
});

it('begins the next round of the tower when the reply to its claim was lost', async () => {
  const game = await enterWithActivities();
  await openGame(game, 'CrazyLotteryView');
  const { CrazyLotteryActivityModule } = await import('#activities/lotteries/crazy/CrazyLotteryActivityModule');
  const module = CrazyLotteryActivityModule.Instance;
  const info = module.Data.CrazyLotteryInfo;
  rig(game, lotteries.tower, 2);
  game.peer.controls.on(pb.CrazyLotteryPlayReq, { loseReply: true });
  await game.press('payBtn');
  await game.run(30);
  expect(info.CurFloor).toBe(1);

  game.peer.controls.on(pb.CrazyLotteryRewardReq, { loseReply: true }, 3);
  // Claims as many rewards as the floor allows, but at most three. The promise is not awaited,
  // since its reply is lost and time passes only in `run`.
  void module.onCrazyLotteryRewardReq(info.ActivityID, [0, 1, 2].slice(0, info.getCurLayerCfgData()?.RewardCount));
  await game.run(30);
  expect([info.round, info.CurFloor]).toEqual([2, 0]);
  await game.read(info.getGuranteeTimesText());
});
