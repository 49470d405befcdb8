/*
 * Turns a monster's table row and its saved record into the attributes that a fight reads.
 * `initAttributeData` sets the flags, tint, ranges and delays first, then the attribute values
 * with full life, then the skills, and finally applies a death that the record still remembers.
 * Subclasses reuse the steps `setRanges` and `initWithRespawn` when their values don't come from a
 * monster row. `saveMonsterDeathTime` writes into the same record, so `_savedData` links both
 * ends.
 */
import type { ConfigRow } from '#framework/config/ConfigModule';
import type { BaseUnitSaveData } from '#map/areas/BaseUnitSaveData';
import { pb } from '#protocol/pb';
import { AttributeUtility } from '../attributes/AttributeUtility';
import { TestNewBossConfig } from '../core/testSwitches';
import { UnitState } from '../core/UnitConst';
import { BattleUnitAttribute } from '../fighting/BattleUnitAttribute';

const A = pb.ATTR_TYPE;

/** A monster's row, from the main table or from that of a battle mode. */
export type MonsterRow = ConfigRow<'MonsterAttribute'>;

const attributeColumns = [
  [A.ATTR_TYPE_ATK_VALUE, 'Atk'],
  [A.ATTR_TYPE_HP_VALUE, 'Hp'],
  [A.ATTR_TYPE_ASPD_VALUE, 'Aspd'],
  [A.ATTR_TYPE_MSPD_VALUE, 'Mspd'],
  [A.ATTR_TYPE_CRIT_RATE, 'Crit'],
  [A.ATTR_TYPE_CRIT_DMG_RATE, 'CritDmg'],
  [A.ATTR_TYPE_HIT_RATE, 'HitRating'],
  [A.ATTR_TYPE_EVA_RATE, 'EVA'],
] as const;

export class MonsterAttribute extends BattleUnitAttribute {
  protected _strollRange = 0;
  private _deathDisappearDelay = 5;
  private _disableMove = false;
  private _isSrvRefresh = false;
  private _isShowReviveTime = false;

  get DisableMove(): boolean {
    return this._disableMove;
  }
  /** Seconds before a corpse starts to fade. */
  get DeathDisappearDelay(): number {
    return this._deathDisappearDelay;
  }
  get IsSrvRefresh(): boolean {
    return this._isSrvRefresh;
  }
  /** True if a grave with a countdown appears where the monster died. */
  get IsShowReviveTime(): boolean {
    return this._isShowReviveTime;
  }
  getStrollRange(): number {
    return this._strollRange;
  }

  /** Reads a row. `record` is null for summoned monsters. */
  initAttributeData(record: BaseUnitSaveData | null, row: MonsterRow): void {
    // The test config replaces only the id, the move and surround flags and, if its lists aren't
    // empty, the skills. The rest still comes from `row`, even for a boss under test.
    const testRow = TestNewBossConfig.Switch && this._unit.isBoss() ? TestNewBossConfig : null;
    this._savedData = record;
    this._resID = (testRow ?? row).ResID;
    this._disableMove = (testRow ?? row).DisableMove;
    this._disableBeSurround = (testRow ?? row).DisableBeSurround;
    this._auraResID = row.AuraResID;
    // The table gives alpha as 0 to 255, but the tint takes it as 0 to 1: 51 becomes 0.2. Alpha 0
    // keeps the default tint.
    if (row.DiscolorA > 0) this._defaultSubColor = { r: row.DiscolorR, g: row.DiscolorG, b: row.DiscolorB, a: row.DiscolorA / 255 };

    this.setRanges(row);
    // A row can only narrow the stroll range that `setRanges` has just derived. With an active
    // range of 400 the limit is 200: a row with 150 gives 150, one with 300 gives 200, and 0
    // leaves 200.
    if (row.StrollRange) this._strollRange = Math.min(row.StrollRange, this._strollRange);
    this.setRespawnCD(row.RespawnCD);
    this._isShowReviveTime = row.IsShowReviveTime;
    // Milliseconds in the row, seconds here: 3000 gives 3, and 0 keeps the default of 5.
    if (row.DeathDisappearDelay) this._deathDisappearDelay = row.DeathDisappearDelay / 1000;
    this._isSrvRefresh = row.IsSrvRefresh;
    this._isServerControlled = row.IsSrvRefresh && row.RefreshConditionGroupID > 0;

    this.takeValues(row);
    this.initLootPropData(row.Loot);
    const skillIDs = testRow?.Skills.length ? testRow.Skills : row.SkillIDs;
    for (const [place, id] of skillIDs.entries()) this.skills.learn(id, place + 1);
    for (const id of (testRow?.PassiveSkillIDs.length ? testRow : row).PassiveSkillIDs) this.addPassiveSkill(id);
    // Must stay last: `takeValues` fills the life, which would undo the zero life of a monster
    // that is still dead.
    this.initWithRespawn();
  }
  private takeValues(row: MonsterRow): void {
    for (const [type, column] of attributeColumns) this.setAttrItemValue(type, row[column]);
    this.setFullHp();
    this.recordInitialSpeeds();
    for (const { AttrType, Value } of row.OtherAttrInfos) {
      if (AttributeUtility.getPercentTargetType(AttrType)) console.error('not support percent attr type.');
      else this.setAttrItemValue(AttrType, Value);
    }
  }
  protected override setRanges(row: Pick<MonsterRow, 'SearchRange' | 'EnmityRange' | 'ActiveRange'>): void {
    super.setRanges(row);
    this._strollRange = this._activeRange / 2;
  }

  /** Sets the monster's state to dead if it died recently according to its record. */
  protected initWithRespawn(): void {
    if (!this.recallDeath()) return;
    this.setHp(0);
    this._unit.setUnitState(UnitState.DEATH);
  }
  saveMonsterDeathTime(): void {
    this._savedData?.saveMonsterData(this._deathTime);
  }
  override saveUnitData(): void {
    this.saveMonsterDeathTime();
  }
}
