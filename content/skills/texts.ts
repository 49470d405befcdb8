/*
 * Joins the heroes' texts with the label for a skill's level.
 */
import type { Texts } from '../texts';
import { heroTexts } from './kits/heroes';

export default { ...heroTexts, skill_level_txt: '{0}级' } satisfies Texts;
