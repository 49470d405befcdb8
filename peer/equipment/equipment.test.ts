/*
 * Tests equipment requests through a caller, from dismantling and enchanting to wearing, refining
 * and loot. Each test starts with a new peer, and the helpers pick pieces by their properties from
 * the stock that `fillArmoury` creates. Changes to that stock can therefore break these tests:
 * they need, for example, a locked weapon, unidentified ones and many of quality 3.
 */
import { beforeEach, expect, it } from 'vitest';
import { heroes, monsters, tasks } from '#content/world';
import { pb } from '#protocol/pb';
import { Caller } from '../Caller';
import { skipTo } from '../handlers/tasks';
import { Peer } from '../Peer';
import { teamPower } from '../rules/heroInfos';
import { Team } from '../rules/Team';
import { Armoury, Forge } from './Armoury';
import { droppedPieces } from './drops';
import { isGoddesses, type Piece, positionOf } from './pieces';

const { ERR_CODE, PROP_ID } = pb;

let ann: Caller;
beforeEach(async () => {
  ann = new Caller(await Peer.open({ trafficKey: '0123456789abcdef' }));
});

const all = (): Piece[] => [...ann.player.part(Armoury).pieces.values()];
const weapons = (): Piece[] => all().filter(piece => positionOf(piece) === 1 && isGoddesses(piece));
/**
 * If no piece fits, this throws, so a gap in the stock fails the test instead of passing an
 * undefined id.
 */
const idOf = (fits: (piece: Piece) => boolean, among = weapons()): number => among.find(fits)!.id;
const materials = (): number[] => weapons().flatMap(piece => (piece.quality === 3 ? piece.id : []));

// The culprits are functions because the table is built before `beforeEach` has assigned `ann`.
it.each<[string, () => number]>([
  ['worn', () => idOf(piece => piece.isWorn)],
  ['locked', () => idOf(piece => piece.isLocked)],
  ['unidentified', () => idOf(piece => !piece.isIdentified)],
  ['named twice', () => materials()[0]],
  ['nobody’s', () => 9999],
])('uses up nothing when one of the pieces is %s', (_, culprit) => {
  const before = all().length;
  // Four usable materials come with one bad id, so a request that consumed pieces before checking
  // them all would change the count. For "named twice", the culprit repeats the first of the four.
  const ids = [...materials().slice(0, 4), culprit()];
  const PID = idOf(piece => piece.quality === 4);
  expect(ann.ask(pb.DismantleEquipmentReq, { PIDs: ids }).Head?.Code).not.toBe(0);
  expect(ann.ask(pb.EquipEnchantReq, { PID, CostEquipIDList: ids }).Head?.Code).not.toBe(0);
  expect([all().length, ann.player.count(PROP_ID.PROP_ID_COIN)]).toEqual([before, 200_000]);
});

// Each list is a pair of wearer and piece id, where wearer 0 is the goddess. An owner of 1 marks a
// hero's piece that isn't bound to one hero.
it.each<[string, () => number[]]>([
  ['a hero’s piece on the goddess', () => [0, idOf(piece => piece.owner === 1, all())]],
  ['the goddess’s piece on a hero', () => [heroes.mage.id, materials()[0]]],
  ['one hero’s piece on another', () => [heroes.mage.id, idOf(piece => piece.owner === heroes.knight.id, all())]],
  ['a piece on a hero that the player lacks', () => [heroes.herder.id, idOf(piece => piece.owner === 1, all())]],
  ['a piece above the team’s level', () => [0, idOf(piece => piece.tier === 6, all())]],
  ['an unidentified piece', () => [0, idOf(piece => !piece.isIdentified)]],
])('refuses %s', (_, list) => {
  expect(ann.ask(pb.PickUpEquipmentReq, { PIDList: list() }).Head?.Code).not.toBe(0);
});

it.each<[string, (id: number) => unknown]>([
  ['dismantled', id => ann.ask(pb.DismantleEquipmentReq, { PIDs: [id] })],
  ['gone in another way', id => ann.player.part(Armoury).pieces.delete(id)],
])('holds back every enchant while a result waits, but not for a piece that is %s', (_, remove) => {
  const PID = idOf(piece => piece.quality === 4);
  const enchant = (id = PID) => ann.ask(pb.EquipEnchantReq, { PID: id, CostEquipIDList: materials().slice(0, 5) });
  // The first enchant takes effect at once, and the second leaves a result that waits for a
  // decision.
  expect([enchant().Replace, enchant().Replace]).toEqual([true, false]);
  const left = materials().length;
  const worn = idOf(piece => piece.isWorn);
  // Tries another piece, to show that the waiting result blocks enchants in general. The reply
  // names the piece that has the result, and the materials stay.
  const { Head, LastEnchant } = enchant(worn);
  expect([Head?.Code, LastEnchant?.EquipInfo?.PID, materials().length]).toEqual([
    ERR_CODE.ERR_CODE_EQUIP_ENCHANT_LAST_NO_SUBMIT,
    PID,
    left,
  ]);
  remove(PID);
  // Without its piece, the waiting result must not block the player any longer.
  expect(enchant(worn).Replace).toBe(true);
});

it.each([tasks.passMist, tasks.ferryTeleport])('gives the newcomer before $name a piece that he feels', async task => {
  const bob = new Caller(await Peer.open({ trafficKey: '0123456789abcdef' }), 'new');
  skipTo(bob.player, task);
  // A map keeps the order of insertion, so the last piece is the newest.
  const piece = [...bob.player.part(Armoury).pieces.values()].at(-1)!;
  for (const id of bob.player.part(Team).lineUp) bob.player.part(Team).hero(id).level = 6;
  // Measured after the heroes' levels are raised, so that the increase below comes from the piece
  // alone. From a power of 1000, it must exceed 1010.
  const before = teamPower(bob.player);
  const { Head, ChangeHeroInfo } = bob.ask(pb.PickUpEquipmentReq, { PIDList: [bob.player.part(Team).lineUp[0], piece.id] });
  expect(Head?.Code).toBe(0);
  expect(Number(ChangeHeroInfo?.Power) / before).toBeGreaterThan(1.01);
});

it('refines no grid that is overloaded, and takes only lucky stones as such', () => {
  const refine = (PropID: number, Value: number) => ann.ask(pb.DoRefineReq, { Pos: 1, Cost: { PropID, Value } }).Head?.Code;
  const stone = PROP_ID.PROP_ID_REFINE_LUCKY_STONE;
  expect([refine(PROP_ID.PROP_ID_WOOD, 10), refine(stone, -5), refine(stone, 51)]).not.toContain(0);
  // Overloads the grid for 30 seconds by hand, so that a single stone is refused because of the
  // overload.
  ann.player.part(Forge).overloadedUntil.set(1, ann.player.now + 30);
  expect(refine(stone, 1)).toBe(ERR_CODE.ERR_CODE_NOT_ALLOWED);
});

it('books an elite’s piece once, and the one that was shown, whatever is reported', () => {
  const UnitID = monsters.chief.id;
  // The report claims a different piece and a count of 9, neither of which may influence the
  // reward.
  const SyncPropInfos = [{ PropID: 606_100, PropType: pb.PROP_TYPE.PROP_TYPE_ATTRIBUTE_EQUIPMENT_WEAPON, Count: 9 }];
  const record = { UnitID, UnitCategory: pb.UNIT_CATEGORY.UNIT_CATEGORY_MONSTER, StruckCount: 1, StruckDownIndex: 1, SyncPropInfos };
  const report = () =>
    ann.ask(pb.SyncWorldInfoReq, { SyncWorldInfo: { MapID: 1, SyncStruckDownInfos: [record] } }).Rewards[0].EquipmentPropInfos;
  // `droppedPieces` seeds its generator with player, unit, kill index and day, so calling it here
  // yields the same piece that the report must book. The second report repeats kill index 1 and
  // has to bring nothing.
  const { PropID, PropQuality } = droppedPieces(ann.player, UnitID, 1)[0].Loot;
  expect([report(), report()]).toMatchObject([[{ PropID, PropQuality }], []]);
});
