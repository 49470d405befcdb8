import { BaseComponent } from '#framework/base/BaseComponent';

/** Base of the pages in the shop and the black market. */
export abstract class StorePage extends BaseComponent {
  private type = 0;

  getType(): number {
    return this.type;
  }
  show(type: number): void {
    this.type = type;
    this.node.active = true;
  }
  hide(): void {
    this.node.active = false;
  }
  abstract reFreshListView(): unknown;
}
