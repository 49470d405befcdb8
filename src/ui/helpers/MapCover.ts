import { Component } from '#engine/component';
import { nodeToScreen, screenToNode } from '#engine/input/touch';
import type { Node, Point } from '#engine/node';
import { findService } from '#framework/services';

/** From a hero's feet to his brow. */
const BROW = 85;

/** The edges of a part of a node, in its own space. */
export interface Area {
  readonly left: number;
  readonly right: number;
  readonly bottom: number;
  readonly top: number;
}

const covers = new Set<Node>();
const low: Point = { x: 0, y: 0 };
const high: Point = { x: 0, y: 0 };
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
  /** Whether a hero's face lies under a part of a node of the interface. */
  static hidesHero(node: Node, { left, right, bottom, top }: Area): boolean {
    const heroes = findService('GameMapManager')?.CurMapView?.getHeroUnitList() ?? [];
    if (!heroes.length) return false;
    nodeToScreen(node, left, bottom, low);
    nodeToScreen(node, right, top, high);
    return heroes.some(({ node: hero }) => {
      if (!hero.activeInHierarchy) return false;
      const { x, y } = nodeToScreen(hero, 0, BROW, spot);
      return x > low.x && x < high.x && y > low.y && y < high.y;
    });
  }
}
