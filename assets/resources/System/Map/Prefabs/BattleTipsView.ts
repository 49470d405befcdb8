/*
 * Builds the tips of a fight with the default settings.
 */
import { battleTips } from '../battleTips';

export default () => battleTips();
