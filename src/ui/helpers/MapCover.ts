import { Component } from '#engine/component';
import { nodeToScreen, screenToNode } from '#engine/input/touch';
import type { Node, Point } from '#engine/node';

const covers = new Set<Node>();
const spot: Point = { x: 0, y: 0 };

/** Stands over the map and leaves nothing to read below it. */
export class MapCover extends Component {
  override onEnable(): void {
    covers.add(this.node);
  }
  override onDisable(): void {
    covers.delete(this.node);
  }

  /** Whether something lies over a point of a node on the map. */
  static lies(node: Node, x: number, y: number): boolean {
    const at = nodeToScreen(node, x, y, spot);
    const { x: screenX, y: screenY } = at;
    for (const cover of covers) if (cover.contains(screenToNode(cover, screenX, screenY, spot))) return true;
    return false;
  }
}
