/*
 * Lists the reward tiers for defeating the guild boss and lets the player claim them. The list
 * asks the server once on loading and then draws from the data kept in GuildBossModule, and it
 * draws again whenever the reward event arrives. Each row shows the button or mark that fits the
 * state of its tier.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import type { RewardStrip } from '#items/widget/RewardStrip';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { GuildBossStruckDownRewardInfoData } from '../data/rewards';
import { GuildBossModule } from '../GuildBossModule';

export class GuildBossKillRewardView extends BaseComponent {
  listView!: Part<CommonListView<GuildBossStruckDownRewardInfoData>>;

  override onLoad(): void {
    // The event redraws from the stored data without another request.
    this.addEvent(EventEnum.GUILD_BOSS_GET_KILL_REWARD, this.showTiers);
    void this.ask();
  }
  override async ask(): Promise<void> {
    // The reply serves only as a sign of success; the tiers themselves are read from the module's
    // data. After a failure, or if the component is gone by then, nothing is drawn.
    if ((await GuildBossModule.Instance.getGuildBossStruckDownRewardInfo()) && this.isValid) this.showTiers();
  }

  private showTiers(): void {
    this.listView.setDataSource(GuildBossModule.Instance.Data.KillRewardData.getRewardList());
  }
}

/** Claims the rewards of all rows at once. The rows share it, so that only one request runs at a time. */
const claim = onePress(() => GuildBossModule.Instance.claimGuildBossStruckDownReward());

export class GuildBossKillRewardItemView extends BaseComponent {
  titleLabel!: Part<Label>;
  rewards!: Part<RewardStrip>;
  canReceiveBtn!: Part<BaseButton>;
  notArriveBtn!: Part<BaseButton>;
  yellowBtnLabel!: Part<Label>;
  hadReceiveBtn!: Part<Node>;
  /**
   * Kept for the click handler, which is added once in onLoad while the tier is set with each
   * binding.
   */
  private _infoData: GuildBossStruckDownRewardInfoData | undefined;

  override onLoad(): void {
    this.canReceiveBtn.addClick(claim);
    // This button claims nothing and only tells why: the player didn't take part, or the tier
    // hasn't been reached.
    this.notArriveBtn.addClick(() =>
      tell(this._infoData?.IsNotJoin ? languages.guild_boss_reward_kill_no_join : languages.guild_boss_reward_kill_no_arrive),
    );
  }

  /**
   * Sets every button on each binding, so nothing remains from the tier that the row showed
   * before.
   */
  onBindItem(_index: number, tier: GuildBossStruckDownRewardInfoData): void {
    this._infoData = tier;
    this.rewards.show(tier.loots);
    this.titleLabel.string = tier.getTitleLabel();
    this.canReceiveBtn.node.active = tier.IsCanReceive;
    // Both reasons share one button. The click handler tells them apart by IsNotJoin, which wins
    // if both are set.
    this.notArriveBtn.node.active = tier.IsNoArrive || tier.IsNotJoin;
    this.hadReceiveBtn.active = tier.IsReceived;
    this.yellowBtnLabel.string = tier.getYellowLabel();
  }
}
