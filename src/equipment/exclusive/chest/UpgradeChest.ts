import { teamLevel } from '#equipment/gear/order';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { PendingRewards } from '#items/rewards/PendingRewards';
import { RewardManager } from '#items/rewards/RewardManager';
import type { Request } from '#protocol/message';
import { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { ExclusiveEquipmentModule } from '../ExclusiveEquipmentModule';
import type { BaseUpgradeChestData } from './BaseUpgradeChestData';

/** Activates, upgrades and opens the guild's chest. Its methods are arrow functions, so that the module can expose them as its own. */
export class UpgradeChest {
  /** The chest's contents, which are shown after its opening animation. */
  readonly chestContents = new PendingRewards();
  private readonly module: ExclusiveEquipmentModule;

  constructor(module: ExclusiveEquipmentModule) {
    this.module = module;
  }

  /** Opens the chest's window. The guild's level is checked only if it is known; otherwise the server decides. */
  readonly openChestView = async (): Promise<void> => {
    const gate = this.module.Data.getUpgradeChestConstConfig();
    const guild = services.GuildModule;
    const isGuildTooLow = (): boolean => !!gate && (guild.Data.GuildInfo?.GuildLevel ?? Infinity) < gate.GuildLevel;
    // Another member may have raised the guild, which the server doesn't push.
    if (isGuildTooLow() && guild.Data.IsJoinedGuild) await guild.getGuildInfo();
    if (gate && (gate.IsClose || isGuildTooLow() || teamLevel() < gate.TeamLevel)) tell(languages.common_system_close_tip);
    else await GameViewCtrl.Instance.showExclusiveEquipmentChestView();
  };

  readonly GetExclusiveEquipmentUpgradeChestData = async (): Promise<BaseUpgradeChestData | undefined> => {
    const held = this.module.Data.getUpgradeChestData();
    if (held && !this.module.Data.getIsUpgradeChestDirty()) return held;
    const reply = await this.module.ask(new pb.GetExclusiveEquipmentUpgradeChestInfoReq());
    if (!reply) return undefined;
    this.module.Data.setIsUpgradeChestDirty(false);
    return this.module.Data.updateUpgradeChestData(reply.UpgradeChestInfo);
  };

  readonly getIsChestActived = async (): Promise<boolean> => (await this.GetExclusiveEquipmentUpgradeChestData())?.getIsActived() ?? false;

  readonly activeExclusiveEquipmentChest = async (): Promise<boolean> => {
    const reply = await this.act(new pb.ActiveExclusiveEquipmentUpgradeChestReq());
    RewardManager.Instance.onProcessRewards(reply?.Rewards);
    return !!reply;
  };

  /** Tries to upgrade the chest. `ordinal` is the number of this attempt, counted apart for free and paid ones. */
  readonly upgradeExclusiveEquipmentChest = async (
    stage: number,
    ordinal: number,
    IsFree: boolean,
  ): Promise<pb.UpgradeExclusiveEquipmentUpgradeChestRsp | undefined> => {
    const reply = await this.act(
      new pb.UpgradeExclusiveEquipmentUpgradeChestReq({ UpgradeChestLevel: stage, PayUpgradeTimes: ordinal, IsFree }),
    );
    RewardManager.Instance.onProcessRewards(reply?.Rewards);
    return reply;
  };

  readonly openExclusiveEquipmentChest = async (ChestLevel: number): Promise<pb.OpenExclusiveEquipmentUpgradeChestRsp | undefined> => {
    const reply = await this.act(new pb.OpenExclusiveEquipmentUpgradeChestReq({ ChestLevel }));
    if (reply) this.chestContents.keep(reply.Rewards);
    return reply;
  };

  private async act<R extends pb.ActiveExclusiveEquipmentUpgradeChestRsp>(request: Request<R>): Promise<R | undefined> {
    const reply = await this.module.sendReq(request);
    const code = reply?.Head?.Code;
    if (code === pb.ERR_CODE.ERR_NOT_CONDITION) tell(languages.common_system_close_tip);
    if (code === pb.ERR_CODE.ERR_CODE_SERVER_BAD_PARAM) {
      tell(languages.common_data_error_retry);
      this.module.Data.setIsUpgradeChestDirty(true);
    }
    if (!this.module.isValidRsp(reply)) return undefined;
    this.module.Data.updateUpgradeChestData(reply.UpgradeChestInfo);
    return reply;
  }
}
