import { stopTweens, tween } from '#engine/animation/tween';
import { Component } from '#engine/component';
import { nodeToScreen } from '#engine/input/touch';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { services } from '#framework/services';
import { ViewForms } from '#ui/lists/ViewForms';
import { GameUIManager } from '#ui/views/GameUIManager';

/** Letters in a line. */
const LINE = 10;

/** Swells over a hero's head, stays, and is gone. Its node is active while it speaks. */
export class HeroBubbleView extends Component {
  label!: Part<Label>;
  ground!: Part<Node>;

  /** Milliseconds. */
  showBubble(text: string, duration: number, delay: number): void {
    const { node } = this;
    this.reset();
    this.label.string = text;
    this.fit(text);
    node.active = true;
    tween(node)
      .delay(delay / 1000)
      .to(0.3, { opacity: 255, scale: 1 })
      .delay(duration / 1000)
      .call(() => {
        node.active = false;
      })
      .start();
  }
  /** It hides those who fight behind it: one line takes the room of one. */
  protected fit({ length }: string): void {
    const { ground, label } = this;
    ground.setSize(length > LINE ? 244 : 32 + 20 * length, length > LINE ? 92 : 62);
    ground.y = 6 + ground.height / 2;
    label.node.y = ground.y + 7;
  }
  reset(): void {
    stopTweens(this.node);
    this.node.opacity = 0;
    this.node.setScale(0.2);
  }

  override update(): void {
    if (this.node.opacity > 0) this.keepClear();
  }
  /** On a short screen the task's panel reaches the heads of the team: a bubble that would lie under it moves to its right. */
  protected keepClear(): void {
    const { node } = this;
    node.x = 0;
    this.clearPanel();
    // Whoever arrives by a portal stands at its button.
    const buttons = services.GameMapManager.CurMapManager?.MapButtonView?.node;
    if (buttons?.activeInHierarchy) for (const { active, children } of buttons.children) if (active) this.clearButton(children[0]);
  }
  private clearPanel(): void {
    const { node, ground } = this;
    const panel = GameUIManager.Instance.getUIComponent(ViewForms.MainTaskView)?.node.child('task');
    if (!node.parent || !panel?.activeInHierarchy) return;
    const corner = nodeToScreen(panel, panel.width / 2, -panel.height / 2);
    const tip = nodeToScreen(node.parent, 0, 0);
    const upperLeft = nodeToScreen(node.parent, -ground.width / 2, ground.y + ground.height / 2);
    if (upperLeft.x >= corner.x || upperLeft.y <= corner.y) return;
    const zoom = (tip.x - upperLeft.x) / (ground.width / 2);
    node.x = (corner.x - upperLeft.x) / zoom;
  }
  /** `pin` stands on its lower edge. */
  private clearButton(pin: Node): void {
    const { node, ground } = this;
    if (!node.parent) return;
    const [low, high] = [nodeToScreen(pin, -pin.width / 2, 0), nodeToScreen(pin, pin.width / 2, pin.height)];
    const [from, to] = [-1, 1].map(side =>
      nodeToScreen(node.parent!, node.x + (side * ground.width) / 2, ground.y + (side * ground.height) / 2),
    );
    if (to.x <= low.x || from.x >= high.x || to.y <= low.y || from.y >= high.y) return;
    const aside = from.x + to.x < low.x + high.x ? low.x - to.x : high.x - from.x;
    node.x += (aside * ground.width) / (to.x - from.x);
  }
}
