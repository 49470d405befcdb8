import type { BaseUnit } from '#battle/units/core/BaseUnit';
import { Component } from '#engine/component';
import { nodeToScreen } from '#engine/input/touch';
import type { Point } from '#engine/node';
import { screen } from '#engine/screen';
import { MapCover } from '#ui/helpers/MapCover';
import type { BaseMapManager } from './BaseMapManager';
import { HASTE } from './keepHeroesInSight';

/** The room above a crown for a life bar and a row of numbers, in pixels of the map. */
const NUMBERS = 70;
/** The room above a hero's crown, which also shows whoever stands behind his enemy. */
const ENEMIES = 130;
/** The team stays so high on the screen, as a share: the stick lies below it. */
const LOWEST = 0.3;
/** Seconds between two looks for who fights. */
const PACE = 0.25;
/** What is left of the way nearer to a chief, or back from him, shrinks by so much in a second, at first. */
const APPROACH = 1.6;
/** A fight that has room for so much more is shown larger; with less the view would breathe. */
const ROOMY = 1.1;
/** Seconds for which the camera stays near a fallen chief. */
const LAST_LOOK = 3;

const place: Point = { x: 0, y: 0 };

/** From the bottom of the screen up to what is shown at its top. */
const seenHeight = (): number => screen.height - screen.safeInsets.top - MapCover.topHeight;
const isFighting = (unit: BaseUnit): boolean => !unit.isRelease && unit.isCombatState();
/** From somebody's feet up to what has to be seen above him. */
const crownOf = (unit: BaseUnit): number =>
  (unit.getUnitController().getSubNodeConfig('Top')?.y ?? 0) + (unit.isHero() ? ENEMIES : NUMBERS);

class HeightFrame extends Component {
  map!: BaseMapManager;
  nearest = 1;
  private fighters: BaseUnit[] = [];
  /** As near as the camera shall come. */
  private aim = 1;
  private sinceChief = LAST_LOOK;
  /** The camera stands above the team, and has to come back. */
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
    // Who evades a chief's blow wants to see him, too.
    const isLedOn = view.isSteered && (hasFallen || this.aim === 1);
    const hidden = isLedOn ? Number.NEGATIVE_INFINITY : this.hiddenPart();
    // Who has come home looks up at his town as long as he likes, also on a phone that he turns.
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
  /** On a wide screen they and their enemies would be small. */
  private get isNearChiefs(): boolean {
    return this.nearest > 1 && screen.width > screen.height;
  }
  private lookAtChief(): void {
    const { GameMapCamera: camera } = this.map;
    const team = this.map.getTeamUnitPos();
    // From one whom nobody fights the team only runs away.
    const isFought = this.fighters.some(unit => unit.isChief()) && this.fighters.some(unit => unit.isHero());
    this.sinceChief = isFought ? 0 : this.sinceChief + PACE;
    // Who travels leaves him behind.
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
  /** What a chief leaves would lie below the top bar if the camera went back at once. It stays until the team is led on. */
  private get hasFallen(): boolean {
    return this.isNearChiefs && this.sinceChief < LAST_LOOK && !this.fighters.some(unit => unit.isChief() && isFighting(unit));
  }
  private comeNearer(dt: number): void {
    const { GameMapCamera: camera } = this.map;
    const left = this.aim - camera.nearness;
    camera.comeNearer(Math.abs(left) < 0.002 ? this.aim : camera.nearness + left * Math.min(1, APPROACH * dt));
  }
  /** So much of them and their numbers lies above what can be seen; below 0 there is room. */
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
 * On low screens, the head of a giant is above the edge while the team stands in the middle, and heroes who run up to their enemies fight below
 * the top bar: during the fight the camera looks up to them. On a wide screen it comes up to so many times nearer when they fight a chief.
 */
export function keepFightInSight(map: BaseMapManager, nearest = 1): void {
  const node = map.MapView?.node;
  if (node && !node.getComponent(HeightFrame)) node.addComponent(HeightFrame, { map, nearest });
}
