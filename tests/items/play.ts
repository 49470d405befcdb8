import type { Node } from '#engine/node';
import type { PropItemView } from '#items/widget/PropItemView';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Game } from '#tests/play/Game';
import type { Visitor } from '#tests/play/Visitor';

/** The item widgets on screen, from back to front. */
export async function widgets(game: Visitor, within?: string): Promise<PropItemView[]> {
  const { PropItemView } = await import('#items/widget/PropItemView');
  return game.shown(PropItemView, within ? game.all(within).at(-1) : undefined);
}
export const contentsOf = (views: readonly PropItemView[]): number[][] =>
  views.map(view => [view.getPropData()?.getPropID() ?? 0, Number(view.propCountLabel.string)]);

export async function tapItem(game: Visitor, id: number): Promise<Node> {
  const view = (await widgets(game)).find(one => one.getPropData()?.getPropID() === id && game.client.player.reaches(one.clickBtn.node));
  if (!view) throw new Error(`item ${id} is not on screen`);
  await game.tap(view.clickBtn);
  return view.node;
}
export async function openBag(game: Game): Promise<void> {
  await game.tap('更多');
  await game.tap('背包');
}

/** Gives loot to the player on the peer, and returns it as it would arrive. An id alone stands for one piece. */
export const gift = (game: Game, ...loots: (number | Plain<pb.Loot>)[]): pb.Reward[] => [
  new pb.Reward(game.player.give(loots.map(loot => (typeof loot === 'number' ? { PropID: loot, Value: 1 } : loot)))),
];
export const owned = (game: Game, id: number): number => game.client.services.PropModule.getConsumePropCount(id);
