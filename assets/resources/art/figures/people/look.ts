import type { Brush } from '#art/brush/brush';
import type { StanceName } from '../clips/stances';
import type { bodies } from './bodies';
import type { BuildName } from './builds';
import type { brow, faces } from './face';
import type { hair } from './hair';
import type { hats } from './hats';
import type { offhand } from './offhand';
import type { PackName } from './packs';
import type { signs } from './signs';
import type { weapons } from './weapons';

/** What a person looks like: pieces by name, and colours. All of them fit together. */
export interface PersonLook {
  readonly body: keyof typeof bodies;
  /** Stocky by default. */
  readonly build?: BuildName;
  /** How he stands where he is shown large. */
  readonly stance?: StanceName;
  readonly head: keyof typeof hats;
  /** Round by default. */
  readonly face?: keyof typeof faces;
  readonly hair?: keyof typeof hair;
  readonly main?: keyof typeof weapons;
  readonly off?: keyof typeof offhand | 'dagger';
  readonly cloth: string;
  /** The colour of the trousers. */
  readonly under: string;
  readonly trim: string;
  /** The colour of the armour; steel by default. */
  readonly metal?: string;
  readonly skin: string;
  readonly hairColour?: string;
  readonly magic?: string;
  readonly eyes?: string;
  readonly cape?: string;
  readonly pack?: PackName;
  readonly beard?: boolean;
  readonly brow?: keyof typeof brow;
  /** The shape of the eyes; round by default. */
  readonly gaze?: 'sharp' | 'gentle' | 'narrow';
  /** Large eyes under long lashes. */
  readonly lashes?: boolean;
  /** A small smile by default. */
  readonly mouth?: 'smile' | 'grin' | 'laugh' | 'smirk' | 'impish' | 'stern' | 'gritted' | 'lips' | 'proud';
  readonly sign?: keyof typeof signs;
  /** The colour of the wings' skin. People without it have no wings. */
  readonly wings?: string;
  /** True for long ears and fangs. */
  readonly goblin?: boolean;
}

export type DrawLook = (brush: Brush, look: PersonLook) => void;

export const gold = '#f0b93c';
export const steel = '#b9c6d6';
export const leather = '#8a5a34';
export const wood = '#9a6536';
export const white = '#fffdf4';
