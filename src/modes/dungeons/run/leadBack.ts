import { Component } from '#engine/component';
import type { DungeonFloor } from './DungeonFloor';

/** Seconds between two looks: so long an arrow stays. */
const LOOK = 4;

class WayBack extends Component {
  map!: DungeonFloor;

  override onLoad(): void {
    this.schedule(() => this.look(), LOOK);
  }
  private look(): void {
    const { map } = this;
    const [view, team, fallen] = [map.MapView, map.getTeamUnitPos(), map.getKilledBossCount()];
    if (!view || !team || view.isPaused() || !fallen || fallen < map.getBossCount()) return;
    if (view.getHeroUnitList().some(hero => hero.isCombatState())) return;
    let [shortest, angle] = [Infinity, 0];
    for (const unit of view.getUnitList()) {
      if (!unit.isNormalMonster() || unit.isSummonMonster() || unit.isDeathState()) continue;
      const { x, y } = unit.getRealPosition();
      const way = Math.hypot(x - team.x, y - team.y);
      if (way < shortest) [shortest, angle] = [way, Math.atan2(y - team.y, x - team.x)];
    }
    if (shortest < Infinity) map.MapElementView?.showArrow((angle * 180) / Math.PI);
  }
}

/** Nobody goes on while one enemy lives. Once their leader has fallen, an arrow shows a team at rest whom it has passed by. */
export function leadBack(map: DungeonFloor): void {
  map.MapView?.node.addComponent(WayBack, { map });
}
