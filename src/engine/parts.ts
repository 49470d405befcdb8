import type { Component } from './component';

declare const part: unique symbol;
/** A field that every prefab of the component has to fill. It is written `head!: Part<Sprite>`; `tip?: Part<Label>` may be left out. */
export type Part<T> = T & { readonly [part]?: true };

type PartKeys<C> = { [K in keyof C]-?: typeof part extends keyof NonNullable<C[K]> ? K : never }[keyof C];
type Needed<C> = { [K in PartKeys<C> as undefined extends C[K] ? never : K]: C[K] };
type Wanted<C> = { [K in PartKeys<C> as undefined extends C[K] ? K : never]?: C[K] };
type Settings<C> = {
  [K in Exclude<keyof C, keyof Component | PartKeys<C>> as C[K] extends (...a: never[]) => unknown ? never : K]?: C[K];
};

/** The parts and settings that a prefab must or may set on a component. */
export type Props<C> = Needed<C> & Wanted<C> & Settings<C>;
