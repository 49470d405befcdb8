import { Component } from '#engine/component';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { sound } from '../common/effects';
import { ActivityLuckyTurnTableModule } from './ActivityLuckyTurnTableModule';
import { WheelArcs } from './WheelArcs';

/** Lights the slots to which the arrows point. */
export class ActivityLuckyTurnTableNormalHighLightController extends Component {
  /** The lights by slot key: first the normal slots, then the big ones. */
  highLights!: Part<readonly Node[]>;
  /** The slots' arcs on the displayed wheel. */
  arcs = new WheelArcs();
  /** The key of the lit slot, by arrow. */
  private readonly lit: number[] = [];

  initAngleRanges(): void {
    const bigs = [...ActivityLuckyTurnTableModule.Instance.Data.curBigRewardTurnTableInfos];
    this.arcs = new WheelArcs(bigs.flatMap(([position, { Inventory }]) => (Inventory ? [position] : [])));
    this.hide();
  }
  calculate(arrow: number, angle: number): void {
    const key = this.arcs.keyAt(angle);
    const former = this.lit[arrow];
    if (key === former) return;
    this.lit[arrow] = key;
    if (former !== undefined && !this.lit.includes(former)) this.highLights[former].active = false;
    this.highLights[key].active = true;
    sound('CHAMBER_LIGHT_ANIMATE');
  }
  hide(): void {
    this.lit.length = 0;
    for (const light of this.highLights) light.active = false;
  }
}
