/** The part of PathFinding.js that the benchmark uses. */
declare module 'pathfinding' {
  class Grid {
    /** Rows of cells; 1 is blocked. */
    constructor(matrix: number[][]);
    /**
     * A search leaves its marks in the nodes, such as `closed` and `parent`, so a grid serves for
     * one search only.
     */
    clone(): Grid;
    readonly nodes: { opened?: boolean; closed?: boolean; h?: number; parent?: unknown }[][];
  }
  class AStarFinder {
    constructor(options: { diagonalMovement: number; heuristic: (dx: number, dy: number) => number });
    /**
     * Gives the points as pairs of x and y, both ends included, or an empty array without a way.
     */
    findPath(fromX: number, fromY: number, toX: number, toY: number, grid: Grid): number[][];
  }
  const library: {
    Grid: typeof Grid;
    AStarFinder: typeof AStarFinder;
    DiagonalMovement: { Always: number };
    Heuristic: { manhattan(dx: number, dy: number): number };
  };
  export default library;
}
