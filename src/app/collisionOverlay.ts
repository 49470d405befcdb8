/*
 * Draws the bodies of a quad tree as outlines on a `Graphics` that a tool supplies.
 * `onDrawQuadTree` walks the cells and hands bodies that have a node to `drawBody`. Drawing adds
 * to what is already on the surface until `onCleanQuadTree` empties it, so a fresh picture needs
 * that call first. The imports are types, so they load no battle code.
 */
import type { UnitCollision } from '#battle/units/collision/UnitCollision';
import type { TreeCell } from '#battle/units/collision/UnitQuadTree';
import type { Node } from '#engine/node';
import type { Graphics, Paint } from '#engine/widgets/graphics';

const green: Paint = { line: 0x00ff00, lineWidth: 2 };
const red: Paint = { line: 0xff0000, lineWidth: 2 };
const heroReach = 50;

/** Draws the collision areas of units for developers. Does nothing unless a tool has set `surface`. */
export const collisionOverlay = {
  surface: null as Graphics | null,

  onDrawQuadTree(cells: readonly TreeCell[]): void {
    // Positions are worked out in the space of the surface's parent, so nothing is drawn while the
    // surface has none. `isValid` covers a surface that was destroyed but is still set.
    const space = this.surface?.isValid && this.surface.node.parent;
    if (!space) return;
    for (const cell of cells) {
      // A split cell may hold bodies of its own, so they are drawn in addition to those of its
      // quarters.
      if (cell.isSplit) this.onDrawQuadTree(cell.quarters);
      // `count` says how many records are in use, and entries beyond it are ignored: with a
      // `count` of 2, a third record isn't drawn.
      for (const body of cell.records.slice(0, cell.count)) if (body.collisionNode) this.drawBody(space, body, body.collisionNode);
    }
  },
  onCleanQuadTree(): void {
    if (this.surface?.isValid) this.surface.clear();
  },

  // Goes through world coordinates, since the body's node and the surface may have different
  // parents. The sizes are used as they are, without scaling.
  drawBody(space: Node, { w, h, isHero }: UnitCollision, node: Node): void {
    const world = node.toWorld(0, 0);
    const { x, y } = space.toLocal(world.x, world.y);
    // The body's position is the middle of its area: at (100, 80) with a size of 40 by 20, the
    // green frame starts at (80, 70). The red dot marks the position itself. `surface` can't be
    // null here, since `onDrawQuadTree` has checked it.
    this.surface!.rect(x - w / 2, y - h / 2, w, h, green).rect(x, y, 1, 1, red);
    if (isHero) this.surface!.circle(x, y, heroReach, red);
  },
};
