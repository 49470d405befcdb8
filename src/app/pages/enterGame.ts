import { setDailyCount } from '#activities/popups/dailyCounts';
import { director } from '#engine/director';
import { player } from '#engine/input/player';
import { EditBox } from '#engine/widgets/editBox';
import { Label } from '#engine/widgets/label';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { pb } from '#protocol/pb';
import { addGameManager, openLaunchScene } from '../launchScene';

const frame = 1 / 30;
const labelOf = (text: string): Label | undefined =>
  director.scene!.getComponentsInChildren(Label).findLast(label => label.isRunning && label.string === text && player.sees(label.node));

/**
 * Runs the game for some seconds in real time, since the server has to reply. Draws nothing: without a graphics card, frames would queue up
 * and block the page.
 */
async function pass(seconds: number): Promise<void> {
  for (let t = 0; t < seconds; t += frame) {
    director.tick(frame, frame, false);
    await new Promise(done => setTimeout(done, frame * 1000));
  }
}
/** Waits until a label with this text is visible and `isReady` returns true. Has no time limit, since the network may be slow. */
async function seek(text: string, isReady = (_: Label) => true): Promise<Label> {
  for (;;) {
    const label = labelOf(text);
    if (label && isReady(label)) return label;
    await pass(frame);
  }
}
async function tap(text: string): Promise<void> {
  // A mask covers the screen during requests, so this waits until the label can be tapped.
  const { node } = await seek(text, label => player.reaches(label.node));
  player.tap(node);
  // Buttons ignore taps for a moment after the first one.
  await pass(0.6);
}

/** Marks all automatic pop-ups as shown today, since they would cover the page. */
function markPopupsShown(): void {
  for (const type of Object.values(pb.AUTO_POPUP_TYPE)) setDailyCount(type, 99);
}

/** Goes through the launch like a player, and enters a server on which all features are unlocked. */
export async function enterGame(): Promise<void> {
  await addGameManager(openLaunchScene());
  await pass(frame);
  EventManager.Instance.on(EventEnum.ACTIVITY_INFO_INIT, markPopupsShown);
  director.scene!.getComponentsInChildren(EditBox)[0].type('visitor');
  await tap('保存');
  // The server's name appears when the account is known. Before that, the agreement can't be accepted.
  await seek('点击换区');
  for (const text of ['我已经详细阅读并同意', '点击换区', '晨曦大陆', '丰穗原']) await tap(text);
  await seek('图鉴');
  await pass(2);
}

/** A page on which any hero or monster can show its skills. */
export async function sandbox(): Promise<void> {
  await enterGame();
  let isOpen = false;
  const opening = (await import('./sandbox/page')).openSandbox().finally(() => (isOpen = true));
  while (!isOpen) await pass(frame);
  await opening;
}
