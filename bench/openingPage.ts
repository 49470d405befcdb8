/** Runs in the page: the main thread's time from the wish for a view until it is filled and drawn. */
import { gallery } from '#kit/gallery';
import { pb } from '#protocol/pb';
import type { Photographer } from '#scripts/picture/Photographer';
import { ask, asked } from '#scripts/picture/remotePeer';
import type { ViewFormName } from '#ui/lists/ViewForms';
import { ViewLayer } from '#ui/lists/ViewLayer';
import { teleportsOnMap } from '#world/teleport/UnlockOutpostPlainUtils';
import { median } from './measure';

const rounds = 5;
/** Later openings in each round: they are short, and a collection in one of them doubles it. */
const repeats = 2;
const viewsBetweenSamples = 8;
/** Seconds of the game in which a view gets its reply and its rows. */
const filling = 0.5;
/** Milliseconds that the main thread has worked; waiting for the peer or for a busy machine doesn't count. */
declare const threadTime: () => Promise<number>;

/** Views that need data from another view. */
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

/** Whether a view opens for the first time, when all its pictures and letters have to be painted, or again. */
export type Occasion = 'first' | 'again';
type Times = Record<Occasion, number>;

interface Taken {
  readonly occasion: Occasion;
  readonly time: number;
  /** Calls to the peer's process. */
  readonly calls: number;
}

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
    TeleportSelectView: [teleportsOnMap()[0]],
    TowerView: [pb.TOWER_TYPE.TOWER_TYPE_TRIAL],
    CommonActivityCollectionEntranceMainView: [1],
    CommonActivityCollectionBussinessMainView: [1],
  };
  await game.run(4);
  GameMapManager.pauseMapView();

  async function take({ open, close }: Opening, occasion: Occasion): Promise<Taken> {
    // A view that covers the screen would be credited with what it hides.
    GameUIManager.setFullScreenUI(true);
    if (occasion === 'first') game.backend.sheets.eraseAll();
    const start = await threadTime();
    const askedBefore = asked;
    open();
    await game.run(filling);
    game.draw();
    const taken = { occasion, time: (await threadTime()) - start, calls: asked - askedBefore };
    // Twice: some views open the one that they came from.
    for (let i = 0; i < 2; i++) await game.finish(close()).then(() => game.run(filling));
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
  const pages = Object.values(ViewForms).flatMap(({ name, isFullScreen }) => (isFullScreen && !notAlone.includes(name) ? name : []));
  const views = new Map((only ?? [...pages, ...largePopups]).map(name => [name, viewOf(name)]));

  // Once under the watch: a view that fails half-way would pass for a cheap one. The typefaces arrive meanwhile.
  for (const view of views.values()) await take(view, 'first');
  if (game.watch.faults.length) throw new Error(game.watch.faults.join('\n'));
  game.watch.end();
  game.watch.afterFrame = () => {};

  const taken = new Map([nothing, calling, sample, ...views.values()].map(opening => [opening, [] as Taken[]]));
  const occasions: Occasion[] = ['first', ...Array<Occasion>(repeats).fill('again')];
  for (let round = 0; round < rounds; round++)
    for (const [i, view] of [...views.values()].entries())
      for (const opening of i % viewsBetweenSamples ? [view] : [nothing, calling, sample, view])
        for (const occasion of occasions) taken.get(opening)!.push(await take(opening, occasion));

  const usual = (opening: Opening, occasion: Occasion, value: (one: Taken) => number): number =>
    median(taken.get(opening)!.flatMap(one => (one.occasion === occasion ? value(one) : [])));
  const beyondNothing = (opening: Opening, occasion: Occasion, value: (one: Taken) => number): number =>
    usual(opening, occasion, value) - usual(nothing, occasion, value);
  // Here a request is a whole exchange over HTTP on the main thread; a player's only goes into a socket. An empty exchange is taken off.
  const perCall = beyondNothing(calling, 'again', one => one.time) / beyondNothing(calling, 'again', one => one.calls);
  const cost = (opening: Opening, occasion: Occasion): number => beyondNothing(opening, occasion, one => one.time - one.calls * perCall);
  const ratios = (view: Opening): Times => ({
    first: cost(view, 'first') / cost(sample, 'first'),
    again: cost(view, 'again') / cost(sample, 'again'),
  });
  return Object.fromEntries([...views].map(([name, view]) => [name, ratios(view)]));
}
