/*
 * Describes an element as three colours, a small particle and a flag for weight, which effects
 * read without knowing which element they were given. The particle's outline is a function of
 * size, and element draws it three times, from the dark rim to the bright core. Outlines are
 * worked out when a mote is drawn, not when the table is built.
 */
import type { Draw } from '#art/brush/brush';
import { starPoints } from '#art/brush/pen';
import { oval, polygon, type Shape, soft } from '#art/brush/shapes';
import { sickle, tongue } from './effect';

/** The colours and the particle of an element, from which its effects are made. */
export interface Element {
  /**
   * Colours run from the edge inwards: deep is drawn first and largest, bright last and smallest.
   */
  readonly deep: string;
  readonly colour: string;
  readonly bright: string;
  /** The element's smallest bit, some 20 across: a flame, a crystal, a drop. */
  readonly mote: Draw;
  /** True if the element's bits fall; those of other elements rise. */
  readonly heavy: boolean;
}

const scaled = (points: readonly number[], by: number) => points.map(value => value * by);

/**
 * Each outline must stay inside itself as k shrinks, or the rim would disappear. Not all scale
 * evenly: the bubble's centre moves from 0.36 at k 1.12 to -1.74 at 0.42, which sets its highlight
 * to the upper left.
 */
const motes = {
  spark: k => polygon(starPoints(4, 12 * k, 3.6 * k)),
  rock: k => polygon(scaled([-8, -3, -3, -8, 6, -7, 9, 1, 4, 8, -6, 6], k)),
  flame: k => tongue(8 * k, 22 * k),
  crystal: k => polygon(scaled([0, -13, 6, -3, 0, 11, -6, -3], k)),
  bubble: k => oval(k * 3 - 3, k * 3 - 3, 8 * k),
  bolt: k => polygon(scaled([4, -14, -7, 2, -1, 2, -4, 14, 7, -3, 1, -3], k)),
  drop: k => soft(scaled([0, -12, 0, -12, 6.5, 2, 4, 7.5, -4, 7.5, -6.5, 2], k)),
  leaf: k => soft(scaled([-11, 3, -11, 3, -2, -6, 11, -4, 11, -4, 3, 6], k)),
  // The radius shrinks less than the thickness, so the core lies within the sickle instead of
  // sliding towards the origin.
  crescent: k => sickle(6 + 5 * k, 230, 8 * k),
  // One half of the outline is mirrored through the origin by s = -1. Arms thin faster than they
  // shorten: at k 0.42 they still reach 8.26.
  plus: k =>
    polygon(
      [-1, 1].flatMap(s =>
        scaled([-3.6 * k, -10, 3.6 * k, -10, 3.6 * k, -3.6 * k, 10, -3.6 * k, 10, 3.6 * k, 3.6 * k, 3.6 * k], s * (0.7 + 0.3 * k)),
      ),
    ),
} satisfies Record<string, (size: number) => Shape>;

function element(deep: string, colour: string, bright: string, shape: keyof typeof motes, heavy = false): Element {
  const mote: Draw = brush => {
    brush.mark(motes[shape](1.12), deep, 0.9);
    brush.mark(motes[shape](0.86), colour);
    brush.mark(motes[shape](0.42), bright);
  };
  return { deep, colour, bright, mote, heavy };
}

export const elements = {
  steel: element('#e0761c', '#ffd75e', '#ffffff', 'spark'),
  wind: element('#2f8fb8', '#b8f0f0', '#ffffff', 'spark'),
  earth: element('#5a3a20', '#c08f56', '#f4dcaa', 'rock', true),
  fire: element('#c82812', '#ff8a1e', '#fff0a0', 'flame'),
  frost: element('#2a66c8', '#7fd8ff', '#ffffff', 'crystal'),
  poison: element('#3f6a14', '#9ad628', '#f0ffa0', 'bubble'),
  storm: element('#5230c8', '#b08cff', '#ffffff', 'bolt'),
  dark: element('#220c3c', '#7a34c8', '#e0a8ff', 'flame'),
  blood: element('#6a0a18', '#e8283c', '#ffc4b8', 'drop', true),
  holy: element('#d88a10', '#ffe068', '#ffffff', 'spark'),
  moon: element('#5a58c8', '#c8c4ff', '#ffffff', 'crescent'),
  life: element('#1c8a3c', '#6ee860', '#f4ffd8', 'plus'),
  leaf: element('#24581c', '#6ab840', '#d8f090', 'leaf', true),
  water: element('#1a5cb0', '#48b8f4', '#e4faff', 'drop', true),
} satisfies Record<string, Element>;
export type ElementName = keyof typeof elements;
