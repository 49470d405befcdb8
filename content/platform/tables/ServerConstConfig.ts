import { table } from '../../table';

export default table('ServerConstConfig', [{ ShareCostTimeMs: 3500 }]);
