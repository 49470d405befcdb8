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
/** Until the text is shown and `isReady`. How long that takes is up to the network. */
async function seek(text: string, isReady = (_: Label) => true): Promise<Label> {
  for (;;) {
    const label = labelOf(text);
    if (label && isReady(label)) return label;
    await pass(frame);
  }
}
async function tap(text: string): Promise<void> {
  // A mask covers the screen while the server is asked.
  const { node } = await seek(text, label => player.reaches(label.node));
  player.tap(node);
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
  await tap('保存');
  // The agreement can't be ticked before the account is known.
  await seek('点击换区');
  for (const text of ['我已经详细阅读并同意', '点击换区', '晨曦大陆', '丰穗原']) await tap(text);
  await seek('图鉴');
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
