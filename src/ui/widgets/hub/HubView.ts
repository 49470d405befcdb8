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

/** Number of buttons that fit without scrolling. */
const MAX_STILL_BUTTONS = 4;

/**
 * Base class of views with several pages and a strip of buttons below them. A page is a prefab whose root has a component with a `show`
 * method. It is loaded when first chosen, and then kept.
 */
export abstract class HubView<Key, Page extends { show(...args: never[]): unknown }> extends BaseUIComponent {
  viewParent!: Part<Node>;
  /** Contains the buttons if they must scroll. */
  multBtnParent!: Part<ScrollView>;
  /** Contains the buttons if all of them fit. */
  singleBtnParent!: Part<Node>;
  bottomItemPrefab!: Part<RowTemplate>;

  /** Buttons by entry, in order of creation. */
  protected readonly buttons = new Map<Key, HubButton>();
  protected readonly ignoresClicksWhileLoading: boolean = true;
  /** Event to emit when a button is tapped. */
  protected readonly itemClickEvent: ItemClickEvent | undefined;
  private host: PageHost<Key> | undefined;
  /** The entry requested when the hub opened, if its activity hasn't arrived from the server yet. */
  private pendingEntry: Key | null | undefined;

  protected abstract getViewPath(key: Key): string;
  protected abstract showPage(page: Page, key: Key): void;
  protected hidePage(_page: Page): void {}
  /** Called when an entry is chosen, before its page is loaded. */
  protected onChosen(_key: Key): void {}
  /** Called if there are no entries, or when the last one was removed. */
  protected onLastEntryGone(): void {
    this.close();
  }

  protected get pages(): PageHost<Key> {
    return (this.host ??= new PageHost<Key>(this, {
      container: this.viewParent,
      sourceOf: key => this.getViewPath(key),
      onChoose: key => {
        this.pendingEntry = undefined;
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

  /** Creates a button for each entry. If entries are added while the hub is open, the visible page stays. */
  protected makeButtons<B extends HubButton>(keys: readonly Key[], type: ComponentType<B>, init: (button: B, key: Key) => void): void {
    if (this.buttons.size && keys.length === this.buttons.size && keys.every(key => this.buttons.has(key))) return;
    const isRebuild = this.buttons.size > 0;
    // Resizing may have moved the chosen button out of the strip.
    if (!isRebuild) this.multBtnParent.node.on(NodeEvent.SizeChanged, () => this.scheduleOnce(() => this.revealChosen(0)));
    for (const { node } of this.buttons.values()) node.destroy();
    this.buttons.clear();
    const scrolls = keys.length > MAX_STILL_BUTTONS;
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
    for (const key of keys) if (key === this.pendingEntry) void this.pages.choose(key);
    // The new buttons may have moved the chosen one out of the strip.
    if (isRebuild) this.scheduleOnce(() => this.revealChosen());
  }
  private revealChosen(seconds?: number): void {
    const { chosen } = this.pages;
    const button = chosen !== undefined && this.buttons.get(chosen);
    if (button) revealTab(this.multBtnParent, button.node, seconds);
  }
  /** Chooses an entry and scrolls to its button. If the entry is missing, the first or last one is chosen. */
  protected openOn(wanted: Key | null | undefined, fallback: 'first' | 'last'): void {
    const keys = [...this.buttons.keys()];
    const key = keys.find(own => own === wanted) ?? keys.at(fallback === 'last' ? -1 : 0);
    if (key === undefined) {
      // Delayed, since a view can't close while it is opening.
      this.scheduleOnce(() => this.onLastEntryGone());
      return;
    }
    void this.pages.choose(key);
    if (key !== wanted) this.pendingEntry = wanted;
    if (keys.length <= MAX_STILL_BUTTONS) return;
    // Sizes are known only in the next frame.
    this.scheduleOnce(() => this.showOpenedOn(key));
  }
  /** Scrolls to the chosen button. If it is already visible, the strip doesn't move. */
  protected showOpenedOn(key: Key): void {
    const button = this.buttons.get(key);
    if (button) revealTab(this.multBtnParent, button.node, 0);
  }
  onBottomClick(key: Key): void {
    if (!this.ignoresClicksWhileLoading || !this.pages.isLoading) void this.pages.choose(key);
  }

  /** Removes an entry. If it was chosen, the first remaining one is chosen. */
  protected removeEntry(key: Key): void {
    const button = this.buttons.get(key);
    if (!button) return;
    button.node.destroy();
    this.buttons.delete(key);
    const [next] = this.buttons.keys();
    this.pages.remove(key, next);
    if (!this.buttons.size) this.onLastEntryGone();
  }
}
