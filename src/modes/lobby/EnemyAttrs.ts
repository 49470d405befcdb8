import type { AttributeData, AttributeItemData } from '#battle/units/attributes/AttributeData';
import { AttributeUtility } from '#battle/units/attributes/AttributeUtility';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { RowTemplate } from '#engine/widgets/listRow';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { getAttrBgPath, getEnemyAttrIconPath, isSpecialShowAttr } from '#framework/util/attributes';
import type { pb } from '#protocol/pb';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

/** The icon of an attribute, on a disc for its kind. */
export class AttrBadge extends BaseComponent {
  attrBg!: Part<Sprite>;
  attrIcon!: Part<Sprite>;

  showType(type: pb.ATTR_TYPE): void {
    void this.setSpriteFrame(this.attrBg, getAttrBgPath(type));
    void this.setSpriteFrame(this.attrIcon, getEnemyAttrIconPath(type));
  }
}

/** An attribute in which a level's enemies are stronger. A tap shows by how much. */
export class EnemyAttrItem extends AttrBadge {
  clickBtn!: Part<BaseButton>;
  private currentItemData: AttributeItemData | undefined;
  private pattern = '';

  override onLoad(): void {
    this.clickBtn.addClick(() => this.showTip());
  }

  updateAttr(attribute: AttributeItemData, pattern: string): void {
    this.currentItemData = attribute;
    this.pattern = pattern;
    this.showType(attribute.getAttrType());
  }

  private showTip(): void {
    if (!this.currentItemData) return;
    const type = this.currentItemData.getAttrType();
    const tittle = AttributeUtility.getAttrLabel(type);
    const desc = isSpecialShowAttr(type)
      ? `<b><color=#5B6C77>${languages[`havoc_temple_special_attr_${type}`]}</color></b>`
      : Formatter.formatText(this.pattern, tittle, AttributeUtility.getAttrValueText(type, this.currentItemData.getValue()));
    void GameViewCtrl.Instance.showCommonTipView({ tittle, desc, clickNode: this.node });
  }
}

/** A row of the attributes in which a level's enemies are stronger. `enemyAttrs` of the kit makes one. */
export class EnemyAttrs extends BaseComponent {
  enemyAttrParent!: Part<Node>;
  enemyAttrPrefab!: Part<RowTemplate>;
  /** Shown if there are no such attributes. If this node is missing, the whole row is hidden instead. */
  enemyEmptyAttrParent?: Part<Node>;
  /** The text pattern of the tip, with {0} for the attribute's name and {1} for its value. */
  pattern = '';
  private items: ReusedRows<EnemyAttrItem> | undefined;

  show(data: AttributeData | undefined): void {
    const attributes = [...(data?.AttrMap.values() ?? [])];
    this.items ??= new ReusedRows(this.enemyAttrParent, this.enemyAttrPrefab, EnemyAttrItem);
    this.items.fill(attributes, (item, attribute) => item.updateAttr(attribute, this.pattern));
    if (this.enemyEmptyAttrParent) this.enemyEmptyAttrParent.active = !attributes.length;
    else this.node.active = attributes.length > 0;
  }
}
