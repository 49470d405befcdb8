import { stopTweens, tween } from '#engine/animation/tween';
import { Component } from '#engine/component';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { services } from '#framework/services';
import { type Area, areaOf, MapCover, nowhere } from '#ui/helpers/MapCover';
import { currentMap } from '../core/currentMap';

/** So far it may sink over the speaker's hat. */
const DIP = 36;
const SINK = [0, -DIP, -2 * DIP];
/** Letters in a line. */
const LINE = 10;
/** Pixels from a hero's feet to the middle of his face, and half its size. */
const HEAD = 75;
const FACE = 28;
/** The steps that it may take, in parts of its width. */
const ASIDE = [0, 0.4, -0.4, 0.7, -0.7];

/** Pixels in a second to a new place: words that leap can't be read. */
const GLIDE = 600;

const none: readonly Node[] = [];
/** Used again in each frame. */
const [part, own, pin] = [nowhere(), nowhere(), nowhere()];

/** Swells over a hero's head, stays, and is gone. Its node is active while it speaks. */
export class HeroBubbleView extends Component {
  label!: Part<Label>;
  ground!: Part<Node>;
  private aside = 0;
  private hasPlace = false;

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
    this.hasPlace = false;
  }

  override update(dt: number): void {
    if (this.node.opacity > 0) this.keepClear(dt);
  }
  protected keepClear(dt: number): void {
    const { node } = this;
    const { x, y } = node;
    this.choosePlace();
    const way = Math.hypot(node.x - x, node.y - y);
    const share = this.hasPlace && way > 0 ? Math.min(1, (GLIDE * dt) / way) : 1;
    node.setPosition(x + share * (node.x - x), y + share * (node.y - y));
    this.hasPlace = true;
  }
  private choosePlace(): void {
    const { node } = this;
    node.setPosition(this.aside, 0);
    // Whoever makes way for one may come under the other.
    for (let tries = 0; tries < 2; tries++) {
      this.stepAside();
      this.riseAboveButtons();
    }
    // Above two buttons it would be far from the speaker, and unread: there is room beside them.
    if (node.y > 0 && MapCover.liesOver(this.readOwn())) {
      const buttons = this.shownButtons().map(button => areaOf(button.children[0]));
      // Under the task's card it may have to sink before there is any.
      for (const y of SINK) {
        node.y = y;
        this.stepAside(buttons);
        if (!MapCover.liesOver(this.readOwn())) return;
      }
      node.y = 0;
    }
  }
  private stepAside(buttons?: readonly Area[]): void {
    this.readOwn();
    this.node.x += (MapCover.stepAside(own, buttons) * this.ground.width) / (own.right - own.left);
  }
  /** On the screen, once it has swollen. */
  private readOwn(): Area {
    const { node, ground } = this;
    part.left = node.x - ground.width / 2;
    part.right = part.left + ground.width;
    part.bottom = node.y + ground.y - ground.height / 2;
    part.top = part.bottom + ground.height;
    return areaOf(node.parent!, part, own);
  }
  private shownButtons(): readonly Node[] {
    const buttons = services.GameMapManager.CurMapManager?.MapButtonView?.node;
    return buttons?.activeInHierarchy ? buttons.children.filter(({ active }) => active) : none;
  }
  /** Heroes arrive at a portal's. Aside of it, the bubble would soon lie under the menu. */
  private riseAboveButtons(): void {
    for (const button of this.shownButtons()) {
      this.readOwn();
      areaOf(button.children[0], undefined, pin);
      const covered = own.top - pin.bottom;
      if (own.right <= pin.left || own.left >= pin.right || covered <= 0 || own.bottom >= pin.top) continue;
      const scale = (own.top - own.bottom) / this.ground.height;
      // Who only brushes it from below needn't rise out of the speaker's reach.
      this.node.y += (covered < DIP * scale ? -covered : pin.top - own.bottom) / scale;
    }
  }
}
