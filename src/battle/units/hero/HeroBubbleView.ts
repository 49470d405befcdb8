import { stopTweens, tween } from '#engine/animation/tween';
import { Component } from '#engine/component';
import { nodeToScreen } from '#engine/input/touch';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { ViewForms } from '#ui/lists/ViewForms';
import { GameUIManager } from '#ui/views/GameUIManager';

/** Swells over a hero's head, stays, and is gone. Its node is active while it speaks. */
export class HeroBubbleView extends Component {
  label!: Part<Label>;
  ground!: Part<Node>;

  /** Milliseconds. */
  showBubble(text: string, duration: number, delay: number): void {
    const { node } = this;
    this.reset();
    this.label.string = text;
    node.active = true;
    tween(node)
      .delay(delay / 1000)
      .call(() => this.keepClearOfTask())
      .to(0.3, { opacity: 255, scale: 1 })
      .delay(duration / 1000)
      .call(() => {
        node.active = false;
      })
      .start();
  }
  reset(): void {
    stopTweens(this.node);
    this.node.opacity = 0;
    this.node.setScale(0.2);
  }

  /** On a short screen the task's panel reaches the heads of the team: a hero under it speaks from below his feet. */
  private keepClearOfTask(): void {
    const { node, ground, label } = this;
    const head = node.parent;
    if (!head) return;
    const side = this.isUnderTask(head) ? -1 : 1;
    node.y = side < 0 ? -head.y : 0;
    ground.setScale(1, side);
    for (const part of [ground, label.node]) part.y = side * Math.abs(part.y);
  }
  private isUnderTask(head: Node): boolean {
    const panel = GameUIManager.Instance.getUIComponent(ViewForms.MainTaskView)?.node.child('task');
    if (!panel?.activeInHierarchy) return false;
    const corner = nodeToScreen(panel, panel.width / 2, -panel.height / 2);
    const upperLeft = nodeToScreen(head, -this.ground.width / 2, this.ground.height);
    return upperLeft.x < corner.x && upperLeft.y > corner.y;
  }
}
