import { Component } from '#engine/component';
import type { Part } from '#engine/parts';
import type { SpriteFrame } from '#engine/picture';
import { Sprite } from '#engine/widgets/sprite';

/** Shows pictures in turn on the node's sprite. */
export class Flipbook extends Component {
  frames!: Part<readonly SpriteFrame[]>;
  /** How long each picture stays. */
  seconds = 1 / 30;
  private time = 0;

  override update(dt: number): void {
    this.time += dt;
    const { frames } = this;
    this.node.need(Sprite).frame = frames[Math.floor(this.time / this.seconds) % frames.length];
  }
}
