/*
 * Edits the reward choices of one pack directly in the pack object; the view keeps no copy of
 * them. A tap changes the pack, the two handles call back into this view, and redraw fills slots,
 * candidates and the confirm button from the pack. After a reward change the next open slot is
 * selected first.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { RowTemplate } from '#engine/widgets/listRow';
import { EventEnum } from '#framework/lists/EventEnum';
import { Utility } from '#framework/util/Utility';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { ChoiceCell } from './ChoiceCell';
import {
  CurSelectGridIndexHandle,
  type CustomSelectPackageItemData as Pack,
  SelectGridItemChangeHandle,
} from './CustomSelectPackageItemData';
import { CustomSelectPackageModule } from './CustomSelectPackageModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    CustomSelectPackageSelectView: CustomSelectPackageDetailView;
  }
}

/** Lets the player choose rewards for a pack's slots. The choices are sent to the server when the view closes, by whatever button. */
export class CustomSelectPackageDetailView extends BaseUIComponent {
  slotArea!: Part<Node>;
  slotPrefab!: Part<RowTemplate>;
  candidateArea!: Part<Node>;
  candidatePrefab!: Part<RowTemplate>;
  confirmBtn!: Part<BaseButton>;
  cancelBtn!: Part<BaseButton>;
  private pack: Pack | undefined;
  private slots: ReusedRows<ChoiceCell> | undefined;
  private candidates: ReusedRows<ChoiceCell> | undefined;

  override onLoad(): void {
    for (const button of [this.confirmBtn, this.cancelBtn]) button.addClick(() => this.close());
  }
  override onShow({ data }: { gridIndex: number; data: Pack }): void {
    this.pack = data;
    // The handles exist outside this view, so both callbacks are filed under it and removed in
    // onClose; otherwise a closed view would go on redrawing.
    SelectGridItemChangeHandle.addCallBack(this, this.selectNextSlot);
    CurSelectGridIndexHandle.addCallBack(this, this.redraw);
    this.selectNextSlot(data);
    // Closes once the server has stored the choices, but not if the reply belongs to another pack.
    this.addEvent(EventEnum.CUSTOM_SELECT_PACKAGE_SELECT_FINISH, index => index === data.getIndex() && this.close());
  }
  override onClose(): void {
    this.offEvent();
    SelectGridItemChangeHandle.clearAllCallBack(this);
    CurSelectGridIndexHandle.clearAllCallBack(this);
    if (this.pack) void CustomSelectPackageModule.Instance.chooseCustomGiftPackRewardReq(this.pack);
  }

  private selectNextSlot(pack: Pack): void {
    // With no open slot left, the current one stays selected. The ?? also accepts slot 0, which ||
    // would pass over.
    pack.curSelectGridIndex = pack.firstOpenSlot ?? pack.curSelectGridIndex;
    // Needed even when the index stays the same, as the chosen reward may have changed.
    this.redraw();
  }
  private redraw(): void {
    const { pack } = this;
    if (!pack) return;
    const edited = pack.curSelectGridIndex;
    this.slots ??= new ReusedRows(this.slotArea, this.slotPrefab, ChoiceCell);
    // With withTip, a tap on a filled slot both selects it and opens the reward's tip, while a tap
    // on a candidate below just chooses it.
    this.slots.fill(pack.slots, (cell, slot) =>
      cell.onRefresh(pack.getGridBonus(slot), { isMarked: slot === edited, withTip: true, onTap: () => (pack.curSelectGridIndex = slot) }),
    );
    this.candidates ??= new ReusedRows(this.candidateArea, this.candidatePrefab, ChoiceCell);
    // The candidates belong to the selected slot, and a slot without a list shows none. The value
    // of edited is fixed for this redraw, so a tap applies to the slot whose candidates are on
    // screen.
    this.candidates.fill(pack.waitForSelectPropDatas[edited] ?? [], (cell, bonus, at) =>
      cell.onRefresh(bonus, { isMarked: pack.isSelectedItem(edited, at), onTap: () => pack.setSelectDicInfo(edited, at) }),
    );
    Utility.setBtnNodeGray(this.confirmBtn, !pack.getIsSelectFinish());
  }
}
