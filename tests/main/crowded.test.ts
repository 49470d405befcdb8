/*
 * Checks by screen positions that parts of the main screen make room for each other when it is
 * full. The first test fills the menus with entries and folds them out and in; the second puts a
 * hero under the task's card and then empties a line of the menu.
 */
import { afterEach, expect, it } from 'vitest';
import type { Node } from '#engine/node';
import { endGame, Game } from '#tests/play/Game';
import { arrange } from '#tests/tour/happenings';
import { afterTwoDefeats } from '#tests/tour/steps';
import { enterTown } from '#tests/world/tour';

afterEach(endGame);

it('keeps the menus clear of the village bar and of the story, with all the icons that a player can have', async () => {
  const game = await Game.enter();
  await enterTown(game);
  const { GameUIManager, ViewForms } = game.client.services;
  arrange(game.peer, 'hostOffersEntries');
  await afterTwoDefeats(game);
  await game.run(4);
  await game.finish(GameUIManager.closeView(ViewForms.LimitPackagePopup));

  // Screen heights grow upward, so a node lies clear above another when its foot is higher than
  // the other's top.
  const top = (node: Node) => game.client.nodeToScreen(node, 0, node.bottom + node.height).y;
  const foot = (node: Node) => game.client.nodeToScreen(node, 0, node.bottom).y;
  const one = (name: string) => game.all(name)[0];
  expect(game.sees('到桌面') && game.sees('收藏')).toBe(true);
  expect(foot(one('MenuView/upRightMenuNode'))).toBeGreaterThan(top(one('gonghuibtn')));

  const { LeftMenuIconListView } = await import('#ui/menu/LeftMenuIconListView');
  const foldButton = game.shown(LeftMenuIconListView)[0].moreNode!;
  const story = one('MainTaskView/content');
  const atRest = top(story);
  await game.tap(foldButton);
  expect(top(story)).toBeLessThan(atRest);
  expect(foot(one('MenuView/upLeftMenuNode'))).toBeGreaterThan(top(story));
  await game.tap(foldButton);
  // Folding the menu has to bring the story back to exactly where it was, without a remainder.
  expect(top(story)).toBe(atRest);
});

it("the task's card lets a hero below it be seen after a login, and moves into free room of the menu", async () => {
  const game = await Game.enter({ as: 'new' });
  const { MainMenuView } = await import('#ui/menu/MainMenuView');
  const { card } = game.shown((await import('#tasks/story/SmallInFight')).SmallInFight)[0];
  const at = (node: Node) => game.client.nodeToScreen(node, 0, 0);
  const [hero] = game.client.services.GameMapManager.CurMapView!.getHeroUnitList();
  const place = at(card);
  const feet = at(hero.node);
  // Moves the hero by the distance on the screen between its feet and the card, and then 80
  // further down, so that its body is behind the card.
  hero.setPosition(hero.node.x + place.x - feet.x, hero.node.y + place.y - feet.y - 80);
  await game.run(0.5);
  expect(card.opacity).toBe(120);
  // The card lies beside the menu's second line, and in its place while that line is empty.
  const [{ UpCenterNode: secondLine }] = game.shown(MainMenuView);
  expect(Math.abs(place.y - at(secondLine).y)).toBeLessThan(secondLine.height / 2);
  // Empties the line by hand, so that the card can move left by more than the line's width.
  secondLine.active = false;
  await game.run(0.1);
  expect(place.x - at(card).x).toBeGreaterThan(secondLine.width);
});
