import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { system } from '#engine/host/system';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { UserSourceEnum } from '#framework/lists/MainConst';
import { services } from '#framework/services';
import { StorageManager } from '#framework/storage/StorageManager';
import type { BasePropData } from '#items/records/BasePropData';
import { pb } from '#protocol/pb';
import { GamePlatform } from '#settings/GamePlatform';
import { PlatformUtility } from '../hosts/PlatformUtility';

export class AddToDesktopActivityData extends BaseActivityData {
  isRewardClaimed = false;
  rewards: readonly BasePropData[] = [];
  /** True if the game is known or assumed to be on the desktop. */
  loginFromDesktopGame = false;
  /** When the player was last asked to add the game (Unix seconds). */
  installTimestamp = 0;
}

const installKey = 'addToDesktop';
/** ByteDance's launch scene for a start from the desktop. */
const desktopScene = '1020';
/** On hosts that don't report whether the game was added: seconds after the request from which it counts as added. */
const secondsToAdd = 3;

/** Gives a one-time reward for adding the game to the device's desktop. */
export class AddToDesktopModule extends BaseActivityModule<AddToDesktopModule>() {
  private data = new AddToDesktopActivityData();

  override get Data(): AddToDesktopActivityData {
    return this.data;
  }
  override onLoginSuccess(info: pb.UserGameInfo): void {
    super.onLoginSuccess(info);
    this.data = new AddToDesktopActivityData();
    EventManager.Instance.on(EventEnum.APPLICATION_RESUME, this.checkLanuchID, this);
  }

  override async getActivityDetail(): Promise<void> {
    const reply = await this.getAddToDesktopIconActInfo();
    if (!this.isValidRsp(reply)) return;
    this.data.rewards = services.LootManager.createPropDatas(reply.Rewards) ?? [];
    this.setClaimed(reply.IsRewardClaimed);
  }
  async getReward(): Promise<void> {
    const reply = await this.getAddToDesktopIconActReward();
    if (!this.isValidRsp(reply)) return;
    this.setClaimed(true);
    services.RewardManager.onProcessRewards(reply.Rewards);
  }
  getAddToDesktopIconActInfo(): Promise<pb.GetAddToDesktopIconActInfoRsp | null> {
    return this.sendReq(new pb.GetAddToDesktopIconActInfoReq());
  }
  getAddToDesktopIconActReward(): Promise<pb.AddToDesktopIconActRewardRsp | null> {
    return this.sendReq(new pb.AddToDesktopIconActRewardReq());
  }
  private setClaimed(isClaimed: boolean): void {
    this.data.isRewardClaimed = isClaimed;
    this.data.isShowAble = !isClaimed;
  }

  /** Opens the host's dialog for adding the game. */
  install(): void {
    this.data.installTimestamp = GameTime.getGameTime();
    StorageManager.Instance.setNumberWithUID(installKey, this.data.installTimestamp);
    PlatformUtility.installShortcut(() => {
      this.data.loginFromDesktopGame = true;
      EventManager.Instance.emit(EventEnum.LOGIN_FROM_DESKTOP_SHORTCUT);
    });
  }
  /** Finds out whether the game is on the desktop. */
  checkLanuchID(): void {
    const { data } = this;
    if (PlatformUtility.getLaunchID()[0] === UserSourceEnum.DesktopShortcut) data.loginFromDesktopGame = true;
    else if ('tt' in globalThis) {
      if (String(PlatformUtility.getLaunchOptionsSync()?.scene).includes(desktopScene)) data.loginFromDesktopGame = true;
    } else if (GamePlatform.isOVHPlatform()) {
      PlatformUtility.hasShortcutInstalled(isInstalled => {
        data.loginFromDesktopGame = isInstalled;
      });
    }
    if (!data.loginFromDesktopGame && this.getCheckCondition()) {
      const asked = StorageManager.Instance.getNumberWithUID(installKey) ?? 0;
      data.loginFromDesktopGame = asked > 0 && GameTime.getGameTime() >= asked + secondsToAdd;
    }
    if (data.loginFromDesktopGame) EventManager.Instance.emit(EventEnum.LOGIN_FROM_DESKTOP_SHORTCUT);
  }
  /** True for hosts that don't reliably report whether the game was added. */
  getCheckCondition(): boolean {
    return (GamePlatform.isByteDancePlatform() && system.os === 'iOS') || GamePlatform.isOVHPlatform();
  }
}
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_ADD_TO_DESKTOP, AddToDesktopModule);
