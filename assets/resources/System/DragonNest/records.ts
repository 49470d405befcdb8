/*
 * Builds two small pieces for showing a rank in the nest: a badge with a level on it, and a record
 * line that puts such a badge before a text. Both start empty, and the attached components receive
 * the parts to fill in.
 */
import { attach, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { DragonNestRankItem } from '#modes/dragonNest/DragonNestRankItem';
import { DragonNestRecord } from '#modes/dragonNest/DragonNestRecord';
import { isOverseas } from '#settings/runtime';

export function nestBadge(size = 56): DragonNestRankItem {
  const bg = sprite(null, size);
  // The digits scale with the badge: size 56 gives 25.76, rounded to 26, and the record's 46 gives
  // 21.
  const levelLabel = label('', { look: 'rim', size: Math.round(size * 0.46) });
  return attach(stack({ w: size, h: size }, [bg, levelLabel]), DragonNestRankItem, { bg, levelLabel });
}

export function nestRecord(): DragonNestRecord {
  // Overseas the units of large numbers have letters that only the device's own font is sure to have.
  const look = isOverseas() ? ({ look: 'rim', colour: 0xffff00 } as const) : ({ look: 'gold' } as const);
  const badge = nestBadge(46);
  const recordText = label('', { size: 28, ...look });
  return attach(row({ h: 46, gap: gap.s }, [badge, recordText]), DragonNestRecord, { badge, recordText });
}
