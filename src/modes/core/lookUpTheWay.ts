import { Component } from '#engine/component';
import type { Point } from '#engine/node';
import { screen } from '#engine/screen';
import type { BaseMapManager } from '#map/core/BaseMapManager';
import { riseOf } from './frameFight';

/** Pixels of the map from the end of the way up to the crown of who guards it. */
const GUARD = 190;
/** The team's place from the top, as a share of the screen, where the guard is seen, too: any lower, it would stand on the stick. */
const LOWEST = 0.67;

/** The camera follows the team by itself. This adds how far it stands above it. */
class WayFrame extends Component {
  map!: BaseMapManager;
  from = 0;
  to = 0;
  private rise = 0;

  override lateUpdate(): void {
    const { GameMapCamera: camera } = this.map;
    const team = this.map.getTeamUnitPos();
    if (!team) return;
    const left = Math.max(0, Math.min(1, (this.to - team.y) / (this.to - this.from)));
    const rise = left * this.whole(camera.ratioToUI);
    if (rise === this.rise) return;
    camera.moveTo({ x: camera.node.x, y: camera.node.y + rise - this.rise });
    this.rise = rise;
  }
  /** Tall screens show the whole way. */
  private whole(times: number): number {
    const up = this.to - this.from + GUARD;
    return Math.max(riseOf(times), up * times < LOWEST * screen.height ? up - screen.height / 2 / times : 0);
  }
}

/**
 * For a map whose way leads up to its end. At the start the team stands low on the screen, which shows who comes next in place of the wood
 * behind it. The nearer the end, the nearer it stands to the middle.
 */
export function lookUpTheWay(map: BaseMapManager, end: Readonly<Point> | undefined): void {
  const [view, start] = [map.MapView, map.getTeamUnitPos()];
  if (view && start && end && end.y > start.y) view.node.addComponent(WayFrame, { map, from: start.y, to: end.y });
}
