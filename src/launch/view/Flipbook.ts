import { Component } from '#engine/component';
import type { Part } from '#engine/parts';
import type { SpriteFrame } from '#engine/picture';
import { Sprite } from '#engine/widgets/sprite';

/** Shows pictures one after another on the node's sprite, in a loop. */
export class Flipbook extends Component {
  frames!: Part<readonly SpriteFrame[]>;
  /** Seconds that each picture stays. */
  seconds = 1 / 30;
  private time = 0;

  override update(dt: number): void {
    this.time += dt;
    const { frames } = this;
    this.node.need(Sprite).frame = frames[Math.floor(this.time / this.seconds) % frames.length];
  }
}
