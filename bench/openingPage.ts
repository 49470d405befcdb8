/** Runs in the page. Measures main-thread time from the request for a view until the view is filled and drawn. */
import { gallery } from '#kit/gallery';
import { pb } from '#protocol/pb';
import type { Photographer } from '#scripts/picture/Photographer';
import { ask, asked } from '#scripts/picture/remotePeer';
import type { ViewFormName } from '#ui/lists/ViewForms';
import { ViewLayer } from '#ui/lists/ViewLayer';
import { teleportsOnMap } from '#world/teleport/UnlockOutpostPlainUtils';
import { median } from './measure';

const rounds = 5;
/** Repeated openings in each round. They are short, so a garbage collection in one of them would double its time. */
const repeats = 2;
const viewsBetweenSamples = 8;
/** Seconds of game time in which a view gets its reply and its rows. */
const fillingTime = 0.5;
/** Milliseconds that the main thread has worked. Waiting for the peer or the processor isn't counted. */
declare const threadTime: () => Promise<number>;

/** Views that can't be opened alone, since they need data from another view. */
const dependentViews: readonly ViewFormName[] = [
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

/** The first opening includes the painting of all pictures and letters. */
export type Occasion = 'first' | 'again';
type Times = Record<Occasion, number>;

interface Measurement {
  readonly occasion: Occasion;
  readonly time: number;
  /** The number of calls to the peer's process. */
  readonly calls: number;
}

interface Opening {
  open(): unknown;
  close(): unknown;
}

/** The time of each view, as a multiple of the sample window's. */
export default async function compare(game: Photographer, only?: ViewFormName[] | null): Promise<Record<string, Times>> {
  const { GameUIManager, GameMapManager, TeamModule, ViewForms } = game.client.services;
  const popups = GameUIManager.getViewLayer(ViewLayer.Popup)!;
  const args: Partial<Record<ViewFormName, unknown[]>> = {
    HeroDetailView: [{ heroData: TeamModule.getCurTeamHeroAry()[0] }],
    FundView: [pb.ACTIVITY_TYPE.ACTIVITY_TYPE_GROWTH_FUND],
    TeleportSelectView: [teleportsOnMap()[0]],
    TowerView: [pb.TOWER_TYPE.TOWER_TYPE_TRIAL],
    CommonActivityCollectionEntranceMainView: [1],
    CommonActivityCollectionBussinessMainView: [1],
  };
  await game.run(4);
  GameMapManager.pauseMapView();

  async function measure({ open, close }: Opening, occasion: Occasion): Promise<Measurement> {
    // Stops drawing the map from the start. Otherwise a view that covers the screen would seem cheaper than it is.
    GameUIManager.setFullScreenUI(true);
    if (occasion === 'first') game.backend.sheets.eraseAll();
    const start = await threadTime();
    const askedBefore = asked;
    open();
    await game.run(fillingTime);
    game.draw();
    const taken = { occasion, time: (await threadTime()) - start, calls: asked - askedBefore };
    // Twice, since some views reopen the view that led to them.
    for (let i = 0; i < 2; i++) await game.finish(close()).then(() => game.run(fillingTime));
    return taken;
  }
  const nothing: Opening = { open() {}, close() {} };
  const calling: Opening = { open: () => Array.from({ length: 8 }, () => ask('listen')), close() {} };
  const sample: Opening = {
    open: () => popups.add(Object.assign(gallery.hall(), { name: 'sample' })),
    close: () => popups.child('sample')?.destroy(),
  };
  const viewOf = (name: ViewFormName): Opening => ({
    open: () => GameUIManager.showView(ViewForms[name], ...(args[name] ?? [])),
    close: () => GameUIManager.closeAllView(ViewLayer.Popup),
  });
  const pages = Object.values(ViewForms).flatMap(({ name, isFullScreen }) => (isFullScreen && !dependentViews.includes(name) ? name : []));
  const views = new Map((only ?? [...pages, ...largePopups]).map(name => [name, viewOf(name)]));

  // The first round checks for faults, since a view that fails half-way would seem cheap. The typefaces load meanwhile.
  for (const view of views.values()) await measure(view, 'first');
  if (game.watch.faults.length) throw new Error(game.watch.faults.join('\n'));
  game.watch.end();
  game.watch.afterFrame = () => {};

  const taken = new Map([nothing, calling, sample, ...views.values()].map(opening => [opening, [] as Measurement[]]));
  const occasions: Occasion[] = ['first', ...Array<Occasion>(repeats).fill('again')];
  for (let round = 0; round < rounds; round++)
    for (const [i, view] of [...views.values()].entries())
      for (const opening of i % viewsBetweenSamples ? [view] : [nothing, calling, sample, view])
        for (const occasion of occasions) taken.get(opening)!.push(await measure(opening, occasion));

  const usual = (opening: Opening, occasion: Occasion, value: (one: Measurement) => number): number =>
    median(taken.get(opening)!.flatMap(one => (one.occasion === occasion ? value(one) : [])));
  const beyondNothing = (opening: Opening, occasion: Occasion, value: (one: Measurement) => number): number =>
    usual(opening, occasion, value) - usual(nothing, occasion, value);
  // Here a request blocks the main thread for a whole HTTP exchange, while the game only writes to a socket. So the time of an empty
  // exchange is subtracted.
  const perCall = beyondNothing(calling, 'again', one => one.time) / beyondNothing(calling, 'again', one => one.calls);
  const cost = (opening: Opening, occasion: Occasion): number => beyondNothing(opening, occasion, one => one.time - one.calls * perCall);
  const ratios = (view: Opening): Times => ({
    first: cost(view, 'first') / cost(sample, 'first'),
    again: cost(view, 'again') / cost(sample, 'again'),
  });
  return Object.fromEntries([...views].map(([name, view]) => [name, ratios(view)]));
}
