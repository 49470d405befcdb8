import { type PlayerKind, serverFor } from '#peer/servers';
import type { Game } from './Game';

/** Types an id and saves it. The account service then replies with the servers. */
export async function typeID(game: Game, id = 'Ann'): Promise<void> {
  await game.read('保存');
  await game.run(0.1);
  game.type('输入openID...', id);
  await game.tap('保存');
}
/** Starts the game from the server panel. */
export async function pressStart(game: Game): Promise<void> {
  if (!game.storage.getItem('xieyichecked')) await game.tap('我已经详细阅读并同意');
  await game.tap('登录');
}
/** Goes from the first screen to the loading of the game. */
export async function logIn(game: Game, as: PlayerKind = 'new'): Promise<void> {
  game.peer.recommended = serverFor[as].id;
  await typeID(game);
  await game.read(serverFor[as].name);
  await pressStart(game);
}
export const onMainScreen = (game: Game): Promise<void> => game.until(() => game.launchSteps.at(-1) === 22, 'the main screen');
