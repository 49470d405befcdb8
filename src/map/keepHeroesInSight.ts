import type { BaseUnit } from '#battle/units/core/BaseUnit';
import { Component } from '#engine/component';
import { nodeToScreen } from '#engine/input/touch';
import type { Point } from '#engine/node';
import { screen } from '#engine/screen';
import type { BaseMapManager } from './BaseMapManager';

/** Speed of the camera: each frame covers the share `FOLLOW_RATE * dt` of the remaining distance. */
export const FOLLOW_RATE = 4;
/** Maximum horizontal speed of the camera, in pixels of the map per second. */
const MAX_SPEED = 320;
/** Minimum distance in pixels between the team and the screen's edge, even if a hero is far away. */
const TEAM_MARGIN = 100;
/** Pixels of the map to show beside a fighter, for its enemies. */
export const HERO_MARGIN = 130;
/** Pixels of the map to show beside a hero who isn't fighting. */
const IDLE_MARGIN = 50;
/** Minimum distance in pixels between the team and the screen's edge while the camera also shows a leader. */
const TEAM_MARGIN_WITH_LEADER = 250;
/** Returns the pixels of the map to show beside a leader. Wide screens need more, since a mode's display covers the corner. */
const leaderMargin = (): number => (screen.width > screen.height ? 300 : 150);

/** Scratch values, reused in each frame so that it allocates nothing. */
const place: Point = { x: 0, y: 0 };
const range = { left: 0, right: 0 };

/** True for a dead unit, which needn't be visible. A dead hero counts only after the last words. */
const isGone = (unit: BaseUnit): boolean => unit.isDeathState() && !(unit.isHero() && unit.getUnitController().isBubbleActive());

/**
 * Returns the horizontal range of the screen that contains all living battle units. `beside` is added on both sides of each unit, or
 * `besideIdle` if the unit isn't fighting; both are in pixels of the map. The result is reused by the next call.
 */
export function rangeOfUnits(
  { MapView, GameMapCamera }: BaseMapManager,
  heroesOnly: boolean,
  beside: number,
  besideIdle = beside,
): typeof range {
  range.left = Infinity;
  range.right = -Infinity;
  for (const unit of (heroesOnly ? MapView?.getHeroUnitList() : MapView?.getUnitList()) ?? []) {
    if (!unit.isBattleUnit() || isGone(unit)) continue;
    const { x } = nodeToScreen(unit.node, 0, 0, place);
    const margin = (unit.isCombatState() ? beside : besideIdle) * GameMapCamera.ratioToUI;
    range.left = Math.min(range.left, x - margin);
    range.right = Math.max(range.right, x + margin);
  }
  return range;
}
function moveSideways({ GameMapCamera: camera }: BaseMapManager, beyond: number, dt: number): void {
  const step = (beyond / camera.ratioToUI) * Math.min(1, FOLLOW_RATE * dt);
  if (!step) return;
  place.x = camera.node.x + Math.max(-MAX_SPEED * dt, Math.min(MAX_SPEED * dt, step));
  place.y = camera.node.y;
  camera.moveTo(place);
}
/** Returns the largest zoom at which the team and a leader are both visible. `aside` is their horizontal distance in pixels of the map. */
export const maxZoomWithLeader = (aside: number): number => (screen.width - TEAM_MARGIN_WITH_LEADER) / (Math.abs(aside) + leaderMargin());

/** Moves the camera horizontally, to show a range that extends beyond the screen. */
export function showRange(map: BaseMapManager, { left, right }: Readonly<typeof range>, dt: number): void {
  if (left > right) return;
  const { width } = screen;
  moveSideways(map, right - left > width ? (left + right - width) / 2 : Math.min(left, 0) + Math.max(right - width, 0), dt);
}

class TeamFrame extends Component {
  map!: BaseMapManager;
  sideMargin = 0;
  findLeader?: () => BaseUnit | undefined;

  override lateUpdate(dt: number): void {
    const { MapView: view } = this.map;
    const team = this.map.getTeamUnit()?.node;
    // Teleports and previews control the camera themselves. Previews of the tutorial don't pause the map.
    if (!view || !team || view.isPaused() || this.map.GameMapCamera.isAway) return;
    const { x } = nodeToScreen(team, 0, 0, place);
    const toLeader = this.reachToLeader(x);
    if (view.isSteered) {
      const half = screen.width / 2;
      // Moves only as far as the leader needs. If the leader is near, the team is centred.
      moveSideways(this.map, x - half + Math.min(0, toLeader + half) + Math.max(0, toLeader - half), dt);
      return;
    }
    let seen = rangeOfUnits(this.map, true, this.sideMargin);
    // If there isn't enough room, leave out the space beside heroes who don't fight.
    const isCrowded = seen.right - seen.left > screen.width;
    if (isCrowded && view.getHeroUnitList().some(hero => hero.isCombatState()))
      seen = rangeOfUnits(this.map, true, this.sideMargin, IDLE_MARGIN);
    if (toLeader < 0) seen.left = Math.min(seen.left, x + toLeader);
    else if (toLeader > 0) seen.right = Math.max(seen.right, x + toLeader);
    const farthest = screen.width - TEAM_MARGIN;
    seen.left = Math.max(seen.left, x - farthest);
    seen.right = Math.min(seen.right, x + farthest);
    showRange(this.map, seen, dt);
  }
  /** Returns the distance in pixels of the screen from the team to the far side of the leader; negative to the left, 0 without a leader. */
  private reachToLeader(team: number): number {
    const leader = this.findLeader?.();
    if (!leader) return 0;
    const distance = nodeToScreen(leader.node, 0, 0, place).x - team;
    const room = leaderMargin() * this.map.GameMapCamera.ratioToUI;
    return Math.sign(distance) * Math.min(Math.abs(distance) + room, screen.width - TEAM_MARGIN_WITH_LEADER);
  }
}
/**
 * Moves the camera horizontally, so that heroes who leave the team to fight or gather stay visible. When the player steers, it returns to
 * the team. A leader returned by `findLeader` stays visible as well. `keepFightInSight` handles vertical movements and the zoom.
 */
export function keepHeroesInSight(map: BaseMapManager, sideMargin = HERO_MARGIN, findLeader?: () => BaseUnit | undefined): void {
  const node = map.MapView?.node;
  if (node && !node.getComponent(TeamFrame)) node.addComponent(TeamFrame, { map, sideMargin, findLeader });
}
