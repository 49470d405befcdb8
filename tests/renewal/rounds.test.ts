/** Goods and prizes that the server replaces by the clock while the player looks at the old ones. */
import { afterEach, describe, expect, it, vi } from 'vitest';
import { lotteries } from '#content/lotteries/prizes';
import { DirectorEvent } from '#engine/director';
import type { MessageClass } from '#protocol/message';
import { pb } from '#protocol/pb';
import { setStock } from '../lotteries/play';
import { endGame, type Game } from '../play/Game';
import { enterWithActivities, owned } from '../shop/play';

afterEach(endGame);

/** Ten in the morning, in UTC+8. All rounds below end within 12 hours. */
const now = Date.UTC(2025, 2, 3, 2);
const { PROP_ID_GEM: GEM, PROP_ID_COIN: COIN } = pb.PROP_ID;
const { capsules, wishes } = lotteries;

interface Offer {
  /** Up to the press that pays. */
  open(game: Game): Promise<unknown>;
  payBy: string;
  /** Hours until the next round. */
  left: number;
  /** Fetches the round. */
  info: MessageClass;
}
/**
 * Counted from the start at ten, the store turns at twelve. Both offers of the store share this
 * round and its request.
 */
const store = { left: 2, info: pb.GetRandomStoreInfoReq };
const openStore = (game: Game) => game.open('BlackMarketView', { showType: pb.BLACK_MARKET_FIRST_TYPE.BLACK_MARKET_FIRST_TYPE_RANDOM });
const offers: Record<string, Offer> = {
  'goods of the random store': {
    async open(game) {
      await openStore(game);
      await game.tap('今日限购 3/3');
    },
    payBy: 'btnBuy',
    ...store,
  },
  'other goods for the random store': {
    async open(game) {
      await openStore(game);
      await game.tap('换一批');
    },
    payBy: '确认',
    ...store,
  },
  capsules: {
    open: game => game.open('ActivityMagicLotteryView'),
    payBy: 'lotteryNode',
    left: 12,
    info: pb.GetMagicCapsuleInfoReq,
  },
  'other capsules': {
    async open(game) {
      await game.open('ActivityMagicLotteryView');
      // Walks through the dialogs up to the last one and stops there. The button that pays has the
      // same name as the one pressed last here.
      for (const target of ['换一批', '换一批', 'btnOK']) {
        await game.tap(target);
        await game.run(2);
      }
    },
    payBy: 'btnOK',
    left: 12,
    info: pb.GetMagicCapsuleInfoReq,
  },
  wishes: { open: game => game.open('ActivityQiXiView'), payBy: 'lotteryOnceNode', left: 6, info: pb.GetWishLotteryInfoReq },
};
/**
 * Eight numbers, the client's and the server's count for each of four goods. A price taken on
 * either side alone changes the list.
 */
const stock = (game: Game) => [GEM, COIN, capsules.ticket, wishes.ticket].flatMap(id => [owned(game, id), game.player.count(id)]);

async function look({ open }: Offer): Promise<Game> {
  const game = await enterWithActivities({ now });
  // Enough tickets for any draw, so that a press which takes nothing can't be explained by an
  // empty purse.
  for (const { ticket } of [capsules, wishes]) await setStock(game, ticket, 50);
  await open(game);
  await game.run(1);
  // This window opens by itself over the wishes and would catch the press that pays.
  if (game.isOpen('ActivityQiXiAutoLeaderView')) await game.close();
  return game;
}
/** Puts the phone to sleep until so many seconds after the turn. Its timers stand still meanwhile. */
function sleep({ client }: Game, { left }: Offer, late = 60): void {
  client.director.emit(DirectorEvent.Hide);
  // Reckoned from the fixed start, not from the present time, so the seconds spent on opening the
  // page don't shift the waking. For the store, 2 hours and 60 s give 12:01:00; a negative value
  // wakes the phone before the turn.
  vi.setSystemTime(now + left * 3_600_000 + late * 1000);
  client.director.emit(DirectorEvent.Show);
}

describe.each(Object.entries(offers))('%s', (_name, offer) => {
  it.each([
    ['he is shown what is offered now', '货物已经换了一批', () => {}],
    ['he is told of the bad line', '网络不稳', ({ peer }: Game) => peer.controls.on(offer.info, { mute: true }, 50)],
    [
      'he is told that the server is busy',
      '服务器繁忙',
      ({ peer }: Game) => peer.controls.on(offer.info, { code: pb.ERR_CODE.ERR_CODE_SERVER_BUSY }, 50),
    ],
  ])('take nothing from a player whose phone has slept past the turn: %s', async (_what, text, prepare) => {
    const game = await look(offer);
    const before = stock(game);
    // Has to be set before the phone wakes, as the client may ask for the new round at once.
    prepare(game);
    sleep(game, offer);
    await game.press(offer.payBy);
    // The wait of 40 s leaves room for the client's repeated attempts before it gives up and says
    // so.
    await game.read(text, 40);
    // A payment that was merely delayed would still arrive in these 3 s.
    await game.run(3);
    expect(stock(game)).toEqual(before);
  });

  it('are still sold by a server that is late with its next round', async () => {
    const game = await look(offer);
    const before = stock(game);
    // The phone wakes 60 s after the turn by its own clock, but the server is 90 s behind and so
    // still 30 s before it. The old goods are valid there, and the client must not refuse the sale
    // by its own clock.
    game.peer.controls.clockOffset -= 90_000;
    sleep(game, offer);
    await game.press(offer.payBy);
    await game.until(() => stock(game).join() !== before.join(), 'the price', 15);
    expect(game.sees('货物已经换了一批')).toBe(false);
  });
});

it('a press just after the turn costs nothing, though the clock of the client may be a second behind', async () => {
  const offer = offers.wishes;
  const game = await look(offer);
  const before = stock(game);
  // The client wakes 1 s before the turn by its own clock, while the server, put 1 s ahead, has
  // just reached it. The client can't see by the time that its wishes are old, yet the press must
  // not be charged.
  sleep(game, offer, -1);
  game.peer.controls.clockOffset += 1000;
  await game.press(offer.payBy);
  await game.read('货物已经换了一批');
  await game.run(3);
  expect(stock(game)).toEqual(before);
});
