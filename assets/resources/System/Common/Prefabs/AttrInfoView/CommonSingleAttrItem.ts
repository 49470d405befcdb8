/*
 * Exports a prefab builder that makes an `attributeLine` at each call.
 */
import { attributeLine } from '#kit/attributes';

export default () => attributeLine();
