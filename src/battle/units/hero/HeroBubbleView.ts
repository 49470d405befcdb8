import { stopTweens, tween } from '#engine/animation/tween';
import { Component } from '#engine/component';
import { nodeToScreen, screenToNode } from '#engine/input/touch';
import type { Node, Point } from '#engine/node';
import type { Part } from '#engine/parts';
import { screen } from '#engine/screen';
import type { Label } from '#engine/widgets/label';
import { services } from '#framework/services';
import { MapCover } from '#ui/helpers/MapCover';
import { ViewForms } from '#ui/lists/ViewForms';
import { GameUIManager } from '#ui/views/GameUIManager';
import { currentMap } from '../core/currentMap';

/** The width of the menu at the right. */
const MENU = 84;
/** So far it may sink over the speaker's hat. */
const DIP = 36;
/** Letters in a line. */
const LINE = 10;
/** Pixels from a hero's feet to the middle of his face, and half its size. */
const HEAD = 75;
const FACE = 28;
/** The steps that it may take, in parts of its width. */
const ASIDE = [0, 0.4, -0.4, 0.7, -0.7];

/** The corners of what is in the way. */
const low: Point = { x: 0, y: 0 };
const high: Point = { x: 0, y: 0 };
const none: readonly Node[] = [];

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
    const [reach, rise] = [ground.width / 2 + FACE, ground.height / 2 + FACE];
    const middle = speaker.y + node.parent!.y + ground.y - HEAD;
    const behind = currentMap()
      .getAllHeroUnitList()
      .filter(({ node: other }) => other !== speaker && Math.abs(other.y - middle) < rise);
    let [best, fewest] = [0, Number.POSITIVE_INFINITY];
    for (const share of ASIDE) {
      const aside = share * ground.width;
      const hidden = behind.filter(({ node: other }) => Math.abs(other.x - speaker.x - aside) < reach).length;
      if (hidden < fewest) [best, fewest] = [aside, hidden];
    }
    return best;
  }
  reset(): void {
    stopTweens(this.node);
    this.node.opacity = 0;
    this.node.setScale(0.2);
  }

  override update(): void {
    if (this.node.opacity > 0) this.keepClear();
  }
  protected keepClear(): void {
    const { node, ground, aside } = this;
    node.setPosition(aside, 0);
    // Whoever makes way for one may come under the other.
    for (let tries = 0; node.parent && tries < 2; tries++) {
      this.keepBetweenMenus(node.parent);
      this.riseAboveButtons(node.parent);
    }
    // Above two buttons it would be far from the speaker, and unread.
    if (node.parent && node.y > 0 && MapCover.lies(node.parent, node.x, node.y + ground.y + ground.height / 3)) node.y = 0;
  }
  /** On a short screen the task's card reaches the heads of the team. */
  private keepBetweenMenus(over: Node): void {
    const { node, ground } = this;
    const half = ground.width / 2;
    const card = GameUIManager.Instance.getUIComponent(ViewForms.MainTaskView)?.node.find('place/task');
    if (card?.activeInHierarchy) {
      const corner = seenFrom(over, card, card.width / 2, -card.height / 2, low);
      if (node.x - half < corner.x && node.y + ground.y + ground.height / 2 > corner.y) node.x = corner.x + half;
    }
    node.x = Math.min(node.x, screenToNode(over, screen.width - MENU, 0, high).x - half);
  }
  /** Heroes arrive at a portal's. Aside of it, the bubble would soon lie under the menu. */
  private riseAboveButtons(over: Node): void {
    const { node, ground } = this;
    const half = ground.width / 2;
    const bottom = ground.y - ground.height / 2;
    const buttons = services.GameMapManager.CurMapManager?.MapButtonView?.node;
    for (const button of buttons?.activeInHierarchy ? buttons.children : none) {
      if (!button.active) continue;
      const [pin] = button.children;
      seenFrom(over, pin, -pin.width / 2, 0, low);
      seenFrom(over, pin, pin.width / 2, pin.height, high);
      const isBeside = node.x + half <= low.x || node.x - half >= high.x;
      const covered = node.y + bottom + ground.height - low.y;
      if (isBeside || covered <= 0 || node.y + bottom >= high.y) continue;
      // Who only brushes it from below needn't rise out of the speaker's reach.
      node.y = covered < DIP ? node.y - covered : high.y - bottom;
    }
  }
}

/** Where a point of one node lies in the space of another. */
function seenFrom(over: Node, node: Node, x: number, y: number, out: Point): Point {
  nodeToScreen(node, x, y, out);
  return screenToNode(over, out.x, out.y, out);
}
