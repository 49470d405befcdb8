import type { Shape } from '../backend';
import { Component } from '../component';
import { director } from '../director';

export interface Paint {
  fill?: number;
  line?: number;
  lineWidth?: number;
  /** From 0 to 1. */
  alpha?: number;
}

/** Plain shapes in the node's own space. */
export class Graphics extends Component {
  private shapes: Shape[] = [];
  private queued = false;

  clear(): this {
    this.shapes = [];
    return this.changed();
  }
  /** Draws a box from its lower left corner. */
  rect(x: number, y: number, width: number, height: number, paint: Paint & { radius?: number }): this {
    this.shapes.push({ kind: 'rect', x, y, width, height, ...paint });
    return this.changed();
  }
  circle(x: number, y: number, radius: number, paint: Paint): this {
    this.shapes.push({ kind: 'circle', x, y, radius, ...paint });
    return this.changed();
  }
  /** Draws a line through `points`, x and y in turn. */
  line(points: readonly number[], line: number, lineWidth: number, alpha = 1): this {
    this.shapes.push({ kind: 'line', points, line, lineWidth, alpha });
    return this.changed();
  }

  override onEnable(): void {
    this.changed();
  }
  private changed(): this {
    if (this.node && this.isRunning && !this.queued) {
      this.queued = true;
      director.unsettled.push(this);
    }
    return this;
  }
  /** @internal */
  settle(): void {
    this.queued = false;
    if (this.node.isValid) this.node.view.shapes(this.shapes);
  }
}
