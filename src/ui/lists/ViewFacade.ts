import type { CLOSE_MEMBERS, SHOW_MEMBERS } from './facadeMembers';
import type { ViewFormName } from './ViewForms';

/**
 * View classes by form name. The file of a view adds its own, so that callers get the types of its `onShow`:
 *
 *     declare module '#ui/lists/ViewFacade' {
 *       interface Views { GuildHallView: GuildHallView }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: every view adds its entry
export interface Views {}

type AssertNever<Extra extends never> = Extra;
/** Compile-time check that every name in `Views` is a form's. A misspelt one would leave its callers' arguments unchecked. */
export type MisnamedViews = AssertNever<Exclude<keyof Views, ViewFormName>>;

/** The view class of a form; `unknown` if it isn't in `Views`. */
export type Opened<Form extends ViewFormName> = Form extends keyof Views ? Views[Form] : unknown;
/** The arguments of the view's `onShow`. */
export type ShowArgs<Form extends ViewFormName> = Opened<Form> extends { onShow(...args: infer Args): unknown } ? Args : unknown[];

type Show<Form extends ViewFormName> = (...args: ShowArgs<Form>) => Promise<Opened<Form> | undefined>;

/** Functions that show and close each view. Showing resolves to the view, or to undefined if it wasn't opened. */
export type ViewFacade = {
  readonly [Form in ViewFormName as `show${Form}`]: Show<Form>;
} & {
  readonly [M in keyof typeof SHOW_MEMBERS]: Show<(typeof SHOW_MEMBERS)[M]['form']>;
} & {
  /** Resolves when the view is closed. */
  readonly [M in `close${ViewFormName}` | keyof typeof CLOSE_MEMBERS]: () => Promise<void>;
} & {
  /** Hides the map and the menu, or shows them again. */
  setFullScreenUI(on: boolean): void;
};

declare module '#framework/services' {
  interface Services {
    GameViewCtrl: ViewFacade;
  }
}
