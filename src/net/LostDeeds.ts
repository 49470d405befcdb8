import { director } from '#engine/director';
import { findService } from '#framework/services';
import { waitSeconds, waitUntil } from '#framework/util/waits';
import { commandMap } from './commands';
import { NetworkManager } from './NetworkManager';

declare module '#framework/services' {
  interface Services {
    rereadStock(): Promise<void>;
  }
}

/** A module, as far as its requests are concerned. */
export interface Asker {
  readAnew(): unknown;
}
/** A deed that went out in vain: the server may have carried it out all the same. */
export interface LostDeed {
  readonly command: number;
  readonly module: Asker;
  /** The map on which the player pressed for it. */
  readonly map: unknown;
  /** True if the deed's run goes on there, and may still tell what it brings. */
  readonly goesOn?: boolean;
}

const POLL_MS = 200;
/** Seconds that a reading waits for further deeds, which often end together. */
const TOGETHER = 0.1;

/** Reads anew what deeds in vain may have changed: once for all that end together. */
export class LostDeeds {
  private deeds: LostDeed[] = [];
  /** The reading that is to come. It also serves the deeds that are added before it begins. */
  private reading: Promise<boolean> | null = null;

  /**
   * Reads anew what the deed may have changed; on a closed line, once that has opened. Rewards that are found are shown if no other answer
   * will show them, and then it gives true.
   */
  add(deed: LostDeed): Promise<boolean> {
    this.deeds.push(deed);
    return (this.reading ??= this.read());
  }
  private async read(): Promise<boolean> {
    await waitSeconds(TOGETHER);
    const isOpen = (): boolean => NetworkManager.Instance.isOpen();
    if (!isOpen()) await waitUntil(isOpen, 0, POLL_MS);
    const { deeds } = this;
    this.deeds = [];
    this.reading = null;
    await readAnew(deeds);
    return showFound(deeds);
  }
}

/** True if the reply to a request has any of these fields. */
export function answersWith(command: number, ...fields: readonly string[]): boolean {
  const Reply = commandMap.get(command + 1);
  const reply = Reply ? new Reply() : {};
  return fields.some(field => field in reply);
}

async function readAnew(deeds: readonly LostDeed[]): Promise<void> {
  const modules = new Set(deeds.map(({ module }) => module));
  // The server counts deeds for the story's task, but tells of it only after a report of the drops, which may go unanswered as well.
  const story = findService('MainTaskModule');
  if (story && !modules.has(story)) void story.readAnew();
  // The stock comes first: it waits until the server answers, so that the others are not asked in vain.
  await findService('rereadStock')?.();
  // Pieces of gear are stock, too.
  const records = new Set([...modules, findService('EquipmentModule'), findService('RuneModule')]);
  const readings = [...records].map(record => () => record?.readAnew());
  if (deeds.some(({ command }) => answersWith(command, 'ChangeHeroInfo', 'HeroPowerInfo')))
    readings.push(() => findService('TeamModule')?.rereadHeroes());
  // A reading that fails must not hide what the others find.
  await Promise.all(readings.map(async read => await read()).map(reading => reading.catch(director.report)));
  // Open pages may show the record of yet another module.
  await findService('GameUIManager')?.askAgain();
}

function showFound(deeds: readonly LostDeed[]): boolean {
  const show = (map: unknown): boolean => findService('RewardManager')?.showFound(map) ?? false;
  const ended = deeds.find(({ goesOn }) => !goesOn);
  if (ended) return show(ended.map);
  const [{ map }] = deeds;
  const hasLeft = (): boolean => map !== findService('GameMapManager')?.CurMapManager;
  void waitUntil(hasLeft, 0, POLL_MS).then(() => show(map));
  return false;
}
