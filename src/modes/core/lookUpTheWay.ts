import type { BaseUnit } from '#battle/units/core/BaseUnit';
import { Component } from '#engine/component';
import { screen } from '#engine/screen';
import type { BaseMapManager } from '#map/BaseMapManager';
import { ARM, keepHeroesInSight, largestBeside } from '#map/keepHeroesInSight';
import { MapCover } from '#ui/helpers/MapCover';

/** Pixels of the map from a leader's crown up to the edge of the screen, or over the life bar that he has in a fight. */
const AIR = 46;
/** How far the team stands above the lower edge of a high screen, so that it doesn't stand on the stick. */
const FOOT = 470;
/** The same on a wide screen. */
const FOOT_ON_WIDE = 330;
/** Where it fights its leader, from the top, as a share of the screen. */
const HIGHEST = 0.62;
/** The smallest scale of the map, at which the leader is seen from afar. */
const SMALLEST = 0.68;
/** The scale at which he fights on high screens. */
const LARGE = 1.1;
/** The same on wide ones. */
const LARGE_ON_WIDE = 1.15;
/** The height of a mode's display in the upper corners of a high screen. */
const CORNER = 130;
/** How far aside a leader has to stand to be below it, in pixels of the map. */
const CORNER_ASIDE = 200;
/** What is left of the way to the right view shrinks by so much in a second, at first. */
const HASTE = 2.2;

const isWide = (): boolean => screen.width > screen.height;
/** From the top of the screen. */
const lowest = (): number => screen.height - (isWide() ? FOOT_ON_WIDE : FOOT);
const limit = (least: number, value: number, most: number): number => Math.max(least, Math.min(value, most));

/** The camera follows the team by itself. This adds how far it stands above it, and how near. */
class WayFrame extends Component {
  map!: BaseMapManager;
  /** As long as he stands. */
  leader?: BaseUnit;
  /** From the team up to the lowest of those who fight its leader, and from there up to where he ends. Once he has fallen they stay. */
  private ahead = 0;
  private up = 0;
  /** Of the screen, from its top: what a mode shows hides his bar and his numbers, but he himself is seen between. */
  private display = 0;
  /** From the team to him. */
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
  /** `place` is that of the lowest, from the top of the screen. */
  private bestView(usual: number): { times: number; place: number } {
    const seen = Math.min((lowest() - this.display) / this.up, largestBeside(this.aside));
    const times = limit(SMALLEST * usual, seen, usual * (isWide() ? LARGE_ON_WIDE : LARGE));
    return { times, place: limit(HIGHEST * screen.height, this.display + this.up * times, lowest()) };
  }
}

/**
 * For a map whose way leads up to a leader. The screen shows it up to his crown, in place of the wood behind the team: the camera draws back as
 * far as that takes, also for a team that is aside, and comes nearer as the team does.
 */
export function lookUpTheWay(map: BaseMapManager): void {
  const frame = map.MapView?.node.addComponent(WayFrame, { map });
  keepHeroesInSight(map, ARM, () => frame?.leader);
}
