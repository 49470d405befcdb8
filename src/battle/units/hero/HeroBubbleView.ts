import { stopTweens, tween } from '#engine/animation/tween';
import { Component } from '#engine/component';
import { nodeToScreen } from '#engine/input/touch';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { screen } from '#engine/screen';
import type { Label } from '#engine/widgets/label';
import { services } from '#framework/services';
import { ViewForms } from '#ui/lists/ViewForms';
import { GameUIManager } from '#ui/views/GameUIManager';
import { currentMap } from '../core/currentMap';

/** The width of the menu at the right. */
const MENU = 84;
/** Letters in a line. */
const LINE = 10;
/** Pixels from a hero's feet to the middle of his face, and half its size. */
const HEAD = 75;
const FACE = 28;

/** Swells over a hero's head, stays, and is gone. Its node is active while it speaks. */
export class HeroBubbleView extends Component {
  label!: Part<Label>;
  ground!: Part<Node>;
  private aside = 0;

  /** Milliseconds. */
  showBubble(text: string, duration: number, delay: number): void {
    const { node } = this;
    this.reset();
    this.label.string = text;
    this.fit(text);
    this.aside = this.findAside();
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
  /** Whoever stands behind the speaker keeps his face: the bubble moves to a side where it covers the fewest. */
  private findAside(): number {
    const { ground, node } = this;
    const speaker = node.parent?.parent;
    if (!speaker) return 0;
    const reach = ground.width / 2 + FACE;
    const bottom = node.parent!.y + ground.y - ground.height / 2;
    const countHidden = (aside: number): number => {
      let count = 0;
      for (const { node: other } of currentMap().getAllHeroUnitList()) {
        const head = other.y - speaker.y + HEAD;
        if (
          other !== speaker &&
          Math.abs(other.x - speaker.x - aside) < reach &&
          head > bottom - FACE &&
          head < bottom + ground.height + FACE
        )
          count++;
      }
      return count;
    };
    return [0, 0.4, -0.4, 0.7, -0.7]
      .map(share => share * ground.width)
      .reduce((best, x) => (countHidden(x) < countHidden(best) ? x : best));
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
    node.setPosition(this.aside, 0);
    this.clearPanel();
    if (node.parent) node.x -= Math.max(0, nodeToScreen(node.parent, node.x + this.ground.width / 2, 0).x - (screen.width - MENU));
    // Whoever arrives by a portal stands at its button.
    const buttons = services.GameMapManager.CurMapManager?.MapButtonView?.node;
    if (buttons?.activeInHierarchy) for (const { active, children } of buttons.children) if (active) this.clearButton(children[0]);
  }
  private clearPanel(): void {
    const { node, ground } = this;
    const panel = GameUIManager.Instance.getUIComponent(ViewForms.MainTaskView)?.node.find('place/task');
    if (!node.parent || !panel?.activeInHierarchy) return;
    const corner = nodeToScreen(panel, panel.width / 2, -panel.height / 2);
    const tip = nodeToScreen(node.parent, 0, 0);
    const upperLeft = nodeToScreen(node.parent, this.aside - ground.width / 2, ground.y + ground.height / 2);
    if (upperLeft.x >= corner.x || upperLeft.y <= corner.y) return;
    const zoom = (tip.x - upperLeft.x) / (ground.width / 2 - this.aside);
    node.x = this.aside + (corner.x - upperLeft.x) / zoom;
  }
  /** `pin` stands on its lower edge. The bubble rises above it: aside, it would soon lie under the menu. */
  private clearButton(pin: Node): void {
    const { node, ground } = this;
    if (!node.parent) return;
    const [low, high] = [nodeToScreen(pin, -pin.width / 2, 0), nodeToScreen(pin, pin.width / 2, pin.height)];
    const [from, to] = [-1, 1].map(side =>
      nodeToScreen(node.parent!, node.x + (side * ground.width) / 2, node.y + ground.y + (side * ground.height) / 2),
    );
    if (to.x <= low.x || from.x >= high.x || to.y <= low.y || from.y >= high.y) return;
    node.y += ((high.y - from.y) * ground.height) / (to.y - from.y);
  }
}
