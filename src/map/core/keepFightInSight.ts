import type { BaseUnit } from '#battle/units/core/BaseUnit';
import { Component } from '#engine/component';
import { nodeToScreen } from '#engine/input/touch';
import type { Point } from '#engine/node';
import { screen } from '#engine/screen';
import { MapCover } from '#ui/helpers/MapCover';
import type { BaseMapManager } from './BaseMapManager';
import { HASTE } from './keepHeroesInSight';

/** Pixels of the map from a crown up to a life bar and a row of numbers; and from a hero's also to whoever stands behind his enemy. */
const [NUMBERS, ENEMIES] = [70, 130];
/** The team stays so high on the screen, as a share: the stick lies below it. */
const LOWEST = 0.3;
/** Seconds between two looks for who fights. */
const PACE = 0.25;

const place: Point = { x: 0, y: 0 };

class HeightFrame extends Component {
  map!: BaseMapManager;
  private fighters: BaseUnit[] = [];
  /** The camera stands above the team, and has to come back. */
  private isRaised = false;

  override onLoad(): void {
    this.schedule(() => {
      const units = this.map.MapView?.getUnitList() ?? [];
      this.fighters = units.filter(unit => (unit.isBoss() || unit.isHero()) && unit.isCombatState());
    }, PACE);
  }
  override lateUpdate(dt: number): void {
    const { MapView: view, GameMapCamera: camera } = this.map;
    const team = this.map.getTeamUnit()?.node;
    if (!view || !team || view.isPaused() || camera.isAway) return;
    const hidden = view.isSteered ? Number.NEGATIVE_INFINITY : this.hiddenPart();
    // Who has come home looks up at his town as long as he likes, also on a phone that he turns.
    if (hidden <= 0 && !this.isRaised && !view.isSteered && !view.hasJustArrived) return;
    const { y } = nodeToScreen(team, 0, 0, place);
    const back = y - screen.height / 2 + this.map.outlook * camera.ratioToUI;
    const rise = Math.max(back, Math.min(hidden, y - LOWEST * screen.height));
    this.isRaised = hidden > 0 || back < -1;
    if (!rise) return;
    place.x = camera.node.x;
    place.y = camera.node.y + (rise / camera.ratioToUI) * Math.min(1, HASTE * dt);
    camera.moveTo(place);
  }
  /** So much of them and their numbers lies above what can be seen; below 0 there is room. */
  private hiddenPart(): number {
    const seen = screen.height - screen.safeInsets.top - MapCover.topHeight;
    let hidden = Number.NEGATIVE_INFINITY;
    for (const unit of this.fighters) {
      const top = !unit.isRelease && unit.isCombatState() && unit.getUnitController().getSubNodeConfig('Top');
      if (top) hidden = Math.max(hidden, nodeToScreen(unit.node, 0, top.y + (unit.isHero() ? ENEMIES : NUMBERS), place).y - seen);
    }
    return hidden;
  }
}

/**
 * On low screens, the head of a giant is above the edge while the team stands in the middle, and heroes who run up to their enemies fight below
 * the top bar: during the fight the camera looks up to them.
 */
export function keepFightInSight(map: BaseMapManager): void {
  const node = map.MapView?.node;
  if (node && !node.getComponent(HeightFrame)) node.addComponent(HeightFrame, { map });
}
