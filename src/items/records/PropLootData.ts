import { BasePropData } from './BasePropData';

/** Loot of no particular kind. */
export class PropLootData extends BasePropData {}
