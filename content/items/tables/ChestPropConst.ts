/*
 * Builds a table of one row, which sets `BatchOpenMax` to 99.
 */
import { table } from '#content/table';

export default table('ChestPropConst', [{ BatchOpenMax: 99 }]);
