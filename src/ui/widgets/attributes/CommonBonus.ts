/*
 * Passes the entry bound to a list row on to its item view; the index doesn't affect what is
 * shown.
 */
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { ItemEntry } from '#items/widget/itemEntry';
import type { PropItemView } from '#items/widget/PropItemView';

/** A list item that shows a reward. */
export class CommonBonus extends BaseComponent {
  item!: Part<PropItemView>;

  onBindItem(_index: number, prop: ItemEntry): void {
    this.item.show(prop);
  }
}
