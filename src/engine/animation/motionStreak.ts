import type { Shape } from '../backend';
import { Component } from '../component';
import type { Point } from '../node';

interface Joint extends Point {
  age: number;
}
type Line = Extract<Shape, { kind: 'line' }> & { points: number[]; lineWidth: number; alpha: number; line: number };

const maxJoints = 12;

/** A trail that fades behind the moving node. */
export class MotionStreak extends Component {
  /** Seconds until a piece has faded. */
  seconds = 0.3;
  lineWidth = 16;
  colour = 0xffffff;
  /** Shorter steps lengthen the last piece. */
  minStep = 6;
  /** Who goes further in one frame has jumped, and draws no trail between. */
  maxStep = 200;
  /** The newest first, in the scene's space. */
  private readonly joints: Joint[] = [];
  private readonly lines: Line[] = [];
  private readonly place: Point = { x: 0, y: 0 };
  private drawn = false;

  override onEnable(): void {
    this.reset();
  }
  override onDisable(): void {
    this.reset();
  }
  /** Forgets the trail: after moving the node by hand. */
  reset(): void {
    this.joints.length = 0;
    this.draw();
  }

  override lateUpdate(dt: number): void {
    const { joints, place } = this;
    for (const joint of joints) joint.age += dt;
    while (joints.length && joints[joints.length - 1].age > this.seconds) joints.pop();
    this.node.toWorld(0, 0, place);
    const head = joints[0];
    const step = head ? Math.hypot(place.x - head.x, place.y - head.y) : 0;
    if (step > this.maxStep) joints.length = 0;
    if (!joints.length || step >= this.minStep) {
      const joint = joints.length === maxJoints ? joints.pop()! : { x: 0, y: 0, age: 0 };
      joint.x = place.x;
      joint.y = place.y;
      joint.age = 0;
      joints.unshift(joint);
    }
    this.draw();
  }

  private draw(): void {
    const { joints, lines } = this;
    const count = Math.max(0, joints.length - 1);
    if (!count && !this.drawn) return;
    this.drawn = count > 0;
    while (lines.length < count) lines.push({ kind: 'line', points: [0, 0, 0, 0], line: 0, lineWidth: 0, alpha: 0 });
    lines.length = count;
    for (let i = 0; i < count; i++) this.join(lines[i], joints[i], joints[i + 1]);
    this.node.view.shapes(lines);
  }
  private join(line: Line, from: Joint, to: Joint): void {
    const { node, place } = this;
    node.toLocal(from.x, from.y, place);
    line.points[0] = place.x;
    line.points[1] = place.y;
    node.toLocal(to.x, to.y, place);
    line.points[2] = place.x;
    line.points[3] = place.y;
    const left = 1 - to.age / this.seconds;
    line.line = this.colour;
    line.lineWidth = this.lineWidth * (0.3 + 0.7 * left);
    line.alpha = 0.7 * left;
  }
}
