import type { BaseUnit } from '#battle/units/core/BaseUnit';
import { Component } from '#engine/component';
import { nodeToScreen } from '#engine/input/touch';
import type { Point } from '#engine/node';
import { screen } from '#engine/screen';
import type { BaseMapManager } from './BaseMapManager';

/** How fast the camera goes to the right view: each frame covers `HASTE * dt` of the way that is left. */
export const HASTE = 4;
/** Pixels of the map per second that the camera moves aside at most, so that nothing tears the view away. */
const PACE = 320;
/** Pixels that stay between the team and the screen's side. A hero who was left far behind doesn't take the view away from the team. */
const TEAM_ROOM = 100;
/** Pixels of the map from a fighter's middle to the enemies beside him. */
export const ARM = 130;
/** Pixels of the map from a hero's middle to his side. */
const BODY = 50;
/** Pixels between the team and the screen's side while the camera looks aside at a leader, since heroes trail behind. */
const TEAM_ROOM_BESIDE_LEADER = 250;
/** Pixels of the map from a leader's middle to the screen's side. On wide screens a mode's display lies in the corner. */
const leaderRoom = (): number => (screen.width > screen.height ? 300 : 150);

/** Scratch values, reused in each frame so that it allocates nothing. */
const place: Point = { x: 0, y: 0 };
const reach = { left: 0, right: 0 };

/** Whether a unit needn't be seen any more. A fallen hero stays in view until he has said his last words. */
const hasLeft = (unit: BaseUnit): boolean => unit.isDeathState() && !(unit.isHero() && unit.getUnitController().isBubbleActive());

/**
 * The stretch of the screen from the first to the last battle unit that still stands, with `beside` pixels of the map at both sides, or
 * `besideIdle` for a unit that doesn't fight. The next call writes over it.
 */
export function reachOf(
  { MapView, GameMapCamera }: BaseMapManager,
  heroesOnly: boolean,
  beside: number,
  besideIdle = beside,
): typeof reach {
  reach.left = Infinity;
  reach.right = -Infinity;
  for (const unit of (heroesOnly ? MapView?.getHeroUnitList() : MapView?.getUnitList()) ?? []) {
    if (!unit.isBattleUnit() || hasLeft(unit)) continue;
    const { x } = nodeToScreen(unit.node, 0, 0, place);
    const margin = (unit.isCombatState() ? beside : besideIdle) * GameMapCamera.ratioToUI;
    reach.left = Math.min(reach.left, x - margin);
    reach.right = Math.max(reach.right, x + margin);
  }
  return reach;
}
function glideAside({ GameMapCamera: camera }: BaseMapManager, beyond: number, dt: number): void {
  const step = (beyond / camera.ratioToUI) * Math.min(1, HASTE * dt);
  if (!step) return;
  place.x = camera.node.x + Math.max(-PACE * dt, Math.min(PACE * dt, step));
  place.y = camera.node.y;
  camera.moveTo(place);
}
/** The largest zoom that shows the team together with a leader who stands `aside` pixels of the map from it. */
export const largestBeside = (aside: number): number => (screen.width - TEAM_ROOM_BESIDE_LEADER) / (Math.abs(aside) + leaderRoom());

/** Moves the camera aside by as much as the stretch reaches beyond the screen. */
export function lookAside(map: BaseMapManager, { left, right }: Readonly<typeof reach>, dt: number): void {
  if (left > right) return;
  const { width } = screen;
  glideAside(map, right - left > width ? (left + right - width) / 2 : Math.min(left, 0) + Math.max(right - width, 0), dt);
}

class TeamFrame extends Component {
  map!: BaseMapManager;
  arm = 0;
  findLeader?: () => BaseUnit | undefined;

  override lateUpdate(dt: number): void {
    const { MapView: view } = this.map;
    const team = this.map.getTeamUnit()?.node;
    // Teleports and previews have the camera to themselves. The tutorial's previews don't pause the map.
    if (!view || !team || view.isPaused() || this.map.GameMapCamera.isAway) return;
    const { x } = nodeToScreen(team, 0, 0, place);
    const toLeader = this.reachToLeader(x);
    if (view.isSteered) {
      const half = screen.width / 2;
      // Only as far as the leader needs: when he is near, the team is in the middle again.
      glideAside(this.map, x - half + Math.min(0, toLeader + half) + Math.max(0, toLeader - half), dt);
      return;
    }
    let seen = reachOf(this.map, true, this.arm);
    // If the enemies of all heroes don't fit, only those of fighting heroes get room.
    const isCrowded = seen.right - seen.left > screen.width;
    if (isCrowded && view.getHeroUnitList().some(hero => hero.isCombatState())) seen = reachOf(this.map, true, this.arm, BODY);
    if (toLeader < 0) seen.left = Math.min(seen.left, x + toLeader);
    else if (toLeader > 0) seen.right = Math.max(seen.right, x + toLeader);
    const farthest = screen.width - TEAM_ROOM;
    seen.left = Math.max(seen.left, x - farthest);
    seen.right = Math.min(seen.right, x + farthest);
    lookAside(this.map, seen, dt);
  }
  /** Pixels of the screen from the team to the leader's far side, below 0 to the left. 0 without a leader. */
  private reachToLeader(team: number): number {
    const leader = this.findLeader?.();
    if (!leader) return 0;
    const way = nodeToScreen(leader.node, 0, 0, place).x - team;
    const room = leaderRoom() * this.map.GameMapCamera.ratioToUI;
    return Math.sign(way) * Math.min(Math.abs(way) + room, screen.width - TEAM_ROOM_BESIDE_LEADER);
  }
}
/**
 * Moves the camera sideways. It follows the team's place, but heroes run off to fight and to gather: it goes aside with them, and comes
 * back when the player walks on. A leader whom the team faces is kept in sight beside it. `keepFightInSight` and `lookUpTheWay` move the
 * camera up and nearer.
 */
export function keepHeroesInSight(map: BaseMapManager, arm = ARM, findLeader?: () => BaseUnit | undefined): void {
  const node = map.MapView?.node;
  if (node && !node.getComponent(TeamFrame)) node.addComponent(TeamFrame, { map, arm, findLeader });
}
