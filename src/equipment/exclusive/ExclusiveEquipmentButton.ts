/*
 * Shows the exclusive piece that one hero wears and, on a press, opens the window for choosing
 * another. `setData` supplies the hero; until then a press leads nowhere. Afterwards the upgrade
 * and equip events make the button read the worn piece from the same hero again. A press goes
 * through its checks in order: the feature is unlocked, the player has a piece, and the button
 * still exists after the wait for the list.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import type { HeroData } from '#heroes/team/HeroData';
import { pb } from '#protocol/pb';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import type { BaseExclusiveEquipmentPropItemView } from './BaseExclusiveEquipmentPropItemView';
import { stageText } from './cells';
import { ExclusiveEquipmentModule } from './ExclusiveEquipmentModule';

const FEATURE = pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_EXCLUSIVE_EQUIPMENT;
const isOpen = (): boolean => services.FeatureUnlockModule.isFeatureUnlock(FEATURE);

/** The slot for a hero's exclusive piece. */
export class ExclusiveEquipmentButton extends BaseComponent {
  clickBtn!: Part<BaseButton>;
  addNode!: Part<Node>;
  lockNode!: Part<Node>;
  /** The worn piece. It covers `addNode` and `lockNode`, and is below the texts for level and stage. */
  wornItem!: Part<BaseExclusiveEquipmentPropItemView>;
  levelText!: Part<Label>;
  stageText!: Part<Label>;
  redDotItem!: Part<RedDotItemView>;

  private heroData: HeroData | undefined;

  override onLoad(): void {
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_EXCLUSIVE_EQUIPMENT, this.redDotItem);
    this.clickBtn.addClick(onePress(() => this.heroData && this.choosePiece(this.heroData)));
    this.addEvent(EventEnum.EXCLUSIVE_EQUIPMENT_UPGRADE_RESULT, this.updateExclusiveData);
    this.addEvent(EventEnum.EXCLUSIVE_EQUIPMENT_EQUIPED_SUCCESS, this.updateExclusiveData);
  }

  setData(hero: HeroData): void {
    this.heroData = hero;
    this.addNode.active = isOpen();
    this.lockNode.active = !isOpen();
    this.updateExclusiveData();
  }

  private updateExclusiveData(): void {
    const piece = this.heroData?.getBaseExclusiveEquipmentData();
    // A record with unit id 0 counts as no piece, just like a missing record. Hiding `wornItem`
    // then uncovers `addNode` or `lockNode`.
    this.wornItem.setNodeActive(!!piece?.getUnitID());
    if (!piece?.getUnitID()) return;
    this.wornItem.updateItemView(piece.getQualityPath(), piece.getResPath() ?? '');
    this.levelText.string = String(piece.getLevel());
    this.stageText.string = stageText(piece.getStage());
  }

  private async choosePiece(hero: HeroData): Promise<void> {
    // `||` lets an empty tip give way to the general text as well. The list is padded with nulls
    // to whole rows, yet its length still tells whether there are pieces: none make 0 cells, one
    // makes 4. An undefined list gets the same tip as an empty one.
    if (!isOpen()) tell(services.FeatureUnlockModule.getFeatureUnLockTip(FEATURE) || languages.hero_manager_coming_soon);
    else if (!(await ExclusiveEquipmentModule.Instance.getExclusiveEquipPropDatas())?.length) tell(languages.exclusive_equip_empty_tip);
    else if (this.isValid) await GameViewCtrl.Instance.showExclusiveEquipmentLineUpMainView(hero);
  }
}
