import { AttributeItemConditionData, conditionText } from '#battle/units/attributes/AttributeData';
import { AttributeUtility } from '#battle/units/attributes/AttributeUtility';
import { pb } from '#protocol/pb';

const joinRange = (from: string, to: string): string => (from === to ? from : `${from}-${to}`);

/** An affix whose value hasn't been rolled yet. */
export class EquipAttrData {
  private info = new pb.AttrPreviewInfo();
  private affixConditionDatas: AttributeItemConditionData[] | undefined;
  private conditionStr: string | undefined;

  init(info: pb.AttrPreviewInfo | null | undefined): this {
    if (!info) return this;
    this.info = info;
    this.affixConditionDatas = info.AttrConditionInfos.map(entry => {
      const condition = new AttributeItemConditionData();
      condition.init(entry);
      return condition;
    });
    return this;
  }

  /** The affix's number on the piece, from 1. */
  getIndex(): number {
    return this.info.Index;
  }
  getAffixQuality(): pb.PROP_QUALITY {
    return this.info.AffixQuality;
  }
  getAffixConditionDatas(): readonly AttributeItemConditionData[] | undefined {
    return this.affixConditionDatas;
  }
  getAttrType(): pb.ATTR_TYPE {
    return this.info.AttrType;
  }
  getValueMin(): number {
    return this.info.ValueRange?.Min ?? 0;
  }
  getValueMax(): number {
    return this.info.ValueRange?.Max ?? 0;
  }
  getGrowUpMin(): number {
    return this.info.GrowUpRange?.Min ?? 0;
  }
  getGrowthUpMax(): number {
    return this.info.GrowUpRange?.Max ?? 0;
  }

  /** The range of the value as text, such as "120-180". */
  getAttrShowLabel(): string {
    const least = this.getValueMin();
    const most = this.getValueMax();
    const text = (value: number): string => AttributeUtility.getAttrValueText(this.getAttrType(), value);
    return joinRange(text(least), text(most));
  }
  /** The text that tells for which heroes the affix works; empty for all. Keeps the text of the first call. */
  getConditionShowStr(endKey = 'common_adapter_name'): string {
    return (this.conditionStr ??= conditionText(this.affixConditionDatas, endKey));
  }
}

/** The affixes that a piece may get when it is identified. */
export class EquipPreviewData {
  private equipmentLevelMin = 0;
  private equipmentLevelMax = 0;
  private baseEquipAttrDatas: EquipAttrData[] = [];
  private affixEquipAttrDatas: EquipAttrData[] = [];

  init({ EquipmentLevelRange, BaseEquipAttrInfos, AffixEquipAttrInfos }: pb.EquipmentPreviewInfo): this {
    this.equipmentLevelMin = EquipmentLevelRange?.Min ?? 0;
    this.equipmentLevelMax = EquipmentLevelRange?.Max ?? 0;
    this.baseEquipAttrDatas = BaseEquipAttrInfos.map(info => new EquipAttrData().init(info));
    this.affixEquipAttrDatas = AffixEquipAttrInfos.map(info => new EquipAttrData().init(info));
    return this;
  }

  getEquipmentLevelMin(): number {
    return this.equipmentLevelMin;
  }
  getEquipmentLevelMax(): number {
    return this.equipmentLevelMax;
  }
  getBaseEquipAttrDatas(): readonly EquipAttrData[] {
    return this.baseEquipAttrDatas;
  }
  getAffixEquipAttrDatas(): readonly EquipAttrData[] {
    return this.affixEquipAttrDatas;
  }
  /** The lowest level that the piece can have. */
  getEquipLevel(): number {
    return this.equipmentLevelMin;
  }
  /** The range of levels as text, such as "20-40". */
  getShowEquipLevel(): string {
    const { equipmentLevelMin: least, equipmentLevelMax: most } = this;
    return joinRange(String(least), String(most));
  }
}
