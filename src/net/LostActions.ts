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

/** The module that sends a request. */
export interface RequestOwner {
  readAnew(): unknown;
}
/** An action without a usable reply. The server may have carried it out. */
export interface LostAction {
  readonly command: number;
  readonly module: RequestOwner;
  /** The map that was open when the request was made. */
  readonly map: unknown;
  /** True if the action belongs to a run that is still open, and may yet bring its rewards. */
  readonly isRunOpen?: boolean;
}

const POLL_MS = 200;
/** Seconds to wait for further lost actions, which often time out together. */
const COLLECT_SECONDS = 0.1;

/** Reads again what lost actions may have changed. Actions that are lost together share one read. */
export class LostActions {
  private actions: LostAction[] = [];
  /** The scheduled read. Actions that are added before it begins share it. */
  private reading: Promise<boolean> | null = null;

  /**
   * Reads again what the action may have changed, after a reconnect if the connection is closed. Resolves to true if that found rewards and
   * showed them.
   */
  add(action: LostAction): Promise<boolean> {
    this.actions.push(action);
    return (this.reading ??= this.read());
  }
  private async read(): Promise<boolean> {
    await waitSeconds(COLLECT_SECONDS);
    const isOpen = (): boolean => NetworkManager.Instance.isOpen();
    if (!isOpen()) await waitUntil(isOpen, 0, POLL_MS);
    const { actions } = this;
    this.actions = [];
    this.reading = null;
    await readAnew(actions);
    return showFound(actions);
  }
}

/** True if the reply to this command has any of these fields. */
export function answersWith(command: number, ...fields: readonly string[]): boolean {
  const Reply = commandMap.get(command + 1);
  const reply = Reply ? new Reply() : {};
  return fields.some(field => field in reply);
}

async function readAnew(actions: readonly LostAction[]): Promise<void> {
  const modules = new Set(actions.map(({ module }) => module));
  // The server counts actions for the story's task, but reports its progress only after a drop report, which may have been lost as well.
  const story = findService('MainTaskModule');
  if (story && !modules.has(story)) void story.readAnew();
  // The stock first: it retries until the server replies, so that the other requests aren't wasted.
  await findService('rereadStock')?.();
  // Equipment and runes belong to the stock.
  const records = new Set([...modules, findService('EquipmentModule'), findService('RuneModule')]);
  const readings = [...records].map(record => () => record?.readAnew());
  if (actions.some(({ command }) => answersWith(command, 'ChangeHeroInfo', 'HeroPowerInfo')))
    readings.push(() => findService('TeamModule')?.rereadHeroes());
  // One failed read must not stop the others.
  await Promise.all(readings.map(async read => await read()).map(reading => reading.catch(director.report)));
  // Open pages may show data of other modules.
  await findService('GameUIManager')?.askAgain();
}

function showFound(actions: readonly LostAction[]): boolean {
  const show = (map: unknown): boolean => findService('RewardManager')?.showFound(map) ?? false;
  const ended = actions.find(({ isRunOpen }) => !isRunOpen);
  if (ended) return show(ended.map);
  const [{ map }] = actions;
  const hasLeft = (): boolean => map !== findService('GameMapManager')?.CurMapManager;
  void waitUntil(hasLeft, 0, POLL_MS).then(() => show(map));
  return false;
}
