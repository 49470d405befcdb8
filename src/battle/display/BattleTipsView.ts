/*
 * Fills a notice with a title, a subtitle and one badge for each attribute it is given, then lets
 * it play out by itself. `onShow` creates the badges from the prefab and starts two tweens on the
 * same panel; the end of the longer one closes the view.
 */
import { tween } from '#engine/animation/tween';
import type { Prefab } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Utils } from '#framework/util/Utils';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { AttributeData, AttributeItemData } from '../units/attributes/AttributeData';
import { AttributeUtility } from '../units/attributes/AttributeUtility';

/**
 * Three view names share this one class.
 */
declare module '#ui/lists/ViewFacade' {
  interface Views {
    BattleTipsView: BattleTipsView;
    HavocTempleBattleTipsView: BattleTipsView;
    ThreeKingDomsBattleTipsView: BattleTipsView;
  }
}

/** A badge with the icon and the name of an attribute in which the enemies are stronger. */
export class BattleEnemyAttrItem extends BaseComponent {
  attrBg!: Part<Sprite>;
  attrIcon!: Part<Sprite>;
  desc!: Part<Label>;

  /**
   * Without an attribute the badge keeps what its prefab shows.
   */
  updateAttr(attribute: AttributeItemData | null | undefined): void {
    if (!attribute) return;
    const type = attribute.getAttrType();
    // Neither picture is awaited, so the label can appear before them.
    void this.setSpriteFrame(this.attrBg, Utils.getAttrBgPath(type));
    void this.setSpriteFrame(this.attrIcon, Utils.getEnemyAttrIconPath(type));
    this.desc.string = AttributeUtility.getAttrLabel(type);
  }
}

/** Pixels that the panel rises while it appears. */
export const RISE = 100;

/** Announces a level with stronger enemies, and closes after three seconds. */
export class BattleTipsView extends BaseUIComponent {
  enemyAttrPrefab!: Part<Prefab>;
  enemyAttrParent!: Part<Node>;
  /** The panel that fades in and rises. */
  tipOpacity!: Part<Node>;
  title!: Part<Label>;
  subTitle!: Part<Label>;

  override onShow(data: AttributeData | null, title: string, subTitle: string): void {
    // Without data the loop has nothing to do, and only the texts are shown.
    for (const attribute of data?.AttrMap.values() ?? [])
      this.enemyAttrParent.add(this.enemyAttrPrefab.instantiate()).need(BattleEnemyAttrItem).updateAttr(attribute);
    this.title.string = title;
    this.subTitle.string = subTitle;
    this.showAnimation();
  }

  private showAnimation(): void {
    // 0.5 s fading in, 2 s at rest and 0.5 s fading out make the three seconds. Closing is the
    // last step, so the fade is never cut off.
    tween(this.tipOpacity)
      .to(0.5, { opacity: 255 }, 'sineOut')
      .delay(2)
      .to(0.5, { opacity: 0 })
      .call(() => this.close())
      .start();
    // Runs beside the fade and ends with its first step. The move is relative, so the panel's
    // height in the layout decides where it stops.
    tween(this.tipOpacity).by(0.5, { y: RISE }, 'sineOut').start();
  }
}
