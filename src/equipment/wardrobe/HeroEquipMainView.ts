/*
 * Adapts the shared wardrobe to a hero and lets the tutorial point into its list. The show method
 * keeps the hero's data and passes the unit id to showWearer; the power that the base class asks
 * for comes from that stored data. When this hero's equipment has changed, UPDATE_HERO_UI is
 * emitted for whoever displays the hero. For the tutorial, the first list cell is both the node to
 * point at and the source of the piece whose tip opens.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import type { GODDESS_TYPE } from '#heroes/growth/goddess/GoddessConst';
import { goRecruit } from '#heroes/team/detail/shortfall';
import type { HeroData } from '#heroes/team/HeroData';
import type { PropItemView } from '#items/widget/PropItemView';
import type { NoviceTarget } from '#tasks/core/NoviceTarget';
import { NoviceStartPoint } from '#ui/menu/NoviceStartPoint';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { EquipmentModule } from '../gear/EquipmentModule';
import type { EquipItemView } from './EquipItemView';
import { WardrobeView } from './WardrobeView';

/** Tutorial step that points at the first piece in the list. */
const FIRST_PIECE_STEP = 6;

/** The equipment tab of a hero's window. */
export class HeroEquipMainView extends WardrobeView implements NoviceTarget {
  /** Leads to the recruitment hall. Visible instead of the button for automatic equipping if the player doesn't have the hero. */
  getBtn!: Part<BaseButton>;
  private heroData: HeroData | undefined;

  override onLoad(): void {
    super.onLoad();
    this.getBtn.addClick(goRecruit);
    this.addEvent(EventEnum.HERO_EQUIPMENT_EQUIP_SUCCESS, ({ heroID }) => {
      // Successes for other heroes are ignored, as they don't affect what is shown here.
      if (heroID === this.getCurrentHeroId()) EventManager.Instance.emit(EventEnum.UPDATE_HERO_UI);
    });
  }
  show(type: GODDESS_TYPE, unitID: number, hero: HeroData): void {
    // Has to be set before showWearer, which reads the power through wearerPower.
    this.heroData = hero;
    this.onekeyPickBtn.node.active = hero.IsOwn;
    this.getBtn.node.active = !hero.IsOwn;
    this.showWearer(type, unitID);
  }

  getNoviceStepNode(point: NoviceStartPoint, stepID: number): Node | null | undefined {
    // Another hero may already wear the only piece.
    const isEmpty = EquipmentModule.Instance.Data.getInitedEquips() && this.listView.getDataByIndex(0) === null;
    // Null means that the pieces are loaded and the first cell is empty, so there is nothing to
    // point at. Undefined means that the step is another one, or that the piece or its cell isn't
    // there yet.
    return isEmpty ? null : this.tutorialIcon(point, stepID)?.node;
  }
  async noviceStepNodeClickFunction(point: NoviceStartPoint, stepID: number): Promise<void> {
    const icon = this.tutorialIcon(point, stepID);
    const piece = this.listView.getDataByIndex(0);
    if (icon && piece) await GameViewCtrl.Instance.showEquipTipView(piece, icon.node);
  }
  private tutorialIcon(point: NoviceStartPoint, stepID: number): PropItemView | undefined {
    const isPieceStep = point === NoviceStartPoint.NoviceHeroEquipment && stepID === FIRST_PIECE_STEP;
    // The data may have a piece while the list has no cell for it yet, so both are checked.
    return isPieceStep && this.listView.getDataByIndex(0) ? this.listView.getItemByListId<EquipItemView>(0)?.icon : undefined;
  }

  protected get wearerPower(): number {
    // Stays 0 until show has supplied a hero.
    return this.heroData?.PowerVal ?? 0;
  }
  protected showAttributes(): void {
    void GameViewCtrl.Instance.showCommonAttrInfoView({
      attributeData: this.heroData?.AttributeData,
      mainTittleName: languages.hero_attr_info_title,
      powerValue: this.wearerPower,
    });
  }
}
