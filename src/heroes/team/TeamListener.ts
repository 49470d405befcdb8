/*
 * Passes TEAM_POWER_CHANGE events on to the team module, whose updateHeroInfo ignores a null
 * change. It reaches that module through services, since TeamModule itself imports this class and
 * a direct import would be circular.
 */
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import type { pb } from '#protocol/pb';

declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.TEAM_POWER_CHANGE]: [change: pb.ChangeHeroInfo | null];
  }
}

/** Forwards changes of the heroes from other features to the team. */
export class TeamListener {
  init(): void {
    EventManager.Instance.on(EventEnum.TEAM_POWER_CHANGE, this.updateTeamPower, this);
  }
  updateTeamPower(change: pb.ChangeHeroInfo | null): void {
    services.TeamModule.updateHeroInfo(change);
  }
}
