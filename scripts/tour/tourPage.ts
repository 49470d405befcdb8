/** Runs in the page. Walks the tour, and takes a picture at every stop. */
import { ReleaseAllAssets } from '#framework/base/AutoReleaseAssets';
import { drawFrom } from '#tests/network/chance';
import { itinerary, type LegName } from '#tests/tour/itinerary';
import { leftovers } from '#tests/tour/leftovers';
import { Tourist } from '#tests/tour/Tourist';
import type { Photographer } from '../picture/Photographer';
import { ask } from '../picture/remotePeer';
import { SheetClaims } from './SheetClaims';

export interface Order {
  readonly legs: readonly LegName[];
  /** The folder of the pictures. */
  readonly folder: string;
  readonly rounds: number;
}
type Left = Awaited<ReturnType<typeof leftovers>> & { sheetArea: number; heap: number };
export interface Report {
  /** The highest values at any stop, in bytes. The heap is measured after a collection. */
  readonly peak: { heap: number; sheetArea: number; sheets: number };
  /** What was left on the main screen after each round. */
  readonly left: Left[];
}

/** Seconds until everything is released that belongs to a closed map. */
const releasesTake = 20;

declare const gc: () => void;
declare const performance: { memory: { usedJSHeapSize: number } };

function heap(): number {
  gc();
  return performance.memory.usedJSHeapSize;
}

export default async function tour(game: Photographer, { legs, folder, rounds }: Order): Promise<Report> {
  const { sheets } = game.backend;
  const peak = { heap: 0, sheetArea: 0, sheets: 0 };
  const left: Left[] = [];
  const claims = new SheetClaims(sheets);
  let leg = legs[0];
  let stops = 0;

  async function look(title: string): Promise<void> {
    // The developers' tools lie over every window, and players don't have them.
    const tools = game.all('DeveloperView');
    for (const node of tools) node.visible = false;
    if (left.length) await game.expose();
    else await game.picture(`${folder}/${leg}/${String(++stops).padStart(2, '0')} ${title}.jpg`);
    for (const node of tools) node.visible = true;
    claims.note();
    peak.heap = Math.max(peak.heap, heap());
    peak.sheetArea = Math.max(peak.sheetArea, sheets.bytes);
    peak.sheets = Math.max(peak.sheets, sheets.count * sheets.size ** 2 * 4);
  }

  // Loaded before the rounds. A typeface that arrives later would have letters painted again, and change the first round's count.
  if (rounds > 1) await Promise.all([...document.fonts].map(face => face.load()));
  const draw = drawFrom(7);
  Math.random = () => draw(0, 2 ** 31 - 1) / 2 ** 31;
  const tourist = new Tourist(game, { arrange: happening => ask('arrange', happening), look });
  await tourist.arrive();
  while (left.length < rounds) {
    for (leg of legs) {
      stops = 0;
      await tourist.walk(itinerary[leg]);
    }
    await game.run(releasesTake);
    ReleaseAllAssets();
    await game.expose();
    claims.note();
    // Objects that this task has used survive a garbage collection, so a new task is started.
    await game.run(0.1);
    left.push({ ...(await leftovers(game)), heap: heap(), sheetArea: claims.bytes });
  }
  return { peak, left };
}
