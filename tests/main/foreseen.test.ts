/*
 * Opens seven main views and collects each sprite's picture with its width and height, then looks
 * for every entry of `dear` among them.
 */
import { afterEach, expect, it } from 'vitest';
import { endGame, Game } from '../play/Game';

afterEach(endGame);

const views = ['PubMainView', 'ShopView', 'ChallengeMainView', 'MailView', 'UserCenterView', 'BlackMarketView', 'RankMainView'] as const;

it('paints what is dear in the main views beforehand in the size that they are shown in: any other would be painted twice', async () => {
  const game = await Game.enter();
  const { Sprite } = await import('#engine/widgets/sprite');
  const shown = new Set<string>();
  for (const form of views) {
    await game.open(form);
    await game.run(0.5);
    // Sprites are read while the view is open, after half a second in which its layout can settle.
    for (const { frame, node } of game.client.director.scene!.getComponentsInChildren(Sprite))
      if (frame) shown.add([frame.id.replace('/spriteFrame', ''), node.width, node.height].join(' '));
    await game.close();
  }
  const { dear } = await import('#app/foreseeViews');
  // Lists the entries that were not found, so a failure names the picture and its outdated size.
  expect(dear.map(picture => picture.join(' ')).filter(picture => !shown.has(picture))).toEqual([]);
}, 60_000);
