/*
 * Names a keepsake for each hero, built from the hero's name and keyed by the hero's id.
 */
import { family, type Texts } from '../texts';
import { heroes } from '../world';

export default {
  ...family('exclusive_prop_name_', Object.fromEntries(Object.values(heroes).map(({ id, name }) => [id, `${name}的信物`]))),
} satisfies Texts;
