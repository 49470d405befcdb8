import { pb } from '#protocol/pb';
import type { Game } from '../play/Game';

export type Records = ReadonlyMap<string, unknown>;

/** How deep a module's data is looked into. */
const DEPTH = 7;
/** Numbers between these pass as a time, in seconds or milliseconds. No two games share their times. */
const times = [1.7e9, 1.8e9] as const;
/** Records that change by themselves. */
const clocks = {
  /** Seconds by which countdowns may differ. */
  within: 120,
  /** The paths of countdowns. */
  paths: /time|left/i,
  /** The yield of buildings, what is numbered anew, and what is kept for a show. */
  running: /lastOutputCount|MapToken|^MenuModule.*Map|towerMainItemDatas|curLastBigReward/i,
};
/**
 * Records that needn't agree: what is worked out when it is shown, whether it is to be asked for again, what only holds while a light
 * flashes up, what is new in the first list alone, when a count was last told, what a test's own host says of payments, what is selected on
 * a page, and the dots that it will put out.
 */
const passing =
  /_conditionStr$|^TeamModule.exp\.|buffAttrs|Dirty$|pecifyLockState$|titleMap.*_isNew$|_lastUpdateTime$|^PayModule.payInfo|_selectId$|isAllDraw$|isSkipAnimation$|hadSetRuneRedCounts|initedEquips/;

/** All that the modules of the running game know, by where they keep it. */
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
    // Pages sort their tasks in place, so the path has the task's id.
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
  typeof value === 'number' && [1, 1000].some(unit => value > times[0] * unit && value < times[1] * unit);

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
