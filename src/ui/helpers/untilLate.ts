import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';

/**
 * Does work while something covers the screen. `lift` removes the cover: it is called once, when the work ends or when an answer is long in
 * coming. The line may be away for a minute, and the player has other things to do.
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
