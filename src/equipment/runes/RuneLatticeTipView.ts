/*
 * Lets the player choose a rune for one lattice, then wear it, take it out or lock it. onShow has
 * to run first, since the list and the requests are built from the lattice it stores. A choice
 * goes through select, which fills in the details and emits RUNE_SELECTED so that the rows can
 * move their highlight. The outcome of a request comes back as an event, which refreshes the
 * buttons and the list but keeps the choice.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListView } from '#engine/widgets/listView';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import type { PropItemView } from '#items/widget/PropItemView';
import { onePress, PressGuard } from '#ui/helpers/onePress';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { LoadedRows } from '../LoadedRows';
import { RUNE_ICON, RuneConst } from './RuneConst';
import { RuneModule } from './RuneModule';
import type { RuneLatticeData } from './RunePageData';
import type { RunePropData } from './RunePropData';
import { bestAffixesFirst, RuneLatticeTipAttrItem } from './rows';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    RuneLatticeTipView: RuneLatticeTipView;
  }
}

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.RUNE_SELECTED]: [rune: RunePropData];
  }
}

/** Lets the player choose the rune for a lattice. */
export class RuneLatticeTipView extends BaseUIComponent {
  propItemView!: Part<PropItemView>;
  runeName!: Part<Label>;
  runeMainAttrValue!: Part<Label>;
  runeScore!: Part<Label>;
  attrParent!: Part<Node>;
  listView!: Part<ListView<RunePropData>>;
  pickUpBtn!: Part<BaseButton>;
  pickDownBtn!: Part<BaseButton>;
  lockBtn!: Part<BaseButton>;
  lock!: Part<Node>;
  unLock!: Part<Node>;

  private lattice!: RuneLatticeData;
  private selected: RunePropData | undefined;
  private affixRows!: LoadedRows<RuneLatticeTipAttrItem>;

  override onLoad(): void {
    const guard = new PressGuard();
    // Reads the selection at the time of the press, not at loading, and does nothing if there is
    // none. The three buttons share one guard.
    const acting = (act: (rune: RunePropData) => Promise<void>) => onePress(() => this.selected && act(this.selected), guard);
    this.pickUpBtn.addClick(acting(rune => this.pickUp(rune)));
    // Taking a rune out passes false, so it doesn't update the task count. The view stays open,
    // and RUNE_PICK_UP_SUCCESS then swaps the two buttons.
    this.pickDownBtn.addClick(acting(rune => RuneModule.Instance.pickUpRuneInfo(false, [this.lattice.entryFor(rune, false)])));
    this.lockBtn.addClick(acting(rune => RuneModule.Instance.lockRune(rune.getPID(), !rune.getIsLock())));
    this.affixRows = new LoadedRows(this, this.attrParent, RuneConst.RUNE_LATTICE_TIP_ATTR_ITEM_PATH, RuneLatticeTipAttrItem);
    this.listView.setParentView(this);
    this.addEvent(EventEnum.RUNE_PICK_UP_SUCCESS, this.showState);
    // Locking some other rune changes nothing here, so its event is ignored.
    this.addEvent(EventEnum.RUNE_LOCK, pid => pid === this.selected?.getPID() && this.showState());
  }

  override onShow(lattice: RuneLatticeData): void {
    this.lattice = lattice;
    // Takes the first candidate in list order, which need not be the rune that the lattice holds.
    // Without candidates nothing gets selected.
    const [first] = RuneModule.Instance.getCandidates(lattice);
    if (first) this.select(first);
  }
  override ask(): void {
    this.showState();
  }

  override onClose(): void {
    this.offEvent();
    this.selected = undefined;
  }

  /**
   * Serves rows that are bound after the choice was made, for example on scrolling. Rows already
   * bound learn of it from RUNE_SELECTED.
   */
  isCurrentSelectRuneData(rune: RunePropData): boolean {
    return rune.getPID() === this.selected?.getPID();
  }

  select(rune: RunePropData): void {
    this.selected = rune;
    this.propItemView.show(rune, { ...RUNE_ICON, disableBtn: true });
    this.runeName.string = rune.getPropName();
    this.runeMainAttrValue.string = rune.getMainAttrText();
    this.runeScore.string = rune.getPowerStr();
    void this.affixRows.fill(bestAffixesFirst(rune), (row, affix) => row.fill(affix));
    this.showButtons(rune);
    EventManager.Instance.emit(EventEnum.RUNE_SELECTED, rune);
  }

  /**
   * Works out the candidates again, because wearing or taking out a rune changes which ones are
   * free.
   */
  private showState(): void {
    if (this.selected) this.showButtons(this.selected);
    this.listView.setDataSource(RuneModule.Instance.getCandidates(this.lattice));
  }

  private showButtons(rune: RunePropData): void {
    // A worn rune is among the candidates only if this lattice holds it, so the worn flag is
    // enough to tell whether to offer taking it out or putting it in.
    this.pickDownBtn.node.active = rune.getIsWear();
    this.pickUpBtn.node.active = !rune.getIsWear();
    this.lock.active = rune.getIsLock();
    this.unLock.active = !rune.getIsLock();
  }

  private pickUp(rune: RunePropData): Promise<void> {
    const worn = RuneModule.Instance.pickUpRuneInfo(true, [this.lattice.entryFor(rune, true)]);
    // Closes without waiting for the reply. The request has already started by then, and its
    // promise is returned so that the caller can still wait for it.
    this.close();
    return worn;
  }
}

/** A rune that fits the lattice. */
export class RuneLatticeTipItem extends BaseComponent {
  propItemView!: Part<PropItemView>;
  list?: ListView<RunePropData>;

  private rune: RunePropData | undefined;

  private get owner(): RuneLatticeTipView | undefined {
    return this.list?.getParentView<RuneLatticeTipView>();
  }

  override onLoad(): void {
    this.propItemView.setClickCallBack(() => this.rune && this.owner?.select(this.rune), true);
    // Compares ids in each row, so the same event lights the new row and darkens the former one.
    this.addEvent(EventEnum.RUNE_SELECTED, rune => void this.propItemView.activeYellowSelectEffect(rune.getPID() === this.rune?.getPID()));
  }

  /**
   * Sets both effects on or off explicitly, so a row that is bound again keeps nothing from its
   * former rune.
   */
  onBindItem(_index: number, rune: RunePropData): void {
    this.rune = rune;
    this.propItemView.show(rune, { ...RUNE_ICON, showCompleteGreenMask: rune.getIsWear(), nodeScale: 0.85 });
    void this.propItemView.activeLockEffect(rune.getIsLock());
    void this.propItemView.activeYellowSelectEffect(!!this.owner?.isCurrentSelectRuneData(rune));
  }
}
