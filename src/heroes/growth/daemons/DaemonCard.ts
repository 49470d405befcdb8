/*
 * Displays one daemon and lays its attributes out in rows of several columns. Each call to `show`
 * overwrites the previous daemon, so one card can serve a changing selection. The description and
 * the figure are optional parts and are skipped where a prefab lacks them.
 */
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RowTemplate } from '#engine/widgets/listRow';
import { PNComponent } from '#framework/base/PNComponent';
import { chunked } from '#framework/util/chunked';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import type { DaemonData } from './DaemonData';
import { DaemonCultivateAttrItem, type DaemonItem } from './DaemonItem';
import { growthOf } from './daemonRules';

/** The selected daemon: its figure, name, description and attributes. */
export class DaemonCard extends PNComponent {
  daemonItem!: Part<DaemonItem>;
  nameTxt!: Part<Label>;
  descTxt?: Part<Label>;
  /** The daemon's figure. Each animation is named by a daemon's picture id. */
  figure?: Part<SkeletonPlayer>;
  attrContainer!: Part<Node>;
  attrPrefab!: Part<RowTemplate>;
  /** Number of attributes in a row. */
  columns = 2;
  private rows: ReusedRows<DaemonCultivateAttrItem> | undefined;

  /**
   * `next` is handed on to `growthOf` together with the daemon; leave it out when there is no
   * second daemon to compare with.
   */
  show(daemon: DaemonData, next?: DaemonData): void {
    this.nameTxt.string = daemon.Name;
    if (this.descTxt) this.descTxt.string = daemon.Desc;
    this.daemonItem.onBindItem(0, daemon);
    this.figure?.setAnimation(0, String(daemon.getResID()), true);
    // Created on the first call and kept, so later calls refill the same pool.
    this.rows ??= new ReusedRows(this.attrContainer, this.attrPrefab, DaemonCultivateAttrItem);
    // Five attributes in two columns give rows of 2, 2 and 1. `columns` must be at least 1, since
    // `chunked` divides by it.
    this.rows.fill(chunked(growthOf(daemon, next), this.columns), (row, attributes, index) => row.setData(index, attributes));
  }
}
