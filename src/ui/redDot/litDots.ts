import { RedDotEnum } from '../lists/RedDotEnum';
import { RedDotData } from './RedDotData';
import { RedDotModule } from './RedDotModule';

/** Developer tool that tells why red dots are lit. */

const ids: Readonly<Record<string, number>> = RedDotEnum;
const nameOf = (dot: RedDotData): string =>
  Object.keys(ids).find(name => ids[name] === dot.getRedDotID()) ?? `the dot ${dot.getRedDotID()}`;

/** Call stacks of the calls that lit each dot. */
const litBy = new WeakMap<RedDotData, Error>();

/** Starts to record which calls light the dots. */
export function watchDots(): void {
  const { setRedDotCount } = RedDotData.prototype;
  let isUpdatingParents = false;
  RedDotData.prototype.setRedDotCount = function (count) {
    if (isUpdatingParents) return setRedDotCount.call(this, count);
    if (count) litBy.set(this, new Error());
    isUpdatingParents = true;
    try {
      setRedDotCount.call(this, count);
    } finally {
      isUpdatingParents = false;
    }
  };
}
/** Name and file of the function that lit the dot. Line numbers are left out, since they refer to the compiled file. */
function whoLit({ stack = '' }: Error): string {
  if (stack.includes('updataRedDotWithBroadcast')) return 'the server';
  const caller = stack.split(/\n\s*at /).find((call, i) => i && !/^RedDot(Data|Module)\b|\/redDot\//.test(call)) ?? '';
  const [, name = 'a function', file = ''] = /^(?:async )?([^\s(]+) \(.*?((?:src|tests)\/[^\s?:]+)?[^/]*\)$/.exec(caller) ?? [];
  return file ? `${name} in ${file}` : name;
}

/** Describes each dot that isn't lit by its children: its lit ancestors, its count and the function that lit it. */
export function litDots(): string[] {
  const lit = Object.values(ids).flatMap(id => RedDotModule.Instance.getRedDotData(id) ?? []);
  const sources = new Set(lit.filter(dot => dot.getRedDotCount() > 0 && !dot.getChildList().some(child => child.getRedDotCount() > 0)));
  return [...sources].map(dot => {
    const cause = litBy.get(dot);
    return `${withParents(dot)}: ${dot.getRedDotCount()}${cause ? `, by ${whoLit(cause)}` : ''}`;
  });
}
function withParents(dot: RedDotData): string {
  const parents = dot.getParentList().filter(parent => parent.getRedDotCount() > 0);
  const above = parents.map(withParents).join(' and ');
  return [nameOf(dot), parents.length > 1 ? `(${above})` : above].filter(Boolean).join(' > ');
}
