import { pb } from '#protocol/pb';
import type { Game } from '../play/Game';

export type Records = ReadonlyMap<string, unknown>;

/** The most levels of nested objects that are read. */
const DEPTH = 7;
/** The range of Unix seconds in which a number counts as a time. Times aren't compared, since they differ from game to game. */
const timeRange = [1.7e9, 1.8e9] as const;
/** Records that change by themselves. */
const clocks = {
  /** Seconds by which countdowns may differ. */
  within: 120,
  /** The paths of countdowns. */
  paths: /time|left/i,
  /** Paths that are ignored: the yield of buildings, ids that are assigned anew, and data kept for an animation. */
  running: /lastOutputCount|MapToken|^MenuModule.*Map|towerMainItemDatas|curLastBigReward/i,
};
/**
 * Paths that aren't compared: values computed for display, flags that tell what to request or animate, times of the last update, what the
 * test's host says of payments, and selections on a page.
 */
const passing =
  /_conditionStr$|^TeamModule.exp\.|buffAttrs|Dirty$|pecifyLockState$|titleMap.*_isNew$|_lastUpdateTime$|^PayModule.payInfo|_selectId$|isAllDraw$|isSkipAnimation$|hadSetRuneRedCounts|initedEquips/;

/** The data of all modules, by its path. */
export async function recordsOf({ client }: Game): Promise<Records> {
  const { ModuleList } = await import('#app/ModuleList');
  const { activityModuleOf } = await import('#activities/core/activityModules');
  const modules = new Set<object>([...ModuleList(), ...Object.values(pb.ACTIVITY_TYPE).flatMap(type => activityModuleOf(type) ?? [])]);
  const found = new Map<string, unknown>();
  const seen = new Set<object>();
  const visit = (value: unknown, path: string, depth = 0): void => {
    if (typeof value !== 'object' || value === null) {
      if (typeof value === 'function' || value === undefined) return;
      found.set(path, isTime(value) ? 'a time' : value);
      return;
    }
    if (depth > DEPTH || seen.has(value) || value instanceof client.Node || value instanceof client.Component) return;
    seen.add(value);
    if (value instanceof Map) for (const [key, one] of value) visit(one, `${path}.${typeof key === 'object' ? '' : key}`, depth + 1);
    else if (value instanceof Set)
      found.set(
        path,
        [...value]
          .filter(one => typeof one !== 'object')
          .sort()
          .join(),
      );
    // Pages sort their tasks in place, so paths name tasks by id instead of index.
    else
      for (const [key, one] of Object.entries(value))
        if (key !== 'listeners') visit(one, `${path}.${(Array.isArray(value) && one?.TaskID) || key}`, depth + 1);
  };
  for (const module of modules) {
    const data = dataOf(module);
    if (data) visit(data, module.constructor.name);
  }
  return found;
}

/** The data of a module. Some modules only have it while they run. */
function dataOf(module: object): unknown {
  try {
    return (module as { Data?: unknown }).Data;
  } catch {
    return undefined;
  }
}
const isTime = (value: unknown): boolean =>
  typeof value === 'number' && [1, 1000].some(unit => value > timeRange[0] * unit && value < timeRange[1] * unit);

/** Where the found records differ from the expected ones. */
export const differences = (expected: Records, found: Records): Map<string, string> =>
  new Map(
    [...new Set([...expected.keys(), ...found.keys()])].flatMap(path => {
      if (clocks.running.test(path) || passing.test(path)) return [];
      const was = expected.get(path);
      const is = found.get(path);
      const isSame = was === is || (clocks.paths.test(path) && Math.abs(Number(was) - Number(is)) < clocks.within);
      return isSame ? [] : [[path, `${path}: ${was} became ${is}`]];
    }),
  );
