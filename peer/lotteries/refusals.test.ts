/*
 * Plays the lotteries through a `Caller` on a fresh peer, and checks what they refuse. Each table
 * row names a request and, where needed, a step that prepares the state for it; the request must
 * come back with a positive error code and leave the inventory as it was. The second test plays
 * the tower for eight rounds with partly rigged dice.
 */
import { expect, it } from 'vitest';
import { lotteries } from '#content/lotteries/prizes';
import { pb } from '#protocol/pb';
import { Caller } from '../Caller';
import { Peer } from '../Peer';
import { Inventory } from '../rules/Inventory';
import { LotteryDice } from './draws';

const enter = async (): Promise<Caller> => new Caller(await Peer.open({ trafficKey: '0123456789abcdef' }));
const openBox = (ann: Caller, BoxIndex: number) => ann.ask(pb.DragonBoatLotteryPlayReq, { BoxIndex });
/**
 * `drawIndex` takes a rigged index from the queue before it rolls, so the index must be pushed
 * before the play that is to use it.
 */
const toThirdFloor = (ann: Caller): void => {
  ann.player.part(LotteryDice, lotteries.tower.type).rigged.push(4);
  ann.ask(pb.CrazyLotteryPlayReq);
};

type Case = [what: string, ask: (ann: Caller) => { Head?: pb.RspHead | null }, before?: (ann: Caller) => unknown];

it.each<Case>([
  ['a place without a box', ann => openBox(ann, 0)],
  ['an open box', ann => openBox(ann, 1), ann => openBox(ann, 1)],
  ['the next floor without the key', ann => ann.ask(pb.DragonBoatLotteryNextFloorReq)],
  ['the reward of a floor not reached', ann => ann.ask(pb.DragonBoatLotteryFloorRewardReq, { Floor: 2 })],
  ['a climb without a grand reward', ann => ann.ask(pb.EnergyForestLotteryReq)],
  ['a grand reward that is locked', ann => ann.ask(pb.ChooseEnergyForestGrandRewardReq, { Index: 5 })],
  ['a stage not reached', ann => ann.ask(pb.GetEnergyForestStageRewardReq, { StageID: 1 })],
  [
    'ten wishes with nine tickets',
    ann => ann.ask(pb.WishLotteryPlayReq, { IsTenPlay: true }),
    ann => ann.player.pay({ PropID: lotteries.wishes.ticket, Value: 41 }),
  ],
  ['a like for somebody who never led', ann => ann.ask(pb.WishLotteryLikeReq, { RoleID: 'nobody', Round: 1, Date: ann.player.now })],
  ['a spin with four arrows', ann => ann.ask(pb.LuckyTurntableLotteryReq, { Num: 4 })],
  ['a spin with none', ann => ann.ask(pb.LuckyTurntableLotteryReq, { Num: 0 })],
  ['a free play on the bottom floor', ann => ann.ask(pb.CrazyLotteryPlayReq, { IsFreePlay: true })],
  ['the rewards of the bottom floor', ann => ann.ask(pb.CrazyLotteryRewardReq, { RewardIndexs: [0] })],
  ['more rewards than the floor gives', ann => ann.ask(pb.CrazyLotteryRewardReq, { RewardIndexs: [0, 1] }), toThirdFloor],
  ['a capsule after the end', ann => ann.ask(pb.MagicCapsuleLotteryReq), ann => ann.player.activities.end(lotteries.capsules.type, 0)],
])('refuses %s, and takes nothing', async (_, ask, before) => {
  const ann = await enter();
  before?.(ann);
  // Listed after the preparation, so that tickets spent there, such as the 41 paid in the wishes
  // case, don't count against the request.
  const stock = ann.player.part(Inventory).list();
  expect(ask(ann).Head?.Code).toBeGreaterThan(0);
  expect(ann.player.part(Inventory).list()).toEqual(stock);
});

it('lets the third paid play in the tower rise at the latest', async () => {
  const ann = await enter();
  for (let round = 0; round < 8; round++) {
    toThirdFloor(ann);
    // Two indexes for three plays: the third play finds no rigged index left, and has to rise
    // whatever the dice say.
    ann.player.part(LotteryDice, lotteries.tower.type).rigged.push(0, 1);
    ann.player.give({ PropID: lotteries.tower.ticket, Value: 10 });
    const plays = [0, 1, 2].map(() => ann.ask(pb.CrazyLotteryPlayReq));
    expect(plays.map(({ RoundInfo }) => (RoundInfo?.CurFloor ?? 0) > 3)).toEqual([false, false, true]);
    // Taking both rewards must open the next round, so that the next pass can climb again: after
    // the pass with `round` 0, `CurRound` is 2.
    expect(ann.ask(pb.CrazyLotteryRewardReq, { RewardIndexs: [0, 1] }).RoundInfo?.CurRound).toBe(round + 2);
  }
});
