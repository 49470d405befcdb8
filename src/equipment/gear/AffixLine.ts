/*
 * Turns an affix into texts and shows them on a row of labels. `fill` takes a rolled affix and
 * `refreshWithEquipAttrData` one that isn't rolled; both first set the held affix, then let
 * `showQuality` switch between filled and empty, and then write the texts. The order matters
 * because `showQuality` reads the held affix to decide on the detail button. The text functions
 * can also be used without a row.
 */
import type { AttributeItemData } from '#battle/units/attributes/AttributeData';
import { AttributeUtility, AttrQualityBgSize } from '#battle/units/attributes/AttributeUtility';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { pb } from '#protocol/pb';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { EquipAttrData } from './EquipPreviewData';

export interface AffixTexts {
  /** Replaces the affix's own value. */
  value?: string;
  /** Shown after the value, such as the bonus from refining. */
  addition?: string;
  /** Leaves out for which heroes the affix works. A hero's own piece needn't say that. */
  hideCondition?: boolean;
}

export function affixName(line: AttributeItemData | EquipAttrData, hideCondition = false): string {
  const condition = hideCondition ? '' : line.getConditionShowStr();
  // An empty condition stays empty through `&&`, so no bare "()" follows the label.
  return AttributeUtility.getAttrLabel(line.getAttrType()) + (condition && `(${condition})`);
}
export const affixValue = (affix: AttributeItemData): string => AttributeUtility.getAttrValueText(affix.getAttrType(), affix.getValue());
export const bonusText = ({ AttrType, Value }: pb.AttrInfo): string =>
  `${AttributeUtility.getAttrLabel(AttrType)}+${AttributeUtility.getAttrValueText(AttrType, Value)}`;

/** An affix on a background in its quality's colour, or an empty slot for one. */
export class AffixLine extends BaseComponent {
  bgSprite!: Part<Sprite>;
  infoNode!: Part<Node>;
  emptyNode!: Part<Node>;
  attrNameText!: Part<Label>;
  attrValueText!: Part<Label>;
  addAttrValueText!: Part<Label>;
  /** Opens the explanation of a special attribute. */
  detailBtn?: Part<BaseButton>;
  /**
   * Read at each fill, so a change shows only from the next fill on.
   */
  attrQualityBgSize: AttrQualityBgSize = AttrQualityBgSize.BIG;
  /**
   * Set only for a rolled affix, since the explanation needs its actual value.
   */
  private affix: AttributeItemData | undefined;

  override onLoad(): void {
    this.detailBtn?.addClick(this.showDetail, this);
  }

  /**
   * With no affix `write` is skipped, so the labels keep their former texts while the nodes,
   * colour and background change. An empty `value` counts as missing, and the affix's own value is
   * shown.
   */
  fill(affix: AttributeItemData | null | undefined, { value, addition, hideCondition }: AffixTexts = {}): void {
    this.affix = affix ?? undefined;
    this.showQuality(affix?.getQuality());
    if (affix) this.write(affixName(affix, hideCondition), value || affixValue(affix), addition);
  }
  /** Shows a preview of an affix. Its value hasn't been rolled yet. */
  refreshWithEquipAttrData(line: EquipAttrData | undefined, hideCondition = false): void {
    // Otherwise the detail button could still explain the affix shown before.
    this.affix = undefined;
    this.showQuality(line?.getAffixQuality());
    if (line) this.write(affixName(line, hideCondition), line.getAttrShowLabel());
  }

  protected backgroundOf(quality: number): string {
    return AttributeUtility.getAttrQualityBg(quality, this.attrQualityBgSize);
  }
  private showQuality(quality: number | undefined): void {
    // Tested against undefined, because a quality of 0 still means that there is an affix.
    this.infoNode.active = quality !== undefined;
    this.emptyNode.active = quality === undefined;
    this.attrNameText.colour = AttributeUtility.getAttrLabelColor(quality ?? 0);
    if (this.detailBtn) this.detailBtn.node.active = !!this.affix?.isAffixSpecialAttr();
    void this.setSpriteFrame(this.bgSprite, this.backgroundOf(quality ?? pb.PROP_QUALITY.PROP_QUALITY_GRAY));
  }
  /**
   * The default empties the bonus label, so a bonus from an earlier fill doesn't linger.
   */
  private write(name: string, value: string, addition = ''): void {
    this.attrNameText.string = name;
    this.attrValueText.string = value;
    this.addAttrValueText.string = addition;
  }
  private showDetail(): void {
    if (!this.affix) return;
    const type = this.affix.getAttrType();
    void GameViewCtrl.Instance.showCommonTipView({
      tittle: AttributeUtility.getAttrLabel(type),
      desc: AttributeUtility.getAttrDesc(type, this.affix.getValue()),
      clickNode: this.detailBtn?.node,
      velocity: { x: 0, y: 25 },
    });
  }
}

/** An affix as the row of a list. */
export class AffixRow extends AffixLine {
  /**
   * A null entry shows as an empty slot.
   */
  onBindItem(_index: number, affix: AttributeItemData | null): void {
    this.fill(affix);
  }
}
