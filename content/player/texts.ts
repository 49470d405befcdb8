/*
 * Gives the server name's pattern, filled from two values.
 */
import type { Texts } from '../texts';

export default {
  common_server_name: '{0}{1}服',
} satisfies Texts;
