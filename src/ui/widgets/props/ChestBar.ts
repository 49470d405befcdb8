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
  /** Null for a chest without a tip. */
  readonly loots: readonly ItemEntry[] | null;
}

/** How full the bar is if each chest owns an equal share of it. The filling reaches a chest exactly with the points that it needs. */
export function fillByShares(needs: readonly number[], points: number): number {
  const next = needs.findIndex(need => need > points);
  if (next < 0) return 1;
  const before = needs[next - 1] ?? 0;
  return (next + fraction(points - before, needs[next] - before, 1)) / needs.length;
}

/** How full the bar is if it fills evenly from the chest `base`, or with -1 from its beginning, to the first chest that isn't reached. */
export function fillFromChest(needs: readonly number[], points: number, base: number): number {
  const next = needs.findIndex(need => need > points);
  if (next < 0) return 1;
  const before = needs[base] ?? 0;
  return (base + 1 + (next - base) * fraction(points - before, needs[next] - before, 1)) / needs.length;
}

/** Chests at equal steps along a bar of points. */
export class ChestBar extends BaseComponent {
  bar!: Part<ProgressBar>;
  /** Holds the chests. It is as wide as the bar. */
  container!: Part<Node>;
  template!: Part<RowTemplate>;
  private rows: ReusedRows<CommonChestIcon> | undefined;

  get chests(): readonly CommonChestIcon[] {
    return this.rows?.shown ?? [];
  }
  /** Shows the chests. With `base` the bar is filled from that chest on, otherwise by equal shares. */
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
