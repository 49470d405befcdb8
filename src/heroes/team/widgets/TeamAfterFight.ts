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

/** Seconds from one hero to the next, so that they don't jump as one. */
const STAGGER = 0.11;
/** From one hero to the next, in parts of a figure's height. */
const SPACING = 0.68;
/** From a figure's middle down to his feet, in parts of his height. */
const FEET = 0.44;
/** Who has fallen lies behind his feet: the room that he takes there, and how much farther from the panel he needs to be, in such parts. */
const fallenBehind = { room: 0.75, aside: 0.5 };
/** Beside the panel; where there isn't room for at least the smaller size, they stand above it. */
const times = { least: 1, most: 1.8 };
/** From the team's place above the panel down to the heroes' feet beside it. */
const DOWN = 380;
/** What they take above the panel, and what is left free above them: who jumps with a long weapon must not cover the crest's title. */
const ABOVE = 146;
const LEAP = 34;
/** By which their feet stand on the panel's edge. */
const SUNK = 14;

/**
 * The heroes of the map that is open, after their fight: they celebrate, unless all of them have fallen, or stand and lie there beaten. They
 * are side by side above the panel, and on wide screens large at both sides of it.
 */
export class TeamAfterFight extends FitsScreen {
  figures!: Part<HeroFigure>[];
  private count = 0;
  /** Of each, whether he is down. */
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
      // All look to the middle; the fallen lie there.
      figure.facesRight = fallen[i] ? !isBeside || i >= aside : i < aside;
      if (!isBeside) {
        node.getComponent(Pin)?.destroy();
        enlarge(node, 1);
        continue;
      }
      enlarge(node, scale);
      // Counted from the panel outwards.
      const place = i < aside ? aside - 1 - i : i - aside;
      const x = designSize.width / 2 + size * scale * (0.5 + (fallen[i] ? fallenBehind.aside : 0) + SPACING * place);
      pin(node, { x: i < aside ? -x : x, y: FEET * size * scale - DOWN });
    }
  }
}
