import { AttributeData } from '#battle/units/attributes/AttributeData';
import type { EquipPropData } from '#equipment/gear/EquipPropData';
import { BaseData } from '#framework/base/BaseData';
import { ConfigModule } from '#framework/config/ConfigModule';
import { services } from '#framework/services';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';

const { EQUIPMENT_POS_WEAPON, EQUIPMENT_POS_EMBLEM } = pb.EQUIPMENT_POS;

/** The red dot of a slot. It is lit while the player has a better piece for the slot. */
export const slotDotOf = (position: number): number => RedDotEnum.RED_DOT_TYPE_GODDESS_HIGHER_EQUIP + position;

function counted(keys: readonly number[]): Map<number, number> {
  const counts = new Map<number, number>();
  for (const key of keys) counts.set(key, (counts.get(key) ?? 0) + 1);
  return counts;
}

/** The equipment that the goddess wears. The pieces are the inventory's own records. */
export class GoddessEquipData extends BaseData {
  resonanceIDs: readonly number[] = [];
  private attributeData: AttributeData | undefined;
  private readonly equipWearedData = new Map<pb.EQUIPMENT_POS, EquipPropData>();
  private goddessPower = 0;
  private equipLimitLevel = new Map<pb.EQUIPMENT_POS, number>();

  initEquipLimitLevel(): void {
    this.equipLimitLevel = new Map(ConfigModule.getConfigAry('GoddessEquipmentGrid')?.map(row => [row.Position, row.TeamLevel]));
  }
  initRedPoint(): void {
    for (let position: number = EQUIPMENT_POS_WEAPON; position <= EQUIPMENT_POS_EMBLEM; position++)
      RedDotModule.Instance.registerWithChild(RedDotEnum.RED_DOT_TYPE_GODDESS_HIGHER_EQUIP, slotDotOf(position));
  }

  init(info: pb.GoddessBuildingInfo | null | undefined): void {
    for (const piece of this.equipWearedData.values()) piece.setIsWear(false);
    this.equipWearedData.clear();
    if (!info) return;
    (this.attributeData ??= new AttributeData()).init(info.TotalAttrInfos);
    this.resonanceIDs = info.ResonanceIDs;
    for (const entry of info.EquipmentPropInfos) this.updateEquipPropData(entry);
    this.goddessPower = info.Power;
  }
  updateEquipPropData(entry: pb.EquipmentPropInfo): void {
    const piece = services.EquipmentModule.Data.addNewEquipPropData(entry);
    this.pickedUpEquip(piece);
    piece.setIsWear(true);
  }
  /** Adds a worn piece, unless a hero wears it. */
  pickedUpEquip(piece: EquipPropData): void {
    if (piece.getIsWear() && piece.getHeroID() === 0) this.equipWearedData.set(piece.getPosition(), piece);
  }
  setGoddessPower(power: number): void {
    this.goddessPower = power;
  }
  setLockState(pid: number, isLock: boolean): void {
    for (const piece of this.equipWearedData.values()) if (piece.getPID() === pid) piece.setIsLock(isLock);
  }

  getAttributeData(): AttributeData | undefined {
    return this.attributeData;
  }
  getGoddessPower(): number {
    return this.goddessPower;
  }
  getEquipWearedData(): ReadonlyMap<pb.EQUIPMENT_POS, EquipPropData> {
    return this.equipWearedData;
  }
  getEquipWearedDataByPos(position: pb.EQUIPMENT_POS): EquipPropData | undefined {
    return this.equipWearedData.get(position);
  }
  /** The team level that unlocks the slot; undefined if the slot is always open. */
  getEquipLimitLevel(position: pb.EQUIPMENT_POS): number | undefined {
    return this.equipLimitLevel.get(position);
  }
  /** Number of pieces of a set that the goddess wears; undefined if there are none. */
  getEquipSuitActiveCount(setID: number): number | undefined {
    return counted([...this.equipWearedData.values()].flatMap(piece => piece.getEquipmentSetIDs())).get(setID);
  }
  /** Number of pieces that the goddess wears, by quality. */
  getResonceDataMap(): ReadonlyMap<number, number> {
    return counted([...this.equipWearedData.values()].map(piece => piece.getQuailty()));
  }
}
