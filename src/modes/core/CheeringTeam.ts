import type { HeroFigure } from '#battle/display/HeroFigure';
import { fixSize } from '#engine/layout/flex';
import { Pin, pin } from '#engine/layout/pin';
import type { Part } from '#engine/parts';
import { designSize, screen } from '#engine/screen';
import { GameMapManager } from '#map/core/GameMapManager';
import { enlarge } from '#ui/views/enlarge';
import { FitsScreen } from '#ui/views/FitsScreen';

/** Seconds from one hero to the next, so that they don't jump as one. */
const STAGGER = 0.11;
/** From one hero to the next, in parts of a figure's height. */
const SPACING = 0.68;
/** From a figure's middle down to his feet, in parts of his height. */
const FEET = 0.44;
/** Beside the panel; where there isn't room for at least the smaller size, they stand above it. */
const times = { least: 1.2, most: 2.2 };
/** From the team's place above the panel down to the heroes' feet beside it. */
const DOWN = 380;
/** What they take above the panel: even who jumps leaves the crest's title free. */
const ABOVE = 146;

/**
 * The heroes of the map that is open, who celebrate; but not when all of them have fallen. They stand side by side above the panel, and on
 * wide screens large at both sides of it.
 */
export class CheeringTeam extends FitsScreen {
  figures!: Part<HeroFigure>[];
  private count = 0;

  show(): void {
    const heroes = GameMapManager.Instance.CurMapManager?.getAllHeroUnitList() ?? [];
    const ids = heroes.some(hero => !hero.isDeathState()) ? heroes.map(hero => hero.getResID()) : [];
    this.count = Math.min(ids.length, this.figures.length);
    this.node.active = this.count > 0;
    for (const [i, figure] of this.figures.entries()) {
      figure.node.active = i < this.count;
      if (i >= this.count) continue;
      // All look to the middle.
      figure.facesRight = i < this.count / 2;
      this.scheduleOnce(() => void figure.show(ids[i]), i * STAGGER);
    }
    this.fit();
  }

  protected fit(): void {
    const { count, figures } = this;
    const aside = Math.ceil(count / 2);
    const size = figures[0].node.height;
    const room = (screen.width - designSize.width) / 2;
    const scale = Math.min(times.most, room / (size * (SPACING * (aside - 1) + 1)));
    const isBeside = scale >= times.least;
    fixSize(this.node, null, isBeside ? 0 : ABOVE);
    for (const [i, { node }] of figures.slice(0, count).entries()) {
      if (!isBeside) {
        node.getComponent(Pin)?.destroy();
        enlarge(node, 1);
        continue;
      }
      enlarge(node, scale);
      // Counted from the panel outwards.
      const place = i < aside ? aside - 1 - i : i - aside;
      const x = designSize.width / 2 + size * scale * (0.5 + SPACING * place);
      pin(node, { x: i < aside ? -x : x, y: FEET * size * scale - DOWN });
    }
  }
}
