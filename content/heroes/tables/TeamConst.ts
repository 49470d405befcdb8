/*
 * Supplies the single row of constants for the team.
 */
import { firstLineUpPlaces } from '#content/formulas';
import { table } from '#content/table';

export default table('TeamConst', [{ CounterattackUnlockTeamLevel: 2, StartingNum: firstLineUpPlaces, RespawnGemCount: 20 }]);
