import type { BasePropData } from '#items/records/BasePropData';
import { PropDataFactory } from '#items/records/PropDataFactory';

const FIRST_HERO_ITEM = 700_000;

/** The item that stands for a hero. */
export const heroItemOf = (heroID: number): BasePropData | null =>
  PropDataFactory.Instance.createConsumePropDataWithPropCount(FIRST_HERO_ITEM + heroID, 1);
