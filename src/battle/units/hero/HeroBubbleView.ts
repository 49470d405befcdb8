import { stopTweens, tween } from '#engine/animation/tween';
import { Component } from '#engine/component';
import type { Node, Point } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { services } from '#framework/services';
import { type Area, areaOf, MapCover, nowhere } from '#ui/helpers/MapCover';
import { currentMap } from '../core/currentMap';
import { GLIDE, isFightOn, PlaceOverFight } from './PlaceOverFight';

/** So far it may sink over the speaker's hat. */
const DIP = 36;
const SINK = [0, -DIP, -2 * DIP];
/** Letters in a line. */
const LINE = 12;
/** Pixels from a hero's feet to the middle of his face, and half its size. */
const HEAD = 75;
const FACE = 28;
/** The steps that it may take, in parts of its width. */
const ASIDE = [0, 0.4, -0.4, 0.7, -0.7];
/** Seconds without a fight after which words return to their speaker. */
const CALM = 1.5;

const none: readonly Node[] = [];
/** Used again in each frame. */
const [part, own, pin] = [nowhere(), nowhere(), nowhere()];
const head: Point = { x: 0, y: 0 };
const place: Point = { x: 0, y: 0 };

/** Swells over a hero's head, stays, and is gone. Its node is active while it speaks. */
export class HeroBubbleView extends Component {
  label!: Part<Label>;
  ground!: Part<Node>;
  private aside = 0;
  private hasPlace = false;
  private calm = CALM;
  private readonly overFight = new PlaceOverFight();

  /** Milliseconds. */
  showBubble(text: string, duration: number, delay: number): void {
    const { node } = this;
    this.reset();
    this.label.string = this.fit(text);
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
  /** It hides those behind it: the paper is no larger than its words, and a long text has two lines of much the same length. */
  protected fit(text: string): string {
    const { ground, label } = this;
    const lines = inLines(text);
    label.node.width = 8 + 20 * Math.min(LINE, Math.max(...lines.map(({ length }) => length)));
    ground.setSize(24 + label.node.width, lines.length > 1 ? 92 : 62);
    ground.y = 6 + ground.height / 2;
    label.node.y = ground.y + 7;
    return lines.join('\n');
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
    this.hasPlace = this.overFight.isTaken = false;
    this.calm = CALM;
  }

  override update(dt: number): void {
    if (this.node.opacity > 0) this.keepClear(dt);
  }
  protected keepClear(dt: number): void {
    const { node } = this;
    this.calm = isFightOn() ? 0 : this.calm + dt;
    this.overFight.isTaken &&= this.calm < CALM;
    if (this.calm < CALM) {
      this.standOverFight(dt);
      return;
    }
    const { x, y } = node;
    this.choosePlace();
    const way = Math.hypot(node.x - x, node.y - y);
    const share = this.hasPlace && way > 0 ? Math.min(1, (GLIDE * dt) / way) : 1;
    node.setPosition(x + share * (node.x - x), y + share * (node.y - y));
    this.hasPlace = true;
  }
  private standOverFight(dt: number): void {
    const { node, ground } = this;
    const over = node.parent!;
    head.x = over.parent!.x + over.x;
    head.y = over.parent!.y + over.y;
    place.x = head.x + node.x;
    place.y = head.y + node.y;
    this.overFight.follow(head, ground.width / 2, place, this.hasPlace ? dt : Infinity);
    node.setPosition(place.x - head.x, place.y - head.y);
    this.overFight.shift(this.stepAside());
    this.riseAboveButtons();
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
    // Above two buttons it would be far from the speaker, and unread, and between them there is none: there is room beside them.
    if (node.y > 0 && (this.liesOnButton() || MapCover.liesOver(own))) {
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
  private stepAside(buttons?: readonly Area[]): number {
    this.readOwn();
    const step = (MapCover.stepAside(own, buttons) * this.ground.width) / (own.right - own.left);
    this.node.x += step;
    return step;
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
  private liesOnButton(): boolean {
    this.readOwn();
    return this.shownButtons().some(button => {
      areaOf(button.children[0], undefined, pin);
      return own.right > pin.left && own.left < pin.right && own.top > pin.bottom + 1 && own.bottom < pin.top - 1;
    });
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

/** A long one breaks where the speaker takes breath, if that is near its middle. */
function inLines(text: string): string[] {
  if (text.length <= LINE) return [text];
  const half = Math.ceil(text.length / 2);
  const breaths = [...text.matchAll(/[，。！？…]+/g)].map(({ index, 0: { length } }) => index + length);
  const end = breaths.find(at => Math.abs(at - half) < 3) ?? half;
  return [text.slice(0, end), text.slice(end)];
}
