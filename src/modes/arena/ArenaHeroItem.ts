/*
 * Fills one podium place from a rank record: the name in every case, server and power only where
 * the item has labels for them.
 */
import type { HeroFigure } from '#battle/display/HeroFigure';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import type { BaseArenaUserRankData } from './data/records';

/** One of the top three players, shown as a hero on a podium. */
export class ArenaHeroItem extends BaseComponent {
  heroAnimation!: Part<HeroFigure>;
  userName!: Part<Label>;
  serverName?: Part<Label>;
  power?: Part<Label>;

  show({ userData, power, heroUnitID }: BaseArenaUserRankData): void {
    this.userName.string = userData.Name;
    if (this.serverName) this.serverName.string = `[${userData.ServerName}]`;
    if (this.power) this.power.string = String(power);
    // Without a hero id the figure stays as it was; otherwise it loads without being waited for.
    if (heroUnitID) void this.heroAnimation.show(heroUnitID);
  }
}
