import { nameClass } from '#framework/base/classNames';
import { Singleton } from '#framework/base/Singleton';
import { GameTime } from '#framework/clock/GameTime';
import { Logger } from '#framework/log/Logger';
import { findService, provide } from '#framework/services';
import { StorageManager } from '#framework/storage/StorageManager';
import { GameNetService } from '#net/GameNetService';
import type { RequestOptions } from '#net/RequestSender';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '../lists/RedDotEnum';
import { RedDotData } from './RedDotData';

declare module '#framework/services' {
  interface Services {
    RedDotModule: RedDotModule;
  }
}

/** A view that shows a red dot. */
export interface RedDotView {
  showRedDot(visible: boolean): void;
  setRedDotCount(count: number): void;
  /** Whether the view's node was destroyed. */
  isNull(): boolean;
}
type RedDotList = { readonly RedDotInfos?: readonly (pb.RedDotInfo | null)[] | null };

/** Mail, tasks and festivals have no dots until the server replies, so the request is repeated until it does. */
const UNTIL_ANSWERED: RequestOptions = { tries: Infinity, isQuiet: true };

const logger = new Logger('RedDotModule');
const isClosed = (id: number): boolean => findService('PlayerUtils')?.isDotPayClose(id) ?? false;

/**
 * Manages the red dots, which tell the player where something can be done. Features register their dots below those of their menu entries,
 * and set the counts. Clearing one of the server's dots is reported to the server. Calls with unknown ids do nothing.
 */
export class RedDotModule extends Singleton<RedDotModule>() {
  private readonly dots = new Map<number, RedDotData>();
  private readonly views = new Map<number, RedDotView[]>();
  /** The pending request for all counts. After a reconnect, the sender repeats it. */
  private fetching: Promise<void> | null = null;

  constructor() {
    super();
    const [, ...ids] = Object.values(pb.RED_DOT_TYPE);
    for (const id of ids) this.registerReddot(id);
  }

  onLoginSuccess(_info?: pb.UserGameInfo): void {
    void this.fetch();
  }
  /** Requests all counts. Called after each reconnect, too. */
  fetch(): Promise<void> {
    this.fetching ??= this.readCounts().finally(() => (this.fetching = null));
    return this.fetching;
  }
  private async readCounts(): Promise<void> {
    const reply = await GameNetService.Instance.sendReq(new pb.GetRedDotInfoListReq(), UNTIL_ANSWERED);
    logger.info('GetRedDotInfoListRsp', reply);
    this.updataRedDotWithBroadcast(reply);
  }
  onGameStart(): void {}

  /** Applies counts from the server. Dots that the message leaves out keep theirs. */
  updataRedDotWithBroadcast(message: RedDotList | null | undefined): void {
    for (const info of message?.RedDotInfos ?? []) {
      if (!info) continue;
      this.registerReddot(info.RedDotType, info.Count);
      this.setRedDotCount(info.RedDotType, info.Count);
      this.tryUpdateCallback(info.RedDotType);
    }
  }

  /** Adds a dot. If the id is known, nothing changes. With `ignoreChildHide`, the count doesn't follow the children's. */
  registerReddot(id: number, count = 0, ignoreChildHide = false): void {
    if (!id || this.dots.has(id)) return;
    const dot = new RedDotData(id);
    dot.initWithClient(count, ignoreChildHide);
    dot.setCountWatcherFunc(changed => this.refresh(changed));
    this.dots.set(id, dot);
    this.refresh(dot);
  }
  /** Puts one dot below another. Dots that don't exist yet are added. */
  registerWithChild(parentId: number, childId: number, ignoreChildHide = false): void {
    this.registerReddot(childId, 0, ignoreChildHide);
    this.registerReddot(parentId, 0, ignoreChildHide);
    this.dots.get(parentId)?.addChildData(this.dots.get(childId));
  }

  getRedDotData(id: number): RedDotData | undefined {
    return this.dots.get(id);
  }
  getRedDotCount(id: number): number {
    return this.dots.get(id)?.getRedDotCount() ?? 0;
  }
  /** Sets the count. Dots that payment has closed stay out. */
  setRedDotCount(id: number, count: number | null | undefined): void {
    this.dots.get(id)?.setRedDotCount(count && isClosed(id) ? 0 : count);
  }
  /** Puts out the dots that payment has closed. The server isn't told, since the player hasn't seen what they stand for. */
  putOutClosed(): void {
    for (const [id, dot] of this.dots) if (isClosed(id)) dot.cleanCount();
  }
  /** Changes the count by `delta`. If this clears the dot, the server is told, unless `sendClear` is false. */
  setRedDotDeltaCount(id: number, delta: number, sendClear = true): void {
    const dot = this.dots.get(id);
    if (!dot) return;
    const count = dot.getRedDotCount() + delta;
    if (sendClear && dot.getRedDotCount() > 0 && count <= 0) reportCleared(id);
    this.setRedDotCount(id, count);
  }
  /** Lights the dot. A count above 0 stays. */
  showRedDot(id: number): void {
    if (!isClosed(id)) this.dots.get(id)?.showRedDot();
  }
  cleanRedDot(id: number): void {
    const dot = this.dots.get(id);
    if (!dot || dot.getRedDotCount() <= 0) return;
    reportCleared(id);
    dot.cleanCount();
  }
  /** Sets the count to 1, or clears the dot. */
  light(id: number, isLit: boolean): void {
    if (isLit) this.setRedDotCount(id, 1);
    else this.cleanRedDot(id);
  }
  /** Clears the dot, and stops it from following its children. */
  cleanIgnoreChildHideRedDotById(id: number): void {
    const dot = this.dots.get(id);
    dot?.setIgnoreChildHide(true);
    dot?.cleanCount();
  }
  /** Sets the count, and stores the time (ms) for this player. Daily dots compare it with the current day. */
  setRedDotWithTime(id: number, count: number, storageKey?: string, timeMs = GameTime.getGameTimeMS()): void {
    this.setRedDotCount(id, count);
    if (storageKey) StorageManager.Instance.setNumberWithUID(storageKey, timeMs);
  }

  setRedDotUpdateCallback(id: number, callback: ((count: number) => void) | null | undefined): void {
    if (callback) this.dots.get(id)?.setUpdateCallback(callback);
  }
  tryUpdateCallback(id: number): void {
    this.dots.get(id)?.callUpateCallback();
  }

  /** Makes a view show the dot. The binding ends when the view's node is destroyed. */
  bindingWithRedDotItemView(id: number, view: RedDotView | null | undefined): void {
    if (!id || !view) return;
    const alive = this.views.get(id)?.filter(v => !v.isNull()) ?? [];
    this.views.set(id, [...alive, view]);
    const dot = this.dots.get(id);
    if (dot) this.refresh(dot);
  }
  /** Makes a view show this dot instead of any other. */
  rebind(id: number, view: RedDotView): void {
    for (const bound of this.views.values()) if (bound.includes(view)) bound.splice(bound.indexOf(view), 1);
    view.showRedDot(false);
    this.bindingWithRedDotItemView(id, view);
  }
  /** Stops a view from showing the dot. Also clears the dot, unless `clean` is false or no view showed it. */
  clearWithRedDotItemView(id: number, view: RedDotView, clean = true): void {
    const bound = this.views.get(id);
    if (!bound?.length) return;
    this.views.set(
      id,
      bound.filter(v => v !== view),
    );
    if (clean) this.cleanRedDot(id);
  }
  /** Unbinds all views from the dot. */
  clearAllRedDotItemView(id: number): void {
    this.views.delete(id);
  }

  private refresh(dot: RedDotData): void {
    const bound = this.views.get(dot.getRedDotID());
    if (!bound) return;
    const count = dot.getRedDotCount();
    for (let i = bound.length - 1; i >= 0; i--) {
      const view = bound[i];
      if (view.isNull()) {
        bound.splice(i, 1);
        continue;
      }
      view.showRedDot(count > 0);
      view.setRedDotCount(count);
    }
  }
}
nameClass('RedDotModule', RedDotModule);
provide('RedDotModule', () => RedDotModule.Instance);

/** Reports a cleared dot to the server, if the id is one of the server's. */
function reportCleared(id: number): void {
  if (id > RedDotEnum.RED_DOT_TYPE_CLIENT) return;
  const request = new pb.ClearRedDotInfoReq();
  request.RedDotType = id;
  void GameNetService.Instance.sendReq(request, { isQuiet: true });
}
