/*
 * Opens one peer early and one late, and compares the two logins: the late player should have far
 * fewer red dots left and no less of any item.
 */
import { expect, it } from 'vitest';
import { pb } from '#protocol/pb';
import { Caller } from './Caller';
import { Peer } from './Peer';

const login = async (isLate: boolean) => new Caller(await Peer.open({ trafficKey: '0123456789abcdef', isLate }));
const dots = (caller: Caller) => caller.ask(pb.GetRedDotInfoListReq).RedDotInfos.filter(({ Count }) => Count);

it('meets a settled player when he has taken the gifts of the day, and has paid for none', async () => {
  const [early, late] = [await login(false), await login(true)];
  expect(dots(late).length).toBeLessThan(dots(early).length / 4);
  const counts = new Map(late.login.UserPropInfo?.PropInfos.map(({ PropID, Count }) => [PropID, Count]));
  // An item that the late player lacks altogether gives undefined here, which fails the comparison
  // too.
  for (const { PropID, Count } of early.login.UserPropInfo?.PropInfos ?? []) expect(counts.get(PropID)).toBeGreaterThanOrEqual(Count);
  expect(late.ask(pb.GetDailySignRewardReq).Head?.Code).toBe(pb.ERR_CODE.ERR_CODE_ALREADY_CLAIMED);
});
