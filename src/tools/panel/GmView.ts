/*
 * Runs the panel as a stack of pages driven by an event. Anything that calls
 * `openMenuViewWithConfig` reaches `addGMChildView`, which hides the current page and puts a new
 * one on top; going back destroys the top page and shows the one below. Each change must also
 * update `curParentNode` in the manager, or lookups by id would search the wrong page.
 */
import type { Prefab } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import type { Label } from '#engine/widgets/label';
import { EventEnum } from '#framework/lists/EventEnum';
import { ConstMenuIconView } from '#ui/menu/icons/ConstMenuIconView';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { GMConfig } from '../pages/GMConfig';
import { GMChildView } from './GMChildView';
import { GMManager } from './GMManager';
import type { GMPageConfig } from './GMPageConfig';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    GMView: GmView;
  }
}

/** The developers' panel. Its pages form a stack, of which only the last one is visible. */
export class GmView extends BaseUIComponent {
  panel!: Part<Node>;
  btnBack!: Part<Button>;
  btnClose!: Part<Button>;
  title!: Part<Label>;
  childViewPrefab!: Part<Prefab>;
  private readonly gmChildViews: GMChildView[] = [];

  get curChildView(): GMChildView | undefined {
    return this.gmChildViews.at(-1);
  }

  override onLoad(): void {
    this.btnClose.onClick(this.close, this);
    this.btnBack.onClick(this.onBack, this);
    // Has to be registered before the next line, which opens the first page by emitting this very
    // event.
    this.addEvent(EventEnum.GM_ADD_CHILD_VIEW, this.addGMChildView);
    GMManager.Instance.openMenuViewWithConfig(new GMConfig());
  }
  override onDestroy(): void {
    super.onDestroy();
    // The manager outlives the panel, so it must not keep a node of the destroyed view.
    GMManager.Instance.curParentNode = null;
  }

  addGMChildView(config?: GMPageConfig): void {
    if (!config) return;
    // The old page is only deactivated, so it still has its input when the user returns.
    if (this.curChildView) this.curChildView.node.active = false;
    const page = this.panel.add(this.childViewPrefab.instantiate()).need(GMChildView);
    page.initUIByConfig(config);
    this.gmChildViews.push(page);
    this.onUpdateUI();
  }
  onBack(): void {
    // The first page can't be popped, so the stack doesn't become empty here.
    if (this.gmChildViews.length <= 1) return;
    // Popping first makes `curChildView` the page below.
    this.gmChildViews.pop()!.node.destroy();
    const below = this.curChildView!;
    below.node.active = true;
    GMManager.Instance.curParentNode = below.listView.content;
    this.onUpdateUI();
  }
  onUpdateUI(): void {
    this.btnBack.node.active = this.gmChildViews.length > 1;
    this.updateTitleName();
  }
  updateTitleName(): void {
    // A missing or empty title falls back to the default.
    this.title.string = this.curChildView?.getTitle() || 'GM';
  }
}

/** The menu icon that opens the panel. */
export class GMMenuIconView extends ConstMenuIconView {
  override onBtnClicked(): void {
    void GameViewCtrl.Instance.showGMView();
  }
}
