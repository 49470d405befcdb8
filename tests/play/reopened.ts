import type { Component } from '#engine/component';
import type { ViewForm } from '#ui/lists/ViewForms';
import { ViewLayer } from '#ui/lists/ViewLayer';
import type { Visitor } from './Visitor';
import { pathOf } from './watch/places';

export const windowLayers: readonly ViewLayer[] = [ViewLayer.Content, ViewLayer.Popup];
/** Seconds that a window gets to settle before it is compared. */
const settlingTime = 2;
/** Texts that change by themselves: countdowns, and news of other players' prizes. */
const passing = /\d:\d\d|\d[天时分秒S]|^恭喜</;

/**
 * Closes the foremost window, opens it again with the same arguments and tabs, and returns what differs in texts, red dots and grey
 * buttons. A difference means that the player has seen an outdated state, so tests end with `expect(await reopened(game)).toEqual([])`.
 * Close displays of rewards first, since they lie in front of the window.
 */
export async function reopened(game: Visitor): Promise<string[]> {
  const form = foremost(game);
  if (!form) throw new Error('no window is open');
  await game.run(settlingTime);
  const before = await look(game, form);
  const comeBack = await leave(game, form);
  await game.run(0.5);
  await comeBack();
  const after = await look(game, form);
  return [
    ...missing(before, after).map(one => `gone from ${form.name}: ${one}`),
    ...missing(after, before).map(one => `new in ${form.name}: ${one}`),
  ];
}

const foremost = (game: Visitor): ViewForm | undefined =>
  [...game.client.services.GameUIManager.showingViews.values()].findLast(({ layer }) => windowLayers.includes(layer));

/** Closes a window. Returns a function that opens it again with the same arguments and tabs. */
export async function leave(game: Visitor, form: ViewForm): Promise<() => Promise<void>> {
  const { GameUIManager } = game.client.services;
  const pages = await pagesOf(game, form);
  await game.finish(GameUIManager.closeView(form));
  return async () => {
    await game.finish(GameUIManager.showView(form, ...(game.openings.get(form.name) ?? [])));
    await game.run(settlingTime);
    await choose(game, form, pages);
  };
}
/** Closes all windows, including those that reappear when another one closes. */
export async function leaveAll(game: Visitor): Promise<void> {
  for (let form = foremost(game); form; form = foremost(game)) await game.finish(game.client.services.GameUIManager.closeView(form));
}
async function choose(game: Visitor, form: ViewForm, pages: ReadonlyMap<string, Pages>): Promise<void> {
  // The outermost tabs come first, since a page's own tabs come with it.
  for (const path of pages.keys()) {
    const page = (await pagesOf(game, form)).get(path);
    const chosen = pages.get(path)?.chosen;
    if (page?.chosen === chosen) continue;
    page?.choose(chosen);
    await game.run(settlingTime);
  }
}

interface Pages {
  readonly chosen: unknown;
  choose(page: unknown): unknown;
}
async function pagesOf(game: Visitor, form: ViewForm): Promise<Map<string, Pages>> {
  const { TabGroup } = await import('#ui/widgets/tabs/TabGroup');
  const { HubView } = await import('#ui/widgets/hub/HubView');
  const { BagMainView } = await import('#items/bag/BagMainView');
  const { HeroManagementView } = await import('#heroes/team/manage/HeroManagementView');
  const view = game.client.services.GameUIManager.getUIComponent(form);
  if (!view) return new Map();
  const found = game
    .shown(TabGroup, view.node)
    .map((group): [string, Pages] => [
      pathOf(group.node),
      { chosen: group.SelectedIndex, choose: index => Object.assign(group, { SelectedIndex: index }) },
    ])
    .sort(([a], [b]) => a.split('/').length - b.split('/').length);
  if (view instanceof HubView) {
    const pages = view['pages'];
    found.unshift(['hub', { chosen: pages.chosen, choose: key => pages.choose(key) }]);
  }
  if (view instanceof HeroManagementView)
    found.unshift(['tabs', { chosen: view['host'].chosen, choose: page => view.onPageChangeCallback(Number(page)) }]);
  if (view instanceof BagMainView) {
    const { type, heroid } = view['tab'];
    const choose = (tab: unknown) => {
      const [wantedType, wantedHero] = String(tab).split(' ').map(Number);
      view.changeViewType(wantedType, wantedHero);
    };
    found.unshift(['tabs', { chosen: `${type} ${heroid}`, choose }]);
  }
  return new Map(found);
}

async function look(game: Visitor, form: ViewForm): Promise<string[]> {
  const { Button } = await import('#engine/widgets/button');
  const { RedDotItemView } = await import('#ui/widgets/redDots/RedDotItemView');
  const root = game.client.services.GameUIManager.getUIComponent(form)?.node;
  if (!root?.activeInHierarchy) return ['nothing'];
  const name = ({ node }: Component) => `${pathOf(node)} ${game.texts(node).filter(text => !passing.test(text))}`;
  return [
    ...game.texts(root).filter(text => !passing.test(text)),
    ...game.shown(RedDotItemView, root).map(dot => `badge ${pathOf(dot.node)}`),
    ...game
      .shown(Button, root)
      .filter(button => !button.interactable)
      .map(button => `grey ${name(button)}`),
    ...(await lit()),
  ];
}
export const lit = async (): Promise<string[]> => (await import('#ui/redDot/litDots')).litDots().map(dot => `lit: ${dot.split(',')[0]}`);
function missing(from: readonly string[], other: readonly string[]): string[] {
  const left = [...other];
  return from.filter(one => {
    const at = left.indexOf(one);
    if (at >= 0) left.splice(at, 1);
    return at < 0;
  });
}
