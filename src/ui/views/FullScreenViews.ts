import { camerasFromTop } from '#engine/canvas';
import { isWithin } from '#engine/input/hitTest';
import type { Node } from '#engine/node';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';

interface View {
  readonly node: Node;
  readonly isValid: boolean;
}

interface Page {
  readonly view: View;
  covers: boolean;
}

/**
 * Hides the map and the lower views of the same layer while a full-screen view covers them, to save drawing. They stay visible until the
 * view is fully painted, and while it fades.
 */
export class FullScreenViews {
  isOn = false;
  /** The open views, in the order in which they were opened. */
  private open: Page[] = [];
  private readonly root: Node;

  constructor(root: Node) {
    this.root = root;
  }

  /** The full-screen view opened last. */
  get last(): Node | undefined {
    return this.open.at(-1)?.view.node;
  }

  add(view: View): void {
    this.forget(view);
    this.open.push({ view, covers: false });
    this.switchTo(true);
    this.update();
  }
  remove(view: View): void {
    this.forget(view);
    if (!this.open.length) this.switchTo(false);
    if (view.isValid) this.hideBelow(view);
  }
  private forget(view: View): void {
    this.open = this.open.filter(page => page.view !== view && page.view.isValid);
  }

  /** Call this every frame. Checks only the last view, since those below don't change. */
  update(): void {
    const page = this.open.at(-1);
    if (!page?.view.isValid || page.covers === page.view.node.view.isFullyShown) return;
    page.covers = !page.covers;
    this.hideBelow(page.view);
  }
  private hideBelow(view: View): void {
    const cover = this.open.findLast(page => page.covers && page.view.node.parent === view.node.parent);
    showFrom(view.node, cover ? cover.view.node.siblingIndex : 0);
    this.switchCanvases();
  }

  switchTo(on: boolean): void {
    if (on === this.isOn) return;
    this.isOn = on;
    this.switchCanvases();
    EventManager.Instance.emit(on ? EventEnum.HIDE_MENU_VIEW : EventEnum.SHOW_MENU_VIEW);
  }
  private switchCanvases(): void {
    const isCovered = this.isOn && (!this.open.length || this.open.some(page => page.covers));
    // Ignores the launch screen's camera, which may still be above the game's.
    const cameras = camerasFromTop().filter(({ canvas }) => canvas && isWithin(canvas.node, this.root));
    const highest = cameras[0]?.priority ?? 0;
    for (const { canvas, priority } of cameras) canvas!.enabled = !isCovered || priority >= highest;
  }
}

/** Shows a layer's views from index `from` on and hides those below. Hidden views stay active. */
export function showFrom(view: Node, from: number): void {
  view.parent?.children.forEach((child, i) => {
    child.visible = i >= from;
  });
}
