import { ClipAnimation, ClipAnimationEvent } from '#engine/animation/clipAnimation';
import { stopTweens, tween } from '#engine/animation/tween';
import type { Prefab } from '#engine/assets/prefab';
import { settleAround } from '#engine/layout/layout';
import type { Node, Point } from '#engine/node';
import type { Part } from '#engine/parts';
import { screen } from '#engine/screen';
import { areaOf } from '../helpers/areaOf';
import { recentClickAreas } from '../views/BaseButton';
import { BaseUIComponent } from '../views/BaseUIComponent';
import { clearOffset } from './clearOffset';
import { Heading } from './Heading';
import { ToastItemView } from './ToastItemView';

declare module '../lists/ViewFacade' {
  interface Views {
    ToastPopupView: ToastPopupView;
  }
}

const textItem = 'Common/Prefabs/Popup/LabelToastItem';
const popScale = 1.07;
const normalScale = 1;
const endScale = 0.9;

/** Seconds that the toasts take to move out of the way. */
const moveTime = 0.1;
/** Seconds between two checks whether the toasts cover something. */
const checkInterval = 0.15;

/** Shows toasts, the latest at the bottom. `onShow` is called for each toast, and the view closes after the last one. */
export class ToastPopupView extends BaseUIComponent {
  /** Parent of toasts with a prefab of their own. */
  content!: Part<Node>;
  /** Parent of plain text toasts. */
  center!: Part<Node>;
  /** Gap between two toasts, in pixels. */
  itemSpace = 10;
  private defaultY = 0;
  /** Target y of the lowest text toast. */
  private targetY = 0;
  private loading = 0;
  /** Settles when all earlier toasts are loaded. Keeps toasts in the order of their calls. */
  private previousLoads: Promise<unknown> = Promise.resolve();
  /** Target y of each toast. Needed if the next toast arrives during the movement. */
  private readonly targetYs = new WeakMap<Node, number>();

  override onLoad(): void {
    this.defaultY = this.center.y;
    // Repeated, since a window may open after the toast that belongs to it.
    this.schedule(() => this.avoidCovering(), checkInterval);
  }
  override onShow(content?: unknown, itemPath?: string, position?: Point): Promise<void> {
    return itemPath ? this.addItem(itemPath, this.content, content, position) : this.addItem(textItem, this.center, content);
  }

  private async addItem(path: string, container: Node, content: unknown, position?: Point): Promise<void> {
    this.loading++;
    let prefab: Prefab | undefined;
    const { previousLoads } = this;
    const loaded = this.loadAssetByPath<Prefab>(path);
    this.previousLoads = Promise.allSettled([previousLoads, loaded]);
    try {
      await previousLoads;
      prefab = await loaded;
    } finally {
      this.loading--;
      if (!prefab) this.closeWhenEmpty();
    }
    if (!this.isValid) return;
    const item = prefab.instantiate();
    item.getComponent(ToastItemView)?.setUI(content);
    settleAround(item);
    this.moveUp(container, item.height + this.itemSpace);
    const isFirst = !container.children.length;
    container.add(item);
    if (position) item.setPosition(position.x, position.y);
    this.targetYs.set(item, item.y);
    if (container === this.center) this.avoidCovering(isFirst);
    this.play(item);
  }
  /** Moves the text toasts so that they cover neither a heading nor the button just pressed, if there is room. */
  private avoidCovering(isFirst = false): void {
    const { center, targetYs } = this;
    const toasts = center.children;
    if (!toasts.length) return;
    if (isFirst) {
      stopTweens(center);
      center.y = this.targetY = this.defaultY;
    }
    const half = Math.max(...toasts.map(toast => toast.width)) / 2;
    const height = Math.max(...toasts.map(toast => (targetYs.get(toast) ?? 0) + toast.height));
    const bottom = this.targetY - center.y;
    const area = areaOf(center, { left: -half, right: half, bottom, top: bottom + height });
    const offset = clearOffset(area, [...Heading.areas, ...recentClickAreas()], screen.height);
    if (!offset) return;
    this.targetY += (offset * height) / (area.top - area.bottom);
    stopTweens(center);
    if (isFirst) center.y = this.targetY;
    else tween(center).to(moveTime, { y: this.targetY }, 'sineOut').start();
  }
  private moveUp(container: Node, height: number): void {
    for (const item of [...container.children]) {
      const y = (this.targetYs.get(item) ?? item.y) + height;
      // Removes the oldest toasts before they would leave the screen.
      if (container.y + y + item.height / 2 > screen.height / 2) {
        item.destroy();
        continue;
      }
      this.targetYs.set(item, y);
      tween(item).to(0.1, { y }).start();
    }
  }

  private play(item: Node): void {
    const animation = item.getComponent(ClipAnimation);
    if (animation?.defaultClip && animation.playOnLoad) animation.once(ClipAnimationEvent.Finished, () => this.remove(item));
    else this.popUp(item);
  }
  private popUp(item: Node): void {
    item.scale = 0.5;
    item.opacity = 0;
    tween(item).to(0.12, { scale: popScale }, 'sineOut').to(0.12, { scale: normalScale }).delay(1).to(0.12, { scale: endScale }).start();
    tween(item)
      .to(0.12, { opacity: 255 }, 'sineOut')
      .delay(1.12)
      .to(0.12, { opacity: 0 })
      .call(() => this.remove(item))
      .start();
  }
  private remove(item: Node): void {
    item.destroy();
    this.closeWhenEmpty();
  }
  private closeWhenEmpty(): void {
    if (!this.loading && !this.content.children.length && !this.center.children.length) this.close();
  }
}
