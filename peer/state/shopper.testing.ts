/** Runs a peer whose player keeps buying wood, and writes the amount after each reply. For tests that stop it at any time. */
import { writeSync } from 'node:fs';
import { setImmediate } from 'node:timers/promises';
import { pb } from '#protocol/pb';
import { Caller } from '../Caller';
import { Peer } from '../Peer';

const peer = await Peer.open({ trafficKey: '0123456789abcdef', saves: process.argv[2] });
peer.handlers.on(pb.PackQuickExchangeReq, (_, { player }) => ({
  Rewards: [player.pay({ PropID: pb.PROP_ID.PROP_ID_COIN, Value: 1 }), player.give({ PropID: pb.PROP_ID.PROP_ID_WOOD, Value: 1 })],
}));
const ann = new Caller(peer);
for (;;) {
  writeSync(1, `${ann.ask(pb.PackQuickExchangeReq).Rewards[1].PropInfos[0].Count}\n`);
  await setImmediate();
}
