/*
 * Exports a prefab builder that makes a `titleBadge` at each call.
 */
import { titleBadge } from '#kit/portraits';

export default () => titleBadge();
