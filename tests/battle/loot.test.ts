/*
 * Follows pieces of loot from their start until they are gone from the map's list. `enter` sets up
 * the ring with a slime as the owner from whom the pieces come, and its `lootOf` puts a piece on
 * the map without starting it. The tests then start it as a drop or as a throw and look at it at
 * chosen moments.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { heroes, monsters } from '#content/world';
import { pb } from '#protocol/pb';
import { endGame } from '../play/Game';
import { enterRing } from './ring';

afterEach(endGame);

const { PROP_ID_COIN: COIN } = pb.PROP_ID;

async function enter() {
  const ring = await enterRing();
  const { PropDataFactory } = await import('#items/records/PropDataFactory');
  // The slime is kept from moving because the tests measure the flight of the loot from its place.
  const owner = ring.sandbox.spawn(monsters.slime.id, 450, 0, { SearchRange: 0, DisableMove: true, DisableBeSurround: true });
  function lootOf(id: number) {
    // The count of 37 also serves to find the label on the screen by its text.
    const loot = ring.game.client.services.UnitFactory.createLootUnit(
      owner,
      PropDataFactory.Instance.createConsumePropDataWithPropCount(id, 37),
    )!;
    ring.sandbox.addLootUnit(loot);
    return loot;
  }
  return { ...ring, owner, lootOf };
}

it('loot shows its count and goes; what is precious shines first, also on a node that has shone before', async () => {
  const { game, view, lootOf } = await enter();
  const { UnitLabelEffect } = await import('#battle/display/UnitLabelEffect');
  const { Sprite } = await import('#engine/widgets/sprite');
  const counts = vi.spyOn(UnitLabelEffect.Instance, 'onPlayPropLootNumberAnimation');
  // The order matters: the coin comes after a shining item, so a light left on by the first would
  // be noticed, and the last item must shine again.
  for (const [id, shines] of [
    [4, true],
    [COIN, false],
    [61, true],
  ] as const) {
    const loot = lootOf(id);
    counts.mockClear();
    loot.startMoveAction();
    await game.run(1.55);
    // After 1.55 seconds a precious item still shines and has shown no count, while the coin has
    // shown its count without any light.
    expect([loot.node.child('LightAnimation')!.active, counts.mock.calls.length], `item ${id}`).toEqual([shines, shines ? 0 : 1]);
    await game.until(() => counts.mock.calls.length, 'its count', 2);
    const picture = game.all('37')[0].child('Icon')!;
    expect([picture.active, picture.need(Sprite).frame?.name], `the picture beside the count of ${id}`).toEqual([true, `${id}`]);
    await game.run(2);
    expect([counts.mock.calls.map(([, count]) => count), view.getLootList()]).toEqual([[37], []]);
  }
});

it("loot doesn't land before a hero's face", async () => {
  const { game, join, owner, lootOf } = await enter();
  const hero = join(heroes.knight);
  const { x, y } = owner.getBlockCenter();
  hero.node.setPosition(x + 90, y - 67);
  const coin = lootOf(COIN);
  const chance = vi.spyOn(Math, 'random').mockReturnValue(0.2);
  // The first three draws give 0.7, those after them 0.2. The hero stands to the right of the
  // owner, and the coin has to end more than 70 to the left.
  for (let i = 0; i < 3; i++) chance.mockReturnValueOnce(0.7);
  coin.startMoveAction();
  chance.mockRestore();
  await game.run(0.7);
  expect(coin.node.x).toBeLessThan(x - 70);
});

it('a price flies from the first hero to whom it is paid; without heroes it is there at once', async () => {
  const { game, view, join, owner, lootOf } = await enter();
  const arrived = vi.fn();
  lootOf(COIN).startThrowAction(0.5, arrived);
  // No time passes between the throw and this check, so the callback must have run within
  // `startThrowAction` itself.
  expect([arrived.mock.calls.length, view.getLootList()]).toEqual([1, []]);

  const [{ UnitID }] = game.client.services.TeamModule.Data.StartingHeroAry;
  const hero = join(Object.values(heroes).find(({ id }) => id === UnitID)!);
  const piece = lootOf(COIN);
  piece.startThrowAction(0.5, arrived);
  await game.run(0.4);
  // The piece starts at the hero and is back at its owner after 1.1 seconds. `arrived` is shared
  // with the throw above, hence the 2 at the end.
  expect(Math.abs(piece.node.x - hero.node.x)).toBeLessThan(15);
  await game.run(0.7);
  expect(Math.abs(piece.node.x - owner.node.x)).toBeLessThan(15);
  await game.run(0.2);
  expect([arrived.mock.calls.length, view.getLootList()]).toEqual([2, []]);
});
