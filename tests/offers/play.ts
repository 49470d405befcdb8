/*
 * Gives the shop tests their common steps: opening a page, reading its tiles as text, buying at a
 * price and reading a red dot. The tiles are sorted by their place in the list, so expected
 * shelves can be written in the order on screen.
 */
import type { Node } from '#engine/node';
import type { pb } from '#protocol/pb';
import type { Game } from '../play/Game';
import { closeRewards } from '../shop/play';

export async function openShop(game: Game, tab: pb.STORE_FIRST_TYPE): Promise<void> {
  await game.open('ShopView', tab);
  await game.run(1);
}

/** The tiles in sight, in their order. */
export async function tiles(game: Game) {
  const { OfferCell } = await import('#activities/common/OfferCell');
  return game.shown(OfferCell).sort((a, b) => order(a) - order(b));
}
/**
 * Tiles without a list all get 0, and the stable sort then keeps them as they were found.
 */
const order = (tile: { node: Node; list?: { shownItems: readonly unknown[] } }): number => tile.list?.shownItems.indexOf(tile) ?? 0;

/** Name, limit and price of each tile in sight. */
export async function shelf(game: Game): Promise<string[]> {
  return (await tiles(game)).map(tile => [...game.texts(tile.face), ...(tile.soldOutNode.active ? ['售罄'] : [])].join(' '));
}

export async function buy(game: Game, price: string, nth = -1): Promise<void> {
  await game.tap(price, nth);
  // Only prices in yuan lead to the simulated payment; free packs and those paid in gems skip it.
  if (price.endsWith('元')) await game.tap('模拟支付');
  await closeRewards(game);
}

export async function dot(id: number): Promise<number> {
  const { RedDotModule } = await import('#ui/redDot/RedDotModule');
  return RedDotModule.Instance.getRedDotCount(id);
}
