import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { PropModule } from '#items/props/PropModule';
import type { pb } from '#protocol/pb';

/** Tickets come back with time, and nothing is pushed: a lobby's reply says how many there are. */
export function takeTickets(tickets: readonly pb.PropInfo[]): void {
  PropModule.Instance.updatePropDatasWithInfos(tickets);
  for (const { PropID, Count } of tickets) EventManager.Instance.emit(EventEnum.UI_CURRENCY_REFRESH, PropID, Count);
}
