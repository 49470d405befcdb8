/*
 * Compares the pictures that are painted ahead of time with those that the main views really show.
 * The game starts with a backend whose node views remember their detail. Each view is opened in
 * turn, and every sprite on the scene is noted as a line of path, size and detail. The prepainted
 * pictures are written in the same form, so a difference in any part shows up as a missing line.
 */
import { afterEach, expect, it } from 'vitest';
import type { Node } from '#engine/node';
import { endGame, Game } from '../play/Game';

afterEach(endGame);

const views = [
  'PubMainView',
  'ShopView',
  'ChallengeMainView',
  'MailView',
  'UserCenterView',
  'BlackMarketView',
  'RankMainView',
  'HeroManagementView',
] as const;

/** Makes each node's view store the detail at which it is painted. */
async function rememberDetail(): Promise<void> {
  const { nullBackend, useBackend } = await import('#engine/backend');
  const createView = () => ({
    ...nullBackend.createView(),
    detail: 1,
    // The method only stores the number, which detailOf reads later.
    sharpen(times: number): void {
      this.detail = times;
    },
  });
  useBackend({ ...nullBackend, createView });
}
/**
 * Details multiply from the node up to the root, whose missing parent counts as 1: a node at 2
 * inside a parent at 1.5 gives 3.
 */
const detailOf = (node: Node | null): number => (node ? (node.view as unknown as { detail: number }).detail * detailOf(node.parent) : 1);
const line = (path: string, width: number, height: number, detail = 1): string =>
  `${path} ${[width, height].map(Math.round)} × ${detail.toFixed(4)}`;

it.each([
  ['a phone', 720, 1280],
  ['a desktop', 1440, 810],
  ['a tablet', 1024, 768],
])('paints slow pictures of the main views beforehand, at the very size and detail that %s shows', async (_, ...shape) => {
  // Passed as a step of preparation, since nodes made before the backend is replaced would have no
  // detail to read.
  const game = await Game.enter({ prepare: rememberDetail });
  game.client.screen.resize(...shape);
  // Waits for the activities: without them the tavern opens on another page.
  await game.run(6);
  const { Sprite } = await import('#engine/widgets/sprite');
  const shown = new Set<string>();
  for (const form of views) {
    await game.open(form);
    await game.run(0.5);
    for (const { frame, node } of game.client.director.scene!.getComponentsInChildren(Sprite))
      if (frame) shown.add(line(frame.id.replace('/spriteFrame', ''), node.width, node.height, detailOf(node)));
    await game.close();
  }
  const { slowPictures, faceOf } = await import('#app/prepaintViews');
  const [hero] = game.client.services.TeamModule.Data.getOwnHeroAry();
  const prepainted = [...slowPictures(), faceOf(hero.ResID)].map(picture => line(...picture));
  // The lines left over are pictures painted beforehand that none of the views showed at that size
  // and detail, so a failure names them.
  expect(prepainted.filter(picture => !shown.has(picture))).toEqual([]);
});
