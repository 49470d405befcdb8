import { table } from '#content/table';
import { attribute, element } from '../parts';

/** A thousand points of strength above the resistance add `percent` percent of damage. A thousand points below it subtract as much. */
const band = (percent: number) => [0, 1000, percent * 1000, 0, -1000, percent * 1000];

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
