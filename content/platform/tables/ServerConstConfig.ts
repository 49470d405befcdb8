/*
 * Holds a single row with one time in milliseconds.
 */
import { table } from '#content/table';

export default table('ServerConstConfig', [{ ShareCostTimeMs: 3500 }]);
