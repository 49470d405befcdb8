/*
 * Holds the hit points, death time and gathering tool of a material, filled from its table row and
 * saved record. Damage that uses up the hit points also stamps the death time, which is later
 * written to the record.
 */
import { GameTime } from '#framework/clock/GameTime';
import type { ConfigRow } from '#framework/config/ConfigModule';
import type { BaseUnitSaveData } from '#map/areas/BaseUnitSaveData';
import { pb } from '#protocol/pb';
import { MortalAttribute } from '../core/MortalAttribute';
import { UnitState } from '../core/UnitConst';

export type MaterialRow = ConfigRow<'MaterialAttribute'>;

export class MaterialAttribute extends MortalAttribute {
  protected _hp = 0;
  protected _maxHp = 0;
  private _gatherAnimType: pb.MATERIAL_GATHER_ANIM_TYPE = pb.MATERIAL_GATHER_ANIM_TYPE.MATERIAL_GATHER_ANIM_TYPE_INIT;

  initAttributeData(record: BaseUnitSaveData, row: MaterialRow): void {
    this._savedData = record;
    this._resID = row.ResID;
    this._hp = this._maxHp = row.Hp;
    this._gatherAnimType = row.GatherAnimType;
    // Needs both: a row with the flag set but group 0 stays under local control.
    this._isServerControlled = row.IsSrvRefresh && row.RefreshConditionGroupID > 0;
    this.setRespawnCD(row.RespawnCD);
    this.initLootPropData(row.Loot);
    if (!this.recallDeath()) return;
    this._hp = 0;
    // The unit passes this on to its AI, which may ask for the cooldown at once, so the fields
    // above must be set first.
    this._unit.setUnitState(UnitState.DEATH);
  }

  /** The tool that heroes gather with: an axe or a pickaxe. */
  getGatherAnimType(): pb.MATERIAL_GATHER_ANIM_TYPE {
    return this._gatherAnimType;
  }
  isDeath(): boolean {
    return this._hp <= 0;
  }
  /** Takes damage. */
  oreMagVue(damage: number): void {
    // With 30 left, a hit of 50 gives 0, not -20.
    this._hp = Math.max(0, this._hp - damage);
    if (this.isDeath()) this._deathTime = GameTime.getGameTime();
  }
  override onRespawn(): void {
    this._hp = this._maxHp;
    super.onRespawn();
  }
  saveMaterialDeathTime(): void {
    this._savedData?.saveMaterialData(this._deathTime);
  }
  override saveUnitData(): void {
    this.saveMaterialDeathTime();
  }
}
