/*
 * Turns through activity icons in an endless strip, by timer or by finger. Menu events add and
 * remove pages, and each change rebuilds the slots, the indicator and the timer. While pages move,
 * the strip's offset and the finger's drag together give the position of each slot; on arrival the
 * slots are rotated, so that the middle one again holds the current page at offset 0. A touch
 * stops the timer and a running turn but keeps the offset, so the strip can be taken up halfway.
 * Lifting the finger then finishes a turn or puts the slots back, and starts the timer again.
 */
import { stopTweens, tween } from '#engine/animation/tween';
import { type NodeTouchEvent, nodeToScreen } from '#engine/input/touch';
import { NodeEvent } from '#engine/node';
import type { Part } from '#engine/parts';
import { Button } from '#engine/widgets/button';
import type { Mask } from '#engine/widgets/mask';
import { EventEnum } from '#framework/lists/EventEnum';
import { MenuPosEnum } from '#ui/lists/MenuPosEnum';
import { BaseMenuIconView } from '#ui/menu/BaseMenuIconView';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { MenuModule } from '#ui/menu/MenuModule';
import type { Indicator } from '#ui/widgets/tabs/Indicator';
import { ActivitesItemPoolMgr } from './ActivitesItemPoolMgr';
import type { ActivitesPageItem } from './ActivitesPageItem';

/** 1 turns to the next page at the right, -1 to the previous one at the left. */
type Direction = 1 | -1;

const seconds = { firstTurn: 2, perPage: 6, turn: 0.5, turnByHand: 0.3 };
const scales = { beside: 0.7, touched: 0.9 };
/** Pixels that the finger must move for a drag. Anything shorter is a tap. */
const MIN_DRAG = 10;
const MIDDLE = 1;

/** A menu entry that shows the icons of several activities in turn. It reuses three slots for any number of pages. */
export class ActivitesPageView extends BaseMenuIconView {
  /** The slots from left to right. Their order changes when a page turns. */
  slots!: Part<ActivitesPageItem[]>;
  mask!: Part<Mask>;
  indicator!: Part<Indicator>;
  private pages: MenuItemData[] = [];
  private current = 0;
  /** How far the slots are shifted to the left, in pixels. */
  private readonly strip = { offset: 0 };
  private touchX = 0;
  private isVisible = true;
  /**
   * Paths stay here after their page is removed, since its recycled icon can still lie in the pool
   * until this view is destroyed.
   */
  private readonly paths = new Set<string>();
  private readonly autoTurn = (): void => this.turn(1, seconds.turn);

  private get canMove(): boolean {
    return this.pages.length > 1;
  }

  override onLoad(): void {
    this.node.on(NodeEvent.TouchStart, this.onTouchStart, this);
    this.node.on(NodeEvent.TouchMove, this.onTouchMove, this);
    this.node.on(NodeEvent.TouchEnd, this.onTouchEnd, this);
    this.node.on(NodeEvent.TouchCancel, this.onTouchEnd, this);
    this.addEvent(EventEnum.ADD_ACTIVITES_ITEM, (page: MenuItemData) => this.addPage(page));
    this.addEvent(EventEnum.REMOVE_ACTIVITES_ITEM, (page: MenuItemData) => this.removePage(page));
    // This event can come with null or with an entry from another part of the menu, so both are
    // filtered out.
    this.addEvent(
      EventEnum.REMOVE_MENU_ITEM,
      (page: MenuItemData | null) => page?.getPosType() === MenuPosEnum.ACT_PAGE_CENTER && this.removePage(page),
    );
    this.addEvent(EventEnum.ACTIVITES_VISIABLE, (isVisible: boolean) => {
      this.isVisible = isVisible;
      this.rebuild();
    });
  }
  override start(): void {
    // Takes in the pages that existed before the listeners were added. One that arrives both ways
    // is kept once, because addPage compares menu ids.
    for (const page of MenuModule.Instance.getActPageCenterMenuDataList()) this.addPage(page);
  }
  override onDestroy(): void {
    super.onDestroy();
    // The tween runs on a plain object and not on a node. If it went on, its steps would keep
    // moving the slots of a destroyed view.
    stopTweens(this.strip);
    for (const path of this.paths) ActivitesItemPoolMgr.Instance.destroyItemNode(path);
  }

  // --- pages

  private addPage(page: MenuItemData): void {
    if (this.pages.some(({ menuID }) => menuID === page.menuID)) return;
    this.pages.push(page);
    this.paths.add(page.getAssetName());
    this.current = 0;
    this.rebuild();
  }
  private removePage(page: MenuItemData): void {
    const at = this.pages.findIndex(({ menuID }) => menuID === page.menuID);
    if (at < 0) return;
    this.pages.splice(at, 1);
    // With three pages and the last one shown, a removal leaves the index 2 for two pages, so the
    // carousel goes back to the first.
    if (this.current >= this.pages.length) this.current = 0;
    this.rebuild();
  }
  private rebuild(): void {
    this.stop();
    this.resetSlots();
    this.node.active = this.isVisible && this.pages.length > 0;
    this.indicator.node.active = this.canMove;
    this.indicator.setIndicatorCount(this.pages.length, this.current);
    this.scheduleTurns(seconds.firstTurn);
  }
  private indexAt(step: number): number {
    // Wraps round at both ends: with three pages and the first one current, a step of -1 gives (0
    // - 1 + 3) % 3 = 2. Without pages the result is NaN, which finds no page and so empties the
    // middle slot.
    return (this.current + step + this.pages.length) % this.pages.length;
  }
  /** Puts the slots back in place, and shows only the current page. Clipping is off until pages move again. */
  private resetSlots(): void {
    this.strip.offset = 0;
    this.mask.enabled = false;
    for (const [i, slot] of this.slots.entries()) {
      // A turn by hand arrives after 0.3 seconds while its scaling takes 0.5, so the rest of the
      // scaling is cut off before the scale is set to 1.
      stopTweens(slot.node);
      // The neighbours are filled in advance, although hidden, so that their icons can load before
      // the next turn. With two pages both neighbours hold the same one.
      void slot.setData(i === MIDDLE || this.canMove ? this.pages[this.indexAt(i - MIDDLE)] : undefined);
      slot.node.active = i === MIDDLE;
      slot.node.scale = 1;
    }
    this.place();
  }
  private place(drag = 0): void {
    const { width } = this.node;
    for (const [i, { node }] of this.slots.entries()) {
      node.x = (i - MIDDLE) * width - this.strip.offset + drag;
      // Fades pages out towards the edge, so that they aren't cut off visibly.
      node.opacity = 255 * Math.max(0, 1 - Math.abs(node.x) / (width * 0.6));
    }
  }

  // --- turning

  private scheduleTurns(delay = 0): void {
    if (this.canMove) this.schedule(this.autoTurn, seconds.perPage, Number.POSITIVE_INFINITY, delay);
  }
  private stop(): void {
    this.unschedule(this.autoTurn);
    stopTweens(this.strip);
    for (const slot of this.slots) stopTweens(slot.node);
  }
  private turn(direction: Direction, duration: number): void {
    const coming = this.slots[MIDDLE + direction].node;
    const going = this.slots[MIDDLE].node;
    this.mask.enabled = coming.active = true;
    this.slots[MIDDLE - direction].node.active = false;
    coming.scale = scales.beside;
    tween(coming).to(seconds.turn, { scale: 1 }, 'cubicOut').start();
    tween(going).to(seconds.turn, { scale: scales.beside }, 'cubicOut').start();
    const onStep = (ratio: number): void => {
      this.place();
      // The current index doesn't change until the turn arrives, so the step still leads to the
      // coming page. The indicator switches once the turn is past its half.
      if (ratio > 0.5) this.indicator.setCurrentIndex(this.indexAt(direction));
    };
    tween(this.strip)
      .to(duration, { offset: direction * this.node.width }, { easing: 'cubicOut', onStep })
      .call(() => this.arrive(direction))
      .start();
  }
  private arrive(direction: Direction): void {
    const [left, middle, right] = this.slots;
    // The slot that came in becomes the middle one, and the slot on the far side wraps round.
    // Since the index moves along, the two visible slots keep their icons, and at most the wrapped
    // one needs another page.
    this.slots = direction > 0 ? [middle, right, left] : [right, left, middle];
    this.current = this.indexAt(direction);
    this.resetSlots();
  }

  // --- touches

  private onTouchStart({ touch }: NodeTouchEvent): void {
    if (this.getLock()) return;
    this.stop();
    this.touchX = touch.x;
    const touched = this.slotAt(touch.x);
    for (const slot of this.slots) slot.node.scale = slot === touched ? scales.touched : 1;
    if (!this.canMove) return;
    this.mask.enabled = true;
    for (const slot of this.slots) slot.node.active = true;
  }
  private onTouchMove({ touch }: NodeTouchEvent): void {
    // The offset stays untouched during the drag, so each move places the slots by the whole
    // distance since the touch began.
    if (!this.getLock() && this.canMove) this.place(this.limitedDrag(touch.x));
  }
  private onTouchEnd({ touch }: NodeTouchEvent): void {
    if (this.getLock()) return;
    const drag = touch.x - this.touchX;
    const isTap = Math.abs(drag) < MIN_DRAG;
    // Looked up before the slots are moved below, so that the tap counts for the icon that was
    // under the finger.
    const tapped = isTap ? this.slotAt(touch.x) : undefined;
    const isBetweenPages = this.strip.offset !== 0;
    // A tap that caught the strip between two pages finishes the turn forwards, as the strip would
    // otherwise jump back.
    if (this.canMove && (!isTap || isBetweenPages)) {
      // Turns the drag into offset, so that the tween starts where the finger let go.
      this.strip.offset -= this.limitedDrag(touch.x);
      this.turn(isTap || drag < 0 ? 1 : -1, seconds.turnByHand);
    } else this.resetSlots();
    this.scheduleTurns();
    if (!tapped) return;
    Button.clickedAt = Date.now();
    tapped.onBtnClickHandle();
  }
  /** The drag's distance in pixels, limited to the width of the neighbouring slots. */
  private limitedDrag(x: number): number {
    const { offset } = this.strip;
    const { width } = this.node;
    // Keeps the offset minus the drag within one width either way. With a width of 200 and an
    // offset of 50, a drag of -300 is limited to -150, and the offset ends at 200.
    return Math.max(offset - width, Math.min(offset + width, x - this.touchX));
  }
  private slotAt(x: number): ActivitesPageItem | undefined {
    return this.slots.find(({ node }) => Math.abs(nodeToScreen(node, 0, 0).x - x) <= this.node.width / 2);
  }
}
