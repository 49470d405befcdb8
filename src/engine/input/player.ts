import { director } from '../director';
import type { Node } from '../node';
import { hearsTouches, isWithin } from './hitTest';
import { nodeToScreen, touchInput } from './touch';

const finger = 1000;

function centreOf(node: Node): { x: number; y: number } {
  return nodeToScreen(node, node.left + node.width / 2, node.bottom + node.height / 2);
}
function touchedAt(node: Node): Node | null {
  const { x, y } = centreOf(node);
  return touchInput.findTarget(x, y, hearsTouches);
}

/** Plays like a player, for tests and scripted tours: every touch takes the way of a real one. */
export const player = {
  /** Whether the node and all above it are drawn. A hidden node may still be active. */
  sees(node: Node): boolean {
    for (let n: Node | null = node; n; n = n.parent) if (!n.active || !n.visible) return false;
    return true;
  },
  /** Whether a finger on the middle of the node touches it, something in it or something that contains it. */
  reaches(node: Node): boolean {
    const hit = touchedAt(node);
    return isWithin(hit, node) || isWithin(node, hit);
  },
  /** Taps the middle of a node. Throws when something else would be touched there. */
  tap(node: Node): void {
    const { x, y } = centreOf(node);
    if (!player.reaches(node)) {
      const hit = touchedAt(node);
      throw new Error(`a tap on "${node.name}" at ${x}, ${y} would touch ${hit ? `"${hit.name}"` : 'nothing'}`);
    }
    player.tapAt(x, y);
  },
  tapAt(x: number, y: number): void {
    touchInput.begin(finger, x, y);
    touchInput.end(finger, x, y);
  },
  /** Presses the middle of a node and moves the finger from there, a step each frame. Without `hold` the finger is then lifted. */
  drag(node: Node, dx: number, dy: number, options: { seconds?: number; hold?: boolean; frame?: number } = {}): void {
    const { seconds = 0.2, hold = false, frame = 1 / 60 } = options;
    const { x, y } = centreOf(node);
    const steps = Math.max(1, Math.round(seconds / frame));
    touchInput.begin(finger, x, y);
    for (let i = 1; i <= steps; i++) {
      touchInput.move(finger, x + (dx * i) / steps, y + (dy * i) / steps);
      director.tick(frame);
    }
    if (!hold) touchInput.end(finger, x + dx, y + dy);
  },
  release(): void {
    const touch = touchInput.touches.find(t => t.id === finger);
    if (touch) touchInput.end(finger, touch.x, touch.y);
  },
  /** Lets time pass. */
  wait(seconds: number, frame = 1 / 60): void {
    for (let left = seconds; left > 1e-9; left -= frame) director.tick(Math.min(frame, left));
  },
};
