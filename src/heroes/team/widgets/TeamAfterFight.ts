import { UnitAnimateName } from '#battle/animation/vocabulary';
import type { HeroFigure } from '#battle/display/HeroFigure';
import { fixSize } from '#engine/layout/flex';
import { Layout } from '#engine/layout/layout';
import { Pin, pin } from '#engine/layout/pin';
import type { Part } from '#engine/parts';
import { designSize, screen } from '#engine/screen';
import { GameMapManager } from '#map/GameMapManager';
import { enlarge } from '#ui/views/enlarge';
import { FitsScreen } from '#ui/views/FitsScreen';
import { largestWindow } from '#ui/views/WindowSize';

/** Seconds between the heroes' appearances, so that they don't jump in step. */
const STAGGER = 0.11;
/** The distance between heroes, as a share of a figure's height. */
const SPACING = 0.68;
/** The distance from a figure's middle to his feet, as a share of his height. */
const FEET = 0.44;
/**
 * The room that a fallen hero takes behind his feet, and how much farther from the panel he has to be for it, as shares of a figure's
 * height.
 */
const fallenBehind = { room: 0.75, aside: 0.5 };
/** The smallest and the largest scale beside the panel. If there isn't room for the smallest, the heroes stand above the panel. */
const times = { least: 1, most: 1.8 };
/** The distance from the team's place above the panel down to the heroes' feet beside it. */
const DOWN = 380;
/** The room that the heroes take above the panel, in pixels. */
const ABOVE = 146;
/** The room that stays free above them, in pixels: a hero who jumps with a long weapon must not cover the crest's title. */
const LEAP = 34;
/** How far the heroes' feet reach below the panel's upper edge, in pixels. */
const SUNK = 14;

/**
 * Shows the heroes of the present map after their fight. After a victory they cheer, and are hidden if all have fallen. After a defeat they
 * stand or lie there. They are above the panel or, on wide screens, large at both its sides.
 */
export class TeamAfterFight extends FitsScreen {
  figures!: Part<HeroFigure>[];
  private count = 0;
  /** For each hero, whether he has fallen. */
  private fallen: boolean[] = [];

  show(isBeaten: boolean): void {
    const heroes = GameMapManager.Instance.CurMapManager?.getAllHeroUnitList() ?? [];
    const isShown = isBeaten || heroes.some(hero => !hero.isDeathState());
    this.fallen = heroes.map(hero => isBeaten && hero.isDeathState());
    this.count = isShown ? Math.min(heroes.length, this.figures.length) : 0;
    this.node.active = this.count > 0;
    for (const [i, figure] of this.figures.entries()) {
      figure.node.active = i < this.count;
      if (i >= this.count) continue;
      figure.pose = isBeaten ? null : 'Cheer';
      const id = heroes[i].getResID();
      const motion = this.fallen[i] ? UnitAnimateName.Die : UnitAnimateName.Idle;
      this.scheduleOnce(() => void figure.show(id, { motion }), i * STAGGER);
    }
    this.fit();
  }

  protected fit(): void {
    const { count, figures, fallen } = this;
    const aside = Math.ceil(count / 2);
    const size = figures[0].node.height;
    const room = (screen.width / largestWindow() - designSize.width) / 2;
    const scale = Math.min(times.most, room / (size * (SPACING * (aside - 1) + 1)));
    const isBeside = scale >= times.least;
    const leap = fallen.includes(true) ? 0 : LEAP;
    fixSize(this.node, null, isBeside ? 0 : ABOVE + leap);
    this.node.need(Layout).set({ padLeft: fallen.includes(true) ? fallenBehind.room * size : 0, padTop: SUNK + leap });
    for (const [i, figure] of figures.slice(0, count).entries()) {
      const { node } = figure;
      // All look to the middle. Beside the panel the fallen look away from it, so that they lie towards it.
      figure.facesRight = fallen[i] ? !isBeside || i >= aside : i < aside;
      if (!isBeside) {
        node.getComponent(Pin)?.destroy();
        enlarge(node, 1);
        continue;
      }
      enlarge(node, scale);
      // The hero's place, counted from the panel outwards.
      const place = i < aside ? aside - 1 - i : i - aside;
      const x = designSize.width / 2 + size * scale * (0.5 + (fallen[i] ? fallenBehind.aside : 0) + SPACING * place);
      pin(node, { x: i < aside ? -x : x, y: FEET * size * scale - DOWN });
    }
  }
}
