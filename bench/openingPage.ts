/** Runs in the page: the main thread's time from the wish for a view until it is filled and drawn. */
import { gallery } from '#kit/gallery';
import { pb } from '#protocol/pb';
import type { Photographer } from '#scripts/picture/Photographer';
import type { ViewFormName } from '#ui/lists/ViewForms';
import { ViewLayer } from '#ui/lists/ViewLayer';
import { median } from './measure';

const rounds = 3;
const viewsBetweenSamples = 12;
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

/** With all its pictures and letters to be painted, and with these on the sheets already. */
export type Occasion = 'first' | 'again';
type Times = Record<Occasion, number>;

interface Opening {
  open(): unknown;
  close(): unknown;
}

/** The time of each view, in units of the sample window's. */
export default async function compare(game: Photographer, only?: ViewFormName[] | null): Promise<Record<string, Times>> {
  const { GameUIManager, GameMapManager, TeamModule, ViewForms } = game.client.services;
  const popups = GameUIManager.getViewLayer(ViewLayer.Popup)!;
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

  game.watch.afterFrame = () => {};

  async function time({ open, close }: Opening): Promise<number> {
    // A view that covers the screen would be credited with what it hides.
    GameUIManager.setFullScreenUI(true);
    const start = await threadTime();
    open();
    await game.run(filling);
    game.draw();
    const took = (await threadTime()) - start;
    await game.finish(close());
    await game.run(filling);
    return took;
  }
  async function timeTwice(opening: Opening): Promise<Times> {
    game.backend.sheets.eraseAll();

    return { first: await time(opening), again: await time(opening) };
  }
  const nothing: Opening = { open() {}, close() {} };
  const sample: Opening = { open: () => popups.add(gallery.hall()), close: () => popups.children.at(-1)!.destroy() };
  const viewOf = (name: ViewFormName): Opening => ({
    open: () => GameUIManager.showView(ViewForms[name], ...(args[name] ?? [])),
    close: () => GameUIManager.closeAllView(ViewLayer.Popup),
  });

  const pages = Object.values(ViewForms).flatMap(({ name, isFullScreen }) => (isFullScreen && !notAlone.includes(name) ? name : []));
  const views = new Map((only ?? [...pages, ...largePopups]).map(name => [name, [] as Times[]]));
  const [idle, samples] = [[] as Times[], [] as Times[]];
  for (let round = 0; round < rounds; round++)
    for (const [i, [name, times]] of [...views].entries()) {
      if (i % viewsBetweenSamples === 0) {
        idle.push(await timeTwice(nothing));
        samples.push(await timeTwice(sample));
      }
      times.push(await timeTwice(viewOf(name)));
    }

  const usual = (times: Times[], occasion: Occasion): number => median(times.map(one => one[occasion]));
  const cost = (times: Times[], occasion: Occasion): number => usual(times, occasion) - usual(idle, occasion);
  const ratios = (times: Times[]): Times => ({
    first: cost(times, 'first') / cost(samples, 'first'),
    again: cost(times, 'again') / cost(samples, 'again'),
  });
  return Object.fromEntries([...views].map(([name, times]) => [name, ratios(times)]));
}
