import type { Point } from '#engine/node';
import type { TiledMap } from '#engine/tiled/tiledMap';
import { services } from '#framework/services';
import { type BlockMap, thirdCellKey } from '../tiles/blockPolygons';
import { AStarFinder, type Path } from './AStarFinder';

interface Walker {
  /** The returned point is shared, and may change with the next call on any unit. */
  getTripleTilePos(): Readonly<Point>;
}

/** Finds paths on one map, near the team. Return unused paths with `AStarFinder.freePath`. */
export class PathFindManager {
  private finder: AStarFinder | null = null;
  private team: Walker | null = null;

  init(map: TiledMap | null, team: Walker | null, blocks: BlockMap): void {
    this.team = team;
    if (!map) return;
    const layer = map.getLayer('blockLayer');
    this.finder = new AStarFinder((x, y) => !blocks.has(thirdCellKey(x, y)) && !layer?.getTileGIDAt(Math.floor(x / 3), Math.floor(y / 3)));
  }

  /** Finds a path between two third-cells. */
  findPathWithTilePos(fromX: number, fromY: number, toX: number, toY: number, isLarge = false): Path | null {
    if (fromX === toX && fromY === toY) return AStarFinder.allocPath(toX, toY);
    if (!this.finder || !this.team) return null;
    const { x, y } = this.team.getTripleTilePos();
    return this.finder.findPath(x, y, fromX, fromY, toX, toY, isLarge);
  }
  /** Finds a path between two positions on the map. */
  findPathWithPos(fromX: number, fromY: number, toX: number, toY: number): Path | null {
    const view = services.GameMapManager.CurMapView;
    if (!view) return null;
    const { x, y } = view.tileTriplePosFromLocalPos(fromX, fromY);
    const to = view.tileTriplePosFromLocalPos(toX, toY);
    return this.findPathWithTilePos(x, y, to.x, to.y);
  }
  findPathWithUnit(from: Walker, target: Walker): Path | null {
    const { x, y } = from.getTripleTilePos();
    const to = target.getTripleTilePos();
    return this.findPathWithTilePos(x, y, to.x, to.y);
  }
}
