import type { Prefab } from '#engine/assets/prefab';
import { Node } from '#engine/node';
import { makeRow, type RowTemplate } from '#engine/widgets/listRow';
import type { PNComponent } from '#framework/base/PNComponent';
import { tellPageLost } from '../views/tellPageLost';
import type { TabGroup } from '../widgets/tabs/TabGroup';

/** The path of a prefab, a template, or an existing node. */
export type PageSource = string | RowTemplate | Node;

export interface PageHostOptions<Key> {
  container: Node;
  sourceOf(key: Key): PageSource;
  /** Called when a page is chosen, before it is loaded. */
  onChoose?(key: Key): void;
  /** Called once for each page, before it is first shown. */
  onCreate?(page: Node, key: Key): void;
  onShow?(page: Node, key: Key): void;
  onHide?(page: Node, key: Key): void;
}

/**
 * Shows one of several pages. A page is created when it is first chosen, and then kept. If another page is chosen while one loads, only the
 * last choice is shown.
 */
export class PageHost<Key> {
  private readonly owner: PNComponent;
  private readonly options: PageHostOptions<Key>;
  private readonly created = new Map<Key, Node>();
  private readonly loading = new Map<Key, Promise<void>>();
  private tabs: { group: TabGroup; keys: readonly Key[] } | null = null;
  private _chosen: Key | undefined;
  private shown: Key | undefined;

  constructor(owner: PNComponent, options: PageHostOptions<Key>) {
    this.owner = owner;
    this.options = options;
  }

  get chosen(): Key | undefined {
    return this._chosen;
  }
  get pages(): ReadonlyMap<Key, Node> {
    return this.created;
  }
  get isLoading(): boolean {
    return this.loading.size > 0;
  }

  /**
   * Connects the host with tabs: a tap on a tab chooses its page, and `choose` marks the tab. `keys` are the pages in the order of the
   * tabs.
   */
  useTabs(group: TabGroup, keys: readonly Key[]): this {
    this.tabs = { group, keys };
    group.onChanged = index => {
      if (index >= 0 && keys[index] !== this._chosen) void this.choose(keys[index]);
    };
    return this;
  }

  /** Shows a page and returns its node. Returns undefined if it can't be loaded, or if another page was chosen meanwhile. */
  async choose(key: Key): Promise<Node | undefined> {
    if (key !== this._chosen) {
      this.hide();
      this._chosen = key;
      this.options.onChoose?.(key);
    }
    this.markTab();
    if (!this.created.has(key)) {
      const source = this.options.sourceOf(key);
      if (typeof source === 'string') await this.load(key, source);
      else this.addPage(key, source instanceof Node ? source : makeRow(source));
    }
    return this._chosen === key ? this.show(key) : undefined;
  }

  /** Hides the page and resets the choice, so that the next `choose` calls `onShow` even for the same page. Use when the view closes. */
  hide(): void {
    const key = this.shown;
    this._chosen = this.shown = undefined;
    const page = key === undefined ? undefined : this.created.get(key);
    if (key === undefined || !page?.isValid) return;
    this.options.onHide?.(page, key);
    page.active = false;
  }

  /** Destroys a page. If it was chosen, `next` is chosen instead. */
  remove(key: Key, next?: Key): void {
    const wasChosen = this._chosen === key;
    if (wasChosen) this.hide();
    this.created.get(key)?.destroy();
    this.created.delete(key);
    this.loading.delete(key);
    if (wasChosen && next !== undefined) void this.choose(next);
  }

  private show(key: Key): Node | undefined {
    const page = this.created.get(key);
    if (!page) {
      // Resets the choice, so that the next tap loads the page again.
      this._chosen = undefined;
      if (this.owner.isValid) this.markTab();
    } else if (this.shown !== key) {
      this.shown = key;
      page.active = true;
      this.options.onShow?.(page, key);
    }
    return page;
  }

  private markTab(): void {
    if (this.tabs) this.tabs.group.SelectedIndex = this._chosen === undefined ? -1 : this.tabs.keys.indexOf(this._chosen);
  }

  private load(key: Key, path: string): Promise<void> {
    const load: Promise<void> =
      this.loading.get(key) ??
      this.owner
        .loadAssetByPath<Prefab>(path)
        .then(prefab => {
          if (this.owner.isValid && this.loading.get(key) === load) this.addPage(key, prefab.instantiate());
        })
        .catch(error => {
          this.owner.logger.error(`the page "${path}" can't be loaded:`, error);
          if (this.owner.isValid && this._chosen === key) tellPageLost();
        })
        .finally(() => {
          if (this.loading.get(key) === load) this.loading.delete(key);
        });
    this.loading.set(key, load);
    return load;
  }

  private addPage(key: Key, page: Node): void {
    page.active = false;
    if (!page.parent) this.options.container.add(page);
    this.created.set(key, page);
    this.options.onCreate?.(page, key);
  }
}
