import { GameTime } from '#framework/clock/GameTime';
import { ViewLayer } from '#ui/lists/ViewLayer';
import { GameUIManager } from '#ui/views/GameUIManager';

export type Wait = (seconds: number) => Promise<void>;

export const waitInGameTime: Wait = seconds => new Promise(done => GameTime.delayCall(done, seconds));

/** Waits until no rewards are being shown, so that an automatically opened window doesn't cover them. */
export async function waitForRewardDisplay(wait: Wait): Promise<void> {
  do await wait(1);
  while (GameUIManager.Instance.isTopOnLayer(ViewLayer.Popup, 'RewardDisplayView'));
  await wait(0.3);
}
