/*
 * Handles the invitation activity for the client: it requests the tasks and rewards, knows the
 * closing time and keeps the player's role id. Each task record in a reply is wrapped in an
 * InviteActTaskData, whose State tells the board whether to offer sharing, claiming or neither.
 * The request methods reject on an invalid reply, so their callers have to catch errors. Loading
 * the file enters the module under its activity type.
 */
import { enterActivityModule } from '#activities/core/activityModules';
import { BaseActivityData } from '#activities/core/BaseActivityData';
import { BaseActivityModule } from '#activities/core/BaseActivityModule';
import { GameTime } from '#framework/clock/GameTime';
import { Logger } from '#framework/log/Logger';
import { StorageManager } from '#framework/storage/StorageManager';
import { inviterRoleId } from '#platform/hosts/inviter';
import { pb } from '#protocol/pb';

const logger = new Logger('InviteRewardsModule');

export const InviteRewardDataState = { UNFINISHED: 0, UNRECEIVED: 1, RECEIVED: 2 } as const;
export type InviteRewardDataState = (typeof InviteRewardDataState)[keyof typeof InviteRewardDataState];

/** A task with a reward for inviting a number of friends. */
export class InviteActTaskData {
  readonly record: pb.InviteCountTask;

  constructor(record: pb.InviteCountTask) {
    this.record = record;
  }
  get TaskId(): number {
    return this.record.TaskID;
  }
  get State(): InviteRewardDataState {
    // Comes first, so that a fully claimed task counts as received whatever CanReward says. With a
    // ClaimLimit of 1 and CanReward set, a ClaimedCount of 0 gives UNRECEIVED and a ClaimedCount
    // of 1 gives RECEIVED.
    if (this.record.ClaimedCount === this.record.ClaimLimit) return InviteRewardDataState.RECEIVED;
    return this.record.CanReward ? InviteRewardDataState.UNRECEIVED : InviteRewardDataState.UNFINISHED;
  }
  getProgressStep(): number {
    return this.record.TaskProgress;
  }
  getTargetStep(): number {
    // The first parameter is the number to reach; without parameters the target is 0.
    return this.record.TaskParams[0] ?? 0;
  }
}

/** Rewards the player for inviting friends. Shared links contain the player's role id, by which the server counts new players. */
export class InviteRewardsModule extends BaseActivityModule<InviteRewardsModule>() {
  /**
   * Stays null until login, and also after a login that names no role.
   */
  roleId: string | null = null;
  private readonly data = new BaseActivityData();

  override get Data(): BaseActivityData {
    return this.data;
  }
  override onLoginSuccess(info: pb.UserGameInfo): void {
    this.roleId = info.RichUserInfo?.BriefUserInfo?.RoleID ?? null;
    if (this.roleId === null) logger.error('InviteRewardsModule onLoginSuccess error:', 'the login names no role');
    else StorageManager.Instance.set('roleId', this.roleId);
  }
  override onGameStart(): void {
    logger.info(this.getInviterRoleId() ? 'came by an invitation' : 'came uninvited');
  }
  getInviterRoleId(): string | null {
    return inviterRoleId();
  }

  /**
   * Only the closing time is checked. With a closing time of 1000, the activity is open at 999 and
   * no longer at 1000.
   */
  get isOpen(): boolean {
    return this.getInviteActEndLeftTime() > 0;
  }
  getInviteActCloseTime(): number {
    return this.data.closeTime;
  }
  getInviteActEndLeftTime(): number {
    return this.getInviteActCloseTime() - GameTime.getGameTime();
  }

  /** Rejects if the request fails. */
  async getInviteActTaskDatas(): Promise<InviteActTaskData[]> {
    const reply = await this.sendReq(new pb.GetInviteActInfoReq());
    // The reply itself may be missing, hence the optional chaining; the error then has an empty
    // message.
    if (!this.isValidRsp(reply)) throw new Error(reply?.Head?.Msg);
    return reply.InviteCountTaskList.map(record => new InviteActTaskData(record));
  }
  /** Rejects if the request fails. */
  async getRewardRsp(TaskID: number): Promise<pb.InviteActRewardRsp> {
    const reply = await this.sendReq(new pb.InviteActRewardReq({ TaskID }));
    if (!this.isValidRsp(reply)) throw new Error(reply?.Head?.Msg);
    return reply;
  }
}
enterActivityModule(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_INVITE_FRIENDS, InviteRewardsModule);
