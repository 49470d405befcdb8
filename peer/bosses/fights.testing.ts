/** Fights against both kinds of bosses, as a client reports them. */
import { gzipSync } from 'fflate';
import { expect } from 'vitest';
import { monsters } from '#content/world';
import { pb } from '#protocol/pb';
import type { Caller } from '../Caller';

export const struck = ({ id }: { id: number }, TotalDamageTaken: number) => ({
  SyncBattleInfoBuf: gzipSync(pb.SyncBattleInfo.encode({ SyncEnemyBattleInfos: [{ UnitID: id, TotalDamageTaken }] }).finish()),
});

export function fightTitan(member: Caller, damage: number): pb.GuildBossCompleteRsp {
  expect(member.ask(pb.GuildBossChallengeReq).Head?.Code).toBe(0);
  return member.ask(pb.GuildBossCompleteReq, struck(monsters.guildBoss, damage));
}

/** Fights the settled player's dragon in the nest. */
export function fightDragon(caller: Caller, Damage: number): pb.CompleteDragonNestRsp {
  expect(caller.ask(pb.ChallengeDragonNestReq).Head?.Code).toBe(0);
  return caller.ask(pb.CompleteDragonNestReq, { Damage, ...struck(monsters.fireDragon, Damage) });
}
