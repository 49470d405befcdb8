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

/** No faster than real time, in which the server answers. Undrawn: without a graphics card the frames pile up and stall the page. */
async function pass(seconds: number): Promise<void> {
  for (let t = 0; t < seconds; t += frame) {
    director.tick(frame, frame, false);
    await new Promise(done => setTimeout(done, frame * 1000));
  }
}
async function tap(text: string): Promise<void> {
  let label = labelOf(text);
  // A mask covers the screen while the server is asked, and that takes real time.
  for (; !label || !player.reaches(label.node); label = labelOf(text)) await pass(frame);
  player.tap(label.node);
  // Buttons rest between two taps.
  await pass(0.6);
}

/** They would cover what the page shows. */
function seePopups(): void {
  for (const type of Object.values(pb.AUTO_POPUP_TYPE)) setDailyCount(type, 99);
}

/** Goes through the launch as a player does, onto a server where everything is open. */
export async function enterGame(): Promise<void> {
  await addGameManager(openLaunchScene());
  await pass(frame);
  EventManager.Instance.on(EventEnum.ACTIVITY_INFO_INIT, seePopups);
  director.scene!.getComponentsInChildren(EditBox)[0].type('visitor');
  for (const text of ['保存', '我已经详细阅读并同意', '点击换区', '晨曦大陆', '丰穗原']) await tap(text);
  while (!labelOf('图鉴')) await pass(frame);
  await pass(2);
}

/** Any hero or monster casts its skills against dummies. */
export async function sandbox(): Promise<void> {
  await enterGame();
  let isOpen = false;
  const opening = (await import('./sandbox/page')).openSandbox().finally(() => (isOpen = true));
  while (!isOpen) await pass(frame);
  await opening;
}
