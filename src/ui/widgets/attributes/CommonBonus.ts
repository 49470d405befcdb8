import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { PropItem } from '../neighbours';

/** A list's cell that shows one reward. */
export class CommonBonus extends BaseComponent {
  item!: Part<PropItem>;

  onBindItem(_index: number, prop: unknown): void {
    this.item.setPropItemView(prop);
  }
}
