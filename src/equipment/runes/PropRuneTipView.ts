/*
 * Shows one rune with its score and affixes, and offers locking and dismantling for runes that
 * have an id. On opening, the given record is exchanged for the player's own one where it exists,
 * and the handlers work on that. Rolled affixes are listed if there are any, otherwise the ranges
 * they can be rolled from. Requests go to `RuneModule`, and the lock icons are redrawn when the
 * lock event arrives.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import type { RuneRecord } from '#items/contracts';
import type { PropItemView } from '#items/widget/PropItemView';
import type { PropItemViewConfig } from '#items/widget/PropItemViewConfig';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import { ViewForms } from '#ui/lists/ViewForms';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameUIManager } from '#ui/views/GameUIManager';
import { confirmWarning, isValuable } from '../dismantle/warning';
import { LoadedRows } from '../LoadedRows';
import { RUNE_ICON } from './RuneConst';
import { RuneModule } from './RuneModule';
import { type RuneAttrData, RunePropData } from './RunePropData';
import { bestAffixesFirst, PropRuneTipAttrItem } from './rows';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    RuneTipView: PropRuneTipView;
  }
}

const LINE_PATH = 'System/Props/Prefabs/Tips/Rune/PropRuneTipAttrItem';

/** Number of affixes by quality: one up to white, five from red on. */
const affixSlots = (quality: number): number => Math.min(5, Math.max(1, quality - 1));

/** The value ranges of a rune's affixes before they are rolled; undefined for affixes that aren't revealed. */
function rangesOf(rune: RunePropData): readonly (RuneAttrData | undefined)[] {
  const ranges = rune.getRunePreviewData()?.getAffixEquipAttrDatas() ?? [];
  if (rune.getPID()) return ranges;
  // Without an id, there is one entry for each slot, so that hidden affixes still get a line.
  // Quality 4 gives three entries. Affix indexes count from 1, hence `i + 1`, and all entries are
  // undefined if the rune may not be shown.
  return Array.from({ length: affixSlots(rune.getQuailty()) }, (_, i) =>
    ranges.find(range => rune.isShowAble && range.getIndex() === i + 1),
  );
}

/** Explains a rune. If it is the player's, it can be locked and dismantled here. */
export class PropRuneTipView extends BaseUIComponent {
  propItemView!: Part<PropItemView>;
  nameText!: Part<Label>;
  mainAttrText!: Part<Label>;
  scoreNode!: Part<Node>;
  scoreText!: Part<Label>;
  attrParent!: Part<Node>;
  attrEmptyParent!: Part<Node>;
  lockBtn!: Part<BaseButton>;
  lockNode!: Part<Node>;
  unlockNode!: Part<Node>;
  decomposeBtn!: Part<BaseButton>;
  pickedNode!: Part<Node>;

  private rune!: RunePropData;
  /**
   * Set once a dismantling has been requested, so that confirming twice doesn't send the id twice.
   */
  private isDismantled = false;

  override onLoad(): void {
    // Reads the lock state at the time of the press and asks for the opposite. The icons don't
    // change here but in `showLock`, on the event.
    this.lockBtn.addClick(onePress(() => RuneModule.Instance.lockRune(this.rune.getPID(), !this.rune.getIsLock())));
    this.decomposeBtn.addClick(this.onDecomposeClick, this);
    this.addEvent(EventEnum.RUNE_LOCK, this.showLock);
  }

  override onShow(record: RuneRecord, _clickNode?: Node, config?: PropItemViewConfig): void {
    // `RuneRecord` admits other records than `RunePropData`, but the methods used below need the
    // full class.
    if (!(record instanceof RunePropData)) throw new Error(`expected a rune, got the item ${record.getPropID()}`);
    // A reward contains a copy of the record, which isn't updated when the rune is locked.
    const rune = (this.rune = RuneModule.Instance.Data.getRunePropData(record.getPID()) ?? record);
    // Runes without an id, such as previews, can't be locked or dismantled. The controls are also
    // hidden while runes are being chosen for composing, so that a chosen one isn't dismantled
    // from its tip.
    const hasControls = rune.getPID() > 0 && !GameUIManager.Instance.isViewShowing(ViewForms.RuneComposeChooseView);
    // `disableRuneControl` removes only the worn mark and the dismantle button. The lock button
    // depends on `hasControls` alone.
    const hasFoot = hasControls && !config?.disableRuneControl;

    this.propItemView.show(rune, { ...RUNE_ICON, disableBtn: true });
    this.nameText.string = rune.getPropName();
    this.mainAttrText.string = rune.getMainAttrText();
    this.scoreText.string = rune.getPowerStr();
    this.lockBtn.node.active = hasControls;
    this.pickedNode.active = hasFoot && rune.getIsWear();
    this.decomposeBtn.node.active = hasFoot && !rune.getIsWear();
    this.showLock();
    this.showAffixes();
  }

  private showLock(): void {
    this.lockNode.active = this.rune.getIsLock();
    this.unlockNode.active = !this.rune.getIsLock();
  }

  private showAffixes(): void {
    const affixes = bestAffixesFirst(this.rune);
    const ranges = rangesOf(this.rune);
    const lines = new LoadedRows(this, this.attrParent, LINE_PATH, PropRuneTipAttrItem);
    // A rune with an id shows its score even if it has no affixes.
    this.scoreNode.active = affixes.length > 0 || this.rune.getPID() > 0;
    this.attrEmptyParent.active = !affixes.length && !ranges.length;
    // Rolled affixes take precedence over ranges. An undefined range stands for an affix that
    // isn't revealed and gets its own look through `refreshNot`.
    if (affixes.length) void lines.fill(affixes, (line, affix) => line.fill(affix));
    else void lines.fill(ranges, (line, range) => (range ? line.refreshWithRuneAttrData(range) : line.refreshNot()));
  }

  /**
   * The lock is checked first, so a rune that is both locked and worn reports the lock. Only a
   * rune that is neither gets as far as the warning, whose text is passed just for valuable
   * qualities.
   */
  private onDecomposeClick(): void {
    if (this.rune.getIsLock()) tell(languages.rune_tip_locked);
    else if (this.rune.getIsWear()) tell(languages.rune_tip_picked);
    else confirmWarning(isValuable(this.rune.getQuailty()) && languages.rune_tip_decompose, () => this.dismantle());
  }

  private dismantle(): void {
    if (this.isDismantled) return;
    // Set before the request goes out, because the view closes without waiting for the answer.
    this.isDismantled = true;
    void RuneModule.Instance.dismantleRune(this.rune.getPID());
    this.close();
  }
}
