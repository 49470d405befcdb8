import type { BaseUnit } from '#battle/units/core/BaseUnit';
import { Component } from '#engine/component';
import { nodeToScreen } from '#engine/input/touch';
import type { Point } from '#engine/node';
import { screen } from '#engine/screen';
import { MapCover } from '#ui/helpers/MapCover';
import type { BaseMapManager } from './BaseMapManager';
import { HASTE } from './keepHeroesInSight';

/** Pixels of the map from a boss's crown up to his life bar and a row of numbers. */
const NUMBERS = 70;
/** The team stays so high on the screen, as a share: the stick lies below it. */
const LOWEST = 0.3;
/** Seconds between two looks for a boss. */
const PACE = 0.25;

const place: Point = { x: 0, y: 0 };
const isFought = (unit: BaseUnit): boolean => unit.isBoss() && unit.isBattleUnit() && unit.isCombatState() && !unit.isDeathState();

class BossFrame extends Component {
  map!: BaseMapManager;
  private boss: BaseUnit | undefined;
  /** The team stands below the middle, where it belongs. */
  private isRaised = false;

  override onLoad(): void {
    this.schedule(() => {
      this.boss = this.map.MapView?.getUnitList().find(isFought);
    }, PACE);
  }
  override lateUpdate(dt: number): void {
    const { MapView: view, GameMapCamera: camera } = this.map;
    const team = this.map.getTeamUnit()?.node;
    if (!view || !team || view.isPaused() || camera.isAway) return;
    const hidden = view.isSteered ? Number.NEGATIVE_INFINITY : this.hiddenPart();
    if (hidden <= 0 && !this.isRaised) return;
    const { y } = nodeToScreen(team, 0, 0, place);
    const back = y - screen.height / 2;
    const rise = Math.max(back, Math.min(hidden, y - LOWEST * screen.height));
    this.isRaised = hidden > 0 || back < -1;
    place.x = camera.node.x;
    place.y = camera.node.y + (rise / camera.ratioToUI) * Math.min(1, HASTE * dt);
    camera.moveTo(place);
  }
  /** So much of the boss and his numbers lies above what can be seen; below 0 there is room. */
  private hiddenPart(): number {
    const { boss } = this;
    const top = boss && !boss.isRelease && isFought(boss) && boss.getUnitController().getSubNodeConfig('Top');
    if (!top) return Number.NEGATIVE_INFINITY;
    return nodeToScreen(boss.node, 0, top.y + NUMBERS, place).y - (screen.height - screen.safeInsets.top - MapCover.topHeight);
  }
}

/** On low screens a giant's head is above the edge while the team stands in the middle: during the fight the camera looks up to him. */
export function keepBossInSight(map: BaseMapManager): void {
  const node = map.MapView?.node;
  if (node && !node.getComponent(BossFrame)) node.addComponent(BossFrame, { map });
}
