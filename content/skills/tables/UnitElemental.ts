import { table } from '#content/table';
import { attribute, element } from '../parts';

/**
 * A thousand points of strength above the resistance add `percent` percent. A thousand points below it subtract as much. For each side, the
 * list holds the range's two ends and its slope.
 */
const band = (percent: number) => {
  const slope = percent * 1000;
  return [...[0, 1000, slope], ...[0, -1000, slope]];
};

export default table(
  'UnitElemental',
  (['POISON', 'FIRE', 'FROZEN', 'ELEC', 'DARK', 'BLOOD'] as const).map(name => ({
    ElementalType: element(name),
    AttrType: attribute(`${name}_DMG_VALUE`),
    AntiAttrType: attribute(`ANTI_${name}_DMG_VALUE`),
    DamageCoefs: band(50),
    DurationCoefs: band(25),
    AttrCoefs: band(25),
    ProbabilityCoefs: band(25),
  })),
  { unique: 'ElementalType' },
);
