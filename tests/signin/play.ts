import type { pb } from '#protocol/pb';
import type { EnterOptions, Game } from '../play/Game';
import { enterWithActivities } from '../shop/play';

/** Lets the same player come back on the same device, so many midnights later. */
export function comeBack({ peer, storage }: Game, days: number, options: EnterOptions = {}): Promise<Game> {
  peer.controls.clockOffset += days * 86_400_000;
  return enterWithActivities({ ...options, peer, storage });
}

export async function claim(game: Game, button: string, nth = -1): Promise<void> {
  await game.tap(button, nth);
  await game.until(() => game.sees('恭喜获得') || game.sees('新的同伴'), 'the reward', 5);
  // The first clips of a hero also bring the hero, who is presented after them.
  while (game.sees('恭喜获得') || game.sees('新的同伴')) {
    await game.run(1.5);
    await game.tapBeside();
    await game.run(1);
  }
}

export const isLit = (game: Game, dot: number): boolean => game.client.services.RedDotModule.getRedDotCount(dot) > 0;

/** Chooses an activity's page in the hub that is open. */
export async function choosePage(game: Game, type: pb.ACTIVITY_TYPE): Promise<void> {
  const { HubButton } = await import('#ui/widgets/hub/HubButton');
  const path = `System/BottomIcon/Icon/Activity/${type}/spriteFrame`;
  const find = () => game.shown(HubButton).find(({ icon }) => icon.targetFramePath === path);
  await game.until(find, `the tab of activity ${type}`);
  await game.tap(find()!);
  await game.run(1);
}

/** Closes the tip that the last chest of a board opens by itself. */
export async function dismissPrize(game: Game): Promise<void> {
  await game.until(() => game.isOpen('PropShowTipView'), 'the grand prize');
  await game.run(0.5);
  await game.tapBeside();
  await game.run(0.5);
}

/** Claims the rewards of all open days and of the chests. */
export async function emptyBoard(game: Game): Promise<void> {
  await dismissPrize(game);
  const { DayTasksPage } = await import('#activities/signin/tasks/DayTasksPage');
  const [page] = game.shown(DayTasksPage);
  for (const tab of page.dayListView.buttons.filter(({ isLock }) => !isLock)) {
    page.dayListView.scroll!.scrollToFraction(tab.index / 6);
    await game.tap(tab);
    if (game.all('rewardBtn').length) await claim(game, 'rewardBtn');
  }
  if (game.all('box').length) await claim(game, 'box');
}
