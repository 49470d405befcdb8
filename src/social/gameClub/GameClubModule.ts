/*
 * Keeps the list of game club tasks and the flag for a gift, and lights the tab's red dot while a
 * reward waits. The tasks come in two ways: fetchTasksFromServer asks the server alone, while
 * syncTasksWithServer first gets the player's packet from WeChat and sends it on. Both end in
 * applyTasks, which replaces the list and sets the red dot. Claiming through getTaskRewards
 * doesn't touch the list, so the tasks have to be fetched again afterwards.
 */
import { Logger } from '#framework/log/Logger';
import { BaseModule } from '#net/BaseModule';
import type { HostAnswers } from '#platform/hosts/BasePlatform';
import { WeiXinSDK } from '#platform/hosts/WeiXinSDK';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { GameClubTaskData } from './GameClubTaskData';

/** The player's data from the club, encrypted for the server. */
interface ClubPacket {
  cloudID?: string;
  signature?: string;
  iv?: string;
  encryptedData?: string;
}

const logger = new Logger('GameClubModule');
const SCOPE = 'scope.gameClubData';
/**
 * Each number is wrapped in an object, so 1 becomes { type: 1 }. The number 2 isn't requested.
 */
const dataTypeList = [1, 3, 4, 5, 6, 7, 8, 9].map(type => ({ type }));

/** Calls a function of the platform. Resolves to null if it fails. */
const askHost = <R extends object>(call: (answers: HostAnswers) => void): Promise<Partial<R> | null> =>
  new Promise(answer => call({ success: result => answer(result ?? {}), fail: () => answer(null) }));

/** The tasks of WeChat's game club. The platform provides the player's encrypted data, which is forwarded to the server. */
export class GameClubModule extends BaseModule<GameClubModule>() {
  private taskDataList: GameClubTaskData[] = [];
  private hasRewardableGift = false;

  getTaskDataList(): GameClubTaskData[] {
    return this.taskDataList;
  }
  hasMiniGameGift(): boolean {
    return this.hasRewardableGift;
  }
  hasReward(): boolean {
    return this.taskDataList.some(task => task.state === 'unreceived');
  }

  override readAnew(): Promise<boolean> {
    return this.fetchTasksFromServer();
  }
  // Both methods return whether the server has sent a list of tasks.
  async fetchTasksFromServer(): Promise<boolean> {
    const reply = await this.sendReq(new pb.GetWXGameClubTaskInfoReq());
    // No reply at all clears the flag, while a reply that isn't valid leaves it as it was.
    if (!reply || this.isValidRsp(reply)) this.hasRewardableGift = reply?.HasRewardableGift ?? false;
    return this.applyTasks(reply, 'fetchTasksFromServer');
  }
  async syncTasksWithServer(): Promise<boolean> {
    if (!WeiXinSDK.isWeiXinGame) return false;
    const packet = await askHost<ClubPacket>(answers => WeiXinSDK.getGameClubData({ dataTypeList, ...answers }));
    // Only a failed call gives null. A success without data arrives as an empty object and is
    // still sent, with its fields undefined.
    if (!packet) {
      logger.warn('getGameClubData fail. result:', packet);
      return false;
    }
    const { cloudID: CloudID, signature: Signature, iv: IV, encryptedData: EncryptedData } = packet;
    return this.applyTasks(await this.sendReq(new pb.WXGameClubSendDataReq({ CloudID, Signature, IV, EncryptedData })), 'sendGameClubData');
  }
  async getTaskRewards(TaskIDList: number[]): Promise<pb.Reward[] | null> {
    const reply = await this.sendReq(new pb.WXGameClubTaskRewardReq({ TaskIDList }));
    if (this.isValidRsp(reply)) return reply.Rewards;
    logger.warn('getTaskReward fail. rsp:', reply);
    return null;
  }

  /** Whether the player has been asked for permission, even if it was refused. */
  async hasGameClubAuth(): Promise<boolean> {
    if (!WeiXinSDK.isWeiXinGame) return false;
    const settings = await askHost<{ authSetting: object }>(answers => WeiXinSDK.getSetting({ ...answers }));
    // Looks for the key and not its value, so { 'scope.gameClubData': false } gives true. If the
    // settings can't be read, the result is false.
    return SCOPE in (settings?.authSetting ?? {});
  }
  async getGameClubAuth(): Promise<boolean> {
    // Outside WeChat this is true without asking anyone.
    return !WeiXinSDK.isWeiXinGame || !!(await askHost(answers => WeiXinSDK.authorize({ scope: SCOPE, ...answers })));
  }

  private applyTasks(reply: pb.WXGameClubSendDataRsp | null, step: string): boolean {
    // A failed request keeps the old tasks and the old red dot.
    if (!this.isValidRsp(reply)) {
      logger.warn(`${step} fail. rsp:`, reply);
      return false;
    }
    this.taskDataList = reply.Tasks.map(info => new GameClubTaskData(info));
    // Has to follow the assignment of the new list, since hasReward reads it.
    RedDotModule.Instance.light(RedDotEnum.RED_DOT_TYPE_COMMUNITY_GAME_CLUB_TAB, this.hasReward());
    return true;
  }
}
