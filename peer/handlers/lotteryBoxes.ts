/*
 * Runs a lottery in which the player opens boxes floor by floor until the key turns up and the
 * next floor can be entered. Draws and their rewards go through the shared lottery functions,
 * while BoxBoard keeps the position, the opened boxes and the claimed chests for each schedule.
 * Reaching floors also makes chests due, which are claimed in order.
 */
import { boxFloors, floorChests } from '#content/lotteries/boxes';
import { lotteries, ticketsOf } from '#content/lotteries/prizes';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import { drawIndex, enterLottery, runOf, settleDraw } from '../lotteries/draws';
import type { Player } from '../Player';
import { ensure } from '../refuse';

const game = lotteries.boxes;
/**
 * Weight of the key against 1 for each reward left. With four rewards left its share is 0.5 of
 * 4.5, about 11%; with none left only the key remains.
 */
const KEY_WEIGHT = 0.5;

/** A player's progress through the floors, and the boxes opened on the current one. */
class BoxBoard {
  round = 1;
  floor = 1;
  /** Contents of the opened boxes, by box index: 0 for the key, otherwise an index into the floor's rewards. */
  readonly opened = new Map<number, number>();
  /**
   * Counts from the start of floorChests and is never reset, so each chest is given once per
   * schedule. From round 2 on, all remaining chests are due.
   */
  claimedChests = 0;
}
/**
 * Uses the current run unless given another, as when unclaimed chests of a particular run are
 * collected.
 */
const boardOf = (player: Player, { ScheduleID } = runOf(player, game)) => player.part(BoxBoard, ScheduleID);
/** Returns the chests of reached floors that the player hasn't opened yet. */
const dueChests = ({ round, floor, claimedChests }: BoxBoard) =>
  floorChests.slice(claimedChests).filter(({ Floor }) => round > 1 || floor >= Floor);

const describeBoard = ({ round, floor, opened }: BoxBoard) => ({
  Round: round,
  Floor: floor,
  LotteryGrids: boxFloors[floor - 1].places.map(Index => ({ Index, IsRewarded: opened.has(Index), IsFloorKey: opened.get(Index) === 0 })),
  Costs: ticketsOf(game, 1),
});

export default (handlers: Handlers): void => {
  enterLottery(handlers, game, { unclaimed: (player, run) => dueChests(boardOf(player, run)).flatMap(({ Rewards }) => Rewards) });

  handlers.on(pb.GetDragonBoatLotteryInfoReq, (_, { player }) => {
    const board = boardOf(player);
    return { ...describeBoard(board), FloorChestBoxs: floorChests.map((chest, i) => ({ ...chest, IsRewarded: i < board.claimedChests })) };
  });
  handlers.on(pb.DragonBoatLotteryPlayReq, ({ BoxIndex }, { player }) => {
    const { floor, opened } = boardOf(player);
    const { places, key, boxes } = boxFloors[floor - 1];
    ensure(places.includes(BoxIndex) && !opened.has(BoxIndex));
    // The key comes first, so index 0 means the key and index 1 the first reward. The opened map
    // and the weights rely on this order.
    const contents = [key, ...boxes];
    const gone = new Set(opened.values());
    // Contents already found get weight 0, so nothing on a floor is drawn twice.
    const found = drawIndex(
      player,
      game,
      contents.map((_, i) => (gone.has(i) ? 0 : i ? 1 : KEY_WEIGHT)),
    );
    opened.set(BoxIndex, found);
    player.did(pb.TASK_TYPE.TASK_TYPE_DRAGON_BOAT_LOTTERY_NUM);
    return { IsFloorKey: found === 0, Rewards: settleDraw(player, game, 1, [contents[found]]) };
  });
  handlers.on(pb.DragonBoatLotteryNextFloorReq, (_, { player }) => {
    const board = boardOf(player);
    // The key must have been found, but the other boxes may stay closed.
    ensure([...board.opened.values()].includes(0));
    // Box indexes and contents belong to one floor, so they can't be carried over.
    board.opened.clear();
    // After the last floor comes the first again, in a new round: with three floors, 2 leads to 3
    // and 3 to 1.
    board.floor = (board.floor % boxFloors.length) + 1;
    if (board.floor === 1) board.round++;
    return describeBoard(board);
  });
  handlers.on(pb.DragonBoatLotteryFloorRewardReq, ({ Floor }, { player }) => {
    const board = boardOf(player);
    const chest = dueChests(board).at(0);
    // Only the earliest due chest can be claimed. If none is due, the undefined chest matches no
    // floor number.
    ensure(chest?.Floor === Floor);
    board.claimedChests++;
    return { Rewards: [player.give(chest.Rewards)] };
  });
};
