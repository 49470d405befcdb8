import type { BaseUnit } from '#battle/units/core/BaseUnit';
import { Component } from '#engine/component';
import { screen } from '#engine/screen';
import type { BaseMapManager } from '#map/BaseMapManager';
import { HERO_MARGIN, keepHeroesInSight, maxZoomWithLeader } from '#map/keepHeroesInSight';
import { MapCover } from '#ui/helpers/MapCover';

/** Map pixels above a leader's head that must stay visible, since his life bar appears there. */
const LEADER_MARGIN = 46;
/** Pixels from the lower edge of a high screen up to the team, so that it doesn't stand on the stick. */
const TEAM_BOTTOM = 470;
/** Pixels from the lower edge of a wide screen up to the team. */
const TEAM_BOTTOM_ON_WIDE = 330;
/** The team's highest position, as a share of the screen's height from the top. */
const HIGHEST_TEAM = 0.62;
/** The smallest scale of the map relative to the usual one, for a leader who is far away. */
const MIN_SCALE = 0.68;
/** The largest scale on high screens, as a share of the usual one. */
const MAX_SCALE = 1.1;
/** The largest scale on wide screens, as a share of the usual one. */
const MAX_SCALE_ON_WIDE = 1.15;
/** Pixels that a mode's display covers in the upper corners of a high screen. */
const CORNER_HEIGHT = 130;
/** Map pixels to the side at which a mode's display in the corner covers a leader completely. */
const CORNER_ASIDE = 200;
/** Rate per second at which the camera approaches its target. */
const CAMERA_SPEED = 2.2;

const isWide = (): boolean => screen.width > screen.height;
/** The lowest place of the team, in pixels from the top of the screen. */
const lowest = (): number => screen.height - (isWide() ? TEAM_BOTTOM_ON_WIDE : TEAM_BOTTOM);
const clamp = (least: number, value: number, most: number): number => Math.max(least, Math.min(value, most));

/** Moves the camera up from the team towards the leader, and changes the map's scale. */
class WayFrame extends Component {
  map!: BaseMapManager;
  /** The leader, while he is alive. */
  leader?: BaseUnit;
  /** Map pixels from the team up to the lowest fighter; 0 outside a fight. Unchanged after the leader's death. */
  private fightOffset = 0;
  /** Map pixels from `fightOffset` up to the upper end of the view. */
  private viewHeight = 0;
  /** Pixels at the top of the screen that a mode's display covers. */
  private coveredTop = 0;
  /** Pixels of the map from the team to the leader, sideways. */
  private aside = 0;
  private rise = 0;
  private isPlaced = false;

  override lateUpdate(dt: number): void {
    const { GameMapCamera: camera } = this.map;
    this.measureWay();
    if (!this.viewHeight) return;
    const { scale, place } = this.bestView(camera.usualRatio);
    const share = this.isPlaced ? Math.min(1, CAMERA_SPEED * dt) : 1;
    this.isPlaced = true;
    const nearer = camera.ratioToUI + (scale - camera.ratioToUI) * share;
    if (nearer !== camera.ratioToUI) camera.enlarge(nearer);
    const step = (this.fightOffset + (place - screen.height / 2) / scale - this.rise) * share;
    this.rise += step;
    if (step) camera.moveTo({ x: camera.node.x, y: camera.node.y + step });
  }
  private measureWay(): void {
    const { MapView: view } = this.map;
    const team = this.map.getTeamUnitPos();
    const leader = view?.getUnitList().find(unit => unit.isBoss() && !unit.isDeathState());
    this.leader = leader;
    if (!view || !team || !leader) return;
    const isFighting = leader.isCombatState() && !view.isSteered;
    const last = isFighting ? Math.min(leader.node.y, ...view.getLiveHeroList().map(hero => hero.node.y)) : team.y;
    this.fightOffset = Math.max(0, last - team.y);
    const crown = leader.getUnitController().getSubNodeConfig('Top')?.y ?? 0;
    this.viewHeight = Math.max(1, leader.node.y + crown + LEADER_MARGIN - team.y - this.fightOffset);
    this.aside = leader.node.x - team.x;
    const corner = isWide() ? 0 : (CORNER_HEIGHT + MapCover.displayOffset) * Math.min(1, Math.abs(this.aside) / CORNER_ASIDE);
    this.coveredTop = isFighting ? MapCover.heightAboveMiddle : corner;
  }
  /** The map's scale, and the position of the team or the lowest fighter in pixels from the top of the screen. */
  private bestView(usual: number): { scale: number; place: number } {
    const seen = Math.min((lowest() - this.coveredTop) / this.viewHeight, maxZoomWithLeader(this.aside));
    const scale = clamp(MIN_SCALE * usual, seen, usual * (isWide() ? MAX_SCALE_ON_WIDE : MAX_SCALE));
    return { scale, place: clamp(HIGHEST_TEAM * screen.height, this.coveredTop + this.viewHeight * scale, lowest()) };
  }
}

/**
 * Moves the camera up from the team on a map whose way leads up to a leader, so that the way is visible. `keepFightInSight` frames fights
 * on other maps, and `keepHeroesInSight` moves the camera sideways.
 */
export function lookUpTheWay(map: BaseMapManager): void {
  const frame = map.MapView?.node.addComponent(WayFrame, { map });
  keepHeroesInSight(map, HERO_MARGIN, () => frame?.leader);
}
