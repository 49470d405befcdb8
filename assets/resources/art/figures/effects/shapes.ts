/*
 * Joins the four tables of shapes into one and makes a puppet from a name such as "hit.frost".
 */
import type { Puppet } from '../puppet';
import { blasts } from './blasts';
import type { EffectShape } from './effect';
import { type Element, type ElementName, elements } from './elements';
import { hits } from './hits';
import { lasting } from './lasting';
import { projectiles } from './projectiles';

export const effectShapes = { ...hits, ...blasts, ...lasting, ...projectiles };

/** Every shape comes in every element: "ring.frost". */
export type EffectPicture = `${keyof typeof effectShapes}.${ElementName}`;

/**
 * Gives undefined if either half of the name is unknown. Without a dot there is no element, so no
 * shape is called.
 */
export function effectPuppet(name: string): Puppet | undefined {
  const [shape, element] = name.split('.');
  const make = (effectShapes as Readonly<Record<string, EffectShape | undefined>>)[shape];
  const stuff = (elements as Readonly<Record<string, Element | undefined>>)[element];
  return stuff && make?.(stuff);
}
