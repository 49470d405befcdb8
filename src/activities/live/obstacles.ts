import { Logger } from '#framework/log/Logger';
import { pb } from '#protocol/pb';
import { ActivityConfigManager } from '../core/ActivityConfigManager';
import { activityModuleOf } from '../core/activityModules';
import { hubPages } from '../core/entrances';
import { nameOfActivity } from '../core/nameOfActivity';

const logger = new Logger('Activities');
const { ACTIVITY_TYPE: T } = pb;

/** Types that work without a module, since they only announce something that the host offers. */
const withoutModule: readonly pb.ACTIVITY_TYPE[] = [T.ACTIVITY_TYPE_TAPTAP_SIGN, T.ACTIVITY_TYPE_TAPTAP_COMMENT];
/** Types that work without a table row, since their menu entry is fixed. */
const withoutRow: readonly pb.ACTIVITY_TYPE[] = [T.ACTIVITY_TYPE_MULTI_STAGE_GIFT_PACK];

/** Tells developers why players can't see a running activity, and which file to change. */
export function reportObstacle(type: pb.ACTIVITY_TYPE): void {
  const name = nameOfActivity(type);
  const obstacle = name && obstacleTo(type);
  if (obstacle) logger.error(`${name} runs, but players don't see it: ${obstacle}`);
}

function obstacleTo(type: pb.ACTIVITY_TYPE): string | undefined {
  if (!activityModuleOf(type))
    return withoutModule.includes(type) ? undefined : 'no enterActivityModule(…) names it in a file that ends in "Module.ts"';
  const row = ActivityConfigManager.Instance.getActivityInfoConfig(type);
  if (!row) return withoutRow.includes(type) ? undefined : 'no entrances(…) in a file of content/*/tables/ gives it a place';
  const hub = hubPages.get(row.ActivityEnter);
  return hub && !hub.types.has(type) ? `the hub of its place has no page for it in ${hub.file}` : undefined;
}
