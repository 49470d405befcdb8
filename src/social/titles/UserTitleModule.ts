/*
 * Connects the title records with the server. Each list from the server passes through `take`,
 * which updates the records and the equipped id; `putOnReq` and `putOffReq` change that id only
 * after a successful reply. Every change of the equipped id emits an event that leads to
 * `watchExpiry`, so the expiry timer follows the equipped title whichever path changed it. When
 * the timer finds that the title has ended, `expire` takes it off.
 */
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { BaseModule } from '#net/BaseModule';
import { PlayerModule } from '#player/PlayerModule';
import { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import { RedDotEnum as Dot } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { onUnlock } from '../whenUnlocked';
import { UserTitleData, type UserTitleItemData } from './UserTitleData';
import { NO_END } from './UserTitleHelpTool';

const Status = pb.USER_TITLE_STATUS;

/** Equips and removes titles. An equipped title is removed when it ends. */
export class UserTitleModule extends BaseModule<UserTitleModule>() {
  readonly Data = new UserTitleData();
  private expiryCheck: number | null = null;
  /** Ids of the titles that the server has sent before. Only titles that aren't among them can count as new. */
  private readonly knownIDs = new Set<number>();

  onLoginSuccess(): void {
    // A repeated login keeps the existing records and their state.
    if (!this.Data.titleMap.size) this.Data.initData();
    const dots = RedDotModule.Instance;
    dots.registerWithChild(Dot.RED_DOT_TYPE_USER_HEAD_TOTAL, Dot.RED_DOT_TYPE_USER_TITLE_TOTAL);
    dots.registerWithChild(Dot.RED_DOT_TYPE_USER_TITLE_TOTAL, Dot.RED_DOT_TYPE_USER_TITLE);
    dots.registerWithChild(Dot.RED_DOT_TYPE_USER_TITLE_TOTAL, Dot.RED_DOT_TYPE_USER_TITLE_UNLOCK);
    EventManager.Instance.on(EventEnum.SELECT_CUR_TITLE_CHANGE, this.watchExpiry, this);
    onUnlock(pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_USER_TITLE, () => dots.setRedDotCount(Dot.RED_DOT_TYPE_USER_TITLE_UNLOCK, 1));
  }

  get userTitleList(): UserTitleItemData[] {
    return [...this.Data.titleMap.values()];
  }
  get curTitle(): UserTitleItemData | undefined {
    return this.Data.titleMap.get(this.Data.curId);
  }

  async getUserTitleDataInfoReq(): Promise<pb.GetUserTitleListInfoRsp | undefined> {
    const reply = await this.ask(new pb.GetUserTitleListInfoReq());
    if (!reply) return undefined;
    for (const info of reply.Titles) this.take(info);
    // The title from the login may have ended in the meantime.
    PlayerModule.Instance.Data.UserTittleID = this.Data.curId;
    // Changes of `state` and `endTime` have no event of their own, so this one tells the views to
    // redraw. It comes after the loop, when all records are up to date.
    EventManager.Instance.emit(EventEnum.USER_TITLE_DATA_FRESH);
    return reply;
  }

  override readAnew(): Promise<unknown> {
    return this.getUserTitleDataInfoReq();
  }

  /** Equips the selected title. */
  async putOnReq(): Promise<pb.UserTitlePutOnRsp | undefined> {
    // Read before the wait, since the player can select another title while the request is
    // running.
    const PropID = this.Data.selectId;
    const reply = await this.ask(new pb.UserTitlePutOnReq({ PropID }));
    if (!reply) return undefined;
    EventManager.Instance.emit(EventEnum.TEAM_POWER_CHANGE, reply.HeroPowerInfo);
    this.Data.curId = PropID;
    // `curTitle` looks up `curId`, so the id must be set first.
    if (this.curTitle) this.curTitle.state = Status.USER_TITLE_STATUS_PUT_ON;
    return reply;
  }
  /** Takes off the equipped title. */
  async putOffReq(): Promise<pb.UserTitlePutOffRsp | undefined> {
    const reply = await this.ask(new pb.UserTitlePutOffReq({ PropID: this.Data.curId }));
    if (!reply) return undefined;
    EventManager.Instance.emit(EventEnum.TEAM_POWER_CHANGE, reply.HeroPowerInfo);
    // The assignment runs from right to left: listeners of the selection event still see the old
    // `curId`.
    this.Data.curId = this.Data.selectId = 0;
    return reply;
  }

  private take({ PropID, IsNew, EndTime, Status: state }: pb.UserTitleInfo): void {
    const title = this.Data.titleMap.get(PropID);
    if (!title) return;
    // Once an id is known, later lists can't mark it as new, so a mark that the player has cleared
    // doesn't come back.
    title.isNew = IsNew && !this.knownIDs.has(PropID);
    this.knownIDs.add(PropID);
    title.endTime = EndTime;
    // `isOverTime` reads `endTime`, which therefore has to be stored before this line.
    title.state = title.isOverTime ? Status.USER_TITLE_STATUS_EXPIRED : state;
    // The order of the list doesn't matter. If title 5 was equipped and the server now reports 7,
    // then 5 before 7 gives 0 and then 7; with 7 first, 5 is no longer `curTitle` and changes
    // nothing.
    if (title.state === Status.USER_TITLE_STATUS_PUT_ON) this.Data.curId = PropID;
    else if (title === this.curTitle) this.Data.curId = 0;
  }

  private watchExpiry(): void {
    // The old check holds on to the former title, so it must stop before another starts.
    this.expiryCheck = GameTime.stopTimer(this.expiryCheck);
    const title = this.curTitle;
    if (title && title.endTime !== NO_END) this.expiryCheck = GameTime.loopCall(() => title.isOverTime && void this.expire(title), 1);
  }
  private async expire(title: UserTitleItemData): Promise<void> {
    // Stopped at once, or the loop would call `expire` again while the request is running.
    this.expiryCheck = GameTime.stopTimer(this.expiryCheck);
    // Awaited only at the end, so the player sees the expiry without waiting for the server. The
    // call itself already reads `curId` for the request.
    const putOff = this.putOffReq();
    title.state = Status.USER_TITLE_STATUS_EXPIRED;
    tell(languages.user_title_expired);
    EventManager.Instance.emit(EventEnum.USER_TITLE_DATA_FRESH);
    await putOff;
    // The server refuses the request if it has removed the title already.
    if (title === this.curTitle) this.Data.curId = 0;
  }
}
