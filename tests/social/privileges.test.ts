/*
 * Checks how the client turns a player's privileges into values and effects. The first test seeds
 * the peer with privileges, reads them through the module, then raises the VIP level twice: once
 * with a refused request and once with a smaller set. The second test gives a player the privilege
 * against ads and claims video rewards on a host whose SDK reports an error instead of a video.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { Privileges } from '#peer/handlers/privileges';
import type { VideoListener } from '#platform/hosts/sdkOperations';
import { pb } from '#protocol/pb';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { expectSameStock } from '../funds/play';
import { endGame, Game } from '../play/Game';
import { closeRewards, enterWithActivities } from '../shop/play';
import { installSdk } from './play';

const P = pb.PRIVILEGE_TYPE;
const { PRIVILEGE_TYPE_WORLD_DROP_BONUS: drops, PRIVILEGE_TYPE_NO_AD: noAd } = P;
const item = (PrivilegeType: pb.PRIVILEGE_TYPE, Value = 0, ...ExtraParam: number[]) => ({ PrivilegeType, Value, ExtraParam });

afterEach(async () => {
  vi.unstubAllGlobals();
  await endGame();
});

it('tells the value of each privilege, requests them anew at a new VIP level, and keeps them if that fails', async () => {
  const items = [
    item(drops, 2000, 2),
    item(drops, 5000, 2),
    item(P.PRIVILEGE_TYPE_PUB_AUTO_RECRUIT, 3),
    item(P.PRIVILEGE_TYPE_PUB_AUTO_RECRUIT, 5),
    item(P.PRIVILEGE_TYPE_HERO_RECRUIT_COIN_REDUCE, 8000),
    item(P.PRIVILEGE_TYPE_FUNCTION_CHEST_EXTRA_NUM, 1),
    item(noAd),
  ];
  // `before` fills the peer's player ahead of the login, so the client has the privileges from the
  // start.
  const game = await Game.enter({ before: player => player.part(Privileges).bySource.set('card', { items }) });
  const module = game.client.services.PrivilegeModule;
  const { Data } = module;
  // The set leaves five types in order of first appearance. Where a type occurs twice, the higher
  // value counts: drops of 2000 and 5000 for prop 2 give 5000 / 10000 = 0.5, and recruits of 3 and
  // 5 give 5.
  const worth = [...new Set(items.map(({ PrivilegeType }) => PrivilegeType))].map(type => module.tryActivePrivilege(type));
  expect(worth).toEqual([new Map([[2, 0.5]]), 5, 0.8, undefined, true]);
  // No remaining count has been sent for prop 2, so using five of it sets no limit. Prop 3 has no
  // bonus at all and therefore has 0 available.
  Data.updateAvailablePropCount(drops, 2, 5);
  expect([Data.hasNoCountLimit(drops, 2), Data.getAvailablePropCount(drops, 3)]).toEqual([true, 0]);

  const { EventManager } = await import('#framework/bus/EventManager');
  const { EventEnum } = await import('#framework/lists/EventEnum');
  const changes: number[][] = [];
  EventManager.Instance.on(EventEnum.PRIVILEGE_CHANGE, types => changes.push(types));
  const levelUp = async () => {
    EventManager.Instance.emit<number>(EventEnum.VIP_LEVEL_UP);
    await game.run(1);
  };
  game.peer.controls.on(pb.GetPrivilegeInfoReq, { code: pb.ERR_CODE.ERR_CODE_SERVER_SERVICE_NOT_EXISTS });
  await levelUp();
  expect([changes, module.tryActivePrivilege(noAd)]).toEqual([[], true]);

  const ExtraRemainProps = [{ PrivilegeType: drops, ExtraRemainProps: [{ PropID: 2, Count: 3 }] }];
  game.peer.controls.on(pb.GetPrivilegeInfoReq, { reply: { PrivilegeInfo: { PrivilegeItems: items.slice(0, 2), ExtraRemainProps } } });
  await levelUp();
  // The new reply replaces the old set, so `noAd` is gone, while the event names just the type
  // that was delivered.
  expect([changes, module.tryActivePrivilege(noAd), Data.getAvailablePropCount(drops, 2)]).toEqual([[[drops]], undefined, 3]);
  // Using 5 of the remaining 3 stops at 0 and doesn't go down to -2.
  Data.updateAvailablePropCount(drops, 2, 5);
  expect(Data.getAvailablePropCount(drops, 2)).toBe(0);
});

it('who has paid to skip videos does tasks and takes packs without them, also on a host that has none', async () => {
  const game = await enterWithActivities({ before: player => player.part(Privileges).bySource.set('card', { items: [item(noAd)] }) });
  // The listener gets an error as soon as it is registered, so a reward can't come from a watched
  // video.
  installSdk({ setRewardVideoListener: (listener: VideoListener) => listener.onError({}, 1, 'none') });
  vi.spyOn(await import('#settings/runtime'), 'RUNTIME_PLATFORM', 'get').mockReturnValue(GAME_PLATFORM.WECHAT_GAME);
  game.client.services.AdManager.initialize();

  await game.tap('任务');
  for (let i = 0; i < 2; i++) await game.drag('listView', 0, 450);
  await game.run(2);
  await game.tap('观看');
  await game.read('视频奖励');
  await game.run(2);
  await game.tapBeside();
  await game.close();

  await game.open('HavocTempleActivityMainView', 2);
  await game.tap('看视频');
  await closeRewards(game);
  expectSameStock(game);
});
