/*
 * Tests the guild rules through requests to a peer that is opened anew for each test. Two callers
 * share the home guild: ann is its president and bo an ordinary member, next to simulated members.
 * The expected numbers depend on the guild's invented initial state, so changes to that state or
 * to the config tables can break them.
 */
import { beforeEach, expect, it } from 'vitest';
import { pb } from '#protocol/pb';
import { thisBuild } from '#settings/thisBuild';
import { Caller } from '../Caller';
import { Peer } from '../Peer';
import { rows } from '../tables';
import { isRoomOpenTo } from './chatRoom';
import { type Guild, Title } from './Guild';
import { guildWith, membershipOf } from './Guilds';

const { ERR_CODE: E } = pb;
const ACCEPT = pb.GUILD_APPLY_RESULT.GUILD_APPLY_RESULT_OK;

let peer: Peer;
let ann: Caller;
let bo: Caller;
const guild = (): Guild => membershipOf(ann.player).guild;
/**
 * Finds the first seat with the title. Simulated members were seated before ann and bo, so even
 * when bo is a vice-president this returns the simulated one.
 */
const withTitle = (title: pb.GUILD_MEM_TITLE): string => guild().seats.find(seat => seat.title === title)!.roleID;

beforeEach(async () => {
  peer = await Peer.open({ trafficKey: thisBuild.trafficKey });
  // ann comes before bo because the first settled role to join the home guild becomes its
  // president.
  ann = new Caller(peer);
  bo = new Caller(peer, 'settled', 'Bo');
});

/**
 * The orders are functions, so that each looks up its target when it runs, after earlier orders
 * may have changed the seats.
 */
const orders: Record<string, () => { Head: { Code: number } | null }> = {
  edit: () => bo.ask(pb.EditGuildReq, { StyleResID: 1, EmblemResID: 1 }),
  rename: () => bo.ask(pb.RenameGuildReq, { GuildName: 'x' }),
  appoint: () => bo.ask(pb.AppointGuildReq, { TargetRoleID: withTitle(Title.member), MemTitle: Title.vice }),
  dissolve: () => bo.ask(pb.DeleteGuildReq),
  kickPresident: () => bo.ask(pb.KickGuildMemberReq, { TargetRoleID: withTitle(Title.president) }),
  kickVice: () => bo.ask(pb.KickGuildMemberReq, { TargetRoleID: withTitle(Title.vice) }),
  kickMember: () => bo.ask(pb.KickGuildMemberReq, { TargetRoleID: withTitle(Title.member) }),
  accept: () => bo.ask(pb.GuildApplyResultReq, { RoleID: [...guild().applications.keys()][0], GuildID: guild().id, Result: ACCEPT }),
};

it.each([
  ['member', Title.member, [], 0],
  ['vice-president', Title.vice, ['kickMember', 'accept'], 2],
])('carries out for a %s only what his title allows', (_, title, allowed, applications) => {
  // Sets the title directly, without an appointment that would need ann and notify the members.
  membershipOf(bo.player).seat.title = title;
  expect(bo.ask(pb.GetGuildApplyInfoReq).RichApplyList).toHaveLength(applications);
  for (const [name, order] of Object.entries(orders))
    expect(order().Head?.Code, name).toBe(allowed.some(one => one === name) ? 0 : E.ERR_CODE_GUILD_NO_RIGHT);
});

it('takes nobody in who has not applied, allows two vice-presidents, and keeps the president', () => {
  const appoint = (TargetRoleID: string, MemTitle: pb.GUILD_MEM_TITLE) =>
    ann.ask(pb.AppointGuildReq, { TargetRoleID, MemTitle }).Head?.Code;
  const { server } = ann.player;
  // The outsider must have neither a guild nor an application here, so that the missing
  // application is what causes the refusal.
  const outsider = server.simulatedPlayers
    .map(({ brief }) => brief.RoleID)
    .find(id => !guildWith(server, id) && !guild().applications.has(id));
  expect(ann.ask(pb.GuildApplyResultReq, { RoleID: outsider, GuildID: guild().id, Result: ACCEPT }).Head?.Code).toBe(
    E.ERR_CODE_DATA_NOT_FOUND,
  );
  // The home guild starts with one simulated vice-president. bo becomes the second, so the next
  // appointment would make a third and is refused.
  expect([appoint(bo.player.roleID, Title.vice), appoint(withTitle(Title.member), Title.vice)]).toEqual([0, E.ERR_CODE_NOT_ALLOWED]);
  expect([appoint(ann.player.roleID, Title.member), ann.ask(pb.QuitGuildReq).Head?.Code]).toEqual([
    E.ERR_CODE_SERVER_BAD_PARAM,
    E.ERR_CODE_NOT_ALLOWED,
  ]);
  appoint(bo.player.roleID, Title.president);
  // The handover to bo has just set handedOverAt, so he can't pass the office on until the wait is
  // over.
  const handedBack = bo.ask(pb.AppointGuildReq, { TargetRoleID: ann.player.roleID, MemTitle: Title.president });
  expect([handedBack.Head?.Code, handedBack.CDTime > 0]).toEqual([E.ERR_CODE_APPOINT_GUILD_IN_CD, true]);
});

it('closes shop and chat room to somebody who has left, and lets him wait for the next guild', () => {
  const ActivityID = pb.ACTIVITY_TYPE.ACTIVITY_TYPE_UNIVERSAL_STORE_GUILD;
  // Picks goods that can be bought twice and need no guild level. With the cost given twice as
  // well, the second refusal can come only from the lost membership.
  const goods = rows('UniversalStore').find(one => one.ActivityID === ActivityID && one.Cost.length && !one.GuildLevel && one.Limit > 1)!;
  bo.player.give(goods.Cost, 2);
  const rights = () => [
    bo.ask(pb.UniversalStoreExchangeReq, { ActivityID, ExchangeID: goods.ExchangeID, Num: 1 }).Head?.Code === 0,
    isRoomOpenTo(bo.player, `guild_${guild().id}`),
  ];
  expect(rights()).toEqual([true, true]);
  bo.ask(pb.QuitGuildReq);
  expect(rights()).toEqual([false, false]);
  expect(bo.ask(pb.CreateGuildReq, { GuildName: 'x' }).Head?.Code).toBe(E.ERR_CODE_CREATE_GUILD_IS_IN_CD);
  peer.controls.clockOffset += 3_600_000;
  // Guild ids are server id * 10_000 + position, so 20002 is the second planned guild. It is free
  // to join, so bo is a member at once.
  expect(bo.ask(pb.JoinGuildReq, { GuildID: '20002' }).User?.GuildName).toBe('拾穗人');
});

it('takes no more than a task lacks, and refuses amounts out of bounds and a second donation at once', () => {
  const donate = (caller: Caller, Count: number) => caller.ask(pb.GuildUpTaskDonateReq, { TaskID: 402, Count });
  expect([-10, 5, 410].map(count => donate(ann, count).Head?.Code)).toEqual(Array(3).fill(E.ERR_CODE_SERVER_BAD_PARAM));
  // The refused amounts above must not start the wait between donations, or the 150 would fail
  // too.
  expect([donate(ann, 150).Head?.Code, donate(ann, 10).Head?.Code]).toEqual([0, E.ERR_CODE_FREQ_LIMIT]);
  // After ann's 150 the task lacks less than bo's 200, so his donation is cut and he pays 50.
  expect(donate(bo, 200).Cost?.PropInfos[0].DeltaCount).toBe(-50);
});

it('invented members do their share each day, and somebody new applies', () => {
  // The home guild starts with full experience, and then simulated members would donate instead of
  // adding any.
  guild().exp = 0;
  peer.nextDay();
  new Caller(peer);
  // Six simulated members add 40 each, which makes 240. The guild takes members by application, so
  // the newcomer joins the two open applications instead of getting a seat.
  expect([guild().exp, guild().applications.size]).toEqual([240, 3]);
});
