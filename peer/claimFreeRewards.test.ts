/*
 * Opens two peers that differ only in `claimsDailyRewards`, and compares what their players see at
 * login: the red dots, the daily sign reward and the items in stock.
 */
import { expect, it } from 'vitest';
import { pb } from '#protocol/pb';
import { Caller } from './Caller';
import { Peer } from './Peer';

const login = async (claimsDailyRewards: boolean) => new Caller(await Peer.open({ trafficKey: '0123456789abcdef', claimsDailyRewards }));
const dots = (caller: Caller) => caller.ask(pb.GetRedDotInfoListReq).RedDotInfos.filter(({ Count }) => Count);

it('meets a settled player when he has taken the gifts of the day, with the stock that all begin with', async () => {
  const early = await login(false);
  const late = await login(true);
  // If 40 dots show without the claims, at most 9 may remain with them.
  expect(dots(late).length).toBeLessThan(dots(early).length / 4);
  expect(late.ask(pb.GetDailySignRewardReq).Head?.Code).toBe(pb.ERR_CODE.ERR_CODE_ALREADY_CLAIMED);
  expect(late.login.UserPropInfo).toEqual(early.login.UserPropInfo);
});
