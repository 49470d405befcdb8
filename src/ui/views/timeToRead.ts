import { director } from '#engine/director';
import { Button } from '#engine/widgets/button';
import { whileShown } from '#framework/base/whileShown';
import { timeSince } from '#framework/clock/timeSince';
import type { BaseUIComponent } from './BaseUIComponent';
import { ModalManager } from './ModalManager';

/** Seconds for which a view that has opened by itself ignores touches. */
const READING_TIME = 1;
/** Seconds after a stroke in which the next one may begin. */
const PAUSE_BETWEEN_STROKES = 1;
/** Milliseconds after a click in which a view that opens is the player's own wish. */
const CLICK_WINDOW = 1000;

/** `nextStrokeUntil` is in seconds of the engine's time. */
const steering = { isGoingOn: false, nextStrokeUntil: 0 };
/** The last view that has opened by itself, and the time of the last click before it. */
let unasked: { readonly view: BaseUIComponent; readonly clickedAt: number } | undefined;

/** Notes that the player begins or stops to steer by touch. */
export function noteSteering(isGoingOn: boolean): void {
  steering.isGoingOn = isGoingOn;
  steering.nextStrokeUntil = director.time + PAUSE_BETWEEN_STROKES;
}
/**
 * Whether a view that opens now opens by itself, while the player's next touch is meant for something else: he has clicked nothing lately,
 * and steers by touch, or hasn't answered the last such view yet. Heroes fight while the thumb is lifted, so he steers in strokes.
 */
export function opensByItself(): boolean {
  const isSteering = steering.isGoingOn || director.time < steering.nextStrokeUntil;
  const isUnanswered = !!unasked?.view.isRunning && unasked.clickedAt === Button.clickedAt;
  return (isSteering || isUnanswered) && timeSince(Button.clickedAt) >= CLICK_WINDOW;
}

/** Lets a view that has opened by itself ignore touches for a moment, so that the player doesn't answer it unread. */
export function giveTimeToRead(view: BaseUIComponent): void {
  const manager = ModalManager.Instance;
  const shield = manager.show(view.getViewForm().layer);
  const end = whileShown(view, () => ModalManager.Instance?.hide(shield));
  manager.scheduleOnce(end, READING_TIME);
  unasked = { view, clickedAt: Button.clickedAt };
}
