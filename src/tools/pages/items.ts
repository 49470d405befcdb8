/*
 * Turns a few arguments into the configuration objects from which the panel draws its items.
 * Callbacks link the two sides: start puts the present values into a view, and the click and
 * toggle functions hand the user's action back to the page.
 */
import { GMManager } from '../panel/GMManager';
import {
  type GMPageConfig,
  GmItemType,
  type IGMItemOneInputField,
  type IGMItemTextConfig,
  type IGMItemTwoButtonConfig,
  type IGMItemTwoToggleConfig,
} from '../panel/GMPageConfig';

// Functions that create a page's items.

export const open = (page: GMPageConfig): void => GMManager.Instance.openMenuViewWithConfig(page);

export const text = (Text: string): IGMItemTextConfig => ({ ViewType: GmItemType.TEXT, Text });

export type ButtonEntry = readonly [text: string, click: () => void];

/** Creates rows of buttons, two in each row. */
export function buttons(...lines: ButtonEntry[]): IGMItemTwoButtonConfig[] {
  // The function is called without an object, so a method that uses this must be bound or be an
  // arrow function.
  const entries = lines.map(([Text, click]) => ({ Text, Click: () => click() }));
  // Even positions open a row: a, b and c give the rows a, b and c, undefined.
  return entries.flatMap((FirstBtn, i) => (i % 2 ? [] : [{ ViewType: GmItemType.TWO_BUTTON, FirstBtn, SecondBtn: entries.at(i + 1) }]));
}

export interface Switch {
  readonly text: string;
  readonly set: (on: boolean) => void;
  readonly isOn?: boolean;
}
export function toggles(first: Switch, second?: Switch): IGMItemTwoToggleConfig {
  // An absent second switch stays undefined here and counts as off in start.
  const [FirstItem, SecondItem] = [first, second].map(entry => entry && { Text: entry.text, ToggleFunc: entry.set });
  return {
    ViewType: GmItemType.TWO_TOGGLE,
    FirstItem,
    SecondItem,
    start({ p1, p2 }) {
      p1.isOn = first.isOn ?? false;
      p2.isOn = second?.isOn ?? false;
    },
  };
}

export function input(
  Text: string,
  read: () => string | number | null | undefined,
  submit: (text: string) => void,
  PlaceHolder = '请输入...',
): IGMItemOneInputField {
  return {
    ViewType: GmItemType.ONE_INPUT_FIELD,
    Text,
    PlaceHolder,
    // The value is read when the view starts, not when the item is created.
    start: view => view.updateText(read()),
    Click: entered => submit(entered),
  };
}
