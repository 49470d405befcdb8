import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { RowTemplate } from '#engine/widgets/listRow';
import type { ProgressBar } from '#engine/widgets/progressBar';
import { BaseComponent } from '#framework/base/BaseComponent';
import { fraction } from '#framework/util/fraction';
import type { ItemEntry } from '#items/widget/itemEntry';
import type { pb } from '#protocol/pb';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { CommonChestIcon } from './CommonChestIcon';

export interface ChestStage {
  readonly need: number;
  readonly state: pb.AVAILABLE_TYPE;
  /** Rewards shown in the chest's tip; null for no tip. */
  readonly loots: readonly ItemEntry[] | null;
}

/**
 * Fill of the bar, from 0 to 1, if the distance between two chests stands for the points between them. The bar reaches a chest exactly when
 * its points are reached.
 */
export function fillByShares(needs: readonly number[], points: number): number {
  const next = needs.findIndex(need => need > points);
  if (next < 0) return 1;
  const before = needs[next - 1] ?? 0;
  return (next + fraction(points - before, needs[next] - before, 1)) / needs.length;
}

/**
 * Fill of the bar, from 0 to 1, if it grows evenly from the chest with index `base` (-1: the bar's start) to the first chest not reached.
 */
export function fillFromChest(needs: readonly number[], points: number, base: number): number {
  const next = needs.findIndex(need => need > points);
  if (next < 0) return 1;
  const before = needs[base] ?? 0;
  return (base + 1 + (next - base) * fraction(points - before, needs[next] - before, 1)) / needs.length;
}

/** A progress bar with chests at equal distances. */
export class ChestBar extends BaseComponent {
  bar!: Part<ProgressBar>;
  /** Parent of the chests, as wide as the bar. */
  container!: Part<Node>;
  template!: Part<RowTemplate>;
  private rows: ReusedRows<CommonChestIcon> | undefined;

  get chests(): readonly CommonChestIcon[] {
    return this.rows?.shown ?? [];
  }
  /** Shows the chests. The bar's fill is computed by `fillFromChest` if `base` is given, else by `fillByShares`. */
  show<S extends ChestStage>(stages: readonly S[], points: number, claim: (stage: S) => void, base?: number): void {
    const { width } = this.container;
    this.rows ??= new ReusedRows(this.container, this.template, CommonChestIcon);
    this.rows.fill(stages, (chest, stage, i) => {
      chest.node.setPosition(((i + 1) / stages.length - 0.5) * width, 0);
      chest.updateItem(stage.state, claim, stage, stage.loots, true, stage.need);
    });
    if (stages.length === 0) return;
    const needs = stages.map(stage => stage.need);
    this.bar.progress = base === undefined ? fillByShares(needs, points) : fillFromChest(needs, points, base);
  }
}
