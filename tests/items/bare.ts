/*
 * Gives tests of the item logic a small world without a running game: configuration tables, clock,
 * toasts and the neighbouring services are replaced, and then the real item module is logged in
 * with the given stock. The replacements come before the login, so that the module finds them from
 * the start. What happens afterwards can be read from the returned spy and arrays.
 */
import { vi } from 'vitest';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { ConfigModule } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { replaceService } from '#framework/services';
import { PropModule } from '#items/props/PropModule';
import { openKitStage } from '#kit/stage.testing';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';

/**
 * `more` is spread last, so it overrides any of the defaults, including the stack limit.
 */
export const itemRow = (PropID: number, more: Plain<pb.PropListRow> = {}): pb.PropListRow =>
  new pb.PropListRow({ PropID, PropType: pb.PROP_TYPE.PROP_TYPE_CONSUME_CURRENCY, ResID: PropID, Max: 99_999, ...more });

/** Sets up the items without the rest of the game. The server's time is 1000 ms; the team has level 10 and room for 200 meat. */
export function openItems(tables: Record<string, readonly object[]>, stock: Record<number, number> = {}) {
  const stage = openKitStage();
  // A table that the caller didn't give reads as empty instead of undefined.
  vi.spyOn(ConfigModule, 'getConfigAry').mockImplementation(key => (tables[key] ?? []) as never);
  vi.spyOn(GameTime, 'getServerTimeMS').mockReturnValue(1000);
  // Toasts are recorded and not shown; callers that await one go on at once.
  const toast = vi.spyOn(GameViewCtrl.Instance, 'showToast').mockResolvedValue(undefined);
  replaceService('TeamModule', { Data: { TeamLevel: { Value: 10 }, MaxMeat: 200 }, onExperienceGained() {} });
  replaceService('UnitConfigManager', { getMonsterAttrConfig: () => undefined });
  const PropInfos = Object.entries(stock).map(([id, Count]) => ({ PropID: Number(id), Count }));
  PropModule.Instance.onLoginSuccess(new pb.UserGameInfo({ UserPropInfo: { PropInfos } }));
  /** The changes of `PROP_COUNT_CHANGED` events. */
  const changes: number[] = [];
  /** The changes of `PROP_COUNT_CHANGED_TASK` events. */
  const forTasks: number[] = [];
  // The listeners are added after the login, so the initial stock isn't counted among the changes.
  // Both arrays keep filling after they are returned.
  EventManager.Instance.on(EventEnum.PROP_COUNT_CHANGED, (_, change) => changes.push(change));
  EventManager.Instance.on(EventEnum.PROP_COUNT_CHANGED_TASK, (_, change) => forTasks.push(change));
  return { stage, toast, changes, forTasks };
}

/**
 * The time can be set against the fixed clock of 1000 ms, for example 999 for a reward older than
 * now.
 */
export const rewardAt = (UpdateTimeMS: number, ...PropInfos: Plain<pb.PropInfo>[]): pb.Reward => new pb.Reward({ UpdateTimeMS, PropInfos });
