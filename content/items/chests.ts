/*
 * Lists what chests hold, keyed by the chest's item id. The hero chest is derived from the world,
 * so a new purple or gold hero appears in it at once.
 */
import { heroes, type WorldHero } from '#content/world';
import { pb } from '#protocol/pb';
import { clipOf, goods } from './items';

const { PROP_ID: P, PROP_TYPE, PROP_QUALITY } = pb;

/**
 * One possible or certain content of a chest, depending on the chest's type.
 */
export interface Content {
  /**
   * Set for hero clips and left out for the other contents listed here.
   */
  PropType?: pb.PROP_TYPE;
  PropID: number;
  /**
   * The amount of the item. The wooden chest's weights add up to 100, with the ticket's default of
   * 1, so a weight of 30 is a chance of 30%.
   */
  Value: number;
  /** The content's weight in a random chest's draw. 1 unless said. */
  weight?: number;
}

/** The contents of chests, by item. Only the server knows them. */
export const chestContents: Readonly<Record<number, readonly Content[] | undefined>> = {
  [goods.woodenChest.id]: [
    { PropID: P.PROP_ID_COIN, Value: 100, weight: 30 },
    { PropID: P.PROP_ID_MEAT, Value: 30, weight: 25 },
    { PropID: P.PROP_ID_WOOD, Value: 20, weight: 20 },
    { PropID: P.PROP_ID_MINE, Value: 10, weight: 15 },
    { PropID: P.PROP_ID_GEM, Value: 5, weight: 6 },
    { PropID: P.PROP_ID_STAR_STONE, Value: 1, weight: 3 },
    { PropID: goods.pubTicket.id, Value: 1 },
  ],
  [goods.supplyChest.id]: [
    { PropID: P.PROP_ID_COIN, Value: 200 },
    { PropID: P.PROP_ID_MEAT, Value: 60 },
    { PropID: P.PROP_ID_WOOD, Value: 40 },
    { PropID: P.PROP_ID_MINE, Value: 20 },
  ],
  [goods.heroChest.id]: Object.values<WorldHero>(heroes)
    .filter(({ quality }) => quality === PROP_QUALITY.PROP_QUALITY_PURPLE || quality === PROP_QUALITY.PROP_QUALITY_GOLD)
    .map(hero => ({ PropType: PROP_TYPE.PROP_TYPE_CONSUME_HERO_CLIP, PropID: clipOf(hero), Value: 1 })),
};
