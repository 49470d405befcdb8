/*
 * Presents the outcome of an enchantment as two lists of slots, before and after, and reports the
 * final change when it closes. If the affix is already applied, a tap closes the view. Otherwise,
 * the two buttons lead through `confirm`, a confirmation view and `submit`, which sends the
 * decision and records the change in `result`. `onClose` then passes that record to the caller, so
 * `changeInfo` has to be set before closing.
 */
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { languages } from '#framework/text/languages';
import type { PropItemView } from '#items/widget/PropItemView';
import type { pb } from '#protocol/pb';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { VirtualListView } from '#ui/widgets/lists/VirtualListView';
import { affixOf } from '../gear/attributeLines';
import type { EquipPropData } from '../gear/EquipPropData';
import { showPiece } from '../gear/showPiece';
import { changeOf, type EnchantChange, EquipEnchantModule } from './EquipEnchantModule';
import { ENCHANT_ROW, enchantSlotsOf, NEW_ENCHANT_HEIGHT, type SlotEntry, showWhole } from './rows';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    EquipEnchantSuccessView: EquipEnchantSuccessView;
  }
}

export interface EnchantResult {
  equipData: EquipPropData;
  /** True if the server has already applied the new affix. Otherwise, the player decides whether to keep it. */
  isReplace: boolean;
  /** Index of the enchant slot for the new affix. */
  replaceIndex: number;
  enchantAffixInfo: pb.AffixAttrInfo | null;
  changeInfo?: EnchantChange;
  /** Called when the view closes. `change` is undefined if the piece stays unchanged. */
  closeCallback: (change?: EnchantChange) => void;
}

/** Shows a piece's enchant slots before and after the change. */
export class EquipEnchantSuccessView extends BaseUIComponent {
  viewAnimation!: Part<ClipAnimation>;
  icon!: Part<PropItemView>;
  attrListView!: Part<VirtualListView<string | SlotEntry>>;
  buttonGroupNode!: Part<Node>;
  stayBtn!: Part<BaseButton>;
  replaceBtn!: Part<BaseButton>;
  closeTipNode!: Part<Node>;
  /** Closes the view by a tap anywhere. Hidden while the player has to decide on the new affix. */
  emptyRaycastBtn!: Part<BaseButton>;
  private result!: EnchantResult;

  override onLoad(): void {
    this.stayBtn.addClick(() => this.confirm(true));
    this.replaceBtn.addClick(() => this.confirm(false));
    this.emptyRaycastBtn.addClick(this.close, this);
    // Titles are plain strings and use prefab 0. Slots use prefab 1, or prefab 2 if they hold the
    // new affix.
    this.attrListView.setGetPrefabIndex(entry => (typeof entry === 'string' ? 0 : entry.isNew ? 2 : 1));
  }
  override onShow(result: EnchantResult): void {
    // A shallow copy, because `submit` later writes `changeInfo` and the caller's object must not
    // change with it.
    this.result = { ...result };
    this.viewAnimation.play('EquipEnchantSuccessView_appear');
    this.emptyRaycastBtn.node.active = this.closeTipNode.active = result.isReplace;
    this.buttonGroupNode.active = !result.isReplace;
    showPiece(this.icon, result.equipData, { disableBtn: true });
    const before = enchantSlotsOf(result.equipData).map(attrData => ({ attrData, isNew: false }));
    const attrData = affixOf(result.enchantAffixInfo);
    // Without a new affix, no entry is replaced, and both halves of the list show the same slots.
    const after = before.map((entry, i) => (attrData && i === result.replaceIndex ? { attrData, isNew: true } : entry));
    const entries = [
      languages.equip_enchant_success_view_attr_before,
      ...before,
      languages.equip_enchant_success_view_attr_after,
      ...after,
    ];
    // Titles count as rows too. With three slots there are 8 entries, so the height is 8 * 48 + 5
    // = 389, plus 66 - 43 = 23 for the higher new row, which makes 412.
    showWhole(this.attrListView, entries, after.some(({ isNew }) => isNew) ? NEW_ENCHANT_HEIGHT - ENCHANT_ROW.h : 0);
  }
  override onClose(): void {
    this.result.closeCallback(this.result.changeInfo);
  }

  /**
   * Without a new affix there is nothing to compare, so the decision is submitted at once. The old
   * affix may be null for a free slot, which the confirmation view accepts.
   */
  private confirm(isStay: boolean): void {
    const { equipData, replaceIndex, enchantAffixInfo } = this.result;
    const enchantBeforeAttr = enchantSlotsOf(equipData).at(replaceIndex);
    const enchantAfterAttr = affixOf(enchantAffixInfo);
    const confirmCallback = (): void => void this.submit(!isStay);
    if (!enchantAfterAttr) confirmCallback();
    else void GameViewCtrl.Instance.showEquipEnchantResultConfirmView({ enchantBeforeAttr, enchantAfterAttr, isStay, confirmCallback });
  }
  /**
   * Disabling both buttons before the request stops a second decision from being sent while the
   * first one runs.
   */
  private async submit(replace: boolean): Promise<void> {
    if (!this.stayBtn.interactable) return;
    this.stayBtn.interactable = this.replaceBtn.interactable = false;
    // Held in a local variable so that the code after the wait works on the result that the
    // request was made for.
    const { result } = this;
    const reply = await EquipEnchantModule.Instance.submitEquipEnchant(result.equipData.getPID(), replace);
    if (reply && replace) result.changeInfo = changeOf(reply, result.replaceIndex);
    // `close` leads to the callback through `onClose`. If the view is already gone by then, the
    // callback is called directly, so the caller still learns of the change.
    if (this.isValid) this.close();
    else result.closeCallback(result.changeInfo);
  }
}
