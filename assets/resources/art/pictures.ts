import { type Drawing, registerPictures } from '#engine/picture';
import { type IconShade, iconByName } from './icons/icon';
import type { IconName } from './icons/names';
import { type UiPicture, ui } from './ui/ui';

/**
 * Names of pictures for windows: a piece of the interface, or an icon as "icon/backpack" or "icon/backpack/silver". Icons of the second
 * list in `icons/names.ts` exist once `folders/all.ts` is loaded.
 */
export type ArtName = UiPicture | `icon/${IconName}` | `icon/${IconName}/${IconShade}`;

function artPicture(name: string): Drawing | undefined {
  if (name.startsWith('icon/')) return iconByName(name.slice(5));
  return (ui as Readonly<Record<string, Drawing>>)[name];
}

// The same pictures are reached by path: "Art/window", "Art/icon/backpack/silver".
registerPictures('Art', artPicture);
