import { gallery } from '#kit/gallery';
import { openEmptyCanvas } from './scene';

/** Every piece of the kit, a page for each family. */
export const kit = Object.fromEntries(Object.entries(gallery).map(([name, make]) => [name, () => openEmptyCanvas().add(make())]));
