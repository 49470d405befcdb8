/*
 * Exports a prefab builder that makes an `attributePair` at each call.
 */
import { attributePair } from '#kit/attributes';

export default () => attributePair();
