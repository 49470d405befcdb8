/*
 * Keeps one record per released title, together with the equipped and the selected id. `initData`
 * creates the records from the config, and the module later writes the server's values into them.
 * The setters of `isNew`, `curId` and `selectId` compare with the old value, store the new one and
 * then emit an event, so listeners read the new state and writing the same value again causes no
 * event.
 */
import { BaseData } from '#framework/base/BaseData';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { PlayerModule } from '#player/PlayerModule';
import { pb } from '#protocol/pb';
import { NO_END, UserTitleHelpTool } from './UserTitleHelpTool';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.USER_TITLE_NEW_CHANGE]: [id: number];
    [EventEnum.SELECT_CUR_TITLE_CHANGE]: [formerId: number];
    [EventEnum.SELECT_ROLE_TITLE_CHANGE]: [];
    [EventEnum.USER_TITLE_DATA_FRESH]: [];
  }
}

const Status = pb.USER_TITLE_STATUS;

export class UserTitleItemData {
  /** The id of the title's item. */
  readonly configId: number;
  /** Time (Unix seconds) at which the title ends; `NO_END` if it doesn't. */
  endTime = NO_END;
  state: pb.USER_TITLE_STATUS = Status.USER_TITLE_STATUS_LOCKED;
  private _isNew = false;

  constructor(configId: number) {
    this.configId = configId;
  }

  get isNew(): boolean {
    return this._isNew;
  }
  set isNew(isNew: boolean) {
    if (isNew === this._isNew) return;
    this._isNew = isNew;
    EventManager.Instance.emit(EventEnum.USER_TITLE_NEW_CHANGE, this.configId);
  }
  /** True if the player has the title. */
  get owner(): boolean {
    // An expired title doesn't count as owned, so it is left out of `hasCount`.
    return this.state === Status.USER_TITLE_STATUS_PUT_ON || this.state === Status.USER_TITLE_STATUS_UNLOCKED;
  }
  get isOverTime(): boolean {
    // The end itself counts as over: with `endTime` 100, this is true from time 100 on. `NO_END`
    // is negative and would pass the comparison, so it must be excluded first.
    return this.endTime !== NO_END && this.endTime <= GameTime.getGameTime();
  }
}

/** All titles. `curId` is the equipped title and `selectId` the selected one; both are 0 for none. */
export class UserTitleData extends BaseData {
  readonly titleMap = new Map<number, UserTitleItemData>();
  private _curId = 0;
  private _selectId = 0;

  initData(): void {
    // Running this again would replace the records and lose their state, so callers check that the
    // map is empty.
    for (const [id, { IsRelease }] of UserTitleHelpTool.ConfigDic) if (IsRelease) this.titleMap.set(id, new UserTitleItemData(id));
  }

  get curId(): number {
    return this._curId;
  }
  set curId(id: number) {
    const former = this._curId;
    if (id === former) return;
    // The player's data gets the id before the event, so listeners find the same id in both
    // places.
    this._curId = PlayerModule.Instance.Data.UserTittleID = id;
    EventManager.Instance.emit(EventEnum.SELECT_CUR_TITLE_CHANGE, former);
  }
  get selectId(): number {
    return this._selectId;
  }
  set selectId(id: number) {
    if (id === this._selectId) return;
    this._selectId = id;
    EventManager.Instance.emit(EventEnum.SELECT_ROLE_TITLE_CHANGE);
  }
  /** The number of titles that the player has. */
  get hasCount(): number {
    return [...this.titleMap.values()].filter(title => title.owner).length;
  }
  cancelNew(id: number): void {
    const title = this.titleMap.get(id);
    if (title) title.isNew = false;
  }
}
