/*
 * Gives one boss its behaviour for the moment its attack hits. The current skill's first effect
 * must supply exactly two buffs and two creatures. One index is drawn at random, the boss puts
 * that buff on itself, and the damage areas are then placed by that index and by the side on which
 * the team stands.
 */
import { centreOf } from '#battle/skills/active/ranges';
import { BattleResult } from '#battle/skills/settlement/BattleResult';
import { BattleSettlement } from '#battle/skills/settlement/BattleSettlement';
import { UnitFactory } from '#battle/units/core/UnitFactory';
import { BossAI } from '#battle/units/monster/BossAI';
import { Utility } from '#framework/util/Utility';
import { GameMapManager } from '#map/GameMapManager';
import { pb } from '#protocol/pb';

const PLAIN_EFFECTS = [1, 2, 3, 4];

/**
 * Takes one of two stances at random. Each has a damage area: the chosen stance's area is placed on the side away from the team, the other
 * one on the team's side.
 */
export class GuildBossAI extends BossAI {
  override onInit(): void {
    super.onInit();
    this._unit.Attribute.isHideHpProgress = true;
  }

  /**
   * Returns before anything is settled or triggered if the skill has no first effect or the two
   * lists don't both hold two entries.
   */
  override onAttackHittingSP(): void {
    const boss = this._unit;
    const skill = this.getCurSkill();
    if (!skill?.firstEffect) return;
    const stances = skill.firstEffect.getBuffIDAry();
    const areas = skill.firstEffect.getCreatureUnitAry();
    if (stances.length !== 2 || areas.length !== 2) {
      console.error('length of buff ID and creature must be 2.');
      return;
    }

    // With no current team unit, the team counts as standing at x = 0.
    const teamX = GameMapManager.Instance.getCurTeamUnit()?.node.worldPosition.x ?? 0;
    const teamSide = teamX < centreOf(boss).x ? 0 : 1;
    const chosen = Utility.rand(0, 1);
    BattleSettlement.Instance.onSettleUnitBuff(boss, boss, stances[chosen], skill);
    const result = new BattleResult(boss, boss, skill);
    // Example: the team at x = 300 and the boss's centre at 500 give teamSide 0. If chosen is 1,
    // area 1 uses FixedPosList[1] and area 0 uses FixedPosList[0]. Skipped creature types keep
    // their index, so buffs and areas stay paired.
    for (const [i, { CreatureType, CreatureUnitID }] of areas.entries()) {
      if (CreatureType !== pb.CREATURE_UNIT_TYPE.CREATURE_UNIT_TYPE_DAM_AREA) continue;
      const area = BattleSettlement.Instance.settleDamageArea(result, CreatureUnitID);
      const place = area?.Attribute.skillPosition?.FixedPosList[i === chosen ? 1 - teamSide : teamSide];
      // The listed positions are offsets from the boss's node.
      if (place) area.getUnitController().setDamageAreaPosition(boss.node.x + place.X, boss.node.y + place.Y);
    }
    this.onTriggerSkill(PLAIN_EFFECTS);
  }
}
// Runs on import, which is why GuildBossMapManager imports this module without using a name from
// it.
UnitFactory.Instance.registerBossAI(8404301, GuildBossAI);
