import { table } from '#content/table';

/** HP for each hero every 0.3 s. */
export default table('UnitSkillConst', [{ VillageHealing: 150, CampHealing: 80 }]);
