/*
 * Checks how the world map and the interface over it share the screen: which of them fades where a
 * menu icon lies over something, and which of them moves aside. The tests with a camera measure
 * where a map node lies relative to a menu node with camera.toUI, move the camera by the
 * difference, let the game run and then read opacity or position. The camera must not move by
 * itself in between, so letCameraStay or isAway comes before the measuring where time runs on. The
 * last test places buttons through jumpBetweenButtons instead and compares their distance.
 */
import { afterEach, expect, test } from 'vitest';
import { buildings, monsters as kinds } from '#content/world';
import type { BaseMapView } from '#map/BaseMapView';
import { enterWorld } from '../map/world';
import { endGame } from '../play/Game';
import { jumpBetweenButtons } from './tour';

afterEach(endGame);

/** Ends the view of the town that a player has on arrival, which would move the camera back. */
const letCameraStay = (view: BaseMapView): void => void (view.hasJustArrived = false);

test("a building's name hides while an icon of the menu lies over it", async () => {
  const { game, maps, view } = await enterWorld();
  const pub = view()
    .getUnitList()
    .find(({ UnitID }) => UnitID === buildings.pub.id)!;
  const sign = pub.node.child('NameSprite')!;
  const [icon] = game.all('商店').map(({ parent }) => parent!);
  const camera = maps.GameMapCamera;
  letCameraStay(view());
  /** The sign's opacity when it is seen so far beside the icon's middle. */
  const opacityAt = async (right: number, down: number): Promise<number> => {
    // The sign's place relative to the icon, in units of the interface. Dividing by ratioToUI
    // turns these into units of the map. With seen.x 500, right 300 and a ratio of 2, the camera
    // goes 100 to the right, which shifts the sign by 200 to the wanted 300. It is measured afresh
    // at each call, because the last call moved the camera.
    const seen = camera.toUI(sign.worldPosition, icon);
    const { x, y } = camera.node;
    camera.moveTo({ x: x + (seen.x - right) / camera.ratioToUI, y: y + (seen.y + down) / camera.ratioToUI });
    await game.run(0.6);
    return sign.opacity;
  };
  // The calls run one after the other, so the third value shows that the name comes back after it
  // was hidden.
  expect([await opacityAt(300, 300), await opacityAt(0, 0), await opacityAt(300, 300)]).toEqual([255, 0, 255]);
});

test('a disc of the menu is faint while a hero stands beneath it', async () => {
  const { game, maps, view } = await enterWorld();
  // The lowest hero: the faces of his friends are above his.
  const hero = view()
    .getHeroUnitList()
    .reduce((a, b) => (b.node.y < a.node.y ? b : a)).node;
  const disc = game.all('商店')[0].parent!;
  const camera = maps.GameMapCamera;
  // Keeps the camera from going aside with the heroes.
  camera.isAway = true;
  // Puts the hero's node at the given place relative to the disc's middle. The default of -70 has
  // him stand 70 below it, so that his body lies behind the disc.
  const opacityAt = async (right: number, feet = -70): Promise<number> => {
    const seen = camera.toUI(hero.worldPosition, disc);
    const { x, y } = camera.node;
    camera.moveTo({ x: x + (seen.x - right) / camera.ratioToUI, y: y + (seen.y - feet) / camera.ratioToUI });
    await game.run(1.6);
    return disc.opacity;
  };
  expect([await opacityAt(300), await opacityAt(0), await opacityAt(300)]).toEqual([255, 80, 255]);
  // The hero's hat looks out above the disc, his eyes don't.
  expect(await opacityAt(0, disc.bottom + disc.height - 72)).toBe(80);
});

test('a disc of the menu is faint while it lies on the face of a boss who is still at rest', async () => {
  const { game, maps, monsters, putAt, somewhereIn } = await enterWorld();
  await putAt(somewhereIn(12));
  const [boss] = monsters(kinds.stoneKing.id);
  const { x, y } = boss.getRealPosition();
  // From 800 below, the team leaves the boss alone. The check of his full health at the end proves
  // that no fight caused the fading.
  await putAt({ x, y: y - 800 });
  const disc = game.all('商店')[0].parent!;
  const face = { left: 0, right: 0, bottom: 0, top: 0 };
  const camera = maps.GameMapCamera;
  camera.isAway = true;
  const opacityAt = async (right: number): Promise<number> => {
    const seen = camera.toUI(boss.node.worldPosition, disc);
    boss.readFace(face);
    // How far the middle of the face lies above the boss's node, in units of the interface. With a
    // bottom of 100, a top of 140, the node at 20 and a ratio of 2 this is (120 - 20) * 2 = 200,
    // so the node has to come to lie 200 below the disc for the face to be behind it.
    const height = ((face.bottom + face.top) / 2 - boss.node.y) * camera.ratioToUI;
    const from = camera.node;
    camera.moveTo({ x: from.x + (seen.x - right) / camera.ratioToUI, y: from.y + (seen.y + height) / camera.ratioToUI });
    await game.run(1.6);
    return disc.opacity;
  };
  expect([await opacityAt(300), await opacityAt(0), await opacityAt(300)]).toEqual([255, 80, 255]);
  expect(boss.isFullHp()).toBe(true);
});

test('a disc that comes to a list which is faint as a whole is no fainter', async () => {
  const { game, maps, view } = await enterWorld();
  // The lowest hero: the faces of his friends are above his.
  const hero = view()
    .getHeroUnitList()
    .reduce((a, b) => (b.node.y < a.node.y ? b : a)).node;
  const disc = game.all('商店')[0].parent!;
  const list = disc.parent!;
  const camera = maps.GameMapCamera;
  const seen = camera.toUI(hero.worldPosition, disc);
  camera.moveTo({ x: camera.node.x + seen.x / camera.ratioToUI, y: camera.node.y + (seen.y + 70) / camera.ratioToUI });
  // The disc is away while the list turns faint, and comes back before any time passes. It lies
  // over the hero, which alone would fade it, but its own opacity would multiply with the list's
  // 128.
  disc.detach();
  game.client.EventManager.Instance.emit(game.client.EventEnum.EYES_ON_MAP, true, false, false);
  list.add(disc, 0);
  await game.run(0.6);
  expect([list.opacity, disc.opacity]).toEqual([128, 255]);
});

test("a hero's words glide aside from under the icons of the menu", async () => {
  const { game, maps, view } = await enterWorld();
  const [{ MainMenuView }, { HeroBubbleView }, { areaOf }] = await Promise.all([
    import('#ui/menu/MainMenuView'),
    import('#battle/units/hero/HeroBubbleView'),
    import('#ui/helpers/areaOf'),
  ]);
  // Waits for the icons, which come one after the other.
  await game.run(4);
  const icons = game.shown(MainMenuView)[0].leftIconListView.node.children.filter(({ active }) => active);
  // Of the visible icons, the one that reaches farthest to the right is the edge that the words
  // have to clear.
  const [menu] = icons.map(icon => areaOf(icon)).sort((a, b) => b.right - a.right);
  const [hero] = view().getHeroUnitList();
  hero.getUnitController().hideBubble();
  hero.getUnitController().showBubble('大家稳住', 1, 9000);
  await game.run(0.5);
  const [{ ground }] = game.shown(HeroBubbleView);
  const words = areaOf(ground);
  const camera = maps.GameMapCamera;
  letCameraStay(view());
  // Moves the camera so that the left half of the words would lie under the menu.
  const right = menu.right - (words.left + words.right) / 2;
  // Leaves the lower edge of the words 10 above that of the icon, so that both overlap in height
  // too. The camera moves against the wanted shift, hence the minus signs below.
  const up = menu.bottom + 10 - words.bottom;
  camera.moveTo({ x: camera.node.x - right / camera.ratioToUI, y: camera.node.y - up / camera.ratioToUI });
  // The gap between the words and the icon; it is negative as long as they overlap.
  const asideAfter = async (seconds: number): Promise<number> => {
    await game.run(seconds);
    return areaOf(ground).left - menu.right;
  };
  // Still overlapping after a moment, the words glide and don't jump. At 0.35 seconds in all they
  // touch the icon's edge to within half a unit, and their height has not changed.
  expect(await asideAfter(0.05)).toBeLessThan(-10);
  expect(await asideAfter(0.3)).toBeCloseTo(0, 0);
  expect(areaOf(ground).bottom - menu.bottom).toBeCloseTo(10, 0);
});

test("a building's button that has to keep clear of the menu doesn't lie on the next building's", async () => {
  const { game } = await enterWorld();
  const { MapButtonItem } = await import('#map/operation/MapButtonItem');
  await jumpBetweenButtons(game);
  await game.run(2);
  const faces = game.shown(MapButtonItem).map(({ button: { node } }) => game.client.nodeToScreen(node, 0, 0));
  // Both buttons have to be on screen, or their distance would say nothing.
  expect(faces.length).toBe(2);
  expect(Math.hypot(faces[0].x - faces[1].x, faces[0].y - faces[1].y)).toBeGreaterThan(92);
});
