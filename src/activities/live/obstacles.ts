import { Logger } from '#framework/log/Logger';
import { pb } from '#protocol/pb';
import { ActivityConfigManager } from '../core/ActivityConfigManager';
import { activityModuleOf } from '../core/activityModules';
import { hubPages } from '../core/entrances';
import { nameOfActivity } from '../core/nameOfActivity';

const logger = new Logger('Activities');
const { ACTIVITY_TYPE: T } = pb;

/** These need no module: they only tell that the host offers something. */
const withoutModule: readonly pb.ACTIVITY_TYPE[] = [T.ACTIVITY_TYPE_TAPTAP_SIGN, T.ACTIVITY_TYPE_TAPTAP_COMMENT];
/** These need no row: the menu has a fixed entry for them. */
const withoutRow: readonly pb.ACTIVITY_TYPE[] = [T.ACTIVITY_TYPE_MULTI_STAGE_GIFT_PACK];

/** For developers: what keeps players from an activity that the server runs, and where to mend it. */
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
