import type { BaseUnit } from '#battle/units/core/BaseUnit';
import { Component } from '#engine/component';
import { nodeToScreen } from '#engine/input/touch';
import type { Point } from '#engine/node';
import { screen } from '#engine/screen';
import type { BaseMapManager } from './BaseMapManager';

/** What is left of the way to the right view shrinks by so much in a second, at first. */
export const HASTE = 4;
/** Pixels of the map in a second. Whoever walks on drags the view along, and nobody tears it away. */
const PACE = 320;
/** From the team's place to the screen's side: whoever was left far behind doesn't take the view away from it. */
const TEAM_ROOM = 100;
/** From somebody's middle to where those stand whom he fights. */
export const ARM = 130;
/** From a hero's middle to his side. */
const BODY = 50;
/** From the team's place to the screen's side, while the camera looks aside at a leader: heroes trail behind. */
const TEAM_ROOM_BESIDE_LEADER = 250;
/** From a leader's middle to the screen's side. On wide screens a mode's display lies in the corner. */
const leaderRoom = (): number => (screen.width > screen.height ? 300 : 150);

/** Used again in each frame. */
const place: Point = { x: 0, y: 0 };
const reach = { left: 0, right: 0 };

/** Who fell is looked at until he has said his last words. */
const hasLeft = (unit: BaseUnit): boolean => unit.isDeathState() && !(unit.isHero() && unit.getUnitController().isBubbleActive());

/**
 * On the screen, from the first to the last who still stands, with so many pixels of the map at both sides, or with others beside who doesn't
 * fight. The next call writes over it.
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
/** How large the map may be shown, at the most, where the team has to see a leader who stands so far aside. */
export const largestBeside = (aside: number): number => (screen.width - TEAM_ROOM_BESIDE_LEADER) / (Math.abs(aside) + leaderRoom());

/** The camera goes aside as far as somebody would leave the screen. */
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
    // Teleports and looks at a goal have the camera to themselves. The tutorial looks without a pause.
    if (!view || !team || view.isPaused() || this.map.GameMapCamera.isAway) return;
    const { x } = nodeToScreen(team, 0, 0, place);
    const toLeader = this.reachToLeader(x);
    if (view.isSteered) {
      const half = screen.width / 2;
      // No farther than he needs: when the team is near, it is in the middle again.
      glideAside(this.map, x - half + Math.min(0, toLeader + half) + Math.max(0, toLeader - half), dt);
      return;
    }
    let seen = reachOf(this.map, true, this.arm);
    // Where there is no room for all that may come, there is for those whom heroes fight.
    const isCrowded = seen.right - seen.left > screen.width;
    if (isCrowded && view.getHeroUnitList().some(hero => hero.isCombatState())) seen = reachOf(this.map, true, this.arm, BODY);
    if (toLeader < 0) seen.left = Math.min(seen.left, x + toLeader);
    else if (toLeader > 0) seen.right = Math.max(seen.right, x + toLeader);
    const farthest = screen.width - TEAM_ROOM;
    seen.left = Math.max(seen.left, x - farthest);
    seen.right = Math.min(seen.right, x + farthest);
    lookAside(this.map, seen, dt);
  }
  /** On the screen, from the team to his far side: to the left below 0. */
  private reachToLeader(team: number): number {
    const leader = this.findLeader?.();
    if (!leader) return 0;
    const way = nodeToScreen(leader.node, 0, 0, place).x - team;
    const room = leaderRoom() * this.map.GameMapCamera.ratioToUI;
    return Math.sign(way) * Math.min(Math.abs(way) + room, screen.width - TEAM_ROOM_BESIDE_LEADER);
  }
}
/**
 * The camera follows the team's place, but heroes run off to fight and to gather: it goes aside with them, and comes back when the player
 * walks on. Where the team faces a leader, he is kept in sight beside it.
 */
export function keepHeroesInSight(map: BaseMapManager, arm = ARM, findLeader?: () => BaseUnit | undefined): void {
  const node = map.MapView?.node;
  if (node && !node.getComponent(TeamFrame)) node.addComponent(TeamFrame, { map, arm, findLeader });
}
