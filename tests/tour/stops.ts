import type { Visitor } from '#tests/play/Visitor';

import type { ViewFormName } from '#ui/lists/ViewForms';
import type { Happening } from './happenings';

/** A tap on a text or a part ("领取@0" takes the first of several), a function for anything else, or something that the peer does. */
export type Step = string | ((game: Visitor) => unknown) | { readonly peer: Happening };
type Way = Step | readonly Step[];

export interface Stop {
  /** The view at this stop. Absent for a tab of the view above. */
  readonly form?: ViewFormName;
  /** Distinguishes this stop's picture from others of the same view. */
  readonly caption?: string;
  readonly way: readonly Step[];
  /** Stops that are reached from here. */
  readonly onward: readonly Stop[];
  /** Returns the steps to the view's other pages, whose number depends on the day. */
  readonly pages?: (game: Visitor) => Promise<Step[]>;
  /** Seconds from the stop's opening to the look at it. */
  readonly settles?: number;
  /** True if the view closes by itself, or the next stop is reached from it. */
  readonly isLeftOpen?: boolean;
  /** True if the way uses up something that the player has only once. */
  readonly isOnce?: boolean;
  /** Why no tap leads here. */
  readonly reason?: string;
}
/** Stops on a walk from the main screen in the village, and back to it. */
export type Leg = readonly Stop[];

/** A view that its way opens. The player closes it after the `onward` stops. */
export const at = (form: ViewFormName, way: Way = [], ...onward: Stop[]): Stop => ({ form, way: [way].flat(), onward });

/** Another page of the view that is open. */
export const tab = (caption: string, way: Way = caption, ...onward: Stop[]): Stop => ({ caption, way: [way].flat(), onward });

/** A view that the player sees in passing and doesn't close. */
export const passing = (form: ViewFormName, way: Way = [], settles = 0.3): Stop => ({ ...at(form, way), settles, isLeftOpen: true });

export const once = (stop: Stop): Stop => ({ ...stop, isOnce: true });
export const slow = (settles: number, stop: Stop): Stop => ({ ...stop, settles });
export const named = (caption: string, stop: Stop): Stop => ({ ...stop, caption });

/** A view to which no tap of the settled player leads. */
export function direct(form: ViewFormName, reason: string, args?: (game: Visitor) => unknown[]): Stop {
  async function open(game: Visitor): Promise<void> {
    const { GameUIManager, ViewForms } = game.client.services;
    await game.finish(GameUIManager.showView(ViewForms[form], ...(args?.(game) ?? [])));
  }
  return { ...at(form, open), reason };
}

export const everyStop = (stops: readonly Stop[]): Stop[] => stops.flatMap(stop => [stop, ...everyStop(stop.onward)]);
