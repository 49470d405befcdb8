import { expect, test } from 'vitest';
import { base_pb } from './base_pb';
import { pb } from './pb';

test('messages come back as they were sent', () => {
  const head = new base_pb.PacketHead();
  head.Cmd = 7;
  head.Seq = 1;
  expect([...base_pb.PacketHead.encode(head).finish()]).toEqual([8, 7, 16, 1]);
  const req = new pb.GameLoginReq();
  req.RegionID = -1;
  const back = pb.GameLoginReq.decode(pb.GameLoginReq.encode(req).finish());
  expect(back.RegionID).toBe(-1);
  expect(back.ServerID).toBe(0);
  expect(pb.CMD.GAME_CMD_HEARTBEAT_RSP).toBe(1201);
  const rsp = new pb.GetRedDotInfoListRsp();
  rsp.RedDotInfos = [{ RedDotType: 3, Count: 2 }];
  expect(pb.GetRedDotInfoListRsp.decode(pb.GetRedDotInfoListRsp.encode(rsp).finish()).RedDotInfos).toEqual([{ RedDotType: 3, Count: 2 }]);
});
