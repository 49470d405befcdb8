import { afterEach, expect, test } from 'vitest';
import { buildings } from '#content/world';
import { enterWorld } from '../map/world';
import { endGame } from '../play/Game';

afterEach(endGame);

test("a building's name hides while an icon of the menu lies over it", async () => {
  const { game, maps, view } = await enterWorld();
  const pub = view()
    .getUnitList()
    .find(({ UnitID }) => UnitID === buildings.pub.id)!;
  const sign = pub.node.child('NameSprite')!;
  const [icon] = game.all('商店').map(({ parent }) => parent!);
  const camera = maps.GameMapCamera;
  /** Looks from where the sign is seen beside the icon's middle. */
  const opacityAt = async (right: number, down: number): Promise<number> => {
    const seen = camera.toUI(sign.worldPosition, icon);
    const { x, y } = camera.node;
    camera.moveTo({ x: x + (seen.x - right) / camera.ratioToUI, y: y + (seen.y + down) / camera.ratioToUI });
    await game.run(0.6);
    return sign.opacity;
  };
  expect([await opacityAt(300, 300), await opacityAt(0, 0), await opacityAt(300, 300)]).toEqual([255, 0, 255]);
});

test('a disc of the menu is faint while a hero stands beneath it', async () => {
  const { game, maps, view } = await enterWorld();
  const hero = view().getHeroUnitList()[0].node;
  const disc = game.all('商店')[0].parent!;
  const camera = maps.GameMapCamera;
  const opacityAt = async (right: number): Promise<number> => {
    const seen = camera.toUI(hero.worldPosition, disc);
    const { x, y } = camera.node;
    camera.moveTo({ x: x + (seen.x - right) / camera.ratioToUI, y: y + (seen.y + 70) / camera.ratioToUI });
    await game.run(1.6);
    return disc.opacity;
  };
  expect([await opacityAt(300), await opacityAt(0), await opacityAt(300)]).toEqual([255, 80, 255]);
});
