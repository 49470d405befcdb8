/*
 * Shows a hero either from a `CommonHeroIconData` or from a configuration row, and forwards taps.
 * Both ways end in `showExclusive`, which fills or hides the equipment cell and remembers the
 * addition for the tap handler. Only `showWithConfig` sets the click callback.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import type { BaseExclusiveEquipmentPropItemView } from '#equipment/exclusive/BaseExclusiveEquipmentPropItemView';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { getQualityBgPath } from '#framework/util/propKinds';
import type { pb } from '#protocol/pb';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CommonHeroIconData } from './CommonHeroIconData';
import type { StarListView } from './StarListView';

export interface HeroIconAdditionConfig {
  exclusiveEquipmentBaseInfo?: pb.ExclusiveEquipmentBaseInfo | null;
}

/** A hero's portrait with quality frame, stars, level and exclusive equipment. */
export class CommonHeroIcon extends BaseComponent {
  heroBg!: Part<Sprite>;
  heroIcon!: Part<Sprite>;
  starListView?: Part<StarListView>;
  heroLevel!: Part<Label>;
  clickBtn!: Part<BaseButton>;
  exclusivePropItem?: Part<BaseExclusiveEquipmentPropItemView>;
  // biome-ignore lint/suspicious/noExplicitAny: gets back the parameter that came with it
  private clickFunc: ((param: any, node: Node) => void) | null = null;
  private clickParam: unknown;
  private showAdditionConfig: HeroIconAdditionConfig | null = null;

  override onLoad(): void {
    this.clickBtn.onClick(this.onBtnClick, this);
  }
  show(data: CommonHeroIconData | null | undefined, addition: HeroIconAdditionConfig | null = null): void {
    // Returns before anything is touched, so the previous hero and equipment stay visible.
    if (!data) return;
    void this.setSpriteFrame(this.heroBg, data.getHeroStarPath());
    void this.setSpriteFrame(this.heroIcon, data.getHeroIconPath() ?? '');
    this.starListView?.setStar(data.getStar());
    this.heroLevel.string = data.getLevelLabel();
    // The click callback isn't changed here: one set by an earlier `showWithConfig` stays in
    // force.
    this.showExclusive(addition);
  }
  /** Shows a hero from the configuration tables. Stars and level aren't changed. */
  showWithConfig<P>(
    hero: Pick<ConfigRow<'HeroList'>, 'UnitID' | 'QualityType'> | null | undefined,
    clickFunc: ((param: P, node: Node) => void) | null = null,
    clickParam?: P,
    addition: HeroIconAdditionConfig | null = null,
  ): void {
    // Without a hero only the pictures stay as they are. The callback, its parameter and the
    // equipment are still replaced.
    if (hero) {
      void this.setSpriteFrame(this.heroBg, ResourceConst.QUALITY_TEXTURE_PATH + hero.QualityType);
      void this.setSpriteFrame(this.heroIcon, ResourceConst.HERO_ICON_TEXTURE_PATH + hero.UnitID);
    }
    // Omitting the callback removes the one set before, so a reused icon doesn't run the action of
    // its former hero.
    this.clickFunc = clickFunc;
    this.clickParam = clickParam;
    this.showExclusive(addition);
  }

  setIconPos(x = 0, y = 0): void {
    // Called without arguments, it puts the portrait back at the origin of its parent.
    this.heroIcon.node.setPosition(x, y);
  }
  setNodeParent(parent: Node): void {
    parent.add(this.node);
  }
  setNodeActive(on: boolean): void {
    this.node.active = on;
  }
  setNodeScale(scale: number): void {
    this.node.scale = scale;
  }

  private showExclusive(addition: HeroIconAdditionConfig | null): void {
    // Stored even if it is null, or a tap would still be passed on for the equipment of the hero
    // shown before.
    this.showAdditionConfig = addition;
    const info = addition?.exclusiveEquipmentBaseInfo;
    const item = this.exclusivePropItem;
    // Runs before the early return because a reused icon must also hide its old cell.
    item?.setNodeActive(!!info);
    if (!info || !item) return;
    item.setBaseInfo(info);
    // The equipment's `ResID` names the icon: 7 gives `System/ExclusiveEquipIcon/7`.
    item.updateItemView(getQualityBgPath(info.Quality), `System/ExclusiveEquipIcon/${info.ResID}`);
  }
  /** Performs a tap on the icon. */
  onBtnClick(): void {
    // One tap can do both: the callback runs first, then the equipment cell gets the click if
    // equipment is shown.
    this.clickFunc?.(this.clickParam, this.node);
    if (this.showAdditionConfig?.exclusiveEquipmentBaseInfo) this.exclusivePropItem?.onBtnClick();
  }
}
