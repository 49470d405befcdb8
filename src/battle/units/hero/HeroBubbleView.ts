import { stopTweens, type Tween, tween } from '#engine/animation/tween';
import { Component } from '#engine/component';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { currentView } from '../core/currentMap';
import { isFightOn } from '../core/isFightOn';
import { BubblePlace, MAX_TAIL_LENGTH } from './BubblePlace';
import { ROOM_CHECK_INTERVAL } from './makeRoom';

/** Maximum number of characters per line. */
const MAX_LINE_LENGTH = 12;
/** Pixels between the speaker's chest and the tip of the bubble's tail. */
const TAIL_GAP = 55;
/** Length in pixels of the shortened tail, while the full one would cover a face or another bubble. */
const MIN_TAIL_LENGTH = 24;
/** Change of the tail's length per second, as a share of the full length. */
const STRETCH_SPEED = 5;
/** Change of the bubble's opacity per second. */
const FADE_SPEED = 1200;
/** Seconds after a fight for which remarks about it stay visible. */
const FIGHT_TALK_SECONDS = 0.7;
/** Opacity of a moving bubble, so that the faces behind it stay visible. */
const MOVING_OPACITY = 110;
/** The most checks whether all heroes have reached their places, before a resting hero speaks. */
const MAX_CHECKS = 24;
const isAnybodyBusy = (): boolean =>
  currentView()
    .getLiveHeroList()
    .some(hero => {
      const { needMove, follow } = hero.getUnitController();
      return !follow?.isFollowTeam && (needMove || !hero.isIdleState());
    });

/** A speech bubble over a hero's head. Its node is active while the hero speaks. */
export class HeroBubbleView extends Component {
  label!: Part<Label>;
  ground!: Part<Node>;
  tail?: Part<Node>;
  private isOfFight = false;
  private sinceFight = 0;
  /** Length of the tail, from 0 for the shortest to 1 for the full length. */
  private tailShare = 1;
  private place!: BubblePlace;

  override onLoad(): void {
    this.place = new BubblePlace(this.node, this.ground);
  }

  /**
   * Shows a text. `duration` and `delay` are in milliseconds. With `atRest`, the bubble also waits until the other heroes have reached
   * their places.
   */
  showBubble(text: string, duration: number, delay: number, atRest = false): void {
    const { node } = this;
    this.reset();
    this.label.string = this.fit(text);
    this.isOfFight = isFightOn();
    this.sinceFight = 0;
    node.active = true;
    const speak = tween(node)
      .to(0.3, { opacity: 255, scale: 1 })
      .delay(duration / 1000)
      .call(() => {
        node.active = false;
      });
    if (atRest && !this.isOfFight) this.startWhenCalm(speak, delay / 1000 + ROOM_CHECK_INTERVAL, MAX_CHECKS);
    else this.startWhenCalm(speak, delay / 1000, 0);
  }
  private startWhenCalm(speak: Tween, wait: number, checks: number): void {
    tween(this.node)
      .delay(wait)
      .call(() => {
        if (checks && isAnybodyBusy()) this.startWhenCalm(speak, ROOM_CHECK_INTERVAL, checks - 1);
        else speak.start();
      })
      .start();
  }
  /**
   * Sizes the bubble to its text, as small as possible since it covers the map. Returns the text, with a long one split into two similar
   * lines.
   */
  protected fit(text: string): string {
    const { ground, label } = this;
    const lines = splitLines(text);
    label.node.width = 8 + 20 * Math.min(MAX_LINE_LENGTH, Math.max(...lines.map(({ length }) => length)));
    ground.setSize(24 + label.node.width, lines.length > 1 ? 80 : 50);
    label.node.y = ground.y = 18 + ground.height / 2;
    return lines.join('\n');
  }
  reset(): void {
    stopTweens(this.node);
    this.node.opacity = 0;
    this.node.setScale(0.2);
  }
  override onDisable(): void {
    this.place.end();
  }

  override update(dt: number): void {
    if (this.isOutdated(dt)) this.node.active = false;
    else if (this.node.opacity > 0) this.keepClear(dt);
  }
  /** True if the text no longer fits: small talk ends when a fight starts, and remarks about a fight end shortly after it. */
  protected isOutdated(dt: number): boolean {
    const isFight = isFightOn();
    this.sinceFight = isFight ? 0 : this.sinceFight + dt;
    return this.isOfFight ? this.sinceFight > FIGHT_TALK_SECONDS : isFight;
  }
  protected keepClear(dt: number): void {
    const { node, place } = this;
    place.follow(dt);
    // While the bubble grows, the tween sets its opacity.
    if (node.scale === 1) {
      const step = place.isOnWay ? -FADE_SPEED * dt : FADE_SPEED * dt;
      node.opacity = Math.max(MOVING_OPACITY, Math.min(255, node.opacity + step));
    }
    this.pointAtSpeaker(dt);
  }
  private pointAtSpeaker(dt: number): void {
    const { node, tail, place } = this;
    if (!tail) return;
    const { root, chest } = place;
    const [x, y] = [chest.x - root.x, chest.y - root.y];
    const fullLength = Math.max(0, Math.min(MAX_TAIL_LENGTH, Math.hypot(x, y) - TAIL_GAP));
    const shortLength = Math.min(MIN_TAIL_LENGTH, fullLength);
    this.tailShare = Math.max(0, Math.min(1, this.tailShare + (place.isTailFree ? STRETCH_SPEED : -STRETCH_SPEED) * dt));
    tail.setPosition(root.x - node.x, root.y - node.y);
    tail.height = shortLength + this.tailShare * (fullLength - shortLength);
    tail.angle = (Math.atan2(x, -y) * 180) / Math.PI;
  }
}

/** Splits a long text in two at a punctuation mark near its middle, else in the middle. */
function splitLines(text: string): string[] {
  if (text.length <= MAX_LINE_LENGTH) return [text];
  const half = Math.ceil(text.length / 2);
  const pauses = [...text.matchAll(/[，。！？…]+/g)].map(({ index, 0: { length } }) => index + length);
  const end = pauses.find(at => Math.abs(at - half) < 3) ?? half;
  return [text.slice(0, end), text.slice(end)];
}
