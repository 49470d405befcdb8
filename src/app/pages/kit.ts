import { gallery } from '#kit/gallery';
import { openEmptyCanvas } from './scene';

/** Pages with all pieces of the kit, one for each family. */
export const kit = Object.fromEntries(Object.entries(gallery).map(([name, make]) => [name, () => openEmptyCanvas().add(make())]));
