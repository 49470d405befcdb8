import type { pb } from '#protocol/pb';
import type { Game } from '../play/Game';
import type { Visitor } from '../play/Visitor';

/** Turns the carousel by hand until the icon shows, and taps it. */
export async function tapInCarousel(game: Visitor, caption: string): Promise<void> {
  const { ActivitesPageView } = await import('#activities/carousel/ActivitesPageView');
  const [carousel] = game.shown(ActivitesPageView);
  // Looks for the node, not the words: pictures are also taken in other languages.
  const isThere = () => game.all(caption).includes(game.shown(game.client.TextWidget, carousel.node).find(({ string }) => string)!.node);
  // A tap between two pages would be for whichever is under the finger.
  const rest = () => game.until(() => !carousel['strip'].offset, 'a page to stand still');
  await rest();
  for (let turns = 0; !isThere(); turns++) {
    if (turns > 20) throw new Error(`the carousel has no page "${caption}"`);
    await game.drag(carousel, -40, 0);
    await game.run(0.5);
    await rest();
  }
  await game.tap(carousel);
  await game.run(0.3);
}

/** The titles of the banners in an open entrance. */
export async function banners(game: Game): Promise<string[]> {
  const { EntranceBanner } = await import('#activities/collection/EntranceList');
  return game.shown(EntranceBanner).map(banner => banner.tittleText.string);
}

/** The rows of tasks in sight, from the top. */
export async function taskRows(game: Game) {
  const { TaskItemView } = await import('#activities/business/tasks/TaskPage');
  return game.shown(TaskItemView).sort((a, b) => b.node.y - a.node.y);
}

export async function chooseTab(game: Game, index: 0 | 1 | 2): Promise<void> {
  const { BusinessView } = await import('#activities/business/BusinessView');
  await game.tap(game.shown(BusinessView)[0].tabGroup.buttons[index]);
  await game.run(0.5);
}

/** Ends activities, and waits until the client has taken them off. */
export async function endActivities(game: Game, ...types: pb.ACTIVITY_TYPE[]): Promise<void> {
  for (const type of types) game.player.activities.end(type, 3);
  await game.run(6);
}
