import type { Node } from '#engine/node';
import type { Game } from '../play/Game';
import type { Visitor } from '../play/Visitor';

export const guildModule = (game: Game) => game.client.services.GuildModule;
export const memberNames = (game: Game): string[] => guildModule(game).Data.GuildInfo!.Members.map(({ Name }) => Name);

export async function openHall(game: Game, tab = '公会大厅'): Promise<void> {
  if (!game.isOpen('GuildCityView')) await game.open('GuildCityView');
  await game.tap('gonghuidatingbtn');
  await game.until(() => game.isOpen('GuildHallView'));
  await game.run(0.5);
  await chooseTab(game, tab);
}
/** Chooses a tab of the guild's hall. If the tab is open already, its name stands in the hall's title, too. */
export async function chooseTab(game: Game, tab: string): Promise<void> {
  if (game.all(`GuildHallView/${tab}`).length === 1) await game.tap(`GuildHallView/${tab}`);
}

const liesIn = (node: Node | null, outer: Node): boolean => !!node && (node === outer || liesIn(node.parent, outer));

/** Finds a part by name, in the row with this text. */
export function inRowOf(game: Visitor, text: string, part: string) {
  const parts = game.all(part);
  for (let row = game.all(text).at(-1)?.parent; row; row = row.parent) {
    const found = parts.find(node => liesIn(node, row));
    if (found) return found;
  }
  throw new Error(`no "${part}" stands beside "${text}"`);
}
export async function pickMember(game: Game, name: string, action: string): Promise<void> {
  await game.tap(inRowOf(game, name, 'headIcon'));
  await game.tap(action);
}
