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

/** Seconds after the client's midnight at which it asks at the earliest: that midnight comes up to a second early. */
const earliest = 2;
/** Seconds after midnight at which it asks at the latest: all clients' midnights come at once, but not all should ask at once. */
const latest = 5;
/** Milliseconds that the server has to answer: on a slow line the day must begin, too. */
const patience = 20_000;

/**
 * Announces each new day a second time from now on, once the server has begun it, too. Gives the function that asks the server, to be
 * called also when the line has opened again.
 */
export function followDays(): () => Promise<void> {
  const bus = EventManager.Instance;
  /** The day that the server has yet to begin (ms). */
  let awaited: number | null = null;
  let timer: number | null = null;

  const askSoon = (): void => {
    stopTimer(timer);
    timer = delayCall(() => void ask(), earliest + Math.random() * (latest - earliest));
  };
  const ask = async (): Promise<void> => {
    const reply = await GameNetService.Instance.sendMsg(new pb.HeartBeatReq(), { timeOut: patience });
    // The reply has set the clock. It may have leapt over midnight, if the device slept without a word.
    GameTime.serverTimeData.announceMissedDay();
    // On a closed line the next opening asks.
    if (awaited === null || !GameNetService.Instance.isOpen()) return;
    if (!reply || GameTime.getGameTimeMS() < awaited) {
      askSoon();
      return;
    }
    awaited = null;
    bus.emit(EventEnum.DAY_RENEWED);
  };

  bus.on(EventEnum.SERVER_TIME_ON_CROSS_DAY, () => {
    awaited = GameTime.getGameTimeDate().setHours(0, 0, 0, 0);
    askSoon();
  });
  return ask;
}
