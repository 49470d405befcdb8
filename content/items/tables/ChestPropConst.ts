import { table } from '../../table';

export default table('ChestPropConst', [{ BatchOpenMax: 99 }]);
