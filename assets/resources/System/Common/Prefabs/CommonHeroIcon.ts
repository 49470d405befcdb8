/*
 * Exports a prefab builder that makes a `heroIcon` at each call.
 */
import { heroIcon } from '#kit/portraits';

export default () => heroIcon();
