import type { BaseUnit } from '#battle/units/core/BaseUnit';
import { Component } from '#engine/component';
import { nodeToScreen } from '#engine/input/touch';
import type { Point } from '#engine/node';
import { screen } from '#engine/screen';
import { MapCover } from '#ui/helpers/MapCover';
import type { BaseMapManager } from './BaseMapManager';
import { FOLLOW_RATE } from './keepHeroesInSight';

/** Pixels of the map to show above an enemy's head, for its life bar and numbers. */
const ENEMY_HEADROOM = 70;
/** Pixels of the map to show above a hero's head, for enemies behind. */
const HERO_HEADROOM = 130;
/** Lowest position of the team on the screen, as a share of the height. The stick is below it. */
const MIN_TEAM_HEIGHT = 0.3;
/** Seconds between two searches for fighting units. */
const SEARCH_INTERVAL = 0.25;
/** Zoom speed: each frame covers the share `ZOOM_SPEED * dt` of the remaining difference. */
const ZOOM_SPEED = 1.6;
/** Factor by which a larger zoom must differ from the current one, so that small movements don't change it. */
const MIN_ZOOM_GAIN = 1.1;
/** Seconds for which the camera keeps its zoom after the fight with a boss or an elite monster. */
const STAY_SECONDS = 3;

const place: Point = { x: 0, y: 0 };

/** Returns the height of the screen below the top bar. */
const visibleHeight = (): number => screen.height - screen.safeInsets.top - MapCover.topHeight;
const isFighting = (unit: BaseUnit): boolean => !unit.isRelease && unit.isCombatState();
/** Returns the height to show above a unit's feet, in pixels of the map. */
const heightToShow = (unit: BaseUnit): number =>
  (unit.getUnitController().getSubNodeConfig('Top')?.y ?? 0) + (unit.isHero() ? HERO_HEADROOM : ENEMY_HEADROOM);

class HeightFrame extends Component {
  map!: BaseMapManager;
  nearest = 1;
  private fighters: BaseUnit[] = [];
  /** Target value of the camera's `nearness`. */
  private targetNearness = 1;
  private sinceChiefFight = STAY_SECONDS;
  /** True while the camera is above its normal position and has to return. */
  private isRaised = false;

  override onLoad(): void {
    this.schedule(() => {
      const units = this.map.MapView?.getUnitList() ?? [];
      this.fighters = units.filter(unit => (unit.isHero() || (this.isNearChiefs ? unit.isChief() : unit.isBoss())) && isFighting(unit));
      this.lookAtChief();
    }, SEARCH_INTERVAL);
  }
  override lateUpdate(dt: number): void {
    const { MapView: view, GameMapCamera: camera } = this.map;
    const team = this.map.getTeamUnit()?.node;
    if (!view || !team || view.isPaused() || camera.isAway) return;
    this.updateNearness(dt);
    const { hasFallen } = this;
    if (hasFallen && !view.isSteered) {
      this.isRaised = false;
      return;
    }
    // Near a boss the camera also looks up while the player steers, so that the boss stays visible to those who evade.
    const isMovingOn = view.isSteered && (hasFallen || this.targetNearness === 1);
    const hidden = isMovingOn ? Number.NEGATIVE_INFINITY : this.hiddenPart();
    // After an arrival the camera stays raised until the player steers, even if the screen is rotated.
    if (hidden <= 0 && !this.isRaised && !isMovingOn && !view.hasJustArrived) return;
    const { y } = nodeToScreen(team, 0, 0, place);
    const back = y - screen.height / 2 + this.map.cameraRise * camera.ratioToUI;
    const rise = Math.max(back, Math.min(hidden, y - MIN_TEAM_HEIGHT * screen.height));
    this.isRaised = hidden > 0 || back < -1;
    if (!rise) return;
    place.x = camera.node.x;
    place.y = camera.node.y + (rise / camera.ratioToUI) * Math.min(1, FOLLOW_RATE * dt);
    camera.moveTo(place);
  }
  /** True if the camera zooms in on bosses and elite monsters. It does so only on wide screens, where they would look small. */
  private get isNearChiefs(): boolean {
    return this.nearest > 1 && screen.width > screen.height;
  }
  private lookAtChief(): void {
    const { GameMapCamera: camera } = this.map;
    const team = this.map.getTeamUnitPos();
    // Without a fighting hero, the team is only running away.
    const isFought = this.fighters.some(unit => unit.isChief()) && this.fighters.some(unit => unit.isHero());
    this.sinceChiefFight = isFought ? 0 : this.sinceChiefFight + SEARCH_INTERVAL;
    // After a teleport the team is no longer near the boss.
    if (this.map.isCameraMove) this.sinceChiefFight = STAY_SECONDS;
    if (!team || !this.isNearChiefs || this.sinceChiefFight >= STAY_SECONDS) this.targetNearness = 1;
    if (!team || !this.isNearChiefs || this.sinceChiefFight) return;
    let lowest = team.y;
    let highest = team.y;
    for (const unit of this.fighters) {
      lowest = Math.min(lowest, unit.node.y);
      highest = Math.max(highest, unit.node.y + heightToShow(unit));
    }
    const room = (visibleHeight() - MIN_TEAM_HEIGHT * screen.height) / (highest - lowest) / camera.usualRatio;
    const nearness = Math.max(1, Math.min(this.nearest, room));
    if (nearness < this.targetNearness || nearness > this.targetNearness * MIN_ZOOM_GAIN) this.targetNearness = nearness;
  }
  /**
   * True for a while after a boss or elite monster has been beaten. The camera stays where it is, so that the loot isn't hidden by the top
   * bar.
   */
  private get hasFallen(): boolean {
    return this.isNearChiefs && this.sinceChiefFight < STAY_SECONDS && !this.fighters.some(unit => unit.isChief() && isFighting(unit));
  }
  private updateNearness(dt: number): void {
    const { GameMapCamera: camera } = this.map;
    const left = this.targetNearness - camera.nearness;
    camera.setNearness(Math.abs(left) < 0.002 ? this.targetNearness : camera.nearness + left * Math.min(1, ZOOM_SPEED * dt));
  }
  /** Returns how far the fighters and their numbers extend above the visible part of the screen, in pixels. Negative if there is room. */
  private hiddenPart(): number {
    const seen = visibleHeight();
    let hidden = Number.NEGATIVE_INFINITY;
    for (const unit of this.fighters) {
      if (isFighting(unit)) hidden = Math.max(hidden, nodeToScreen(unit.node, 0, heightToShow(unit), place).y - seen);
    }
    return hidden;
  }
}

/**
 * Keeps fights visible by moving the camera up, where tall bosses or heroes would be hidden at the top. On wide screens it also zooms in on
 * bosses and elite monsters, up to the factor `nearest`. `keepHeroesInSight` handles horizontal movements.
 */
export function keepFightInSight(map: BaseMapManager, nearest = 1): void {
  const node = map.MapView?.node;
  if (node && !node.getComponent(HeightFrame)) node.addComponent(HeightFrame, { map, nearest });
}
