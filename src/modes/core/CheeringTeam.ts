import type { HeroFigure } from '#battle/display/HeroFigure';
import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { GameMapManager } from '#map/core/GameMapManager';

/** Seconds from one hero to the next, so that they don't jump as one. */
const STAGGER = 0.11;

/** The heroes of the map that is open, who celebrate side by side; but not when all of them have fallen. */
export class CheeringTeam extends BaseComponent {
  figures!: Part<HeroFigure>[];

  show(): void {
    const heroes = GameMapManager.Instance.CurMapManager?.getAllHeroUnitList() ?? [];
    const ids = heroes.some(hero => !hero.isDeathState()) ? heroes.map(hero => hero.getResID()) : [];
    const count = Math.min(ids.length, this.figures.length);
    this.node.active = count > 0;
    for (const [i, figure] of this.figures.entries()) {
      figure.node.active = i < count;
      if (i >= count) continue;
      // All look to the middle.
      figure.facesRight = i < (count - 1) / 2;
      this.scheduleOnce(() => void figure.show(ids[i]), i * STAGGER);
    }
  }
}
