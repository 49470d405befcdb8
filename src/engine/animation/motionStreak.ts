import type { Shape } from '../backend';
import { Component } from '../component';
import type { Point } from '../node';

interface Joint extends Point {
  age: number;
}
interface Layer {
  readonly kind: 'line';
  readonly points: number[];
  line: number;
  lineWidth: number;
  alpha: number;
}

const maxJoints = 24;
/** The trail is drawn as lines one over the other, each shorter and wider: so it fades and tapers without a seam. */
const layerCount = 6;
const layerAlpha = 0.22;
const thinnest = 0.25;

/** A trail that fades behind the moving node. */
export class MotionStreak extends Component {
  /** Seconds until a piece has faded. */
  seconds = 0.3;
  lineWidth = 16;
  colour = 0xffffff;
  /** Shorter steps only lengthen the first piece. */
  minStep = 6;
  /** Who goes further in one frame has jumped, and draws no trail between. */
  maxStep = 200;
  /** The newest first, in the scene's space. */
  private readonly joints: Joint[] = [];
  private readonly layers: Layer[] = Array.from({ length: layerCount }, () => ({
    kind: 'line',
    points: [],
    line: 0,
    lineWidth: 0,
    alpha: layerAlpha,
  }));
  private readonly head: Point = { x: 0, y: 0 };
  private readonly local: Point = { x: 0, y: 0 };
  private drawn = false;

  override onEnable(): void {
    this.reset();
  }
  override onDisable(): void {
    this.reset();
  }
  /** Forgets the trail. */
  reset(): void {
    this.joints.length = 0;
    this.draw();
  }

  override lateUpdate(dt: number): void {
    const { joints, head } = this;
    for (const joint of joints) joint.age += dt;
    while (joints.length && joints[joints.length - 1].age > this.seconds) joints.pop();
    const { x, y } = head;
    this.node.toWorld(0, 0, head);
    if (joints.length && Math.hypot(head.x - x, head.y - y) > this.maxStep) joints.length = 0;
    if (!joints.length || Math.hypot(head.x - joints[0].x, head.y - joints[0].y) >= this.minStep) this.addJoint();
    this.draw();
  }

  private addJoint(): void {
    const { joints, head } = this;
    const joint = joints.length === maxJoints ? joints.pop()! : { x: 0, y: 0, age: 0 };
    joint.x = head.x;
    joint.y = head.y;
    joint.age = 0;
    joints.unshift(joint);
  }

  private draw(): void {
    const { joints, layers, local } = this;
    const visible = joints.length > 1;
    if (!visible && !this.drawn) return;
    this.drawn = visible;
    if (!visible) {
      this.node.view.shapes(nothing);
      return;
    }
    for (let i = 0; i < layerCount; i++) {
      const share = 1 - i / layerCount;
      layers[i].points.length = 0;
      layers[i].line = this.colour;
      layers[i].lineWidth = this.lineWidth * (1 - (1 - thinnest) * share);
    }
    for (let j = 0; j < joints.length; j++) {
      this.node.toLocal(joints[j].x, joints[j].y, local);
      const left = joints[j].age / this.seconds;
      // Two points at least: a line of one has no direction.
      for (let i = 0; i < layerCount; i++) if (j < 2 || left <= 1 - i / layerCount) layers[i].points.push(local.x, local.y);
    }
    this.node.view.shapes(layers);
  }
}
const nothing: readonly Shape[] = [];
