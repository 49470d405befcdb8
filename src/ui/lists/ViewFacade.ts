import type { CLOSE_MEMBERS, SHOW_MEMBERS } from './facadeMembers';
import type { ViewFormName } from './ViewForms';

/**
 * View classes by form name. The file of a view adds its own, so that callers get the types of its `onShow`:
 *
 *     declare module '../ui/lists/ViewFacade' {
 *       interface Views { GuildHallView: GuildHallView }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: every view adds its entry
export interface Views {}

type None<Strangers extends never> = Strangers;
/** Fails to compile if `Views` contains a name that no form has, since the types of its callers wouldn't be checked. */
export type MisnamedViews = None<Exclude<keyof Views, ViewFormName>>;

/** The view of a form, whose `onShow` determines the arguments. */
export type Opened<Form extends ViewFormName> = Form extends keyof Views ? Views[Form] : unknown;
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
  setFullScreenUI(on: boolean): void;
};

declare module '#framework/services' {
  interface Services {
    GameViewCtrl: ViewFacade;
  }
}
