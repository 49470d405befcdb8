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

/** Seconds after midnight. The client's comes up to a second early, and all clients' at once. */
const earliest = 2;
const latest = 5;
/** Milliseconds for the answer: on a slow line the day must begin, too. */
const patience = 20_000;

/**
 * From now on each new day is announced a second time, once the server has begun it too. Gives the question whether it has: to be asked
 * also when the line has opened again.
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
    // The clock goes by the reply now. It may have leapt over midnight, if the device slept without a word.
    GameTime.serverTimeData.announceMissedDay();
    // Without a line, its next opening asks.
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
