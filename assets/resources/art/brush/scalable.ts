import type { Drawing } from '#engine/picture';

/** Makes a drawing that keeps its own coordinates and is stretched to the requested size. Sliced drawings stretch by themselves. */
export function scalable(drawing: Drawing): Drawing {
  if (drawing.inset) return drawing;
  return {
    ...drawing,
    draw(c, width, height) {
      c.scale(width / drawing.width, height / drawing.height);
      drawing.draw(c, drawing.width, drawing.height);
    },
  };
}

/** All drawings of a table made scalable. */
export function scalableAll<Name extends string>(drawings: Readonly<Record<Name, Drawing>>): Readonly<Record<Name, Drawing>> {
  const entries = Object.entries<Drawing>(drawings).map(([name, drawing]) => [name, scalable(drawing)]);
  return Object.fromEntries(entries) as Record<Name, Drawing>;
}
