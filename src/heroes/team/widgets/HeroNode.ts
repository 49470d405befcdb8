/*
 * Draws a hero's portrait and the frame for its quality; both pictures are requested without
 * waiting, so neither depends on the other being there first.
 */
import type { Part } from '#engine/parts';
import type { Sprite } from '#engine/widgets/sprite';
import { PNComponent } from '#framework/base/PNComponent';
import type { HeroData } from '#heroes/team/HeroData';
import { facePath, qualityPath } from './heroPictures';

/** A hero's portrait in a frame of the hero's quality. */
export class HeroNode extends PNComponent {
  qulityImg!: Part<Sprite>;
  hero!: Part<Sprite>;

  setData(hero: HeroData): void {
    void this.setSpriteFrame(this.hero, facePath(hero));
    void this.setSpriteFrame(this.qulityImg, qualityPath(hero));
  }
}
