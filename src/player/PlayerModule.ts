import { nameClass } from '#framework/base/classNames';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { findService, provide } from '#framework/services';
import { StorageManager } from '#framework/storage/StorageManager';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { PlayerData } from './PlayerData';

declare module '#framework/services' {
  interface Services {
    PlayerModule: PlayerModule;
  }
}

/** The logged-in player's own profile. */
export class PlayerModule extends BaseModule<PlayerModule>() {
  private data: PlayerData | null = null;
  /**
   * The last rename request that got no reply. The next try with the same name reuses it: the server may have applied it, and would refuse
   * a new one.
   */
  private unansweredRename: pb.UserRenameReq | undefined;

  /** Null before the login. The type omits that, since only the launch code runs so early. */
  get Data(): PlayerData {
    return this.data as PlayerData;
  }

  onLoginSuccess({ RichUserInfo, TeamInfo }: pb.UserGameInfo): void {
    if (RichUserInfo) {
      this.data = new PlayerData(RichUserInfo);
      this.data.Level = TeamInfo?.Level ?? 0;
      StorageManager.Instance.setUID(this.data.RoleID);
    }
    RedDotModule.Instance.registerWithChild(RedDotEnum.RED_DOT_TYPE_USER_HEAD_TOTAL, RedDotEnum.RED_DOT_TYPE_USER_HEAD_ICON);
  }
  onGameStart(): void {}

  isBanShutup(): boolean {
    return this.Data.isBanShutup();
  }
  getOpenID(): string | 0 {
    return hostAccount()?.openID || 0;
  }

  async reqUserRename(Name: string): Promise<pb.UserRenameRsp | null> {
    const request = this.unansweredRename?.Name === Name ? this.unansweredRename : new pb.UserRenameReq({ Name });
    const reply = await this.sendReq(request);
    this.unansweredRename = reply ? undefined : request;
    return reply;
  }
  updateUserInfo(name: string, avatarUrl: string): Promise<pb.UpdateUserInfoRsp | null> {
    const request = new pb.UpdateUserInfoReq();
    request.Name = name;
    request.AvatarURL = avatarUrl;
    return this.sendReq(request);
  }

  /** Refreshes the player's profile. Uses the request for other players' cards, since the protocol has none for one's own profile. */
  override async readAnew(): Promise<void> {
    const { UID, ServerID } = this.Data;
    const card = (await this.ask(new pb.GetChatUserInfoReq({ UID, ServerID })))?.RichUserInfo?.BriefUserInfo;
    if (!card) return;
    this.Data.init(card);
    EventManager.Instance.emit(EventEnum.UPDATE_USER_HEAD_ICON);
  }

  /**
   * Copies name and portrait from the host's account. `name` and `avatarUrl` are the current values, by default those of the profile.
   * Returns false if nothing changed or the server refused.
   */
  async onSyncAvatarAndName(name?: string, avatarUrl?: string): Promise<boolean> {
    const player = this.Data;
    const current = { name: name || player.Name, avatarUrl: avatarUrl || player.AvatarUrl };
    const { nickName = '', avatarUrl: picture = '' } = hostAccount() ?? {};
    if ((!nickName && !picture) || (nickName === current.name && picture === current.avatarUrl)) return false;
    const next = { name: nickName || current.name, avatarUrl: picture || current.avatarUrl };
    if (!this.isValidRsp(await this.updateUserInfo(next.name, next.avatarUrl))) return false;
    player.AvatarUrl = next.avatarUrl;
    if (next.name) player.Name = next.name;
    EventManager.Instance.emit(EventEnum.UPDATE_USER_HEAD_ICON);
    return true;
  }
}
nameClass('PlayerModule', PlayerModule);
provide('PlayerModule', () => PlayerModule.Instance);

const hostAccount = () => findService('LoginManager')?.getLoginModule()?.Data;
