import type { ViewForm, ViewFormName } from '#ui/lists/ViewForms';
import { ViewLayer } from '#ui/lists/ViewLayer';

type Behaviour = Partial<Omit<ViewForm, 'name' | 'assetPath'>>;
export type Forms = Partial<Record<ViewFormName, ViewForm>>;

// Kinds of views. Views on Menu, Top and Novice don't count as "showing". Whatever stays on screen for long belongs there, or deferred
// pop-ups would never open.

/** Covers the screen and stops the drawing of the map below. */
export const page: Behaviour = { isFullScreen: true };
/** A window over whatever is open. */
export const popup: Behaviour = { isModal: true };
/** A window that a tap beside it closes. */
export const dismissible: Behaviour = { ...popup, clickEmptyEnabled: true };
/** A small card that a tap beside it closes. */
export const tip: Behaviour = { ...dismissible, showAudio: false, hideAudio: false };
/** Passes by on top of everything and swallows no input. */
export const banner: Behaviour = { layer: ViewLayer.Top, showAudio: false, hideAudio: false };
/** Buttons and figures that stay on screen while the player walks, builds or fights. */
export const hud: Behaviour = { layer: ViewLayer.Menu, showAudio: false, hideAudio: false };
/** Covers a change of scene. */
export const transition: Behaviour = {
  layer: ViewLayer.Transition,
  keepPrefab: true,
  showAudio: false,
  hideAudio: false,
};

/** The forms whose prefabs lie in one folder under the name of the form. */
export function forms(folder: string, kinds: Partial<Record<ViewFormName, Behaviour>>): Forms {
  const entries = Object.entries(kinds).map(([name, behaviour]): [string, ViewForm] => [
    name,
    {
      name: name as ViewFormName,
      assetPath: `${folder}/${name}`,
      layer: ViewLayer.Popup,
      isModal: false,
      isFullScreen: false,
      forceFreshWhenIsShowing: false,
      keepPrefab: false,
      destroyOnHide: true,
      showAudio: true,
      hideAudio: true,
      clickEmptyEnabled: false,
      androidBackEnabled: false,
      ...behaviour,
    },
  ]);
  return Object.fromEntries(entries);
}
