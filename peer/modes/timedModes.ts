import { modeBuffs } from '#content/dungeons/dungeons';
import { item } from '#content/items/loots';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { richHero, teamPower } from '../rules/heroInfos';
import { chooseAttackLineUp, lineUpIn } from '../rules/Team';
import { statisticsOf } from './reports';

// Shared by the havoc temple and the battlefield.

const { ERR_CODE } = pb;
const respawnTerms = { RespawnTimes: 2, RespawnBuffID: modeBuffs.respawn, Costs: [item(pb.PROP_ID.PROP_ID_GEM, 20)], IncreaseValue: 10 };

/** The player's latest run in a mode. It can be completed even after the activity has ended. */
export interface Run {
  readonly token: string;
  readonly scheduleID: number;
  readonly level: number;
  readonly startedAt: number;
  respawns: number;
  /** The rewards that were given; null until the run is completed. */
  rewards: Plain<pb.Reward>[] | null;
}

export function newRun(player: Player, scheduleID: number, level: number): Run {
  const number = ++player.counter('runs of timed modes').value;
  return { token: `${scheduleID}-${level}-${number}`, scheduleID, level, startedAt: player.now, respawns: 0, rewards: null };
}

/** Fields that all modes' challenge replies contain. */
export const runInfo = (player: Player, run: Run, mapType: pb.MAP_TYPE, MapID: number) => ({
  MapID,
  MapToken: run.token,
  MapStartPointID: 1,
  RespawnInfo: { ...respawnTerms, LeaveTime: respawnTerms.RespawnTimes },
  SelfHeroInfos: lineUpIn(player, mapType).map(id => richHero(player, id)),
});

/** Returns a mode's line-up and its power. */
export function teamInfo(player: Player, mapType: pb.MAP_TYPE) {
  const AttackHeroUnitIDs = lineUpIn(player, mapType);
  return { AttackHeroUnitIDs, CurrentPowerValue: teamPower(player, AttackHeroUnitIDs) };
}

export function setTeam(player: Player, mapType: pb.MAP_TYPE, ids: readonly number[]): { Power: number } {
  chooseAttackLineUp(player, mapType, ids);
  return { Power: teamPower(player, [...ids]) };
}

export function respawn(player: Player, run: Run | null, token: string) {
  ensure(run && run.token === token && !run.rewards, ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
  const {
    RespawnTimes,
    Costs: [first],
    IncreaseValue,
  } = respawnTerms;
  ensure(run.respawns < RespawnTimes, ERR_CODE.ERR_CODE_LIMIT_REACHED);
  const paid = player.pay({ ...first, Value: first.Value + IncreaseValue * run.respawns++ });
  return { Rewards: [paid], LeaveTime: RespawnTimes - run.respawns, RespawnInfo: { ID: run.respawns, RespawnTime: player.now } };
}

/** Returns the number of bosses killed, from the battle statistics. */
export const bossesStruck = (packed: Uint8Array, bossIDs: readonly number[]): number =>
  statisticsOf(packed).SyncEnemyStruckDowns.reduce(
    (sum, { UnitID, StruckCount }) => (bossIDs.includes(UnitID) ? sum + StruckCount : sum),
    0,
  );
