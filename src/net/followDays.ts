import { EventManager } from '#framework/bus/EventManager';
import { delayCall, GameTime, stopTimer } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { pb } from '#protocol/pb';
import { GameNetService } from './GameNetService';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.DAY_RENEWED]: [];
  }
}

/** Least delay of the request after the client's midnight, in seconds. That midnight can be up to a second early. */
const minDelay = 2;
/** Greatest delay of the request, in seconds. The delay is random, so that not all clients ask at once. */
const maxDelay = 5;
/** Milliseconds until the request times out: long enough for a slow connection. */
const timeOut = 20_000;

/**
 * Emits `DAY_RENEWED` when the server, too, has begun a new day. Returns the function that asks the server; call it after each reconnect as
 * well.
 */
export function followDays(): () => Promise<void> {
  const bus = EventManager.Instance;
  /** The midnight (ms) that the server hasn't confirmed yet; null if there is none. */
  let unconfirmedMidnight: number | null = null;
  let timer: number | null = null;

  const scheduleRequest = (): void => {
    stopTimer(timer);
    timer = delayCall(() => void ask(), minDelay + Math.random() * (maxDelay - minDelay));
  };
  const ask = async (): Promise<void> => {
    const reply = await GameNetService.Instance.sendMsg(new pb.HeartBeatReq(), { timeOut });
    // The reply has set the clock, perhaps past midnight if the device was asleep.
    GameTime.serverTimeData.announceMissedDay();
    // On a closed connection, the next reconnect asks again.
    if (unconfirmedMidnight === null || !GameNetService.Instance.isOpen()) return;
    if (!reply || GameTime.getGameTimeMS() < unconfirmedMidnight) {
      scheduleRequest();
      return;
    }
    unconfirmedMidnight = null;
    bus.emit(EventEnum.DAY_RENEWED);
  };

  bus.on(EventEnum.SERVER_TIME_ON_CROSS_DAY, () => {
    unconfirmedMidnight = GameTime.getGameTimeDate().setHours(0, 0, 0, 0);
    scheduleRequest();
  });
  return ask;
}
