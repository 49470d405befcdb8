/*
 * Runs the enchanting screen, from choosing a piece and its materials to showing the result. The
 * slots themselves hold the chosen pieces, and the getters derive everything else from them, so
 * each change of a slot must be followed by `showButtons`. Enchanting sends the request, empties
 * the material slots, plays the altar's animation and opens the result view. A result that the
 * player has not decided on takes another path: it is fetched on opening, or comes back when the
 * server refuses a request, and is then shown with its piece on the altar.
 */
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import type { ListView } from '#engine/widgets/listView';
import { AudioManager } from '#framework/audio/AudioManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { languages } from '#framework/text/languages';
import { setNodeGray } from '#framework/util/looks';
import type { pb } from '#protocol/pb';
import { untilEvent } from '#ui/helpers/animationWaits';
import { holdingInput } from '#ui/helpers/holdInput';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { EquipmentModule } from '../gear/EquipmentModule';
import type { EquipPropData } from '../gear/EquipPropData';
import { showPieceName } from '../gear/showPiece';
import { playSlotEffect } from '../wardrobe/slotEffect';
import { EnchantEquipCostItem, type EnchantEquipItem } from './EnchantEquipItem';
import { changeOf, type EnchantChange, EquipEnchantModule } from './EquipEnchantModule';
import type { EnchantResult } from './EquipEnchantSuccessView';
import { enchantSlotsOf, type SlotEntry, showWhole } from './rows';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    EquipEnchantMainView: EquipEnchantMainView;
  }
}

/** The altar, with a piece in the middle and its materials around. Grey buttons stay clickable, and tell the player what is missing. */
export class EquipEnchantMainView extends BaseUIComponent {
  spine!: Part<SkeletonPlayer>;
  helpBtn!: Part<BaseButton>;
  closeBtn!: Part<BaseButton>;
  enchantBtn!: Part<BaseButton>;
  quickAddBtn!: Part<BaseButton>;
  /** Removes all materials from the altar. */
  quickUnEquipBtn!: Part<BaseButton>;
  attrSummaryBtn!: Part<BaseButton>;
  enchantEquipItem!: Part<EnchantEquipItem>;
  enchantEquipMaterialItems!: Part<EnchantEquipItem[]>;
  outLightEffect!: Part<Node>;
  tipsNode!: Part<Node>;
  enchantEquipInfoNode!: Part<Node>;
  equipNameLabel!: Part<Label>;
  attrListView!: Part<ListView<SlotEntry>>;
  enchantAttrFullTipsNode!: Part<Node>;
  costItemLayoutNode!: Part<Node>;
  costItemPrefab!: Part<RowTemplate>;
  /** Blocks input while the altar's animation plays. */
  raycastNode!: Part<Node>;

  /**
   * `enchant` also asks these lines whether the player can pay.
   */
  private costLines!: ReusedRows<EnchantEquipCostItem>;
  /** Number of pending requests. Buttons are ignored until all have ended. */
  private pendingRequests = 0;

  private get piece(): EquipPropData | undefined {
    return this.enchantEquipItem.data;
  }
  /**
   * The empty array makes `flatMap` drop free slots, so the list holds real pieces in slot order.
   */
  private get materials(): EquipPropData[] {
    return this.enchantEquipMaterialItems.flatMap(slot => slot.data ?? []);
  }
  private get freeSlots(): EnchantEquipItem[] {
    return this.enchantEquipMaterialItems.filter(slot => !slot.data);
  }

  override onLoad(): void {
    // Every button of the screen goes through this wrapper, so that the altar can't change while a
    // counted request is on its way.
    const on = (button: BaseButton, action: () => unknown): void => button.addClick(() => this.pendingRequests === 0 && action());
    on(this.closeBtn, () => this.close());
    on(this.enchantBtn, () => this.enchant());
    on(this.quickAddBtn, () => this.quickAdd());
    on(this.quickUnEquipBtn, () =>
      this.materials.length ? this.clearMaterials() : tell(languages.equip_enchant_view_tips_no_materials_to_remove),
    );
    on(this.attrSummaryBtn, () => this.showSummary());
    on(this.helpBtn, () => GameViewCtrl.Instance.showEquipEnchantHelpView());
    // The choice may arrive after this screen has closed, when its slots must no longer be
    // touched.
    on(this.enchantEquipItem.addEquipBtn, () =>
      GameViewCtrl.Instance.showEnchantEquipPickView(piece => this.isValid && this.setPiece(piece)),
    );
    on(this.enchantEquipItem.deleteBtn, () => this.setPiece(undefined));
    for (const slot of this.enchantEquipMaterialItems) {
      on(slot.addEquipBtn, () => this.pickMaterials());
      on(slot.deleteBtn, () => this.clearMaterials([slot]));
    }
    this.costLines = new ReusedRows(this.costItemLayoutNode, this.costItemPrefab, EnchantEquipCostItem);
    liftTopBar(this);
  }
  override onShow(): void {
    this.spine.setAnimation(0, 'idle', true);
    this.setPiece(undefined);
    // The player may have left earlier without deciding on a result. It is picked up again here.
    void EquipEnchantModule.Instance.getEnchantEquipInfo().then(reply => this.showWaitingResult(reply?.EnchantInfo));
  }
  override onClose(): void {
    EquipEnchantModule.Instance.data.resetFilterInfo();
  }

  // --- pieces on the altar

  private setPiece(piece: EquipPropData | undefined): void {
    // Comes first, because the calls below read the piece back from this slot.
    this.enchantEquipItem.setItem(piece);
    this.outLightEffect.active = !piece;
    // Which materials are allowed depends on the piece, so those chosen for the previous one can't
    // stay.
    this.clearMaterials();
    this.showEnchantSlots();
    const costs = piece && EquipEnchantModule.Instance.getEquipEnchantCost(piece);
    this.costItemLayoutNode.active = !!costs;
    this.costLines.fill(costs ?? [], (line, cost) => line.init(cost));
    if (piece) playSlotEffect(this, [this.enchantEquipItem.effectParent]);
  }
  /**
   * Empties the given slots, or all material slots without an argument, and brings the buttons up
   * to date.
   */
  private clearMaterials(slots = this.enchantEquipMaterialItems): void {
    for (const slot of slots) slot.setItem(undefined);
    this.showButtons();
  }
  /** Puts materials into the free slots, starting with the last material. */
  private addMaterials(pieces: readonly EquipPropData[]): void {
    if (!this.isValid) return;
    // Surplus pieces are dropped, and surplus slots stay free.
    const slots = this.freeSlots.slice(0, pieces.length);
    // Index -1 is the last piece. A, B and C go into three free slots as C, B, A. With two free
    // slots, C and B are placed and A is left out.
    for (const [i, slot] of slots.entries()) slot.setItem(pieces.at(-1 - i));
    this.showButtons();
    // Slots that were already filled get no effect.
    const places = slots.map(slot => slot.effectParent);
    playSlotEffect(this, places);
  }
  /**
   * Grey is just a look here. The actions check the same conditions again and answer with a tip,
   * so a changed condition must be changed in both places.
   */
  private showButtons(): void {
    const isFull = !this.freeSlots.length;
    setNodeGray(this.attrSummaryBtn.node, !isFull);
    setNodeGray(this.enchantBtn.node, !this.piece || !isFull);
    setNodeGray(this.quickUnEquipBtn.node, !this.materials.length);
    setNodeGray(this.quickAddBtn.node, !this.piece || isFull);
  }
  /**
   * `newIndex` marks the slot that has just received an affix. Without it no entry counts as new.
   */
  private showEnchantSlots(newIndex?: number): void {
    const { piece } = this;
    const slots = piece ? enchantSlotsOf(piece) : [];
    this.tipsNode.active = !piece;
    this.enchantEquipInfoNode.active = !!piece;
    this.enchantAttrFullTipsNode.active = slots.every(Boolean);
    const entries = slots.map((attrData, i) => ({ attrData, isNew: i === newIndex }));
    showWhole(this.attrListView, entries);
    if (piece) showPieceName(this.equipNameLabel, piece);
  }

  private pickMaterials(): void {
    const { piece } = this;
    if (!piece) tell(languages.equip_enchant_view_tips_no_pick_equip);
    else
      void GameViewCtrl.Instance.showEnchantEquipMaterialPickView({
        equipData: piece,
        selectedMaterials: this.materials,
        canSelectNum: this.freeSlots.length,
        // Ignores the choice if another piece has been put on the altar meanwhile, as the
        // materials were picked for the old one.
        closeCallback: pieces => piece === this.piece && this.addMaterials(pieces),
      });
  }
  private quickAdd(): void {
    const { piece } = this;
    if (!piece) tell(languages.equip_enchant_view_tips_no_pick_equip);
    else if (!this.freeSlots.length) tell(languages.equip_enchant_view_enchant_tips_material_is_full);
    else
      void GameViewCtrl.Instance.showEnchantEquipAttrFilterView({
        enchantEquip: piece,
        needNum: this.freeSlots.length,
        selectedMaterials: this.materials,
        // As above, the materials found belong to the piece that was on the altar when the window
        // opened.
        confirmCallback: pieces => piece === this.piece && this.addMaterials(pieces),
      });
  }
  private showSummary(): void {
    if (!this.piece || this.freeSlots.length) tell(languages.equip_enchant_view_tips_no_material);
    else
      void GameViewCtrl.Instance.showEnchantEquipAttrSummaryView({
        pid: this.piece.getPID(),
        materialPidList: this.materials.map(material => material.getPID()),
        unFinishEnchantHandle: waiting => void this.showWaitingResult(waiting),
      });
  }

  // --- enchanting

  private async enchant(): Promise<void> {
    // The missing piece is reported before the missing materials. The costs are checked last, and
    // stop at the first line that the player can't pay.
    const { piece } = this;
    if (!piece) tell(languages.equip_enchant_view_tips_no_pick_equip);
    else if (this.freeSlots.length) tell(languages.equip_enchant_view_tips_no_pick_enough_equip);
    else if (this.costLines.shown.every(line => line.isEnough())) await this.send(piece);
  }
  private async send(equipData: EquipPropData): Promise<void> {
    // Read before the request, as the slots are emptied further down.
    const pids = this.materials.map(material => material.getPID());
    const [reply, isWaiting] = (await this.waitFor(EquipEnchantModule.Instance.reqEquipEnchant(equipData.getPID(), pids))) ?? [];
    // Without a usable answer, the pieces on the altar may be out of date, so they are fetched
    // again.
    if (!reply) return this.ask();
    // The server has refused this request, so the chosen materials are not used up. The earlier
    // result has to be decided first.
    if (isWaiting) return this.showWaitingResult(reply.LastEnchant);
    // A closed screen skips the animation, but still goes on to `showResult`, which applies a
    // finished change.
    if (this.isValid) {
      this.clearMaterials();
      await holdingInput(this, () => this.playAltar(), this.raycastNode);
    }
    const { Replace: isReplace, Index: replaceIndex, EnchantAffix: enchantAffixInfo } = reply;
    // With `Replace` set, the server has already put the affix on the piece, so the change is
    // passed along. Otherwise the player still has to decide, and there is no change yet.
    await this.showResult({
      equipData,
      isReplace,
      replaceIndex,
      enchantAffixInfo,
      changeInfo: isReplace ? changeOf(reply, replaceIndex) : undefined,
    });
  }
  private playAltar(): Promise<boolean> {
    this.spine.setAnimation(0, 'appear');
    // Queued behind `appear`, so the altar returns to its resting loop without another call.
    this.spine.addAnimation(0, 'idle', true);
    AudioManager.Instance.playSoundWithPath(AudioNames.GODDESS_EQUIPMENT_ENCHANT);
    return untilEvent(this.spine, 'appear');
  }
  /** Refetches the pieces. Removes materials that no longer exist from the altar. */
  override async ask(): Promise<void> {
    const equipment = EquipmentModule.Instance;
    if (!(await equipment.reqEquipmentPropInfo()) || !this.isValid) return;
    // Looks up each material by id in the fresh data. Free slots are skipped, and materials that
    // still exist keep their places.
    this.clearMaterials(this.enchantEquipMaterialItems.filter(({ data }) => data && !equipment.Data.getEquipPropData(data.getPID())));
    this.showEnchantSlots();
  }
  private async showWaitingResult(waiting: pb.EnchantInfo | null | undefined): Promise<void> {
    if (!waiting) return;
    // The piece is looked up by id below, so the data must be fresh before that.
    await this.waitFor(EquipmentModule.Instance.reqEquipmentPropInfo());
    const equipData = EquipmentModule.Instance.Data.getEquipPropData(waiting.EquipInfo?.PID ?? 0);
    if (!equipData || !this.isValid) return;
    this.setPiece(equipData);
    // `isReplace` is false because this result still awaits a decision. For the same reason no
    // `changeInfo` is given.
    await this.showResult({ equipData, isReplace: false, replaceIndex: waiting.Index, enchantAffixInfo: waiting.EnchantAffix });
  }
  /** Shows a result. If its view can't open, changes that the server has made are applied anyway. */
  private async showResult(result: Omit<EnchantResult, 'closeCallback'>): Promise<void> {
    // Without a change the piece stays as it was. With one, the game data is updated even if this
    // screen has closed, and just the redrawing depends on the screen.
    const closeCallback = (change?: EnchantChange): void => {
      if (!change) return;
      EquipEnchantModule.Instance.handleEquipEnchantSuccess(change);
      if (this.isValid) this.showEnchantSlots(change.replaceIndex);
    };
    const view = this.isValid && (await GameViewCtrl.Instance.showEquipEnchantSuccessView({ ...result, closeCallback }));
    // For an undecided result `changeInfo` is undefined, so nothing is applied. `onShow` asks for
    // it again the next time.
    if (!view) closeCallback(result.changeInfo);
  }
  /**
   * Counts instead of setting a flag, because requests can overlap: when the first of two ends,
   * the count drops from 2 to 1 and the buttons stay blocked. `finally` also releases them if the
   * request throws.
   */
  private async waitFor<T>(answer: Promise<T>): Promise<T> {
    this.pendingRequests++;
    try {
      return await answer;
    } finally {
      this.pendingRequests--;
    }
  }
}
