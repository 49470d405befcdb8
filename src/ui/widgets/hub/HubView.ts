import type { Component, ComponentType } from '#engine/component';
import { type Node, NodeEvent } from '#engine/node';
import type { Part } from '#engine/parts';
import { makeRow, type RowTemplate } from '#engine/widgets/listRow';
import type { ScrollView } from '#engine/widgets/scrollView';
import { EventManager } from '#framework/bus/EventManager';
import type { EventEnum } from '#framework/lists/EventEnum';
import { PageHost } from '#ui/helpers/PageHost';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { HubButton } from './HubButton';
import { revealTab } from './revealTab';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.ACTIVITY_CENTER_ITEM_CLICK]: [button: HubButton];
    [EventEnum.WELFARE_CENTER_ITEM_CLICK]: [button: HubButton];
  }
}
type ItemClickEvent = typeof EventEnum.ACTIVITY_CENTER_ITEM_CLICK | typeof EventEnum.WELFARE_CENTER_ITEM_CLICK;

/** How many buttons fit without scrolling. */
const STILL = 4;

/**
 * Shows pages, and a strip of buttons below them. A page is a prefab whose root has a component with `show`; it loads when it is first
 * chosen, and stays.
 */
export abstract class HubView<Key, Page extends { show(...args: never[]): unknown }> extends BaseUIComponent {
  viewParent!: Part<Node>;
  multBtnParent!: Part<ScrollView>;
  singleBtnParent!: Part<Node>;
  bottomItemPrefab!: Part<RowTemplate>;

  /** The buttons by entry, in the order in which they were made. */
  protected readonly buttons = new Map<Key, HubButton>();
  protected readonly ignoresClicksWhileLoading: boolean = true;
  /** The event that tells others of a tap on a button. */
  protected readonly itemClickEvent: ItemClickEvent | undefined;
  private host: PageHost<Key> | undefined;
  /** The entry that the hub was opened for, while its activity has yet to come: right after the login they come one by one. */
  private awaited: Key | null | undefined;

  protected abstract getViewPath(key: Key): string;
  protected abstract showPage(page: Page, key: Key): void;
  protected hidePage(_page: Page): void {}
  /** Called when an entry's button is marked. Its page may come later. */
  protected onChosen(_key: Key): void {}
  /** Called when no entry is left, and when there was none to begin with. */
  protected onLastEntryGone(): void {
    this.close();
  }

  protected get pages(): PageHost<Key> {
    return (this.host ??= new PageHost<Key>(this, {
      container: this.viewParent,
      sourceOf: key => this.getViewPath(key),
      onChoose: key => {
        this.awaited = undefined;
        for (const [own, button] of this.buttons) button.updateState(own === key);
        this.onChosen(key);
      },
      onShow: (node, key) => this.showPage(this.pageOn(node), key),
      onHide: node => this.hidePage(this.pageOn(node)),
    }));
  }
  protected get currentPage(): Page | undefined {
    const { chosen, pages } = this.pages;
    const node = chosen === undefined ? undefined : pages.get(chosen);
    return node && this.pageOn(node);
  }
  protected pageOn(node: Node): Page {
    const page = node.components.find((component): component is Component & Page => 'show' in component);
    if (!page) throw new Error(`the root of the page "${node.name}" has no component with "show"`);
    return page;
  }

  /** Makes a button for each entry. Called again when entries have come while the hub is open: the page that shows stays. */
  protected makeButtons<B extends HubButton>(keys: readonly Key[], type: ComponentType<B>, init: (button: B, key: Key) => void): void {
    if (this.buttons.size && keys.length === this.buttons.size && keys.every(key => this.buttons.has(key))) return;
    const isAnew = this.buttons.size > 0;
    // On a narrower screen the chosen button may lie outside the strip.
    if (!isAnew) this.multBtnParent.node.on(NodeEvent.SizeChanged, () => this.scheduleOnce(() => this.revealChosen(0)));
    for (const { node } of this.buttons.values()) node.destroy();
    this.buttons.clear();
    const scrolls = keys.length > STILL;
    this.multBtnParent.node.active = scrolls;
    const parent = scrolls ? this.multBtnParent.content : this.singleBtnParent;
    for (const key of keys) {
      const button = parent.add(makeRow(this.bottomItemPrefab)).need(type);
      this.buttons.set(key, button);
      init(button, key);
      if (key === this.pages.chosen) button.updateState(true);
      button.clickBtn.addClick(() => {
        if (this.itemClickEvent) EventManager.Instance.emit(this.itemClickEvent, button);
        revealTab(this.multBtnParent, button.node);
        this.onBottomClick(key);
      });
    }
    for (const key of keys) if (key === this.awaited) void this.pages.choose(key);
    // The strip has other buttons now, and the chosen one may have moved out of it.
    if (isAnew) this.scheduleOnce(() => this.revealChosen());
  }
  private revealChosen(seconds?: number): void {
    const { chosen } = this.pages;
    const button = chosen !== undefined && this.buttons.get(chosen);
    if (button) revealTab(this.multBtnParent, button.node, seconds);
  }
  /** Chooses the wanted entry, or if that is missing the first or the last, and brings its button into sight. */
  protected openOn(wanted: Key | null | undefined, otherwise: 'first' | 'last'): void {
    const keys = [...this.buttons.keys()];
    const key = keys.find(own => own === wanted) ?? keys.at(otherwise === 'last' ? -1 : 0);
    if (key === undefined) {
      // A view can't close while it opens.
      this.scheduleOnce(() => this.onLastEntryGone());
      return;
    }
    void this.pages.choose(key);
    if (key !== wanted) this.awaited = wanted;
    if (keys.length <= STILL) return;
    // Sizes are known in the next frame.
    this.scheduleOnce(() => this.showOpenedOn(key));
  }
  /** Brings the chosen button into sight. The strip stays at its beginning if the button can be seen there. */
  protected showOpenedOn(key: Key): void {
    const button = this.buttons.get(key);
    if (button) revealTab(this.multBtnParent, button.node, 0);
  }
  onBottomClick(key: Key): void {
    if (!this.ignoresClicksWhileLoading || !this.pages.isLoading) void this.pages.choose(key);
  }

  /** Removes an entry that has ended. If it was chosen, the first that is left is chosen. */
  protected dropEntry(key: Key): void {
    const button = this.buttons.get(key);
    if (!button) return;
    button.node.destroy();
    this.buttons.delete(key);
    const [next] = this.buttons.keys();
    this.pages.remove(key, next);
    if (!this.buttons.size) this.onLastEntryGone();
  }
}
