/*
 * Shows one of three reward pages, chosen by tabs, and goes back to the page for defeated levels
 * on every onShow.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { PageHost } from '#ui/helpers/PageHost';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    GuildBossRewardMainView: GuildBossRewardMainView;
  }
}

const kinds = ['Kill', 'Self', 'Guild'] as const;
type Kind = (typeof kinds)[number];

/** The rewards for the guild's boss: for each defeated level, and for the ranks of player and guild. */
export class GuildBossRewardMainView extends BaseUIComponent {
  tabs!: Part<TabGroup>;
  panelNode!: Part<Node>;
  private pages!: PageHost<Kind>;

  override onLoad(): void {
    // The kind is part of the path, so 'Self' loads GuildBossSelfRewardView and a new kind needs a
    // prefab named in the same way.
    const sourceOf = (kind: Kind): string => `System/Guild/Prefabs/Boss/Reward/GuildBoss${kind}RewardView`;
    this.pages = new PageHost(this, { container: this.panelNode, sourceOf }).useTabs(this.tabs, kinds);
  }

  override onShow(): void {
    // Relies on onLoad having created the page host.
    void this.pages.choose('Kill');
  }
}
