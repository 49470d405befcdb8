/*
 * Turns the screen between a tall and a wide shape while pages are open, and checks that they
 * adapt. `describeView` reduces a view to a sorted list of pictures and texts with their places,
 * so that two states can be compared as plain strings, and `turn` changes the shape and gives the
 * page a second to follow. One test takes all listed pages through this. The others look at a
 * strip of buttons, at bubbles and at a scrolled list.
 */
import { afterEach, expect, it } from 'vitest';
import type { Node } from '#engine/node';
import type { SpriteFrame } from '#engine/picture';
import type { ViewFormName } from '#ui/lists/ViewForms';
import { endGame, Game } from '../play/Game';
import { leave } from '../play/reopened';

afterEach(endGame);

/** Pages of every kind: grids, hubs, halves, boards and windows. */
const pages: readonly (readonly [form: ViewFormName, open?: (game: Game) => unknown])[] = [
  ['IllustratedPopupView'],
  ['EquipEnchantMainView'],
  ['ActivityDragonBoatEntranceMainView'],
  ['ActivityRankMainView', game => game.tap('龙舟排行')],
  ['BagMainView'],
  ['MailView'],
  ['ShopView'],
  ['TrainingGroundView'],
  ['GoddessMainView'],
  ['ArenaMainView'],
  ['TasksBoardView'],
  ['DragonNestPlayMainView'],
];

/** The name of a picture, without the step of a hero's motion. */
const nameOf = (frame: SpriteFrame | null): string | undefined => (frame?.quads ? frame.id.replace(/\d+\/spriteFrame$/, '') : frame?.id);

/** Lists the pictures and texts of a view with their places, without seconds that count down. */
async function describeView(game: Game, form: ViewFormName): Promise<string[]> {
  const { Sprite } = await import('#engine/widgets/sprite');
  const { services, TextWidget } = game.client;
  // The view has to be open. Only what lies below its own root counts, so the screen behind it
  // can't disturb the comparison.
  const root = services.GameUIManager.getUIComponent(services.ViewForms[form])!.node;
  // Middle and size of a node, since turning rays and swelling lights keep only their middle.
  const place = (node: Node): number[] => {
    // With left -50 and width 100 the middle lies at 0 in the node's own space, which `toWorld`
    // then carries to the screen.
    const { x, y } = node.toWorld(node.left + node.width / 2, node.bottom + node.height / 2);
    return [x, y, node.width, node.height].map(Math.round);
  };
  // Sorting makes the order of the nodes irrelevant, so a change in drawing order alone goes
  // unnoticed.
  return [
    ...game.shown(Sprite, root).map(({ frame, node }) => `${nameOf(frame)} ${place(node)}`),
    ...game.shown(TextWidget, root).map(({ string, node }) => `${string.replace(/\d+秒$/, '')} ${place(node)}`),
  ].sort();
}

/**
 * The first test describes its pages before any turn and compares that with a later turn to
 * `phone`, so `phone` has to be the shape in which the game starts.
 */
const [phone, desktop] = [
  [720, 1280],
  [1440, 810],
] as const;
async function turn(game: Game, shape: readonly [width: number, height: number]): Promise<void> {
  game.client.screen.resize(...shape);
  await game.run(1);
}

it('an open page looks as if it had been opened on the screen that it is on now', async () => {
  const game = await Game.enter();
  const { GameUIManager, ViewForms } = game.client.services;
  // A round doesn't close its page at the end. An entry with its own `open`, such as the tap for
  // the rank page, starts from what earlier rounds have left on the screen, so the order of
  // `pages` matters.
  for (const [form, open = () => game.finish(GameUIManager.showView(ViewForms[form]))] of pages) {
    await open(game);
    await game.run(1);
    const onPhone = await describeView(game, form);
    await turn(game, desktop);
    const turned = await describeView(game, form);
    // The inner await leaves the page, the outer one opens it again, now on the wide screen. This
    // fresh page is the measure for the turned one.
    await (await leave(game, ViewForms[form]))();
    expect(turned, form).toEqual(await describeView(game, form));
    // The page opened on the wide screen now has to match the one first opened on the phone, which
    // checks the other direction too.
    await turn(game, phone);
    expect(await describeView(game, form), form).toEqual(onPhone);
  }
});

it('the button of the page that shows is brought into sight, however far along its strip', async () => {
  const game = await Game.enter();
  const view = await game.open('BlackMarketView');
  // The last button is the one furthest along the strip, and so the likeliest to fall outside once
  // the width drops from 1440 to 720.
  const last = [...view['buttons'].keys()].at(-1)!;
  await turn(game, desktop);
  await game.finish(view['pages'].choose(last));
  await turn(game, phone);
  const { node } = view['buttons'].get(last)!;
  expect(node.toWorld(node.left + node.width, 0).x).toBeLessThan(phone[0]);
});

it('a bubble goes when the screen is turned: what it explains stands elsewhere then', async () => {
  const game = await Game.enter();
  await game.tap('更多');
  expect(game.isOpen('MoreMenuIconPanelView')).toBe(true);
  await turn(game, desktop);
  expect(game.isOpen('MoreMenuIconPanelView')).toBe(false);
  await game.open('BagMainView');
  await game.tap('PropItemView', 0);
  expect(game.isOpen('PropNormalTipView')).toBe(true);
  // The bag stays open, so only the bubble goes, and this time the turn is from wide to tall.
  await turn(game, phone);
  expect([game.isOpen('PropNormalTipView'), game.isOpen('BagMainView')]).toEqual([false, true]);
});

it('a hero’s next talent is in sight again once the screen has been turned there and back', async () => {
  const game = await Game.enter();
  await game.tap('英雄');
  await game.tap('敖烬');
  const { VirtualListView } = await import('#ui/widgets/lists/VirtualListView');
  const [talents] = game.shown(VirtualListView);
  const { offsetY } = talents;
  // Without this, a list that never scrolled would pass the last check with 0 on both sides.
  expect(offsetY).toBeGreaterThan(0);
  await turn(game, desktop);
  await turn(game, phone);
  // Zero digits allow a difference of less than half a unit.
  expect(talents.offsetY).toBeCloseTo(offsetY, 0);
});
