import { camerasFromTop } from '#engine/canvas';
import type { Node } from '#engine/node';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';

interface View {
  readonly node: Node;
  readonly isValid: boolean;
}

/** While a view covers the screen, what lies below it isn't drawn: neither the map's canvases nor lower views of the same layer. */
export class FullScreenViews {
  isOn = false;
  /** In the order in which they opened. */
  private open: View[] = [];
  private readonly root: Node;

  constructor(root: Node) {
    this.root = root;
  }

  add(view: View): void {
    this.open = this.open.filter(v => v !== view && v.isValid);
    this.open.push(view);
    this.switchTo(true);
    showFrom(view.node, view.node.siblingIndex);
  }
  remove(view: View): void {
    this.open = this.open.filter(v => v !== view && v.isValid);
    if (!this.open.length) this.switchTo(false);
    if (!view.isValid) return;
    const below = this.open.filter(v => v.node.parent === view.node.parent).at(-1);
    showFrom(view.node, below ? below.node.siblingIndex : 0);
  }

  switchTo(on: boolean): void {
    if (on === this.isOn) return;
    this.isOn = on;
    // The launch screen has a camera of its own, which may still stand above the game's.
    const cameras = camerasFromTop().filter(({ canvas }) => canvas && isBelow(canvas.node, this.root));
    const highest = cameras[0]?.priority ?? 0;
    for (const { canvas, priority } of cameras) canvas!.enabled = !on || priority >= highest;
    EventManager.Instance.emit(on ? EventEnum.HIDE_MENU_VIEW : EventEnum.SHOW_MENU_VIEW);
  }
}

/** Hidden views stay active and keep their state. */
export function showFrom(view: Node, from: number): void {
  view.parent?.children.forEach((child, i) => {
    child.visible = i >= from;
  });
}

function isBelow(node: Node, root: Node): boolean {
  for (let n: Node | null = node; n; n = n.parent) if (n === root) return true;
  return false;
}
