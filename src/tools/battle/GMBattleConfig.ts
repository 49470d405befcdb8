/*
 * Offers a panel page on which a developer changes battle rules and watches their effects. The
 * switches write into the shared `BattleTestConst`, which also holds the flags that decide whose
 * actions are logged. During a fight, the settlement's callbacks arrive here: results go to the
 * statistics and, if their source is logged, to the console as well. The buttons print or clear
 * these statistics, check the configuration and filter a captured battle report.
 */
import type { CommonAtkSkill } from '#battle/skills/active/CommonAtkSkill';
import type { SkillEffectData } from '#battle/skills/data/SkillEffectData';
import { UndyingPassiveSkill } from '#battle/skills/passive/kinds';
import type { PassiveSkill } from '#battle/skills/passive/PassiveSkill';
import type { BattleResult } from '#battle/skills/settlement/BattleResult';
import type { BattleObserver } from '#battle/skills/settlement/observer';
import type { BattleUnit } from '#battle/units/fighting/BattleUnit';
import { BattleTestConst } from '#framework/lists/MainConst';
import { provide } from '#framework/services';
import { GameMapManager } from '#map/GameMapManager';
import { buttons, type Switch, toggles } from '../pages/items';
import { GMIds, GMPageConfig } from '../panel/GMPageConfig';
import { battleInfoLog, battleLog, battleStatLog, isLogged, logResult } from './battleLog';
import { filterReport, SyncBattleResultInfo, watchedUnitIndex } from './capturedReport';
import { checkAll } from './configChecks';
import { DamageStatistics } from './DamageStatistics';
import { getUnitName } from './names';

/**
 * Belongs to the module and not to the page, so a page that is opened later continues with the
 * same numbers. They last until `cleanDamageStat` is called.
 */
const statistics = new DamageStatistics();

/** The page that was last opened. It keeps recording after the panel has closed. */
let GMBattleInstance: GMBattleConfig | null = null;
// Provides a getter instead of a value, since the variable is still null at this point and changes
// whenever a page is constructed.
provide('GMBattleInstance', () => GMBattleInstance);

/**
 * `isOn` is read once, when the switch is built, and doesn't follow later changes of the flag.
 */
const battleSwitch = (text: string, name: keyof typeof BattleTestConst, changed?: () => void): Switch => ({
  text,
  isOn: BattleTestConst[name],
  // The flag is stored first, so that `changed` already finds the new state.
  set(on) {
    BattleTestConst[name] = on;
    changed?.();
  },
});
const updateSpeed = (): void => GameMapManager.Instance.CurMapManager?.updateTeamMoveSpeed();

/** The page with switches for the battle's rules, and with its logs and statistics. */
export class GMBattleConfig extends GMPageConfig implements BattleObserver {
  readonly Id = GMIds.Battle;
  override readonly Title = '战场模块';
  readonly checkAll = checkAll;

  constructor() {
    super();
    GMBattleInstance = this;
  }

  override start(): void {
    // Rule switches share one change callback, while the log switches have none because they don't
    // alter the fight. The methods are passed unbound here and to the buttons, which works because
    // none of them uses `this`. A method that needs it would have to be bound.
    const ruleSwitch = (text: string, name: keyof typeof BattleTestConst): Switch => battleSwitch(text, name, this.onGmModifyBattleAttr);
    this.List.push(
      toggles(ruleSwitch('英雄锁血', 'HeroLockHP'), ruleSwitch('怪物锁血', 'MonsterLockHP')),
      toggles(ruleSwitch('英雄攻击x100', 'HeroAtk100'), ruleSwitch('英雄攻击x10000', 'HeroAtk10000')),
      toggles(ruleSwitch('英雄不攻击', 'HeroNotAttack'), battleSwitch('英雄增加移速', 'HeroAddMspd', updateSpeed)),
      toggles(ruleSwitch('怪物不攻击', 'MonsterNotAttack'), ruleSwitch('怪物不闲逛', 'MonsterNotStroll')),
      toggles(battleSwitch('英雄主动日志', 'HeroAttackLog'), battleSwitch('非英雄主动日志', 'NotHeroAttackLog')),
      toggles(ruleSwitch('技能最多0.1秒CD', 'SkillLimitCD'), { text: '空', set() {} }),
      ...buttons(
        ['打印战斗统计', this.printDamageStat],
        ['清除伤害统计', this.cleanDamageStat],
        ['检查技能相关配置', this.checkAll],
        ['筛选BattleInfo', this.filterBattleInfo],
      ),
    );
    // Runs once without a click, since the flag for the heroes' speed may already be set when the
    // page starts. Without a current map, nothing happens.
    updateSpeed();
  }

  /** Turns off the battle checks. Otherwise, the server would take fights under changed rules for cheating. */
  onGmModifyBattleAttr(): void {
    GameMapManager.Instance.CurMapManager?.doNotCheckBattleResult();
  }
  printDamageStat(): void {
    for (const line of statistics.reportLines()) battleStatLog(line);
  }
  cleanDamageStat(): void {
    // Removes the units along with their counters. The next result of a unit creates a new entry
    // that starts at 0.
    statistics.units.clear();
  }
  filterBattleInfo(): void {
    battleInfoLog(filterReport(SyncBattleResultInfo, watchedUnitIndex));
  }

  // --- callbacks of the battle's settlement

  onSettleUnitSkill(unit: BattleUnit, skill: CommonAtkSkill, effect: SkillEffectData): void {
    // The source unit decides whether to log, but the text names the unit that was passed in. The
    // effect's index is printed from 1, so index 0 appears as 1.
    if (isLogged(unit.getSourceUnit()))
      battleLog(`${getUnitName(unit)}结算技能[${skill.getSkillID()}]的技能效果${effect.getSkillEffectIndex() + 1}`);
  }
  onSettleUnitBuff(source: BattleUnit, target: BattleUnit, buffID: number): void {
    if (isLogged(source.getSourceUnit())) battleLog(`${getUnitName(source)}对${getUnitName(target)}施放Buff[${buffID}]`);
  }
  onSettleAttrBloodStealShield({ SourceUnit }: BattleResult, shieldHp: number): void {
    if (isLogged(SourceUnit)) battleLog(`${getUnitName(SourceUnit)}触发吸血护盾，护盾值：${shieldHp}`);
  }
  onExecutePassiveSkill(skill: PassiveSkill): void {
    if (!isLogged(skill.Unit.getSourceUnit())) return;
    battleLog(`${getUnitName(skill.Unit)}触发被动技能-${skill instanceof UndyingPassiveSkill ? `不朽[${skill.ID}]` : ''}`);
  }
  onReceiveBattleResult(result: BattleResult): void {
    // Recorded before the log flags are consulted, so the statistics are complete even if both
    // kinds of logs are off.
    statistics.record(result);
    if (isLogged(result.SourceUnit)) logResult(result);
  }
}
