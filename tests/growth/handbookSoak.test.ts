/*
 * Walks the handbook at random through the client's own module, without the screen, and checks
 * that its records never drift from the peer. In each round the state of a randomly picked item
 * and its group decides the action, and the knight's power and health must move the right way at
 * once. After every 50 actions the client's records are set beside a fresh fetch, and its pieces,
 * runes and power beside the peer's. At the end it makes sure that the run really reached a group
 * bonus and a stored item on each page.
 */
import { afterEach, expect, it } from 'vitest';
import { chance, pick } from '#art/brush/chance';
import { cardIDOf } from '#content/items/monsterCards';
import { heroes, monsters } from '#content/world';
import type { IllustratedClipData } from '#heroes/growth/handbook/IllustratedClipData';
import { Armoury } from '#peer/equipment/Armoury';
import { everyEntry, Handbook } from '#peer/handbook/Handbook';
import { teamPower } from '#peer/rules/heroInfos';
import { pb } from '#protocol/pb';
import { patience } from '#scripts/patience';
import { recordOf } from '#tests/heroes/play';
import { endGame, Game } from '#tests/play/Game';
import { expectRunesInStep } from '#tests/runes/play';

const { ILLUSTRATED_TYPE: Type, ILLUSTRATED_TAG: Tag } = pb;

afterEach(endGame);

it('equals a fresh fetch after 400 activations, stores and take-outs on all pages, and each moves the hero the right way', {
  timeout: patience(3),
}, async () => {
  const game = await Game.enter({ before: player => player.give({ PropID: cardIDOf(monsters.wolfLord), Value: 5 }) });
  const { IllustratedModule } = await import('#heroes/growth/handbook/IllustratedModule');
  const { piecesOfKind, runesOfKind } = await import('#heroes/growth/handbook/inventories');
  const { isSpare } = await import('#items/contracts');
  const { EquipmentModule, TeamModule } = game.client.services;
  const book = IllustratedModule.Instance;
  // The seed is fixed, so a failing run can be repeated with the same choices.
  const random = chance(21);
  // Toasts pile up beyond the screen, since nobody taps as fast as this test.
  game.expectFault(/off screen: .* in ToastPopupView/);
  // One entry per tag, since later entries with the same tag overwrite earlier ones. Each pair is
  // one page to fetch.
  const pages = new Map(everyEntry().map(entry => [entry.IllustratedTag, entry.IllustratedType]));

  async function fetchAll(): Promise<void> {
    for (const [tag, type] of pages) await game.finish(book.getIllustratedCollectInfo(type, tag));
    await game.finish(book.getIllustratedAttrInfo());
    await game.run(1);
  }
  const groups = () => [...book.data.IllustratedCollectionMap.values()].flatMap(page => page.groupDataList);
  // Builds plain values, so a snapshot taken before a fetch isn't changed by it.
  const records = () => ({
    totals: book.data.TotalAttrInfos.map(({ AttrType, Value }) => [AttrType, Value]),
    activeGroups: groups().map(group => group.IsActivate),
    entries: groups()
      .flatMap(group => group.IllustratedItemDataList)
      .map(item => [item.IllustratedItemID, item.IllustratedStatus, item.PropCount.Value, item.PropName.Value].join()),
  });
  const strength = () => {
    const hero = recordOf(game, heroes.knight);
    return [hero.PowerVal, hero.AttributeData!.getHp()];
  };

  // Equipment and auxiliary runes are single pieces and are handed over by their own ID, chosen
  // among those that are spare or free. Anything else is a stack and goes by the unit's ID.
  function handedOver({ IllustratedType, IllustratedTag, ActiveUnitID }: IllustratedClipData): number {
    if (IllustratedType === Type.ILLUSTRATED_TYPE_EQUIPMENT) return pick(piecesOfKind(ActiveUnitID).filter(isSpare), random).getPID();
    if (IllustratedTag !== Tag.ILLUSTRATED_TAG_AUXILIARY_RUNE) return ActiveUnitID;
    const free = runesOfKind(ActiveUnitID).filter(rune => rune.isFree);
    return pick(free, random).getPID();
  }

  // Has to come first, because `groups` reads only pages that are loaded, and there would be
  // nothing to pick from.
  await fetchAll();
  const storedOn = new Set<pb.ILLUSTRATED_TAG>();
  // The loop header doesn't count, because a picked item that allows no action is skipped with
  // `continue` and must not use up one of the 400.
  for (let count = 0; count < 400; ) {
    const group = pick(groups(), random);
    const item = pick(group.IllustratedItemDataList, random);
    const place = [group.IllustratedType, group.IllustratedTag, group.GroupID] as const;
    const before = strength();
    // Only a take-out makes the hero weaker. A stored item in a group whose bonus is due still
    // counts as a gain, because the chain below tries the bonus first. Both places must keep the
    // same order.
    const direction = item.isStored && !group.getIsCanActive() ? -1 : 1;

    let work: Promise<unknown>;
    if (group.getIsCanActive()) work = book.doActivateIllustratedGroupAttr(...place);
    else if (item.isNew) work = book.doActivateIllustratedGroup(...place, group.newItems.length);
    else if (item.isStored) work = book.doTakeOutIllustratedItem(...place, item.IllustratedItemID);
    else if (item.canStore) work = book.doStoreIllustratedItem(...place, item.IllustratedItemID, handedOver(item));
    else continue;
    expect(await game.finish(work)).toBeDefined();
    expect(strength().map((value, i) => Math.sign(value - before[i]))).toEqual([direction, direction]);
    // The item is read again after the action, so a store just made is counted here.
    if (item.isStored) storedOn.add(item.IllustratedTag);

    if (++count % 50 > 0) continue;
    await game.run(1);
    expectRunesInStep(game);
    expect(new Set(EquipmentModule.Data.getEquipPropDataMap().keys())).toEqual(new Set(game.player.part(Armoury).pieces.keys()));
    expect(TeamModule.Data.StartingPowerVal.Value).toBe(teamPower(game.player));
    // Taken before the fetch replaces the client's records, otherwise both sides would be the same
    // data.
    const kept = records();
    await fetchAll();
    expect(kept).toEqual(records());
  }
  expect(game.player.part(Handbook).activeGroups.size).toBeGreaterThan(0);
  // Lists the tags on which nothing was ever stored. Without this, a page that the random choice
  // never used would pass unnoticed.
  expect([...pages.keys()].filter(tag => !storedOn.has(tag))).toEqual([]);
});
