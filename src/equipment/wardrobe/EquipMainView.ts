/*
 * Adapts the shared wardrobe to the goddess. Calling show passes the fixed GODDESS id to
 * showWearer; from there the base class fills the slots and the list and calls back into this
 * class for the power and the level. Refining and the goddess's level open in views of their own,
 * and the red dots are bound once on load.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import type { GODDESS_TYPE } from '#heroes/growth/goddess/GoddessConst';
import { slotDotOf } from '#heroes/growth/goddess/GoddessEquipData';
import type { GoddessPage } from '#heroes/growth/goddess/GoddessMainView';
import { GoddessModule } from '#heroes/growth/goddess/GoddessModule';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import { GODDESS, POSITIONS } from '../gear/positions';
import { WardrobeView } from './WardrobeView';

/** The equipment page in the goddess's house. */
export class EquipMainView extends WardrobeView implements GoddessPage {
  goddessLevel!: Part<Node>;
  goddessLevelBtn!: Part<BaseButton>;
  goddessLevelText!: Part<Label>;
  goddessLevelUpTip!: Part<Node>;
  refineBtn!: Part<BaseButton>;
  refineReddot!: Part<RedDotItemView>;
  /** Red dots on the tabs, each lit if there is a better piece for the position. */
  tabDots!: Part<RedDotItemView[]>;

  override onLoad(): void {
    // The base connects the tabs, buttons and events that the page depends on, so it has to run as
    // well.
    super.onLoad();
    const dots = RedDotModule.Instance;
    this.goddessLevelBtn.addClick(() => void GameViewCtrl.Instance.showGoddessLevelMainView());
    this.refineBtn.addClick(() => void GameViewCtrl.Instance.showRefineMainView());
    dots.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_REFINE_EQUIPMENT, this.refineReddot);
    // Dots and positions are matched by index, so tabDots must have the order of POSITIONS.
    for (const [i, position] of POSITIONS.entries()) dots.bindingWithRedDotItemView(slotDotOf(position), this.tabDots[i]);
  }
  show(type: GODDESS_TYPE): void {
    this.showWearer(type, GODDESS);
    // Checked at every show, so a feature unlocked in the meantime appears when the page is shown
    // again.
    this.refineBtn.node.active = services.FeatureUnlockModule.isFeatureUnlock(pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_EQUIP_REFINE);
  }

  protected get wearerPower(): number {
    return GoddessModule.Instance.EquipData.getGoddessPower();
  }
  /**
   * The base class also calls this after a level-up or a change of equipment, which keeps the
   * level, its title and the hint in step with the power.
   */
  protected override showStrength(): void {
    super.showStrength();
    const { LevelData } = GoddessModule.Instance;
    this.goddessLevel.active = LevelData.IsLevelUpUnlocked();
    this.goddessLevelText.string = LevelData.title;
    this.goddessLevelUpTip.active = LevelData.getCanLevelUp();
  }
  protected showAttributes(): void {
    const attributeData = GoddessModule.Instance.EquipData.getAttributeData();
    void GameViewCtrl.Instance.showCommonAttrInfoView({ attributeData, mainTittleName: languages.goddess_tittle_name });
  }
}
