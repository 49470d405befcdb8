/*
 * Gives every monster of the world its row at its open-world level.
 */
import { itemsIn, table } from '#content/table';
import { monsters } from '#content/world';
import { monsterRow } from '../monsters';

/**
 * The arrow matters: a bare `map(monsterRow)` would pass the index as `otherLevel`.
 */
export default table(
  'MonsterAttribute',
  Object.values(monsters).map(monster => monsterRow(monster)),
  {
    unique: 'UnitID',
    refs: { SkillIDs: 'UnitSkillList.SkillID', PassiveSkillIDs: 'UnitPassiveSkillList.ID', ...itemsIn('Loot') },
  },
);
