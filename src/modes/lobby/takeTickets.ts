import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { PropModule } from '#items/props/PropModule';
import type { pb } from '#protocol/pb';

/** Updates the number of tickets from a lobby's reply. Tickets recover with time, and the server sends no notification for that. */
export function takeTickets(tickets: readonly pb.PropInfo[]): void {
  PropModule.Instance.updatePropDatasWithInfos(tickets);
  for (const { PropID, Count } of tickets) EventManager.Instance.emit(EventEnum.UI_CURRENCY_REFRESH, PropID, Count);
}
