/*
 * Checks how heroes are enlisted, levelled, strengthened and lined up, mostly by sending requests
 * as a Caller and then looking at the player's Team part. Each test opens its own peer, so neither
 * players nor added handlers carry over. The table of refusals covers many requests with one rule:
 * an error code comes back and the team stays as it was.
 */
import { beforeEach, expect, it } from 'vitest';
import { heroStrength } from '#content/formulas';
import { clipOf } from '#content/items/items';
import { heroes } from '#content/world';
import { pb } from '#protocol/pb';
import { Caller } from './Caller';
import { Peer } from './Peer';
import { richHero } from './rules/heroInfos';
import { Team } from './rules/Team';
import { row } from './tables';

const { PROP_ID, ATTR_TYPE: A, ATTR_COND_TYPE } = pb;
const { knight, mage, miner, militia, herder, rogue } = heroes;

let peer: Peer;
beforeEach(async () => {
  peer = await Peer.open({ trafficKey: '0123456789abcdef' });
});

it('starts a newcomer with the bare knight, and enlists a hero with its first clip', () => {
  const { player, login } = new Caller(peer, 'new');
  const values = login.TeamInfo!.StartHeroInfos[0].AttrInfos.map(info => info.Value);
  // Compares by position: the first two attributes sent must follow the order of heroStrength's
  // properties.
  expect(values.slice(0, 2)).toEqual(Object.values(heroStrength(knight)));
  player.give({ PropID: clipOf(mage), Value: 1 });
  expect([...player.part(Team).heroes.keys()]).toEqual([knight.id, mage.id]);
});

it('levels the team by experience, as far as the next break', () => {
  const { player } = new Caller(peer, 'new');
  const gain = (Value: number) => {
    player.give({ PropID: PROP_ID.PROP_ID_EXP, Value });
    // Logs in again under the same name, so the values are those that a client would be sent.
    const { Exp, Level } = new Caller(peer, 'new').login.TeamInfo!;
    return [Exp, Level];
  };
  // Leaving levels 1 and 2 takes 100 and 350, so 7 remain at level 3.
  expect(gain(100 + 350 + 7)).toEqual([7, 3]);
  // However much is gained, the level stops at 30 and the experience at what that level holds; the
  // surplus is dropped.
  expect(gain(1e9)).toEqual([row('TeamLevel', { Level: 30 }).Exp, 30]);
});

it('adds a source of strength where its conditions hold, and names with 0 what it has ceased to give', () => {
  const { player } = new Caller(peer);
  const Conditions = [{ ConditionType: ATTR_COND_TYPE.ATTR_COND_TYPE_HERO_UNIT_ID, Value: knight.id }];
  const attributes = [{ AttrType: A.ATTR_TYPE_BLOOD_STEAL_RATE, Value: 500, Conditions }];
  const stealOf = (id: number) => richHero(player, id).AttrInfos?.find(info => info.AttrType === A.ATTR_TYPE_BLOOD_STEAL_RATE)?.Value;
  const power = richHero(player, knight.id).BriefHeroInfo.Power;
  // The source returns the same array each time, so emptying it below ends the effect without
  // removing the source.
  peer.handlers.strengthen(() => ({ attributes }));
  // The condition names the knight, so the mage gets 0. The rate of 500 adds 50 to the knight's
  // power, measured before the source was added.
  expect([stealOf(knight.id), stealOf(mage.id), richHero(player, knight.id).BriefHeroInfo.Power]).toEqual([500, 0, power + 50]);
  attributes.length = 0;
  expect(stealOf(knight.id)).toBe(0);
});

it('is led by whom the player crowned for as long as he is lined up, then by the strongest', () => {
  const ann = new Caller(peer);
  const lineUp = (...team: { id: number }[]) => {
    ann.ask(pb.SetStartHeroReq, { UnitIDs: team.map(({ id }) => id) });
    return ann.player.part(Team).leader;
  };
  // The second line-up puts the mage in front of the same three heroes, which crowns her. She
  // still leads the third from third place. The fourth leaves her out, so the rogue takes over as
  // the strongest, and her return in the fifth doesn't give the lead back.
  expect([
    lineUp(rogue, mage, knight),
    lineUp(mage, knight, rogue),
    lineUp(rogue, knight, mage, miner),
    lineUp(miner, knight, rogue),
    lineUp(mage, miner, knight, rogue),
  ]).toEqual([knight, mage, mage, rogue, rogue].map(({ id }) => id));
});

it('keeps its leader when the client lines up whom it has rescued', () => {
  const ann = new Caller(peer, 'new');
  const team = ann.player.part(Team);
  const lineUp = (...heroes: { id: number }[]) => ann.ask(pb.SetStartHeroReq, { UnitIDs: heroes.map(({ id }) => id) });
  team.takeAlong(mage.id);
  lineUp(knight, mage);
  // The same heroes in a new order, with the mage in front, make her the leader. The last line-up
  // has the knight in front again, but it also brings in the rogue, and so must not count as a
  // change of leader.
  lineUp(mage, knight);
  team.takeAlong(rogue.id);
  lineUp(knight, mage, rogue);
  expect(team.leader).toBe(mage.id);
});

// The requests are functions because the peer is opened only in beforeEach, after this table has
// been built.
it.each<[string, (ann: Caller) => { Head: pb.RspHead | null }]>([
  ['a level of a hero that is not owned', ann => ann.ask(pb.HeroUpgradeLevelReq, { UnitID: herder.id })],
  ['a level beyond the break', ann => ann.ask(pb.HeroUpgradeLevelReq, { UnitID: miner.id })],
  ['a star without the clips', ann => ann.ask(pb.HeroUpgradeStarReq, { UnitID: rogue.id })],
  ['a break before the top', ann => ann.ask(pb.HeroLevelBreakReq, { UnitID: militia.id })],
  ['a break out of turn', ann => ann.ask(pb.HeroLevelBreakReq, { UnitID: miner.id, BreakIndex: 1 })],
  ['an empty line-up', ann => ann.ask(pb.SetStartHeroReq, {})],
  ['a hero lined up twice', ann => ann.ask(pb.SetStartHeroReq, { UnitIDs: [mage.id, mage.id] })],
  ['a line-up beyond its places', ann => ann.ask(pb.SetStartHeroReq, { UnitIDs: [...ann.player.part(Team).heroes.keys()] })],
  ['an assistant from the line-up', ann => ann.ask(pb.AssistHeroReq, { UnitID: knight.id, AssistUnitID: mage.id })],
  ['a node out of turn', ann => ann.ask(pb.TeamTrainingUpgradeReq, { Index: 116 })],
  ["a team's break before the top", ann => ann.ask(pb.TeamLevelBreakReq, { BreakIndex: 2 })],
  ['a level set by a player', ann => ann.ask(pb.GMSetTeamLevelReq, { RoleID: ann.player.roleID, Level: 50 })],
])('refuses %s, and changes nothing', (_, ask) => {
  const ann = new Caller(peer);
  // A deep copy is needed, since a change inside the team's maps would otherwise show up in both
  // states and go unnoticed. Spreading reduces the part to its plain fields, as is done for the
  // comparison below.
  const before = structuredClone({ ...ann.player.part(Team) });
  expect(ask(ann).Head?.Code).toBeGreaterThan(0);
  expect({ ...ann.player.part(Team) }).toEqual(before);
});

it('lets a developer set the level of its own role only, with the breaks that it needs', () => {
  const gm = new Caller(peer, 'new', 'gm');
  const other = new Caller(peer, 'new').player;
  expect(gm.ask(pb.GMSetTeamLevelReq, { RoleID: other.roleID, Level: 50 }).Head?.Code).toBeGreaterThan(0);
  gm.ask(pb.GMSetTeamLevelReq, { RoleID: gm.player.roleID, Level: 50 });
  // Level 50 lies beyond the break at 30, so the breaks must be set along with it. The other
  // player stays at level 1.
  expect([gm.player.part(Team), other.part(Team)]).toMatchObject([{ level: 50, breaks: 2 }, { level: 1 }]);
});
