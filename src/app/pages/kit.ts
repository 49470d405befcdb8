import { gallery } from '#kit/gallery';
import { openEmptyCanvas } from './scene';

/** Pages with all components of the interface kit, one page for each family. */
export const kit = Object.fromEntries(Object.entries(gallery).map(([name, make]) => [name, () => openEmptyCanvas().add(make())]));
