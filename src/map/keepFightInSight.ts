import type { BaseUnit } from '#battle/units/core/BaseUnit';
import { Component } from '#engine/component';
import { nodeToScreen } from '#engine/input/touch';
import type { Point } from '#engine/node';
import { screen } from '#engine/screen';
import { MapCover } from '#ui/helpers/MapCover';
import type { BaseMapManager } from './BaseMapManager';
import { HASTE } from './keepHeroesInSight';

/** Pixels of the map above a head, for a life bar and a row of numbers. */
const NUMBERS = 70;
/** Pixels of the map above a hero's head, which also show whoever stands behind his enemy. */
const ENEMIES = 130;
/** The team's lowest place on the screen, as a share of its height: the stick lies below. */
const LOWEST = 0.3;
/** Seconds between two looks for who fights. */
const PACE = 0.25;
/** How fast the camera comes nearer to a chief, and goes back: each frame covers `APPROACH * dt` of the way that is left. */
const APPROACH = 1.6;
/** The camera comes nearer only if the fight has room for so many times more. With less the view would breathe. */
const ROOMY = 1.1;
/** Seconds for which the camera stays near a fallen chief. */
const LAST_LOOK = 3;

const place: Point = { x: 0, y: 0 };

/** The height of the screen below the bar at its top. */
const seenHeight = (): number => screen.height - screen.safeInsets.top - MapCover.topHeight;
const isFighting = (unit: BaseUnit): boolean => !unit.isRelease && unit.isCombatState();
/** The height above a unit's feet that has to be in sight, in pixels of the map. */
const crownOf = (unit: BaseUnit): number =>
  (unit.getUnitController().getSubNodeConfig('Top')?.y ?? 0) + (unit.isHero() ? ENEMIES : NUMBERS);

class HeightFrame extends Component {
  map!: BaseMapManager;
  nearest = 1;
  private fighters: BaseUnit[] = [];
  /** The nearness that the camera is heading for. */
  private aim = 1;
  private sinceChief = LAST_LOOK;
  /** True while the camera stands above the team, and has to come back. */
  private isRaised = false;

  override onLoad(): void {
    this.schedule(() => {
      const units = this.map.MapView?.getUnitList() ?? [];
      this.fighters = units.filter(unit => (unit.isHero() || (this.isNearChiefs ? unit.isChief() : unit.isBoss())) && isFighting(unit));
      this.lookAtChief();
    }, PACE);
  }
  override lateUpdate(dt: number): void {
    const { MapView: view, GameMapCamera: camera } = this.map;
    const team = this.map.getTeamUnit()?.node;
    if (!view || !team || view.isPaused() || camera.isAway) return;
    this.comeNearer(dt);
    const { hasFallen } = this;
    if (hasFallen && !view.isSteered) {
      this.isRaised = false;
      return;
    }
    // Near a chief the camera looks up also while the player steers: who evades a blow wants to see the chief.
    const isLedOn = view.isSteered && (hasFallen || this.aim === 1);
    const hidden = isLedOn ? Number.NEGATIVE_INFINITY : this.hiddenPart();
    // After an arrival the view stays up at the town until the player steers, also when the phone is turned.
    if (hidden <= 0 && !this.isRaised && !isLedOn && !view.hasJustArrived) return;
    const { y } = nodeToScreen(team, 0, 0, place);
    const back = y - screen.height / 2 + this.map.outlook * camera.ratioToUI;
    const rise = Math.max(back, Math.min(hidden, y - LOWEST * screen.height));
    this.isRaised = hidden > 0 || back < -1;
    if (!rise) return;
    place.x = camera.node.x;
    place.y = camera.node.y + (rise / camera.ratioToUI) * Math.min(1, HASTE * dt);
    camera.moveTo(place);
  }
  /** Whether the camera comes nearer to chiefs. On a wide screen they and their enemies would be small. */
  private get isNearChiefs(): boolean {
    return this.nearest > 1 && screen.width > screen.height;
  }
  private lookAtChief(): void {
    const { GameMapCamera: camera } = this.map;
    const team = this.map.getTeamUnitPos();
    // If no hero fights the chief, the team is only running away.
    const isFought = this.fighters.some(unit => unit.isChief()) && this.fighters.some(unit => unit.isHero());
    this.sinceChief = isFought ? 0 : this.sinceChief + PACE;
    // A teleport leaves the chief behind.
    if (this.map.isCameraMove) this.sinceChief = LAST_LOOK;
    if (!team || !this.isNearChiefs || this.sinceChief >= LAST_LOOK) this.aim = 1;
    if (!team || !this.isNearChiefs || this.sinceChief) return;
    let lowest = team.y;
    let highest = team.y;
    for (const unit of this.fighters) {
      lowest = Math.min(lowest, unit.node.y);
      highest = Math.max(highest, unit.node.y + crownOf(unit));
    }
    const room = (seenHeight() - LOWEST * screen.height) / (highest - lowest) / camera.usualRatio;
    const nearness = Math.max(1, Math.min(this.nearest, room));
    if (nearness < this.aim || nearness > this.aim * ROOMY) this.aim = nearness;
  }
  /**
   * True for a while after a chief's fall, until the team is led on. The camera stays, since what he leaves would lie below the top bar.
   */
  private get hasFallen(): boolean {
    return this.isNearChiefs && this.sinceChief < LAST_LOOK && !this.fighters.some(unit => unit.isChief() && isFighting(unit));
  }
  private comeNearer(dt: number): void {
    const { GameMapCamera: camera } = this.map;
    const left = this.aim - camera.nearness;
    camera.comeNearer(Math.abs(left) < 0.002 ? this.aim : camera.nearness + left * Math.min(1, APPROACH * dt));
  }
  /** Pixels of the screen by which the fighters and their numbers reach above what can be seen. Below 0 there is room. */
  private hiddenPart(): number {
    const seen = seenHeight();
    let hidden = Number.NEGATIVE_INFINITY;
    for (const unit of this.fighters) {
      if (isFighting(unit)) hidden = Math.max(hidden, nodeToScreen(unit.node, 0, crownOf(unit), place).y - seen);
    }
    return hidden;
  }
}

/**
 * Moves the camera up and nearer during a fight. On low screens a giant's head, and heroes who run up to their enemies, would be hidden at
 * the top. On a wide screen the camera comes up to `nearest` times nearer to a chief. `lookUpTheWay` does the like on a way that leads up
 * to a leader, and `keepHeroesInSight` moves the camera sideways.
 */
export function keepFightInSight(map: BaseMapManager, nearest = 1): void {
  const node = map.MapView?.node;
  if (node && !node.getComponent(HeightFrame)) node.addComponent(HeightFrame, { map, nearest });
}
