/*
 * Draws a logo from two sprites and remembers the IDs behind them, so that other views can read
 * the current pair back. Both IDs start at 0, which means that nothing has been chosen yet.
 */
import type { Part } from '#engine/parts';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { GuildModule } from '../GuildModule';

/** A guild's emblem on its shield. */
export class GuildLogoItemView extends BaseComponent {
  styleSp!: Part<Sprite>;
  emblemSp!: Part<Sprite>;
  private style = 0;
  private emblem = 0;

  get StyleResID(): number {
    return this.style;
  }
  get EmblemResID(): number {
    return this.emblem;
  }
  /** Shows another shield and emblem. 0 keeps the current one. */
  change(style: number, emblem: number): void {
    // An unchanged ID doesn't set the picture again. The new ID is stored without waiting for the
    // picture, so the getters give it at once.
    if (style && style !== this.style) {
      this.style = style;
      void this.setSpriteFrame(this.styleSp, GuildModule.Instance.getStyleResPath(style));
    }
    if (emblem && emblem !== this.emblem) {
      this.emblem = emblem;
      void this.setSpriteFrame(this.emblemSp, GuildModule.Instance.getEmblemResPath(emblem));
    }
  }
}
