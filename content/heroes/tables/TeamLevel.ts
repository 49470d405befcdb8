import { heroLevelCap } from '#content/formulas';
import { table } from '#content/table';

const levels = Array.from({ length: 100 }, (_, i) => i + 1);
/** Rounds to two digits, so that players can remember the numbers. */
const round = (n: number): number => Number(n.toPrecision(2));

/** The experience that each team level needs, and its caps for heroes, guild coins and materials. */
export default table(
  'TeamLevel',
  levels.map(level => ({
    Level: level,
    Exp: round(100 * level ** 1.8),
    MaxHeroLevel: heroLevelCap(level),
    GuildCoinTodayLimit: 200 + 10 * level,
    MaxMeat: round(500 + 250 * level ** 1.5),
    MaxWood: round(500 + 250 * level ** 1.5),
    MaxMine: round(300 + 150 * level ** 1.5),
  })),
  { unique: 'Level' },
);
