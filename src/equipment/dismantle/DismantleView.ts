import type { Part } from '#engine/parts';
import { type Toggle, ToggleEvent } from '#engine/widgets/toggle';
import { pb } from '#protocol/pb';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { confirmWarning } from './warning';

/** A module whose pieces can be dismantled in bulk. */
export interface DismantleSource {
  /** Whether the quality was selected when the window was last used. */
  isSelectedLast(quality: pb.PROP_QUALITY): boolean;
  setIsSelectedLastQuality(isSelected: boolean, quality: pb.PROP_QUALITY): void;
  /** The ids of the pieces that may be dismantled. */
  getDatasByQualitys(qualities: readonly pb.PROP_QUALITY[]): number[];
  /** The question to ask before valuable pieces are dismantled. */
  getDecomposeTip(): string;
  /** Tells the player to select a quality first. */
  onSelectQualityTabTip(): void;
  /** Tells the player that no piece matches the selection. */
  onOneKeyNotExistTip(): void;
  onOneKeyDecomposeReq(pids: readonly number[]): unknown;
}

export const DISMANTLE_QUALITIES = (['WHITE', 'BLUE', 'PURPLE', 'GOLD', 'RED', 'PLATINUM'] as const).map(
  name => pb.PROP_QUALITY[`PROP_QUALITY_${name}`],
);

/** Dismantles all pieces of the selected qualities, and remembers the selection. */
export abstract class DismantleView<Source extends DismantleSource> extends BaseUIComponent {
  /** The toggles in the order of `DISMANTLE_QUALITIES`, of which the last ones may have none. */
  toggles!: Part<Toggle[]>;
  confirmBtn!: Part<BaseButton>;
  cancelBtn!: Part<BaseButton>;

  protected source!: Source;
  /** The selected qualities, in the order of their selection. */
  protected qualities: pb.PROP_QUALITY[] = [];
  private isDone = false;

  protected abstract matching(): number[];
  protected abstract warning(): string | false;

  override onLoad(): void {
    for (const [i, toggle] of this.toggles.entries()) toggle.node.on(ToggleEvent, () => this.select(DISMANTLE_QUALITIES[i], toggle.isOn));
    this.confirmBtn.addClick(this.confirm, this);
    this.cancelBtn.addClick(this.close, this);
  }
  protected restore(source: Source): void {
    this.source = source;
    for (const [i, toggle] of this.toggles.entries()) {
      toggle.isOn = source.isSelectedLast(DISMANTLE_QUALITIES[i]);
      if (toggle.isOn) this.select(DISMANTLE_QUALITIES[i], true);
    }
  }

  private select(quality: pb.PROP_QUALITY, isOn: boolean): void {
    this.qualities = this.qualities.filter(other => other !== quality);
    if (isOn) this.qualities.push(quality);
    this.source.setIsSelectedLastQuality(isOn, quality);
  }
  private confirm(): void {
    if (!this.qualities.length) this.source.onSelectQualityTabTip();
    else confirmWarning(this.warning(), () => this.dismantle());
  }
  private dismantle(): void {
    const pids = this.matching();
    if (!pids.length) this.source.onOneKeyNotExistTip();
    else if (!this.isDone) {
      this.isDone = true;
      this.source.onOneKeyDecomposeReq(pids);
      this.close();
    }
  }
}
