import type { Component } from '#engine/component';
import type { Point } from '#engine/node';
import type { Body, Shape } from '../collision/shapes';
import { endAlarm } from './AlarmView';

/** Whatever threatens the team now: the warnings of its enemies' charges, and the ground that each will hit. */
const dangers = new Map<Component, Shape>();
let alarms = 0;

export function beginDanger(warning: Component, ground: Shape): void {
  if (!currentAlarm()) alarms++;
  dangers.set(warning, ground);
}
/** Forgets a warning. With the last one the alarm ends. */
export function endDanger(warning: Component): void {
  if (dangers.delete(warning) && !dangers.size) endAlarm();
}
/** False once the map has been left, which takes its warnings with it. */
const isShown = ({ node }: Component): boolean => node.isValid && node.activeInHierarchy;
/** The number of the alarm, which lasts for as long as anything threatens; 0 for none. */
export const currentAlarm = (): number => ([...dangers.keys()].some(isShown) ? alarms : 0);

/** Whether a body of that size would be hit there, in the scene's space. */
export function isThreatened({ x, y }: Readonly<Point>, { hw, hh }: Pick<Body, 'hw' | 'hh'>): boolean {
  const body = { x, y, hw, hh, xMin: x - hw, xMax: x + hw, yMin: y - hh, yMax: y + hh };
  return [...dangers].some(([warning, reaches]) => isShown(warning) && reaches(body));
}
