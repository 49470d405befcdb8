import { type Node, NodeEvent } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { services } from '#framework/services';
import { ViewForms } from '#ui/lists/ViewForms';
import { GameUIManager } from '#ui/views/GameUIManager';

/** The badge of a player's title. A tap calls `clickFun`, or shows a tip if that isn't set. */
export class CommonTitle extends BaseComponent {
  icon!: Part<Sprite>;
  /** The clickable node. */
  clickNode!: Part<Node>;
  /** Whether the badge reacts to taps. */
  needShowTips = true;
  clickFun: ((titleId: number) => void) | null = null;
  private _titleId = -1;

  override onLoad(): void {
    this.clickNode.on(NodeEvent.Click, this.clicked, this);
  }
  display(titleId: number | null | undefined): void {
    this.clickNode.active = this.needShowTips;
    this._titleId = titleId ?? 0;
    this.node.active = !!titleId && services.UserTitleHelpTool.ConfigDic.has(titleId);
    if (this.node.active) services.UserTitleHelpTool.SetUrl(this._titleId, this.icon, this);
  }
  private clicked(): void {
    const { _titleId: propId, node: propNode } = this;
    if (propId === -1) return;
    if (this.clickFun) this.clickFun(propId);
    else if (this.needShowTips) void GameUIManager.Instance.showView(ViewForms.UserPropTitleTipView, { propId, propNode });
  }
}
