/*
 * Keeps the chest's data in step with the server and turns server replies into tips, rewards and
 * updated data. Reads go through `GetExclusiveEquipmentUpgradeChestData`, which answers from
 * `Data` until the dirty flag is set. Activating, upgrading and opening go through `act`, which
 * stores the chest info of a valid reply before the caller sees it. Rewards of the first two go
 * straight to `RewardManager`, while those of opening wait in `chestContents`.
 */
import { teamLevel } from '#equipment/gear/order';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { PendingRewards } from '#items/rewards/PendingRewards';
import { RewardManager } from '#items/rewards/RewardManager';
import { BaseModule } from '#net/BaseModule';
import type { Request } from '#protocol/message';
import { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { ExclusiveEquipmentData } from '../ExclusiveEquipmentData';
import type { ExclusiveEquipmentModule } from '../ExclusiveEquipmentModule';
import type { BaseUpgradeChestData } from './BaseUpgradeChestData';

/** The half of `ExclusiveEquipmentModule` that activates, raises and opens the guild's chest. */
export abstract class UpgradeChestModule extends BaseModule<ExclusiveEquipmentModule>() {
  readonly Data = new ExclusiveEquipmentData();
  /** What the chest held, until its animation has shown it. */
  readonly chestContents = new PendingRewards();

  /** Of a player without a guild the server is the judge. */
  async openChestView(): Promise<void> {
    const gate = this.Data.getUpgradeChestConstConfig();
    // `Infinity` passes any level limit, so a missing guild never blocks the view here. With a
    // limit of 3, guild level 2 gives the tip and level 3 goes on to the next test. Without a
    // config nothing is checked.
    const guildLevel = services.GuildModule.Data.GuildInfo?.GuildLevel ?? Infinity;
    if (gate && (gate.IsClose || guildLevel < gate.GuildLevel || teamLevel() < gate.TeamLevel)) tell(languages.common_system_close_tip);
    else await GameViewCtrl.Instance.showExclusiveEquipmentChestView();
  }

  /**
   * Gives undefined if the reply isn't valid. The dirty flag then stays set, or the data stays
   * absent, so the next call asks again.
   */
  async GetExclusiveEquipmentUpgradeChestData(): Promise<BaseUpgradeChestData | undefined> {
    const held = this.Data.getUpgradeChestData();
    if (held && !this.Data.getIsUpgradeChestDirty()) return held;
    const reply = await this.sendReq(new pb.GetExclusiveEquipmentUpgradeChestInfoReq());
    if (!this.isValidRsp(reply)) return undefined;
    this.Data.setIsUpgradeChestDirty(false);
    return this.Data.updateUpgradeChestData(reply.UpgradeChestInfo);
  }

  override async readAnew(): Promise<void> {
    // Without the flag the getter would return the held data and send nothing.
    this.Data.setIsUpgradeChestDirty(true);
    await this.GetExclusiveEquipmentUpgradeChestData();
  }

  async getIsChestActived(): Promise<boolean> {
    // A failed request also counts as not activated.
    return (await this.GetExclusiveEquipmentUpgradeChestData())?.getIsActived() ?? false;
  }

  async activeExclusiveEquipmentChest(): Promise<boolean> {
    const reply = await this.act(new pb.ActiveExclusiveEquipmentUpgradeChestReq());
    RewardManager.Instance.onProcessRewards(reply?.Rewards);
    return !!reply;
  }

  /** `ordinal`: which of the free upgrades this is, or which of the paid ones. */
  async upgradeExclusiveEquipmentChest(
    stage: number,
    ordinal: number,
    IsFree: boolean,
  ): Promise<pb.UpgradeExclusiveEquipmentUpgradeChestRsp | undefined> {
    const reply = await this.act(
      new pb.UpgradeExclusiveEquipmentUpgradeChestReq({ UpgradeChestLevel: stage, PayUpgradeTimes: ordinal, IsFree }),
    );
    RewardManager.Instance.onProcessRewards(reply?.Rewards);
    return reply;
  }

  async openExclusiveEquipmentChest(ChestLevel: number): Promise<pb.OpenExclusiveEquipmentUpgradeChestRsp | undefined> {
    const reply = await this.act(new pb.OpenExclusiveEquipmentUpgradeChestReq({ ChestLevel }));
    if (reply) this.chestContents.keep(reply.Rewards);
    return reply;
  }

  /**
   * Sends a request whose reply carries a `Head` and `UpgradeChestInfo`. Callers get undefined for
   * an invalid reply and needn't show the two errors handled here themselves.
   */
  private async act<R extends pb.ActiveExclusiveEquipmentUpgradeChestRsp>(request: Request<R>): Promise<R | undefined> {
    const reply = await this.sendReq(request);
    const code = reply?.Head?.Code;
    if (code === pb.ERR_CODE.ERR_NOT_CONDITION) tell(languages.common_system_close_tip);
    if (code === pb.ERR_CODE.ERR_CODE_SERVER_BAD_PARAM) {
      tell(languages.common_data_error_retry);
      // Makes the next read fetch fresh data; nothing is fetched here.
      this.Data.setIsUpgradeChestDirty(true);
    }
    if (!this.isValidRsp(reply)) return undefined;
    this.Data.updateUpgradeChestData(reply.UpgradeChestInfo);
    return reply;
  }
}
