import type { CLOSE_MEMBERS, SHOW_MEMBERS } from './facadeMembers';
import type { ViewFormName } from './ViewForms';

/**
 * The component behind each form. The file of a view adds its own, and callers get the types of its `onShow`:
 *
 *     declare module '../ui/lists/ViewFacade' {
 *       interface Views { GuildHallView: GuildHallView }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: every view adds its entry
export interface Views {}

type None<Strangers extends never> = Strangers;
/** Doesn't compile when a view is entered under a name that no form has: its callers would go unchecked. */
export type MisnamedViews = None<Exclude<keyof Views, ViewFormName>>;

/** The view behind a form, and what its `onShow` takes. */
export type Opened<Form extends ViewFormName> = Form extends keyof Views ? Views[Form] : unknown;
export type ShowArgs<Form extends ViewFormName> = Opened<Form> extends { onShow(...args: infer Args): unknown } ? Args : unknown[];

type Show<Form extends ViewFormName> = (...args: ShowArgs<Form>) => Promise<Opened<Form> | undefined>;

/** Opens and closes views by the names of their forms. What they answer is the view, or nothing when it was not opened. */
export type ViewFacade = {
  readonly [Form in ViewFormName as `show${Form}`]: Show<Form>;
} & {
  readonly [M in keyof typeof SHOW_MEMBERS]: Show<(typeof SHOW_MEMBERS)[M]['form']>;
} & {
  /** Settles when the view is gone. */
  readonly [M in `close${ViewFormName}` | keyof typeof CLOSE_MEMBERS]: () => Promise<void>;
} & {
  setFullScreenUI(on: boolean): void;
};

declare module '#framework/services' {
  interface Services {
    GameViewCtrl: ViewFacade;
  }
}
