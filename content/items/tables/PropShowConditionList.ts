/*
 * Pairs the scroll of each scroll dungeon with the level of that dungeon.
 */
import { scrollDungeons } from '#content/dungeons/dungeons';
import { table } from '#content/table';

export default table(
  'PropShowConditionList',
  scrollDungeons.map(({ scroll, level }) => ({ PropID: scroll.id, Value: level })),
  { refs: { PropID: 'PropList.PropID' } },
);
