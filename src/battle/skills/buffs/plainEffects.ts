import { GameMapManager } from '#map/GameMapManager';
import { pb } from '#protocol/pb';
import { UnitBuffEffect } from './UnitBuffEffect';

const ATTR = pb.ATTR_TYPE;
/** Attributes that aren't written to the battle record, since the server doesn't check speeds. */
const speeds: readonly pb.ATTR_TYPE[] = [
  ATTR.ATTR_TYPE_ASPD_VALUE,
  ATTR.ATTR_TYPE_ASPD_PERCENT,
  ATTR.ATTR_TYPE_MSPD_VALUE,
  ATTR.ATTR_TYPE_MSPD_PERCENT,
];

/** Raises or lowers one attribute. */
export class AttrBuffEffectData extends UnitBuffEffect<pb.UnitBuffAttrRow> {
  AttrValue = 0;
  private dynamicID = 0;

  get AttrType(): pb.ATTR_TYPE {
    return this.row.AttrInfo?.AttrType ?? ATTR.ATTR_TYPE_INIT;
  }

  override onInitEffect(row: pb.UnitBuffAttrRow): void {
    super.onInitEffect(row);
    this.AttrValue = row.AttrInfo?.Value ?? 0;
  }
  protected override afterStart(): void {
    this.dynamicID = this.holder.Attribute.addDynamicAttribute(this.AttrType, this.AttrValue);
    GameMapManager.Instance.CurMapManager?.onAttrChange(this.holder, this.AttrType);
  }
  protected override onCleanBuffEffect(): void {
    if (this.dynamicID > 0) this.holder.Attribute.removeDynamicAttribute(this.dynamicID);
  }
  override isNeedTaskSample(): boolean {
    return !speeds.includes(this.AttrType);
  }
}

/** Stores the type of control for the battle record. The control itself comes from other effects, such as silence or lowered speeds. */
export class ControlBuffEffectData extends UnitBuffEffect<pb.UnitBuffControlRow> {
  get ControlType(): pb.UNIT_BUFF_CONTROL {
    return this.row.ControlType;
  }
}

/** Stores the id of a related skill for the battle record. It casts nothing. */
export class SkillBuffEffectData extends UnitBuffEffect<pb.UnitBuffSkillRow> {
  get SkillID(): number {
    return this.row.SkillID;
  }
}
