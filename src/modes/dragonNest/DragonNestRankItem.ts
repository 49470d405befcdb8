/*
 * Draws a level badge: the level number, or the endless name, over a background and in a colour
 * chosen by difficulty.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { languages } from '#framework/text/languages';
import { COLOR_FAE02A } from '#ui/widgets/looks/ColorConst';

/** Colours of the level number; the first is for difficulty 1. */
const colorConstMap = [0xffffff, 0x63ceff, 0xff5fe7, 0xfbdf24, COLOR_FAE02A];

/** The badge of a level that somebody has reached. */
export class DragonNestRankItem extends BaseComponent {
  bg!: Part<Sprite>;
  levelLabel!: Part<Label>;

  setNodeActive(isActive: boolean): void {
    this.node.active = isActive;
  }
  updateItem(levelIndex: number, isEndless: boolean, difficultyResID: number): void {
    this.levelLabel.string = isEndless ? languages.dragon_nest_inf_name : String(levelIndex);
    // Difficulty 0 leaves the background and colour as they were, so a reused badge keeps its
    // former look.
    if (!difficultyResID) return;
    void this.setSpriteFrame(this.bg, ResourceConst.DRAGON_NEST_RANK_ICON_PATH + difficultyResID);
    // Difficulty 2 reads index 1, 0x63ceff. A difficulty beyond the list, such as 6, falls back to
    // white.
    this.levelLabel.colour = colorConstMap[difficultyResID - 1] ?? colorConstMap[0];
  }
}
