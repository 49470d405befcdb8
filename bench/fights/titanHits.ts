import { BattleResult } from '#battle/skills/settlement/BattleResult';
import { GameMapManager } from '#map/GameMapManager';
import { currentBossMap } from '#modes/boss/BossMapManager';
import { GuildBossModule } from '#modes/guild/boss/GuildBossModule';
import { pb } from '#protocol/pb';

/** Starts a fight against the guild's boss. Returns a function that reports one more hit on him to statistics and display. */
export async function titanHits(): Promise<() => void> {
  const [, fight] = await GuildBossModule.Instance.challengeGuildBoss();
  if (fight) await GameMapManager.Instance.onChangeMapView(fight.MapID, pb.MAP_TYPE.MAP_TYPE_GUILD_BOSS, fight.getCurRoundHeroDataList());
  const map = currentBossMap();
  const hero = map?.getAllHeroUnitList()[0];
  const boss = map?.MapView?.getUnitList().find(unit => unit.isMonster());
  if (!map || !hero || !boss) throw new Error("the guild's boss can't be fought");
  // Switches off the log for the server's check, which grows with every hit.
  map.doNotCheckBattleResult();
  const result = Object.assign(new BattleResult(hero, boss, hero.Attribute.AtkSkillAry[0]), { Damage: 1 });
  return () => map.onReceiveBattleResult(result);
}
