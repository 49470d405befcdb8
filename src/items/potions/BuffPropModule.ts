/*
 * Keeps the player's active potion buffs in step with the server and works out the extra
 * experience they give. Login and potion use bring in fresh lists, which replace the old one in
 * `Data`. Buffs leave it when a timed check finds them out of their period or when a gain of
 * experience uses up their limit. Both removals go through `onDeleteBuffProp`, which tells the
 * views and takes the menu icon away after the last buff.
 */
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { provide } from '#framework/services';
import { languages } from '#framework/text/languages';
import { BaseModule } from '#net/BaseModule';
import { pb } from '#protocol/pb';
import { MenuIDEnum } from '#ui/lists/MenuIDEnum';
import { MenuItemDataFactory } from '#ui/menu/MenuItemDataFactory';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { RewardManager } from '../rewards/RewardManager';
import type { BuffPropConfigData } from './BuffPropConfigData';
import { BuffPropData } from './BuffPropData';

declare module '#framework/services' {
  interface Services {
    BuffPropModule: BuffPropModule;
  }
}

/** Seconds between two checks for buffs that have ended. */
const CHECK_INTERVAL = 15;
/**
 * Rates are in ten-thousandths: a value of 2500 adds a quarter.
 */
const RATE_BASE = 10_000;

const menuItem = () => MenuItemDataFactory.Instance.getMenuItemData(MenuIDEnum.CONST_BUFF_PROP);
const isExpRate = ({ AttrType, Value }: pb.AttrInfo): boolean => AttrType === pb.ATTR_TYPE.ATTR_TYPE_EXP_PERCENT && Value > 0;

/** Temporary bonuses from potions. The server keeps them; only extra experience is calculated here. */
export class BuffPropModule extends BaseModule<BuffPropModule>() {
  readonly Data = new BuffPropData();
  private timer: number | undefined;

  onLoginSuccess(): void {
    void this.initData();
    // A repeated login would otherwise leave two checks running.
    if (this.timer !== undefined) GameTime.stopTimer(this.timer);
    this.timer = GameTime.loopCall(() => this.onLoopTime(), CHECK_INTERVAL, -1);
  }
  override readAnew(): Promise<void> {
    return this.initData();
  }
  async initData(): Promise<void> {
    const reply = await this.ask(new pb.GetBuffInfoReq());
    // Without a reply, the buffs and the maximum stay as they were.
    if (!reply) return;
    this.Data.setMaxConstBuffCount(reply.MaxBuffCount);
    this.takeBuffs(reply.BuffInfos);
  }

  /** Uses a potion. `Index` is the number of such potions that the player has. */
  async userBuffProp(PropID: number, Index: number): Promise<void> {
    const reply = await this.sendReq(new pb.UseBuffPropReq({ PropID, Index }));
    const views = GameViewCtrl.Instance;
    if (!this.isValidRsp(reply)) {
      // A refused use is reported here; if no reply came at all, this method shows nothing.
      if (reply) void views.showToast(languages.common_operation_failed);
      return;
    }
    void views.showToast(languages.buff_prop_use_success);
    RewardManager.Instance.onProcessRewards(reply.Rewards);
    // Must come before the window opens, since that reads its buffs from `Data`.
    this.takeBuffs(reply.BuffInfos);
    void views.showBuffPropDetailView();
    EventManager.Instance.emit(EventEnum.BAG_LISTVIEW_REFRESH_TOTAL);
  }
  /** A potion's effect, requested once and then cached. Undefined if the request fails. */
  async getBuffPropConfig(PropID: number): Promise<BuffPropConfigData | undefined> {
    const known = this.Data.getPropItemConfig(PropID);
    if (known) return known;
    const reply = await this.ask(new pb.GetBuffPropInfoReq({ PropID }));
    return reply ? this.Data.setPropItemConfig(reply) : undefined;
  }

  /** The extra experience for a gain of experience. Only the last matching buff gives any, up to its limit. */
  getExpBonus(amount: number, mapType: pb.MAP_TYPE): number {
    const buffs = this.Data.getItemDatas();
    // Runs from the end, so the buff that the server listed last wins.
    for (let i = buffs.length - 1; i >= 0; i--) {
      const buff = buffs[i];
      const rate = !buff.isLimit() && buff.isAdapterMapType(mapType) && buff.getBuffAttrs().find(isExpRate);
      if (!rate) continue;
      // Rounded down, then cut to what the limit leaves. A gain of 999 at rate 2500 gives 249;
      // with a limit of 300 and 200 already given, it gives 100. The call also records the amount,
      // so asking for a bonus spends it.
      const granted = buff.setUpCountDetla(Math.floor((amount * rate.Value) / RATE_BASE));
      // A buff that has just reached its limit is removed at once, without waiting for the timed
      // check.
      if (buff.isLimit() && this.Data.remove(one => one.isLimit())) this.onDeleteBuffProp();
      return granted;
    }
    return 0;
  }
  onLoopTime(): void {
    const now = GameTime.getGameTime();
    if (this.Data.remove(buff => !buff.isMatchTime(now))) this.onDeleteBuffProp();
  }
  onDeleteBuffProp(): void {
    EventManager.Instance.emit(EventEnum.BUFF_PROP_CHANGED);
    // The icon is only of use while a buff is active; `takeBuffs` adds it again.
    if (!this.Data.getItemDatas().length) EventManager.Instance.emit(EventEnum.REMOVE_MENU_ITEM, menuItem());
  }

  private takeBuffs(infos: readonly pb.BuffInfo[]): void {
    this.Data.init(infos);
    if (infos.length) EventManager.Instance.emit(EventEnum.ADD_MENU_ITEM, menuItem());
  }
}
provide('BuffPropModule', () => BuffPropModule.Instance);
