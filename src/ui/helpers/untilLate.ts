import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';

/**
 * Runs `work` while something blocks the screen. Calls `lift` once to remove the block: when the work ends, or earlier if a reply is late,
 * since a reconnect may take a minute.
 */
export async function untilLate<T>(lift: () => void, work: () => Promise<T>): Promise<T> {
  let isLifted = false;
  const liftOnce = (): void => {
    if (isLifted) return;
    isLifted = true;
    EventManager.Instance.off(EventEnum.ANSWER_LATE, liftOnce);
    lift();
  };
  EventManager.Instance.on(EventEnum.ANSWER_LATE, liftOnce);
  try {
    return await work();
  } finally {
    liftOnce();
  }
}
