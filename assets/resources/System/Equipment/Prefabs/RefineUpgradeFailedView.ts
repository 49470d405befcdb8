/*
 * Builds the losing form of the refine result when called.
 */
import { refineResult } from '../refining';

export default () => refineResult('lose');
