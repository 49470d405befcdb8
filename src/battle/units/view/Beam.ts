import { stopTweens, tween } from '#engine/animation/tween';
import type { Node, Point } from '#engine/node';
import { AudioManager } from '#framework/audio/AudioManager';
import { AudioNames } from '#framework/lists/AudioNames';
import type { Tint } from './Tint';

const HEIGHT = 450;

/** The beam of light in which a unit drops from the sky or rises into it. */
export class Beam {
  private readonly node: Node;
  private readonly rest: Readonly<Point>;
  private readonly body: Node;
  private readonly tint: Tint;
  /** Callbacks for the end of the animation. If a new animation interrupts the current one, they are called at the end of the new one. */
  private readonly callbacks: (() => void)[] = [];

  constructor(node: Node, rest: Readonly<Point>, body: Node, tint: Tint) {
    this.node = node;
    this.rest = rest;
    this.body = body;
    this.tint = tint;
    this.stop();
  }

  /** Drops the unit within about 0.3 seconds. */
  drop(done: () => void): void {
    const { node, body, tint, rest } = this;
    this.callbacks.push(done);
    this.begin(AudioNames.HERO_TELEPORT_IN, HEIGHT, 0.3, 1.2);
    tint.addColor = 1;
    body.active = false;
    tween(node).to(0.01, { opacity: 255 }, 'sineOut').start();
    tween(node).to(0.2, { y: rest.y }, 'sineOut').start();
    tween(node)
      .delay(0.01)
      .to(0.128, { scaleX: 0.9, scaleY: 1.9 }, 'sineOut')
      .to(0.064, { scaleX: 0.8, scaleY: 0.5 }, 'sineOut')
      .call(() => {
        node.active = false;
        body.active = true;
      })
      .sequence(tween(tint).to(0.1, { addColor: 0 }))
      .call(() => this.end())
      .start();
  }

  /** Lifts the unit within about 0.4 seconds, after which it is hidden. */
  lift(done: () => void): void {
    const { node, body, tint, rest } = this;
    this.callbacks.push(done);
    this.begin(AudioNames.HERO_TELEPORT_OUT, 0, 1, 1);
    body.active = true;
    tween(node)
      .to(0.064, { opacity: 255, scaleX: 1.2, scaleY: 0.8 }, 'quadIn')
      .to(0.128, { scaleX: 0.6, scaleY: 1.9 }, 'quadIn')
      .to(0.192, { scaleX: 0.05, scaleY: 0.9 }, 'quadIn')
      .start();
    tween(node)
      .delay(0.064)
      .sequence(tween(tint).to(0.1, { addColor: 1 }))
      .call(() => (body.active = false))
      .start();
    tween(node)
      .to(0.384, { y: rest.y + HEIGHT }, 'quadIn')
      .call(() => {
        node.active = false;
        this.end();
      })
      .start();
  }

  stop(): void {
    stopTweens(this.node);
    this.node.active = false;
  }

  private end(): void {
    for (const done of this.callbacks.splice(0)) done();
  }

  private begin(sound: string, above: number, scaleX: number, scaleY: number): void {
    const { node, rest } = this;
    stopTweens(node);
    node.active = true;
    node.opacity = 0;
    node.setScale(scaleX, scaleY);
    node.setPosition(rest.x, rest.y + above);
    this.tint._setAddColor(255, 255, 255);
    AudioManager.Instance.playSoundWithPath(sound);
  }
}
