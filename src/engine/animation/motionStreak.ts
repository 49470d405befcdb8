import { Component } from '../component';
import type { Point } from '../node';

interface Joint extends Point {
  age: number;
}

const maxJoints = 24;

/** A trail that fades behind the moving node. */
export class MotionStreak extends Component {
  /** Seconds until a piece has faded. */
  seconds = 0.3;
  lineWidth = 16;
  colour = 0xffffff;
  /** The least distance between two joints of the trail. */
  minStep = 6;
  /** The farthest that the node can move in one frame. A longer move counts as a jump and clears the trail. */
  maxStep = 200;
  /** The joints of the trail, the newest first, in the scene's space. */
  private readonly joints: Joint[] = [];
  private readonly points = new Float32Array(2 * maxJoints);
  private readonly head: Point = { x: 0, y: 0 };
  private readonly localPoint: Point = { x: 0, y: 0 };
  private isDrawn = false;

  override onEnable(): void {
    this.reset();
  }
  override onDisable(): void {
    this.reset();
  }
  /** Clears the trail. */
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
    const { joints, points, localPoint } = this;
    const visible = joints.length > 1;
    if (!visible && !this.isDrawn) return;
    this.isDrawn = visible;
    for (let i = 0; i < joints.length; i++) {
      this.node.toLocal(joints[i].x, joints[i].y, localPoint);
      points[2 * i] = localPoint.x;
      points[2 * i + 1] = localPoint.y;
    }
    this.node.view.streak(points, joints.length, this.lineWidth, this.colour);
  }
}
