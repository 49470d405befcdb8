/*
 * Shows the player's pieces for one hero and lets the player put one on or go on to upgrade it.
 * `onShow` stores the hero, then `ask` loads the pieces and selects the worn one, or keeps the
 * present selection if there is one. From then on `redraw` brings the details and the list up to
 * date after an upgrade or a change of wearer.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { setBtnNodeGray } from '#framework/util/looks';
import type { HeroData } from '#heroes/team/HeroData';
import { askPlayer } from '#ui/helpers/askPlayer';
import { holdingInput } from '#ui/helpers/holdInput';
import { onePress } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { BaseExclusiveEquipmentMainView } from './BaseExclusiveEquipmentMainView';
import { wornPieceID } from './ExclusiveEquipmentData';
import { ExclusiveEquipmentModule } from './ExclusiveEquipmentModule';
import type { ExclusiveEquipmentPropData as Piece } from './ExclusiveEquipmentPropData';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ExclusiveEquipmentLineUpMainView: ExclusiveEquipmentLineUpMainView;
  }
}

/** Lets the player choose the piece that a hero wears. */
export class ExclusiveEquipmentLineUpMainView extends BaseExclusiveEquipmentMainView {
  lineUpBtn!: Part<BaseButton>;
  lineUpBtnText!: Part<Label>;
  levelUpBtn!: Part<BaseButton>;
  /** Visible instead of the buttons if the hero can't wear the piece. */
  tipNotConditionText!: Part<Label>;

  override onLoad(): void {
    super.onLoad();
    this.lineUpBtn.addClick(onePress(() => this.currentPropData && this.putOn(this.currentPropData)));
    this.levelUpBtn.addClick(
      () => this.currentPropData && void GameViewCtrl.Instance.showExclusiveEquipmentLevelUpMainView(this.heroData, this.currentPropData),
    );
    this.addEvent(EventEnum.EXCLUSIVE_EQUIPMENT_UPGRADE_RESULT, this.redraw);
  }

  /**
   * The hero is also stored in the shared data, because the upgrade window filters its list by
   * that hero.
   */
  override onShow(hero: HeroData): void {
    ExclusiveEquipmentModule.Instance.Data.setFlagHeroData(hero);
    this.setHeroData(hero);
  }
  override async ask(): Promise<void> {
    const module = ExclusiveEquipmentModule.Instance;
    const token = this.getCancelToken();
    await module.initEquipmentBagData();
    if (token.isCancellationRequested) return;
    // A selection survives a repeated load. Only without one is the list built anew, starting at
    // the piece that the hero wears.
    if (this.currentPropData) this.redraw();
    else this.showCells(module.Data.getEquipmnetPropDatas() ?? [], wornPieceID(this.heroData));
  }

  override onDisable(): void {
    super.onDisable();
    // The flag is kept on the piece, which other views share, so it would still look selected
    // there after this window is gone.
    this.currentPropData?.setIsSelected(false);
  }

  protected override levelTextOf(piece: Piece): string {
    return piece.getCurrentLevelStr();
  }

  protected override updateView(piece: Piece): void {
    super.updateView(piece);
    this.showAttrView(piece.getAttrData());
    this.updateSkillItems(piece);

    const wearer = piece.getEquipedHeroUnitID();
    const suits = piece.checkCanEquiped(this.heroData);
    // A wearer of 0 means that the piece is free. Any wearer gives the exchange label, even this
    // hero, but in that case the button is grey.
    this.lineUpBtnText.string = wearer ? languages.daemon_exchange_btn : languages.user_title_puton;
    setBtnNodeGray(this.lineUpBtn, wearer === this.heroData.UnitID);
    this.lineUpBtn.node.active = this.levelUpBtn.node.active = suits;
    this.tipNotConditionText.node.active = !suits;
    const limit = piece.getLimitEquipDesc(this.heroData);
    this.tipNotConditionText.string = limit ? limit + languages.common_can_wear_name : '';
  }

  private redraw(): void {
    if (this.currentPropData) this.updateView(this.currentPropData);
    this.iconListView.updateData();
  }

  /**
   * Suppose the hero wears piece 11 and the player picks piece 12, worn by hero 7. Then `oldID` is
   * 11 and `otherWearer` is 7, so the player is asked first. The module then hands piece 11 to
   * hero 7 if that hero can wear it, and otherwise leaves it free. `oldID` must be read before the
   * request, which replaces the hero's worn piece.
   */
  private async putOn(piece: Piece): Promise<void> {
    const hero = this.heroData;
    const oldID = wornPieceID(this.heroData);
    const otherWearer = piece.getEquipedHeroUnitID() === hero.UnitID ? 0 : piece.getEquipedHeroUnitID();
    // No question is asked for a free piece or for the one already worn. `isValid` comes last
    // because the window may close while the question is open.
    if (oldID === piece.getUnitID() || (otherWearer && !(await mayTake(piece))) || !this.isValid) return;

    const equip = () => ExclusiveEquipmentModule.Instance.equipExclusiveEquipment(piece, hero, otherWearer);
    const isWorn = await holdingInput(this, equip, this.emptyCastNode);
    if (oldID) EventManager.Instance.emit(EventEnum.EXCLUSIVE_EQUIPMENT_UPDATE_ITEM, oldID);
    if (isWorn && this.isValid) this.redraw();
  }
}

/**
 * Asks whether the piece may be taken from its present wearer, naming both. Every answer but 'ok'
 * counts as a refusal.
 */
async function mayTake(piece: Piece): Promise<boolean> {
  const { exclusive_equip_tittle: title, common_confirm: okTxt, common_cancel: cancelTxt } = languages;
  const richContent = Formatter.formatText(languages.exclusive_equip_change_desc, piece.getName(), piece.getEquipedHeroName());
  return (await askPlayer({ title, richContent, okTxt, cancelTxt, isMask: true })) === 'ok';
}
