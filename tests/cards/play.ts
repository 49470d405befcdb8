import { pb } from '#protocol/pb';
import type { Game } from '../play/Game';
import type { Visitor } from '../play/Visitor';

export const GEM = pb.PROP_ID.PROP_ID_GEM;

/** Buys with money, also where purple gems would do. */
export async function buy(game: Game, button: string): Promise<void> {
  const { languages } = await import('#framework/text/languages');
  await game.tap(button);
  await game.until(() => game.sees('模拟支付') || game.sees(languages.purple_gem_cancel_text), 'a way to pay');
  if (!game.sees('模拟支付')) await game.tap(languages.purple_gem_cancel_text);
  await game.tap('模拟支付');
  await game.run(1);
}

/** Taps an icon of the menu's left list, which shows only its first line until it is unfolded. */
export async function tapIcon(game: Visitor, text: string): Promise<void> {
  const { LeftMenuIconListView } = await import('#ui/menu/LeftMenuIconListView');
  const [list] = game.shown(LeftMenuIconListView);
  if (!game.sees(text) && list.moreNode) await game.tap(list.moreNode);
  await game.tap(text);
}
