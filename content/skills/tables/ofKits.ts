/*
 * Collects the rows that the kits have written and exports them as tables, with the unique columns
 * and references to check. The bare imports matter only for their side effects: they run the kits,
 * which fill the rows before `rowsOf` reads them here. A kit module that isn't reached by these
 * imports could leave its rows out. Multiple charges and rotations have no unique `SkillID`,
 * because one skill may own several rows there. The list of buff states is the exception: it comes
 * from the enumeration and leaves out the member with the value 0.
 */
import { table } from '#content/table';
import { pb } from '#protocol/pb';
import { rowsOf } from '../Book';
import '../kits';
import '../kits/modes';
import '../kits/potions';
import '../kits/relics';

/**
 * The column that a skill id must be found in. Passive skills have a table of their own, so their
 * ids don't belong here.
 */
const skill = 'UnitSkillList.SkillID';
const buff = 'UnitBuffList.BuffID';
/**
 * Shared by the tables of buff effects. Those that also need references spread it into their own
 * options.
 */
const effectID = { unique: 'BuffEffectID' };

/** The tables that the kits fill. References that depend on a kind in the same row are checked by `scripts/content/skills.ts`. */
export default [
  table('UnitSkillList', rowsOf('UnitSkillList'), {
    unique: 'SkillID',
    refs: {
      'Effect.BuffIDs': buff,
      'Effect.ExtraAttrIDs': 'UnitSkillExtraAttr.ExtraAttrID',
      'Effect.Hitting.BeheadConfigID': 'UnitSkillBehead.ID',
    },
  }),
  table('UnitSkillCharge', rowsOf('UnitSkillCharge'), { unique: 'SkillID', refs: { SkillID: skill } }),
  table('UnitSkillMultipleCharge', rowsOf('UnitSkillMultipleCharge'), {
    refs: { SkillID: skill, ChargeSkillID: 'UnitSkillCharge.SkillID', 'StartCreature.CreatureUnitID': 'DamageAreaAttribute.UnitID' },
  }),
  table('UnitSkillCircleRotation', rowsOf('UnitSkillCircleRotation'), { refs: { SkillID: skill } }),
  table('UnitSkillInspire', rowsOf('UnitSkillInspire'), { unique: 'SkillID', refs: { SkillID: skill } }),
  table('UnitSkillExtraAttr', rowsOf('UnitSkillExtraAttr'), { unique: 'ExtraAttrID' }),
  table('UnitSkillBehead', rowsOf('UnitSkillBehead'), { unique: 'ID' }),
  table('UnitPassiveSkillList', rowsOf('UnitPassiveSkillList'), { unique: 'ID', refs: { BuffIDs: buff } }),

  table('UnitBuffList', rowsOf('UnitBuffList'), { unique: 'BuffID' }),
  table('UnitBuffAttr', rowsOf('UnitBuffAttr'), effectID),
  table('UnitBuffDot', rowsOf('UnitBuffDot'), effectID),
  table('UnitBuffHot', rowsOf('UnitBuffHot'), effectID),
  table('UnitBuffControl', rowsOf('UnitBuffControl'), effectID),
  table('UnitBuffSkill', rowsOf('UnitBuffSkill'), { ...effectID, refs: { SkillID: skill } }),
  table(
    'UnitBuffStateList',
    Object.values(pb.UNIT_BUFF_STATE).flatMap(BuffState => (BuffState ? { BuffState } : [])),
  ),
  table('UnitBuffState', rowsOf('UnitBuffState'), { ...effectID, refs: { SkillIDList: skill, BuffIDList: buff } }),

  table('BulletAttribute', rowsOf('BulletAttribute'), { unique: 'UnitID', refs: { SkillID: skill } }),
  table('DamageAreaAttribute', rowsOf('DamageAreaAttribute'), { unique: 'UnitID', refs: { SkillID: skill } }),
  table('TriggerSkillAttribute', rowsOf('TriggerSkillAttribute'), { unique: 'UnitID', refs: { SkillID: skill } }),
  table('SummonAttribute', rowsOf('SummonAttribute'), {
    unique: 'UnitID',
    refs: { SummonUnitID: 'monsters', DisappearSkillID: skill, InitBuffIDs: buff },
  }),
];
