import type { Node } from '#engine/node';
import type { Graphics, Paint } from '#engine/widgets/graphics';

interface Body {
  readonly w: number;
  readonly h: number;
  readonly isHero: boolean;
  readonly collisionNode: Node | null;
}
/** A cell of the tree in which the units' bodies are kept. */
export interface BodyCell {
  readonly _objectAry: readonly Body[];
  readonly _objectLen: number;
  /** Itself once it is parted, then its four parts. */
  readonly _nodeMap: readonly (BodyCell | null | undefined)[];
}

const green: Paint = { line: 0x00ff00, lineWidth: 2 };
const red: Paint = { line: 0xff0000, lineWidth: 2 };
const heroReach = 50;

/** For developers who look for what bumps into what. A tool gives it a surface over the map; without one nothing is drawn. */
export const collisionOverlay = {
  surface: null as Graphics | null,

  onDrawQuadTree(cell: BodyCell): void {
    const space = this.surface?.isValid && this.surface.node.parent;
    if (!space) return;
    for (const body of cell._objectAry.slice(0, cell._objectLen)) if (body.collisionNode) this.drawBody(space, body, body.collisionNode);
    const [isParted, ...parts] = cell._nodeMap;
    if (isParted) for (const part of parts) if (part) this.onDrawQuadTree(part);
  },
  onCleanQuadTree(): void {
    if (this.surface?.isValid) this.surface.clear();
  },

  drawBody(space: Node, { w, h, isHero }: Body, node: Node): void {
    const world = node.toWorld(0, 0);
    const { x, y } = space.toLocal(world.x, world.y);
    this.surface!.rect(x - w / 2, y - h / 2, w, h, green).rect(x, y, 1, 1, red);
    if (isHero) this.surface!.circle(x, y, heroReach, red);
  },
};
