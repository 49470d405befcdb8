/**
 * Divides a boss's health into bars, in the order in which they are emptied. `ratio` sets the size of the last bars in percent, like
 * "10|20"; it is ignored if it leaves no health for the other bars.
 */
export function splitHealth(total: number, count: number, ratio = ''): number[] {
  const bars = Math.max(1, count);
  const percents = ratio.split('|').map(piece => Number.parseInt(piece, 10));
  const last = percents.filter(percent => percent > 0 && percent < 100).map(percent => Math.floor((total / 100) * percent));
  const plain = bars - last.length;
  const size = Math.floor(total / plain);
  const filler = last.reduce((left, bar) => left - bar, total - size * (plain - 1));
  if (last.length && (plain < 1 || filler <= 0)) return splitHealth(total, bars);
  return [...Array.from({ length: plain - 1 }, () => size), filler, ...last];
}

/** Index of the bar in which the damage ends. If the damage empties a bar exactly, that bar is meant, not the next. */
export function barOf(bars: readonly number[], damage: number): number {
  let bar = 0;
  for (let left = damage; bar < bars.length - 1 && left > bars[bar]; bar++) left -= bars[bar];
  return bar;
}

/** The fill of the bar in which the damage ends, from 0 to 1. */
export function fillOf(bars: readonly number[], damage: number): number {
  const bar = barOf(bars, damage);
  let left = damage;
  for (let before = 0; before < bar; before++) left -= bars[before];
  return bars[bar] > 0 ? Math.max(0, 1 - left / bars[bar]) : 1;
}

/** The boss's health in percent, rounded up so that a living boss never shows 0. */
export const percentLeft = (total: number, damage: number): number =>
  total > 0 ? Math.min(100, Math.max(0, Math.ceil((100 * (total - damage)) / total))) : 100;
