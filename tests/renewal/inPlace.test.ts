/** After a reconnect open windows fetch their data again. The player must not notice, unless something is new. */
import { afterEach, expect, it } from 'vitest';
import { patience } from '#scripts/patience';
import { endGame, Game } from '../play/Game';
import { arrange, packForTour } from '../tour/happenings';
import { itinerary, type LegName } from '../tour/itinerary';
import { Tourist } from '../tour/Tourist';

afterEach(endGame);

/**
 * LEGS takes a comma-separated list, so "guild,arenas" equals the default. Each leg becomes a test
 * of its own.
 */
const legs = (process.env.LEGS?.split(',') ?? ['guild', 'arenas']) as LegName[];

it.each(legs)('%s: a refetch moves no list, opens or closes no window, and changes no text', { timeout: patience(10) }, async leg => {
  const game = await Game.enter({ before: (_, peer) => packForTour(peer) });
  const { EventManager, EventEnum, services } = game.client;
  const { ScrollView } = await import('#engine/widgets/scrollView');
  const moved: string[] = [];

  async function look(title: string): Promise<void> {
    await game.run(1);
    const layers = [services.GameUIManager.ContentLayer, services.GameUIManager.PopupLayer];
    const lists = layers.flatMap(layer => game.shown(ScrollView, layer)).filter(list => list.draggable);
    // The offsets are kept because the lists are scrolled for the check and must be back in place
    // before the tour goes on.
    const places = lists.map(list => [list.offsetX, list.offsetY] as const);
    // From the middle, a list that jumps to its start or its end gives itself away. At the start,
    // a reset would go unseen.
    for (const list of lists) list.scrollToFraction(0.5);
    await game.run(0.2);
    const state = () => ({
      windows: [...services.GameUIManager.showingViews.values()].map(({ name }) => name),
      // Lists may move by a few pixels, since the height of some rows was only estimated.
      places: lists.map(list => (list.isValid ? Math.round((list.offsetX + list.offsetY) / 20) : 'gone')),
      // Ignores digits, since countdowns go on.
      texts: layers.flatMap(layer => game.texts(layer)).map(text => text.replace(/\d+/g, '#')),
    });
    const before = state();
    await game.run(1.5);
    // A control run without the event. A window that changes by itself within 1.5 s would be
    // blamed on the refetch, so the loop below is skipped for it, though the event is still sent.
    const movesByItself = JSON.stringify(state()) !== JSON.stringify(before);
    EventManager.Instance.emit(EventEnum.LINE_RENEWED);
    // Six looks 0.25 s apart cover the same 1.5 s as the control run and also catch a change that
    // is undone again, such as a list that is empty for a moment.
    for (let i = 0; i < 6 && !movesByItself; i++) {
      await game.run(0.25);
      const after = state();
      for (const what of ['windows', 'places', 'texts'] as const)
        if (JSON.stringify(after[what]) !== JSON.stringify(before[what]))
          moved.push(`${title}: ${what} ${difference(before[what], after[what])}`);
    }
    for (const [i, list] of lists.entries()) if (list.isValid) list.scrollToOffset(...places[i]);
    await game.run(1);
  }
  const tourist = new Tourist(game, { arrange: happening => arrange(game.peer, happening), look });
  await tourist.arrive();
  await tourist.walk(itinerary[leg]);
  // The set folds a difference that several looks have found into one line. Whatever the game's
  // watch has collected fails the leg as well.
  expect([...new Set(moved), ...game.watch.take()]).toEqual([]);
});

/**
 * Names up to four entries from each side: [a, b] against [b, c] gives "lost a, got c". It tests
 * membership only, so a mere change of order leaves both parts empty.
 */
function difference(before: readonly unknown[], after: readonly unknown[]): string {
  return `lost ${before.filter(one => !after.includes(one)).slice(0, 4)}, got ${after.filter(one => !before.includes(one)).slice(0, 4)}`;
}
