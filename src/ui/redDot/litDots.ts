import { RedDotEnum } from '../lists/RedDotEnum';
import { RedDotData } from './RedDotData';
import { RedDotModule } from './RedDotModule';

/** For developers: why red dots are lit. */

const ids: Readonly<Record<string, number>> = RedDotEnum;
const nameOf = (dot: RedDotData): string =>
  Object.keys(ids).find(name => ids[name] === dot.getRedDotID()) ?? `the dot ${dot.getRedDotID()}`;

const lighters = new WeakMap<RedDotData, string>();

/** From now on it is noted who lights a dot. */
export function watchDots(): void {
  const { setRedDotCount } = RedDotData.prototype;
  let isClimbing = false;
  RedDotData.prototype.setRedDotCount = function (count) {
    if (isClimbing) return setRedDotCount.call(this, count);
    if (count) lighters.set(this, placeOutside());
    isClimbing = true;
    try {
      setRedDotCount.call(this, count);
    } finally {
      isClimbing = false;
    }
  };
}
function placeOutside(): string {
  const places = new Error().stack?.match(/\b(?:src|tests)\/[^\s?]+\.ts\S*?:\d+/g) ?? [];
  return places.find(place => !place.includes('/redDot/'))?.replace(/\?[^:]*/, '') ?? 'the server';
}

/** Each dot that is lit of itself, who lit it, and the dots above it that light up with it. */
export function litDots(): string[] {
  const lit = Object.values(ids).flatMap(id => RedDotModule.Instance.getRedDotData(id) ?? []);
  const sources = new Set(lit.filter(dot => dot.getRedDotCount() > 0 && !dot.getChildList().some(child => child.getRedDotCount() > 0)));
  return [...sources].map(dot => {
    const by = lighters.get(dot);
    return `${[...chainOf(dot)].map(nameOf).join(' > ')}: ${dot.getRedDotCount()}${by ? `, by ${by}` : ''}`;
  });
}
function chainOf(dot: RedDotData, chain = new Set<RedDotData>()): Set<RedDotData> {
  chain.add(dot);
  for (const parent of dot.getParentList()) if (parent.getRedDotCount() > 0) chainOf(parent, chain);
  return chain;
}
