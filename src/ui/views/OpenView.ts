/*
 * Turns a click on the node into showing the view it names.
 */
import { NodeEvent } from '#engine/node';
import { BaseComponent } from '#framework/base/BaseComponent';
import { type ViewFormName, ViewForms } from '../lists/ViewForms';
import { GameUIManager } from './GameUIManager';

/** Makes its button open a view. */
export class OpenView extends BaseComponent {
  viewName: ViewFormName | '' = '';

  override onLoad(): void {
    // The name is read at each click, so later changes count; an empty one opens nothing.
    this.node.on(NodeEvent.Click, () => this.viewName && GameUIManager.Instance.showView(ViewForms[this.viewName]), this);
  }
}
