import type { ClipAnimation } from '#engine/animation/clipAnimation';
import { Component } from '#engine/component';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';

/** Angle of the beam to each slot, in degrees. */
const rotationMap: Readonly<Record<number, number>> = { 1: 62, 2: 91, 3: 116, 4: -63, 5: -88, 6: -116 };

/** A beam from the centre to one of six slots around it. */
export class FlashItem extends Component {
  flashNode!: Part<Node>;
  flashAnimation!: Part<ClipAnimation>;

  override onLoad(): void {
    this.setVisiable(false);
  }
  setView(slot: number): void {
    this.flashNode.angle = rotationMap[slot] ?? 0;
    this.setVisiable(false);
  }
  play(): void {
    this.setVisiable(true);
    this.flashAnimation.play('FlashItem');
  }
  setVisiable(on: boolean): void {
    this.flashNode.active = on;
  }
}
