import { Utils } from '#framework/util/Utils';
import type { BasePropData } from '#items/records/BasePropData';
import type { BaseUnit } from '#map/contracts';
import { BaseSyncStruckDownData } from '#map/sync/BaseSyncStruckDownData';
import { pb } from '#protocol/pb';

const { PROP_ID, PROP_TYPE } = pb;
const preciousCurrencies: readonly number[] = [
  PROP_ID.PROP_ID_RED_MINE,
  PROP_ID.PROP_ID_GEM,
  PROP_ID.PROP_ID_STAR_STONE,
  PROP_ID.PROP_ID_AWAKE_STONE,
  PROP_ID.PROP_ID_REFINE_LUCKY_STONE,
  PROP_ID.PROP_ID_COLOR_MINE,
];

function isPrecious(prop: BasePropData): boolean {
  const type = prop.getPropType();
  if (prop.isAttr()) return (Utils.isEquipment(type) || Utils.isRune(type)) && prop.getQuailty() >= pb.PROP_QUALITY.PROP_QUALITY_GOLD;
  if (type === PROP_TYPE.PROP_TYPE_CONSUME_CURRENCY) return preciousCurrencies.includes(prop.getPropID());
  return type === PROP_TYPE.PROP_TYPE_CONSUME_DAEMON_SUMMON_TICKET || type === PROP_TYPE.PROP_TYPE_CONSUME_HERO_CLIP;
}

/** The kills of one unit id that the server hasn't accepted yet. */
export class WorldSyncStruckDownData extends BaseSyncStruckDownData {
  /** The number of the latest kill since the login. The server uses it to recognise kills that it has already booked. */
  StruckDownIndex = 0;
  /** True if the latest kill is too valuable to wait for the next regular sync. */
  isUrgent = false;

  /** `drops` has one record for each prop. */
  addWorldStruck(unit: BaseUnit, firstHitTime: number, index: number, drops: readonly BasePropData[]): void {
    this.addStruck(unit, firstHitTime);
    this.StruckDownIndex = index;
    for (const drop of drops) this.addDropProp(drop.getPropID(), drop.getPropType(), drop.getPropCount());
    this.isUrgent = this.isEliteOrBoss() || this.isServerControlledMonster() || this.isSpecialMaterial() || drops.some(isPrecious);
  }
  protected override onMergeStruckDownData(other: this): void {
    this.StruckDownIndex = Math.max(this.StruckDownIndex, other.StruckDownIndex);
  }
  override getSyncStruckDownInfo(): pb.SyncStruckDownInfo {
    return Object.assign(super.getSyncStruckDownInfo(), { StruckDownIndex: this.StruckDownIndex });
  }
}
