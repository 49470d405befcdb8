import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { makeRow, type RowTemplate } from '#engine/widgets/listRow';
import { BaseComponent } from '#framework/base/BaseComponent';
import { IndicatorDot } from './IndicatorDot';

/** Dots that show which of several pages is open. */
export class Indicator extends BaseComponent {
  /** Template of a dot. */
  dotPrefabs!: Part<RowTemplate>;
  dotContainer!: Part<Node>;
  /** All created dots. Superfluous ones are hidden. */
  private readonly dotList: IndicatorDot[] = [];

  setIndicatorCount(count: number, current = 0): void {
    while (this.dotList.length < count) this.dotList.push(this.dotContainer.add(makeRow(this.dotPrefabs)).need(IndicatorDot));
    this.dotList.forEach((dot, i) => {
      dot.node.active = i < count;
    });
    this.setCurrentIndex(current);
  }
  setCurrentIndex(index: number): void {
    this.dotList.forEach((dot, i) => {
      dot.setStatus(i === index);
    });
  }
}
