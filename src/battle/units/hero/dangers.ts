import type { Component } from '#engine/component';
import type { Point } from '#engine/node';
import type { Body, Shape } from '../collision/shapes';
import { endAlarm } from './AlarmView';

/** Active warnings of enemies' charges, with the area that each charge will hit. */
const dangers = new Map<Component, Shape>();
let alarmCount = 0;

export function beginDanger(warning: Component, ground: Shape): void {
  if (!currentAlarm()) alarmCount++;
  dangers.set(warning, ground);
}
/** Removes a warning. The last one also ends the alarm. */
export function endDanger(warning: Component): void {
  if (dangers.delete(warning) && !dangers.size) endAlarm();
}
/** False for warnings that were removed together with their map. */
const isShown = ({ node }: Component): boolean => node.isValid && node.activeInHierarchy;
/** Number of the current alarm, or 0 for none. An alarm lasts while any warning is visible. */
export const currentAlarm = (): number => ([...dangers.keys()].some(isShown) ? alarmCount : 0);

/** True if a charge will hit a body of this size at a position in scene coordinates. */
export function isThreatened({ x, y }: Readonly<Point>, { hw, hh }: Pick<Body, 'hw' | 'hh'>): boolean {
  const body = { x, y, hw, hh, xMin: x - hw, xMax: x + hw, yMin: y - hh, yMax: y + hh };
  return [...dangers].some(([warning, reaches]) => isShown(warning) && reaches(body));
}
