import { table } from '#content/table';
import { specials } from '../kits/common';

export default table(
  'UnitConst',
  [
    {
      CritMultiple: 15_000,
      MinHitRate: 2000,
      ExtraBlockValue: 3000,
      MaxBlockValue: 8000,
      ExtraBloodStealValue: 1000,
      ToughnessMinPercent: 2000,
      MaxMspd: 800,
      // A stunned unit nearly stops in the middle of its blow.
      MinAspd: 2,
      MaxAspd: 400,

      // Heroes are made to beat monsters. Without this, the first volley would decide a fight between heroes.
      ArenaAttackerFinalDmgReduRate: 8000,
      ArenaDefenderFinalDmgReduRate: 8000,
      ArenaAttackerHealthCoefDelta: -8000,
      ArenaDefenderHealthCoefDelta: -8000,
      PeakArenaAttackerFinalDmgReduRate: 8000,
      PeakArenaDefenderFinalDmgReduRate: 8000,
      PeakArenaAttackerHealthCoefDelta: -8000,
      PeakArenaDefenderHealthCoefDelta: -8000,

      ...specials,
      BloodStealShieldMaxHpPercent: 2000,
      // The full strength of the special attributes. Enchants only add to their chance.
      HighCritSkillNormalExtraValue: 5000,
      EvaHealingExtraValue: 10_000,
      BlockAttackExtraValue: 10_000,
      RealDmgExtraValue: 5000,
      EvaHealingCD: 3000,
      BlockAttackCD: 3000,
      RealDmgCD: 2000,
      HighCritSkillNormalCD: 2000,
      BloodStealShieldSkillNormalCD: 5000,

      BattleCheckSwitch: 1,
      BattleCheckMonsterRandomTakeSampleInterval: 10,
      BattleCheckUnitCleanupIdleTimeThreshold: 5000,
      BattleCheckUnitCleanupNotBattleTimeThreshold: 10_000,
    },
  ],
  {
    refs: {
      EvaHealingSkillID: 'UnitSkillList.SkillID',
      BlockAttackSkillID: 'UnitSkillList.SkillID',
      RealDmgSkillID: 'UnitSkillList.SkillID',
      BloodStealShieldBuffID: 'UnitBuffList.BuffID',
    },
  },
);
