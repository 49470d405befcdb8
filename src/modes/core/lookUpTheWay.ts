import type { BaseUnit } from '#battle/units/core/BaseUnit';
import { Component } from '#engine/component';
import { screen } from '#engine/screen';
import type { BaseMapManager } from '#map/BaseMapManager';
import { ARM, keepHeroesInSight, largestBeside } from '#map/keepHeroesInSight';
import { MapCover } from '#ui/helpers/MapCover';

/** Pixels of the map above a leader's crown that are shown, too. In a fight his life bar is there. */
const AIR = 46;
/** Pixels from the lower edge of a high screen up to the team, so that it doesn't stand on the stick. */
const FOOT = 470;
/** Pixels from the lower edge of a wide screen up to the team. */
const FOOT_ON_WIDE = 330;
/** The highest place of the team, from the top of the screen as a share of its height. */
const HIGHEST = 0.62;
/** The smallest scale of the map, as a share of the usual one. The leader is seen from afar at that scale. */
const SMALLEST = 0.68;
/** The largest scale on high screens, as a share of the usual one. */
const LARGE = 1.1;
/** The largest scale on wide screens, as a share of the usual one. */
const LARGE_ON_WIDE = 1.15;
/** Pixels that a mode's display takes in the upper corners of a high screen. */
const CORNER = 130;
/** Pixels of the map that a leader stands aside when he is fully below that display. */
const CORNER_ASIDE = 200;
/** The pace of the camera: the rate per second at which its remaining way shrinks. */
const HASTE = 2.2;

const isWide = (): boolean => screen.width > screen.height;
/** The lowest place of the team, in pixels from the top of the screen. */
const lowest = (): number => screen.height - (isWide() ? FOOT_ON_WIDE : FOOT);
const limit = (least: number, value: number, most: number): number => Math.max(least, Math.min(value, most));

/** Moves the camera, which follows the team by itself, up from the team and nearer to it. */
class WayFrame extends Component {
  map!: BaseMapManager;
  /** The leader, while he is alive. */
  leader?: BaseUnit;
  /** Pixels of the map from the team up to the lowest of those who fight the leader. Stays as it is when he has fallen. */
  private ahead = 0;
  /** Pixels of the map from there up to the upper end of the view. */
  private up = 0;
  /** Pixels at the top of the screen where a mode's display would hide the leader, or in a fight his life bar and his numbers. */
  private display = 0;
  /** Pixels of the map from the team to the leader, sideways. */
  private aside = 0;
  private rise = 0;
  private isPlaced = false;

  override lateUpdate(dt: number): void {
    const { GameMapCamera: camera } = this.map;
    this.lookForLeader();
    if (!this.up) return;
    const { times, place } = this.bestView(camera.usualRatio);
    const share = this.isPlaced ? Math.min(1, HASTE * dt) : 1;
    this.isPlaced = true;
    const nearer = camera.ratioToUI + (times - camera.ratioToUI) * share;
    if (nearer !== camera.ratioToUI) camera.enlarge(nearer);
    const step = (this.ahead + (place - screen.height / 2) / times - this.rise) * share;
    this.rise += step;
    if (step) camera.moveTo({ x: camera.node.x, y: camera.node.y + step });
  }
  private lookForLeader(): void {
    const { MapView: view } = this.map;
    const team = this.map.getTeamUnitPos();
    const leader = view?.getUnitList().find(unit => unit.isBoss() && !unit.isDeathState());
    this.leader = leader;
    if (!view || !team || !leader) return;
    const isFighting = leader.isCombatState() && !view.isSteered;
    const last = isFighting ? Math.min(leader.node.y, ...view.getLiveHeroList().map(hero => hero.node.y)) : team.y;
    this.ahead = Math.max(0, last - team.y);
    const crown = leader.getUnitController().getSubNodeConfig('Top')?.y ?? 0;
    this.up = Math.max(1, leader.node.y + crown + AIR - team.y - this.ahead);
    this.aside = leader.node.x - team.x;
    const corner = isWide() ? 0 : (CORNER + MapCover.drop) * Math.min(1, Math.abs(this.aside) / CORNER_ASIDE);
    this.display = isFighting ? MapCover.heightAboveMiddle : corner;
  }
  /** The scale of the map, and the place of the team or of the lowest fighter, in pixels from the top of the screen. */
  private bestView(usual: number): { times: number; place: number } {
    const seen = Math.min((lowest() - this.display) / this.up, largestBeside(this.aside));
    const times = limit(SMALLEST * usual, seen, usual * (isWide() ? LARGE_ON_WIDE : LARGE));
    return { times, place: limit(HIGHEST * screen.height, this.display + this.up * times, lowest()) };
  }
}

/**
 * Moves the camera up and nearer on a map whose way leads up to a leader. The screen shows the way up to his crown, in place of the wood
 * behind the team. `keepFightInSight` does the like for fights on other maps, and `keepHeroesInSight` moves the camera sideways.
 */
export function lookUpTheWay(map: BaseMapManager): void {
  const frame = map.MapView?.node.addComponent(WayFrame, { map });
  keepHeroesInSight(map, ARM, () => frame?.leader);
}
