/** Runs in the page: the main thread's time from the wish for a view until it is filled and drawn. */
import { gallery } from '#kit/gallery';
import { pb } from '#protocol/pb';
import type { Photographer } from '#scripts/picture/Photographer';
import type { ViewFormName } from '#ui/lists/ViewForms';
import { ViewLayer } from '#ui/lists/ViewLayer';
import { median } from './measure';

const rounds = 3;
/** Seconds of the game in which a view gets its reply and its rows. */
const filling = 0.5;
/** Milliseconds that the main thread has worked; waiting for the peer or for a busy machine doesn't count. */
declare const threadTime: () => Promise<number>;

/** Those that need what another view hands them. */
const notAlone: readonly ViewFormName[] = [
  'ActivityRankMainView',
  'BaseSelectTeamView',
  'DaemonCultivateView',
  'DaemonWearHeroView',
  'ElementAwakeView',
  'HeroAwakeningDetailView',
  'IllustratedCategoryView',
  'PubAutoRecruitDisplayView',
  'PubNewHeroView',
  'RushRankView',
];
const largePopups: readonly ViewFormName[] = ['ChatPopupView', 'MailView', 'UserCenterView', 'NoviceSignView', 'MultiPackageView'];

export default async function compare(game: Photographer, only?: ViewFormName[] | null): Promise<Record<string, number>> {
  const { GameUIManager, GameMapManager, TeamModule, ViewForms } = game.client.services;
  const args: Partial<Record<ViewFormName, unknown[]>> = {
    HeroDetailView: [{ heroData: TeamModule.getCurTeamHeroAry()[0] }],
    FundView: [pb.ACTIVITY_TYPE.ACTIVITY_TYPE_GROWTH_FUND],
    TowerView: [pb.TOWER_TYPE.TOWER_TYPE_TRIAL],
    CommonActivityCollectionEntranceMainView: [1],
    CommonActivityCollectionBussinessMainView: [1],
  };
  await game.run(4);
  // Neither the map nor the watch is part of an opening.
  GameMapManager.pauseMapView();
  game.all('GameScene')[0].opacity = 0;
  game.watch.afterFrame = () => {};

  async function time(open: () => unknown): Promise<number> {
    const start = await threadTime();
    open();
    await game.run(filling);
    game.draw();
    return (await threadTime()) - start;
  }
  async function timeSample(): Promise<number> {
    const layer = GameUIManager.getViewLayer(ViewLayer.Popup)!;
    const took = await time(() => layer.add(gallery.hall()));
    layer.children.at(-1)!.destroy();
    return took;
  }
  async function timeView(name: ViewFormName): Promise<number> {
    const took = await time(() => GameUIManager.showView(ViewForms[name], ...(args[name] ?? [])));
    await game.finish(GameUIManager.closeAllView(ViewLayer.Popup));
    await game.run(filling);
    return took;
  }

  const pages = Object.values(ViewForms).flatMap(({ name, isFullScreen }) => (isFullScreen && !notAlone.includes(name) ? name : []));
  const [idle, sample, views] = [
    [] as number[],
    [] as number[],
    new Map((only ?? [...pages, ...largePopups]).map(name => [name, [] as number[]])),
  ];
  // All take turns, so that a busy machine slows them alike. The first round only warms up.
  for (let round = 0; round <= rounds; round++)
    for (const [i, [name, times]] of [...views].entries()) {
      if (i % 8 === 0) {
        idle.push(await time(() => {}));
        sample.push(await timeSample());
      }
      times.push(await timeView(name));
    }
  const cost = (times: number[]): number => median(times.slice(times.length / (rounds + 1))) - median(idle);
  return Object.fromEntries([...views].map(([name, times]) => [name, cost(times) / cost(sample)]));
}
