/*
 * Builds a fund entry button with no activity type name given.
 */
import { fundEntry } from '../pieces';

export default () => fundEntry();
