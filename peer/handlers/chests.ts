/*
 * Previews and opens three kinds of chests: random, select-all and choice. All three pass through
 * takeChests, which limits the batch and uses up the chests. In each reply the chests are taken
 * before the contents are given, so a refusal there hands out nothing.
 */
import { type Content, chestContents } from '#content/items/chests';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure, ensureCount, refuse } from '../refuse';
import { useUp } from '../rules/itemUse';
import { row } from '../tables';

const { PROP_TYPE: T, ERR_CODE } = pb;

const contentsOf = (id: number): readonly Content[] => chestContents[id] ?? refuse(ERR_CODE.ERR_CODE_CONFIG_NOT_FOUND);

function takeChests(player: Player, id: number, type: pb.PROP_TYPE, count: number) {
  ensure(count <= row('ChestPropConst').BatchOpenMax, ERR_CODE.ERR_CODE_LIMIT_REACHED);
  return useUp(player, id, type, count);
}

/**
 * Takes weights off a random point until it falls below zero; a missing weight counts as 1. With
 * weights 1 and 3 and a random value of 0.5, the point starts at 2, drops to 1 and then to -2, so
 * the second entry wins.
 */
function drawFrom(contents: readonly Content[]): Content {
  let left = Math.random() * contents.reduce((sum, { weight = 1 }) => sum + weight, 0);
  return contents.find(({ weight = 1 }) => (left -= weight) < 0) ?? contents[0];
}

export default (handlers: Handlers): void => {
  handlers.on(pb.GetChestPreviewReq, ({ ChestPropID }) => ({ Loots: [...contentsOf(ChestPropID)] }));

  handlers.on(pb.OpenRandomChestReq, ({ ChestPropID, Num }, { player }) => {
    const chests = takeChests(player, ChestPropID, T.PROP_TYPE_CONSUME_RANDOM_CHEST, Num);
    return { Rewards: [chests, player.give(Array.from({ length: Num }, () => drawFrom(contentsOf(ChestPropID))))] };
  });
  handlers.on(pb.OpenSelectAllChestReq, ({ ChestPropID, Num }, { player }) => ({
    Rewards: [takeChests(player, ChestPropID, T.PROP_TYPE_CONSUME_SELECT_ALL_CHEST, Num), player.give(contentsOf(ChestPropID), Num)],
  }));
  handlers.on(pb.OpenChoiceChestReq, ({ ChestPropID, ChoiceItems }, { player }) => {
    const chosen = ChoiceItems.map(({ Index, Num }) => {
      ensureCount(Num);
      const content = contentsOf(ChestPropID)[Index] ?? refuse(ERR_CODE.ERR_CODE_SERVER_BAD_PARAM);
      // Scales the content by the number chosen: a Value of 5 taken three times gives 15.
      return { ...content, Value: content.Value * Num };
    });
    // One chest is spent per choice, and the batch limit applies to the sum over all choices.
    const count = ChoiceItems.reduce((sum, { Num }) => sum + Num, 0);
    return { Rewards: [takeChests(player, ChestPropID, T.PROP_TYPE_CONSUME_CHOICE_CHEST, count), player.give(chosen)] };
  });
};
