import { stopTweens, type Tween, tween } from '#engine/animation/tween';
import { Component } from '#engine/component';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { currentView } from '../core/currentMap';
import { isFightOn } from '../core/isFightOn';
import { ROOM_LOOK } from './makeRoom';
import { PlaceForWords, TAIL } from './PlaceForWords';

/** The most letters in a line. */
const LINE = 12;
/** Pixels from a speaker's chest to the end of the bubble's tail: beside his hat, his arms or his feet. */
const SHORT = 55;
/** Pixels of the tail that are left to show the direction, while a face or another's words are under it. */
const STUB = 24;
/** How much the scale changes in a second as the bubble shrinks and grows. */
const STRETCH = 5;
/** How much the opacity of words changes in a second. */
const FADE = 1200;
/** Seconds after a fight in which what was said of it may still be read: a victory needs no calls for help. */
const ECHO = 0.7;
/** The opacity of words on their way to another place, so that the faces that they cross are seen. */
const FAINT = 110;
/**
 * How many times a hero who has just arrived looks at most whether all have found their places, before he speaks. His words would go to and
 * fro with them.
 */
const PATIENCE = 24;
const isAnybodyBusy = (): boolean =>
  currentView()
    .getLiveHeroList()
    .some(hero => {
      const { needMove, follow } = hero.getUnitController();
      return !follow?.isFollowTeam && (needMove || !hero.isIdleState());
    });

/** The words over a hero's head. The node is active while he speaks. */
export class HeroBubbleView extends Component {
  label!: Part<Label>;
  ground!: Part<Node>;
  tail?: Part<Node>;
  private isOfFight = false;
  private sinceFight = 0;
  /** How much of the tail is shown: from 0, a stub, to 1, up to the speaker. */
  private tailShare = 1;
  private place!: PlaceForWords;

  override onLoad(): void {
    this.place = new PlaceForWords(this.node, this.ground);
  }

  /** Shows words; the times are in milliseconds. A hero `atRest` waits until the others have found their places. */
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
    if (atRest && !this.isOfFight) this.swell(speak, delay / 1000 + ROOM_LOOK, PATIENCE);
    else this.swell(speak, delay / 1000, 0);
  }
  private swell(speak: Tween, wait: number, looks: number): void {
    tween(this.node)
      .delay(wait)
      .call(() => {
        if (looks && isAnybodyBusy()) this.swell(speak, ROOM_LOOK, looks - 1);
        else speak.start();
      })
      .start();
  }
  /**
   * Fits the paper to its words. It hides those behind it, so it is no larger than the words, and a long text has two lines of much the
   * same length.
   */
  protected fit(text: string): string {
    const { ground, label } = this;
    const lines = inLines(text);
    label.node.width = 8 + 20 * Math.min(LINE, Math.max(...lines.map(({ length }) => length)));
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
  /** Small talk ends where a fight begins, and talk of a fight with it. */
  protected isOutdated(dt: number): boolean {
    const isFight = isFightOn();
    this.sinceFight = isFight ? 0 : this.sinceFight + dt;
    return this.isOfFight ? this.sinceFight > ECHO : isFight;
  }
  protected keepClear(dt: number): void {
    const { node, place } = this;
    place.follow(dt);
    // A growing bubble has its opacity from the tween.
    if (node.scale === 1) {
      const step = place.isOnWay ? -FADE * dt : FADE * dt;
      node.opacity = Math.max(FAINT, Math.min(255, node.opacity + step));
    }
    this.pointAtSpeaker(dt);
  }
  private pointAtSpeaker(dt: number): void {
    const { node, tail, place } = this;
    if (!tail) return;
    const { root, chest } = place;
    const [x, y] = [chest.x - root.x, chest.y - root.y];
    const whole = Math.max(0, Math.min(TAIL, Math.hypot(x, y) - SHORT));
    const stub = Math.min(STUB, whole);
    this.tailShare = Math.max(0, Math.min(1, this.tailShare + (place.isTailFree ? STRETCH : -STRETCH) * dt));
    tail.setPosition(root.x - node.x, root.y - node.y);
    tail.height = stub + this.tailShare * (whole - stub);
    tail.angle = (Math.atan2(x, -y) * 180) / Math.PI;
  }
}

/** Breaks a long text in two where the speaker takes breath, if that is near its middle. */
function inLines(text: string): string[] {
  if (text.length <= LINE) return [text];
  const half = Math.ceil(text.length / 2);
  const breaths = [...text.matchAll(/[，。！？…]+/g)].map(({ index, 0: { length } }) => index + length);
  const end = breaths.find(at => Math.abs(at - half) < 3) ?? half;
  return [text.slice(0, end), text.slice(end)];
}
