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
import { maxWindowScale } from '#ui/views/WindowSize';

/** Seconds between the heroes' appearances, so that they don't jump in unison. */
const STAGGER = 0.11;
/** The distance between neighbouring heroes, as a share of a figure's height. */
const SPACING = 0.68;
/** The distance from a figure's middle to its feet, as a share of its height. */
const FEET_OFFSET = 0.44;
/**
 * The space for a fallen hero, who lies behind the own feet: `room` left of the team above the panel, `aside` as extra distance from the
 * panel. Both are shares of a figure's height.
 */
const fallenSpace = { room: 0.75, aside: 0.5 };
/**
 * The smallest and the largest scale of heroes beside the panel. If there is no room for the smallest, the heroes stand above the panel.
 */
const besideScale = { least: 1, most: 1.8 };
/** The distance in pixels from the team's place above the panel down to the feet of heroes beside the panel. */
const BESIDE_FEET_DROP = 380;
/** The height in pixels that the heroes take above the panel. */
const TEAM_HEIGHT = 146;
/** Free height in pixels above jumping heroes, so that long weapons don't cover the crest's title. */
const JUMP_HEIGHT = 34;
/** Height in pixels by which the heroes' feet reach below the panel's upper edge. */
const OVERLAP = 14;

/**
 * Shows the heroes of the current map after a fight. After a victory they cheer; if all have fallen, they are hidden. After a defeat they
 * stand or lie. They are above the panel or, on wide screens, enlarged at both its sides.
 */
export class TeamAfterFight extends FitsScreen {
  figures!: Part<HeroFigure>[];
  private count = 0;
  /** Whether each hero has fallen, by index. */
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
    const room = (screen.width / maxWindowScale() - designSize.width) / 2;
    const scale = Math.min(besideScale.most, room / (size * (SPACING * (aside - 1) + 1)));
    const isBeside = scale >= besideScale.least;
    const leap = fallen.includes(true) ? 0 : JUMP_HEIGHT;
    fixSize(this.node, null, isBeside ? 0 : TEAM_HEIGHT + leap);
    this.node.need(Layout).set({ padLeft: fallen.includes(true) ? fallenSpace.room * size : 0, padTop: OVERLAP + leap });
    for (const [i, figure] of figures.slice(0, count).entries()) {
      const { node } = figure;
      // Heroes face the middle. Beside the panel, fallen heroes face away from it, so that they lie towards the panel.
      figure.facesRight = fallen[i] ? !isBeside || i >= aside : i < aside;
      if (!isBeside) {
        node.getComponent(Pin)?.destroy();
        enlarge(node, 1);
        continue;
      }
      enlarge(node, scale);
      // The hero's position on this side, counted from the panel outwards.
      const place = i < aside ? aside - 1 - i : i - aside;
      const x = designSize.width / 2 + size * scale * (0.5 + (fallen[i] ? fallenSpace.aside : 0) + SPACING * place);
      pin(node, { x: i < aside ? -x : x, y: FEET_OFFSET * size * scale - BESIDE_FEET_DROP });
    }
  }
}
