/*
 * Shows a fight's damage in short form and passes its level on to the badge.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Utils } from '#framework/util/Utils';
import { pb } from '#protocol/pb';
import type { DragonNestRankItem } from './DragonNestRankItem';
import type { DragonNestRankParamData } from './DragonNestRankParamData';

/** The damage of a fight, beside the badge of its level. */
export class DragonNestRecord extends BaseComponent {
  badge!: Part<DragonNestRankItem>;
  recordText!: Part<Label>;

  /**
   * Without a record the damage reads as 0 and the badge is hidden. Callers can also hide the
   * badge through hasBadge, as the lobby does for an unranked player.
   */
  show(record: DragonNestRankParamData | undefined, hasBadge = true): void {
    this.recordText.string = Utils.convertNumWithKeepCount(record?.getDamage() ?? 0);
    // Level 0 means no level was reached, so the badge stays hidden for it too.
    this.badge.setNodeActive(hasBadge && !!record?.getLevelIndex());
    if (!record) return;
    const isEndless = record.getDungeonLevelType() === pb.DRAGON_NEST_LEVEL_TYPE.DRAGON_NEST_LEVEL_TYPE_ENDLESS;
    this.badge.updateItem(record.getLevelIndex(), isEndless, record.getDifficultyResID());
  }
}
