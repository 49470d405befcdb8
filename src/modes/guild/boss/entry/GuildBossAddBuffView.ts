import type { Part } from '#engine/parts';
import { EventEnum } from '#framework/lists/EventEnum';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { GuildBossBuffBuyData } from '../data/buffs';
import { GuildBossModule } from '../GuildBossModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    GuildBossAddBuffView: GuildBossAddBuffView;
  }
}

/** Sells buffs for the heroes. They are valid for the guild's current level. */
export class GuildBossAddBuffView extends BaseUIComponent {
  buffListView!: Part<CommonListView<GuildBossBuffBuyData>>;

  override onLoad(): void {
    this.addEvent(EventEnum.GUILD_BOSS_BUY_BUFF_SUCCESS, this.showOffers);
  }

  override async ask(): Promise<void> {
    await GuildBossModule.Instance.getGuildBossHeroBuffBuyInfo();
    if (this.isValid) this.showOffers();
  }

  private showOffers(): void {
    const offers = GuildBossModule.Instance.Data.CurrentLevelData.BuffBuyDataList;
    // The records were updated in place, so the list can keep its scroll position.
    if (offers.length === this.buffListView.numItems) this.buffListView.updateData();
    else this.buffListView.setDataSource(offers);
  }
}
