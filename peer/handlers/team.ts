/*
 * Handles requests about the team's line-up, level breaks, training, level and defeats. Nearly all
 * state is in the player's Team part; only claimed break tasks are kept here. At the top level,
 * the player claims the tasks of the next break and then breaks through, which pays the experience
 * and raises both break and level. Breaks and training feed attributes into the hero calculation
 * through `strengthen`, so replies to such changes include fresh hero info.
 */
import { item } from '#content/items/loots';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { benchOf, changeHeroInfo, richHero, teamPower } from '../rules/heroInfos';
import { raiseTeam } from '../rules/raiseTeam';
import { isDeveloper } from '../rules/staff';
import { ensureLineUp, lineUpsIn, storeLineUps, Team } from '../rules/Team';
import { row, rows } from '../tables';

const { TASK_TYPE: T, AVAILABLE_TYPE: Status, ERR_CODE, PROP_ID } = pb;

/** Tasks for level breaks whose rewards the player has claimed, by id. */
class BreakTasks {
  /**
   * Isn't cleared after a break, so task ids must differ between breaks, or a later task would
   * count as claimed.
   */
  readonly claimed = new Set<number>();
}

/**
 * Compares the power of each hero alone. On a tie the earlier id wins. The list mustn't be empty,
 * since reduce has no initial value.
 */
function strongestOf(player: Player, ids: readonly number[]): number {
  const power = new Map(ids.map(id => [id, teamPower(player, [id])]));
  return ids.reduce((best, id) => (power.get(id)! > power.get(best)! ? id : best));
}

function enterLineUps(handlers: Handlers): void {
  handlers.on(pb.SetStartHeroReq, ({ UnitIDs }, { player }) => {
    const team = player.part(Team);
    ensure(UnitIDs.length, ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
    ensureLineUp(team, UnitIDs);
    // Read before the line-up changes, since the choice of the new leader depends on the former
    // one.
    const { leader } = team;
    // A rescued hero is left out of the comparison, so that sending the same heroes without it
    // still counts as the same team.
    const former = team.lineUp.filter(id => id !== team.rescued);
    team.lineUp = [...UnitIDs];
    team.rescued = 0;
    // A hero in the line-up can't remain an assist.
    for (const id of UnitIDs) team.assists.delete(id);
    // Ignores the order. If only the order changed, the first hero becomes leader: 1, 2, 3 sent as
    // 2, 1, 3 crowns 2. If the members changed, the former leader stays when still present,
    // wherever it stands; otherwise the strongest takes over.
    const isSameTeam = UnitIDs.length === former.length && UnitIDs.every(id => former.includes(id));
    if (isSameTeam) team.crowned = UnitIDs[0];
    else team.crowned = UnitIDs.includes(leader) ? leader : strongestOf(player, UnitIDs);
    return { ChangeHeroInfo: changeHeroInfo(player) };
  });
  handlers.on(pb.GetLineUpHeroInfoReq, ({ MapType }, { player }) => ({
    LineUpHeroInfo: {
      LineUpHeroes: [...player.part(Team).heroes.keys()].map(UnitID => ({ UnitID, Power: teamPower(player, [UnitID]) })),
      LineUpHeroItems: lineUpsIn(player, MapType),
    },
  }));
  handlers.on(pb.SetLineUpHeroInfoReq, ({ MapType, LineUpHeroes }, { player }) => {
    storeLineUps(player, MapType, LineUpHeroes);
    return {};
  });
}

/**
 * Returns the tasks of the next break only: after two breaks, those with BreakIndex 3. Rows
 * without a task are dropped.
 */
function breakTasks(player: Player) {
  const next = player.part(Team).breaks + 1;
  const tasks = rows('TeamLevelBreakTask').flatMap(({ BreakIndex, BreakTask }) => (BreakIndex === next && BreakTask) || []);
  return tasks.map(task => {
    const Progress = Math.min(player.progress(task), task.TargetValue);
    const open = Progress < task.TargetValue ? Status.AVAILABLE_TYPE_UNABLE : Status.AVAILABLE_TYPE_ABLE;
    return {
      TaskID: task.TaskID,
      Progress,
      Available: player.part(BreakTasks).claimed.has(task.TaskID) ? Status.AVAILABLE_TYPE_COMPLETE : open,
    };
  });
}

function enterBreaks(handlers: Handlers): void {
  // Requires both the highest level allowed by the current breaks and enough experience to fill
  // that level.
  const ensureAtTop = (player: Player) => {
    const { level, topLevel, levelUpExp } = player.part(Team);
    ensure(level >= topLevel && player.count(PROP_ID.PROP_ID_EXP) >= levelUpExp, ERR_CODE.ERR_NOT_CONDITION);
  };
  // Only the row of the latest break counts. Rows of earlier breaks aren't added up, unlike
  // training nodes.
  handlers.strengthen(player => ({
    attributes: rows('TeamLevelBreak').find(made => made.BreakIndex === player.part(Team).breaks)?.BreakAttrInfos,
  }));
  handlers.on(pb.GetTeamLevelBreakInfoReq, (_, { player }) => ({
    BreakInfo: { BreakIndex: player.part(Team).breaks, TaskInfos: breakTasks(player) },
  }));
  handlers.on(pb.TeamLevelBreakTaskRewardReq, ({ TaskID }, { player }) => {
    ensureAtTop(player);
    const status = breakTasks(player).find(task => task.TaskID === TaskID)?.Available;
    // An unknown task has no status. It passes this check and is refused by the next one.
    ensure(status !== Status.AVAILABLE_TYPE_COMPLETE, ERR_CODE.ERR_CODE_ALREADY_CLAIMED);
    ensure(status === Status.AVAILABLE_TYPE_ABLE, ERR_CODE.ERR_NOT_CONDITION);
    player.part(BreakTasks).claimed.add(TaskID);
    return { Rewards: [player.give(rows('TeamLevelBreakTask').find(one => one.BreakTask?.TaskID === TaskID)?.BreakTask?.Loot)] };
  });
  handlers.on(pb.TeamLevelBreakReq, ({ BreakIndex }, { player }) => {
    // Removes experience above the next level's share, which would otherwise outlast the break.
    raiseTeam(player);
    const team = player.part(Team);
    // Checked after raiseTeam, so that it judges the level and experience that are left.
    ensureAtTop(player);
    // Breaks can't be skipped or repeated.
    ensure(row('TeamLevelBreak', { BreakIndex }).BreakIndex === team.breaks + 1, ERR_CODE.ERR_NOT_CONDITION);
    // Reaching the targets isn't enough; every reward must have been claimed, because the tasks of
    // this break can't be listed afterwards.
    ensure(
      breakTasks(player).every(task => task.Available === Status.AVAILABLE_TYPE_COMPLETE),
      ERR_CODE.ERR_NOT_CONDITION,
    );
    // Worked out before the level rises, so that the price is the amount ensureAtTop has just
    // checked.
    const price = item(PROP_ID.PROP_ID_EXP, team.levelUpExp);
    team.breaks++;
    team.level++;
    player.did(T.TASK_TYPE_TEAM_LEVEL);
    return { Level: team.level, Rewards: [player.pay(price)], ChangeHeroInfo: changeHeroInfo(player) };
  });
}

function enterTraining(handlers: Handlers): void {
  handlers.measure(T.TASK_TYPE_UPGRADE_TRAINING_NORMAL, player => player.part(Team).training.normal);
  handlers.measure(T.TASK_TYPE_UPGRADE_TRAINING_ADVANCED, player => player.part(Team).training.advanced);
  handlers.strengthen(player => {
    const { normal, advanced } = player.part(Team).training;
    // The training indexes also serve as counts: at 3, the first three rows are learned. This
    // needs both tables sorted by Index.
    const learned = [...rows('TeamTraining').slice(0, normal), ...rows('TeamAdvancedTraining').slice(0, advanced)];
    return { attributes: learned.flatMap(node => node.AttrInfos) };
  });
  handlers.on(pb.GetTeamTrainingInfoReq, (_, { player }) => {
    const { normal, advanced } = player.part(Team).training;
    return { NormalIndex: normal, AdvancedIndex: advanced };
  });
  handlers.on(pb.TeamTrainingUpgradeReq, ({ Index, IsAdvanced }, { player }) => {
    const team = player.part(Team);
    const advanced = IsAdvanced ? row('TeamAdvancedTraining', { Index }) : undefined;
    // Both branches have their own table and counter, but share the team level as a condition.
    const { UnlockLevel, Cost } = advanced ?? row('TeamTraining', { Index });
    ensure(Index === ++team.training[IsAdvanced ? 'advanced' : 'normal'] && UnlockLevel <= team.level, ERR_CODE.ERR_NOT_CONDITION);
    player.did(T.TASK_TYPE_UPGRADE_TEAM_TRAINING);
    return { Rewards: [player.pay(Cost)], AdvancedFunc: advanced?.AdvancedFunc, ChangeHeroInfo: changeHeroInfo(player) };
  });
}

/** Requests about the whole team: level, breaks, line-ups, training and defeats. */
export default (handlers: Handlers): void => {
  enterLineUps(handlers);
  enterBreaks(handlers);
  enterTraining(handlers);

  handlers.onLogin((info, player) => {
    const team = player.part(Team);
    // A rescued hero doesn't outlast the session, so this is reset before the team info is built.
    team.rescued = 0;
    info.TeamInfo = {
      Level: team.level,
      Exp: player.count(PROP_ID.PROP_ID_EXP),
      BreakIndex: team.breaks,
      StartingMax: team.places,
      LeaderUnitID: team.leader,
      StartHeroInfos: team.lineUp.map(id => richHero(player, id)),
      BenchHeroInfos: benchOf(player),
    };
  });
  handlers.measure(T.TASK_TYPE_TEAM_LEVEL, player => player.part(Team).level);
  handlers.on(pb.GMSetTeamLevelReq, ({ RoleID, Level }, { player }) => {
    // Developers can change only their own team.
    ensure(isDeveloper(player) && RoleID === player.roleID);
    const team = player.part(Team);
    team.level = row('TeamLevel', { Level }).Level;
    // Adds the breaks that the new level needs. The loop ends only because topLevel grows with the
    // breaks. Setting a lower level leaves the breaks as they are.
    while (team.level > team.topLevel) team.breaks++;
    return {};
  });

  handlers.on(pb.ReportTeamDefeatReq, (_, { player }) => {
    player.did(T.TASK_TYPE_TEAM_ACE);
    return {};
  });
  // The respawn id is the number of defeats so far, so it is 3 after the third reported defeat.
  handlers.on(pb.RespawnTeamReq, (_, { player }) => ({
    Rewards: [player.pay(item(PROP_ID.PROP_ID_GEM, row('TeamConst').RespawnGemCount))],
    RespawnInfo: { ID: player.progress({ TaskType: T.TASK_TYPE_TEAM_ACE }), RespawnTime: player.now },
  }));
};
