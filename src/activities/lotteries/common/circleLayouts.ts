import { Component } from '#engine/component';
import type { Point } from '#engine/node';

/** Calculates angles for items at equal steps around a centre, in degrees counter-clockwise. */
export class LuckyTurnTableRotateLayout extends Component {
  count = 6;
  offsetAngle = 0;

  getAngleByIndex(index: number): number {
    return (360 / this.count) * index + this.offsetAngle;
  }
}

/** Places child nodes on a circle. An angle of 0 degrees is to the right. */
export class LuckyTurnTableLayout extends LuckyTurnTableRotateLayout {
  radiusLength = 100;

  getPosByIndex(index: number): Point {
    const turn = (this.getAngleByIndex(index) * Math.PI) / 180;
    return { x: this.radiusLength * Math.cos(turn), y: this.radiusLength * Math.sin(turn) };
  }
  override onLoad(): void {
    for (let index = 0; index < this.count; index++) this.place(index);
  }
  protected place(index: number): void {
    const { x, y } = this.getPosByIndex(index);
    this.node.children[index]?.setPosition(x, y);
  }
}

/** Places the parts of large prizes. Each has a "bg" that is turned to the prize's angle, and an "item" that is moved out to the rim. */
export class LuckyTurnTableBigRewardLayout extends LuckyTurnTableLayout {
  override radiusLength = 264;
  originalOffsetAngle = 0;

  override getAngleByIndex(index: number): number {
    return super.getAngleByIndex(index) + this.originalOffsetAngle;
  }
  protected override place(index: number): void {
    const cell = this.node.child(String(index));
    const { x, y } = this.getPosByIndex(index);
    const bg = cell?.child('bg');
    if (bg) bg.angle = this.getAngleByIndex(index);
    cell?.child('item')?.setPosition(x, y);
  }
}
