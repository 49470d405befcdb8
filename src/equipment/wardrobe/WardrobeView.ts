/*
 * Keeps the slots, the tabs and the list of pieces in step for one wearer. A subclass calls
 * showWearer, which stores the wearer, shows its strength and refine frames, and brings the tabs
 * to the first position. A tab change runs updateView, which filters the loaded pieces by position
 * and owner and fetches them if they are marked outdated. Wearing goes out through equipEquipment;
 * the success event then plays the effects, marks the pieces outdated and refreshes. Methods that
 * wait for the server check isValid before they touch nodes again.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListView } from '#engine/widgets/listView';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { GODDESS_TYPE } from '#heroes/growth/goddess/GoddessConst';
import { GoddessModule } from '#heroes/growth/goddess/GoddessModule';
import type { pb } from '#protocol/pb';
import { playOnce } from '#ui/helpers/animationWaits';
import { onePress } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';
import { bonusText } from '../gear/AffixLine';
import { EquipmentModule } from '../gear/EquipmentModule';
import type { EquipPropData } from '../gear/EquipPropData';
import { shownOrder } from '../gear/order';
import { ANY_HERO, GODDESS, POSITIONS } from '../gear/positions';
import { RefineModule } from '../refine/RefineModule';
import { type EquipPickView, wornBy } from './EquipPickView';
import { GlobalManager } from './GlobalManager';
import { playSlotEffect } from './slotEffect';

/** The smallest number of cells in the list. Cells without a piece are empty. */
const MIN_CELLS = 29;

/** Shows the equipment that the goddess or a hero wears, with a list of the pieces for the selected position. */
export abstract class WardrobeView extends BaseComponent {
  /** The slots, in the order of the positions. The tabs have the same order. */
  slots!: Part<EquipPickView[]>;
  attrTabGroup!: Part<TabGroup>;
  listView!: Part<ListView<EquipPropData | null>>;
  power!: Part<Label>;
  resonce!: Part<Node>;
  resonceAttrText!: Part<Label>;
  attrBtn!: Part<BaseButton>;
  onekeyPickBtn!: Part<BaseButton>;
  equipSpineParent!: Part<Node>;

  private type: GODDESS_TYPE = GODDESS_TYPE.GODDESS_TYPE_INIT;
  private currentHeroId = GODDESS;

  protected abstract get wearerPower(): number;
  protected abstract showAttributes(): void;

  override onLoad(): void {
    this.attrTabGroup.onChanged = () => void this.updateView();
    this.attrBtn.addClick(this.showAttributes, this);
    this.onekeyPickBtn.addClick(onePress(() => this.wearBest()));
    this.addEvent(EventEnum.EQUIPMENT_PICK_UP_SUCCESS, this.onPickUpSuccess);
    for (const event of [EventEnum.EQUIPMENT_LOCK, EventEnum.EQUIPMENT_IDENTIFY_SUCCESS, EventEnum.EQUIPMENT_DISMANTLE_SUCCESS])
      this.addEvent(event, this.updateView);
    // A tap on a slot moves the tabs, and the tab change in turn refreshes the list through
    // onChanged.
    this.addEvent(EventEnum.EQUIPMENT_PICK_ITEM_CLICK, position => (this.attrTabGroup.SelectedIndex = POSITIONS.indexOf(position)));
    // Read from the instance, so a subclass's override of showStrength is the one that runs.
    this.addEvent(EventEnum.GODDNESS_LEVEL_UP_SUCCESS, this.showStrength);
    this.addEvent(EventEnum.EQUIPMENT_PLAY_GODDESS_EFFECT, this.playGoddessEffect);
    this.addEvent(EventEnum.EQUIPMENT_UPDATE_BY_REFINE, this.onRefined);
  }

  getType(): GODDESS_TYPE {
    return this.type;
  }
  getCurrentHeroId(): number {
    return this.currentHeroId;
  }
  equipEquipment(pids: readonly number[]): Promise<boolean> {
    return EquipmentModule.Instance.onEquipPickUpReq(pids, this.currentHeroId);
  }

  /**
   * Shows the loaded pieces immediately, then fetches them if they are outdated. The tutorial points at them without waiting for the
   * server.
   */
  async updateView(): Promise<void> {
    const equipment = EquipmentModule.Instance;
    this.showPieces();
    this.listView.scrollToHead();
    if (equipment.Data.getInitedEquips()) return;
    // The list is held still while the reply is awaited, since its cells are about to be replaced.
    this.listView.draggable = false;
    await equipment.reqEquipmentPropInfo();
    if (!this.isValid) return;
    this.listView.draggable = true;
    this.showPieces();
  }

  /** Fetches the pieces again, since a reply about wearing or refining may have been lost. */
  override async ask(): Promise<void> {
    // Goes straight to the server, without the check of getInitedEquips that lets updateView skip
    // the request.
    await EquipmentModule.Instance.reqEquipmentPropInfo();
    if (!this.isValid) return;
    this.showPieces();
    this.showStrength();
    await this.showRefineGrids();
  }

  protected showWearer(type: GODDESS_TYPE, heroID: number): void {
    this.type = type;
    // Stored before anything is shown, as the methods below read the wearer. The shared copy has
    // to change together with the field, or a tip opened from here would equip the previous
    // wearer.
    this.currentHeroId = GlobalManager.currentHeroId = heroID;
    this.showStrength();
    void this.showRefineGrids();
    // A tab group already at 0 has no change to report through onChanged, so the list is refreshed
    // directly.
    if (this.attrTabGroup.SelectedIndex === 0) void this.updateView();
    else this.attrTabGroup.SelectedIndex = 0;
  }
  protected showStrength(): void {
    const resonance = GoddessModule.Instance.getCurrentActiveResonceConfig();
    this.power.string = String(this.wearerPower);
    this.resonce.active = !!resonance;
    if (resonance?.AttrInfos.length)
      this.resonceAttrText.string = languages.equip_resonce_name + resonance.AttrInfos.map(bonusText).join(', ');
  }

  private showPieces(): void {
    // A hero's list has the hero's own pieces and those of ANY_HERO, so pieces that belong to
    // another hero or to the goddess are left out.
    const owners = this.currentHeroId === GODDESS ? [GODDESS] : [this.currentHeroId, ANY_HERO];
    const all = EquipmentModule.Instance.Data.getEquipDatasByPropPos(POSITIONS[this.attrTabGroup.SelectedIndex]);
    // The filter returns a new array, so sorting in place leaves the stored order untouched.
    const pieces = all?.filter(piece => owners.includes(piece.getHeroID())).sort(shownOrder) ?? [];
    // With 5 pieces there are 29 cells, the last 24 of them null; with 40 pieces there are 40
    // cells.
    this.listView.setDataSource(Array.from({ length: Math.max(MIN_CELLS, pieces.length) }, (_, i) => pieces.at(i) ?? null));
    this.showSlots();
  }
  private showSlots(): void {
    const worn = wornBy(this.currentHeroId);
    const spare = wornBy(ANY_HERO);
    for (const [i, position] of POSITIONS.entries())
      this.slots[i].init(position, worn.get(position), this.currentHeroId, spare.has(position));
  }
  private async showRefineGrids(): Promise<void> {
    const refining = RefineModule.Instance;
    // Refine data is requested if none is loaded; otherwise the frames are drawn from what is
    // held.
    if (!refining.Data.refineItemList.length) await refining.getRefineInfo();
    if (this.isValid) for (const grid of refining.Data.refineItemList) this.slotAt(grid.CurRefineData.Pos).updateRefineGridView(grid);
  }
  private slotAt(position: pb.EQUIPMENT_POS): EquipPickView {
    // The position must be one of POSITIONS, since indexOf would otherwise give -1, for which
    // there is no slot.
    return this.slots[POSITIONS.indexOf(position)];
  }

  private async wearBest(): Promise<void> {
    const equipment = EquipmentModule.Instance;
    const pids = equipment.getOneKeyEquipList(this.currentHeroId);
    // With nothing to put on, the player gets a tip and no request is sent.
    if (pids.length) await this.equipEquipment(pids);
    else equipment.onOneKeyNotExistTip();
  }
  private onPickUpSuccess(pids: readonly number[]): void {
    const { Data } = EquipmentModule.Instance;
    // Ids without data drop out, as do pieces that aren't worn now, so taking a piece off plays no
    // effect.
    const worn = pids.flatMap(pid => Data.getEquipPropData(pid) ?? []).filter(piece => piece.getIsWear());
    const places = worn.map(piece => this.slotAt(piece.getPosition()).effectParent);
    playSlotEffect(this, places);
    // Has to come before updateView, which returns without a request while the pieces count as
    // loaded.
    Data.setInitedEquips(false);
    void this.updateView();
    this.showStrength();
  }
  private onRefined(reply?: pb.DoRefineRsp): void {
    void this.showRefineGrids();
    // The goddess's power comes with the reply, while a hero's is read from wearerPower. Without a
    // reply, the shown power stays.
    if (reply) this.power.string = String(this.currentHeroId === GODDESS ? reply.Power : this.wearerPower);
  }
  private playGoddessEffect(): void {
    void playOnce(this, this.equipSpineParent, 'Common/Prefabs/Effect/goddessEquipEffect');
  }
}
