import { EventManager } from '#framework/bus/EventManager';
import { ConfigModule } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { provide } from '#framework/services';
import { BaseModule } from '#net/BaseModule';
import type { pb } from '#protocol/pb';
import type { AutoPopupBaseCtrl } from './AutoPopupBaseCtrl';
import { AutoPopupFactory } from './AutoPopupFactory';
import { remindOfRestriction } from './restrictionNotice';

declare module '#framework/services' {
  interface Services {
    AutoPopupModule: AutoPopupModule;
  }
}

/** Opens a series of pop-ups after the login, one after another. Runs only once, even if the player logs in again. */
export class AutoPopupModule extends BaseModule<AutoPopupModule>() {
  /** Pop-ups that haven't been checked yet. */
  private queue: AutoPopupBaseCtrl[] = [];
  private current: AutoPopupBaseCtrl | undefined;
  private readonly shownByGroup = new Map<number, number>();
  private state: 'waiting' | 'running' | 'ended' = 'waiting';
  private hasActivities = false;
  private hasGameStarted = false;

  onLoginSuccess(): void {
    if (this.state !== 'waiting') return;
    EventManager.Instance.on(EventEnum.ACTIVITY_INFO_INIT, this.onActivitiesKnown, this);
    this.onInit();
    this.queue.at(0)?.onPrepareCtrl();
  }
  /** Creates the queue, sorted by priority from 1. If a priority is missing in the tables, all higher ones are skipped. */
  onInit(): void {
    const byPriority = AutoPopupFactory.createAllAutoPopupCtrl(
      ConfigModule.getConfigAry('AutoPopupGroup') ?? [],
      ConfigModule.getConfigAry('AutoPopup') ?? [],
    );
    this.queue = [];
    for (let priority = 1; byPriority.has(priority); priority++) this.queue.push(...(byPriority.get(priority) ?? []));
  }
  onGameStart(): void {
    this.hasGameStarted = true;
    this.tryStart();
  }
  getIsRunning(): boolean {
    return this.state !== 'ended';
  }

  /** Called when the current pop-up has closed. Continues with the next one. */
  onCompleteCurAutoPopupCtrl(type: pb.AUTO_POPUP_TYPE): void {
    const ctrl = this.current;
    if (ctrl?.getCtrlType() !== type) return;
    ctrl.onCompleteAutoPopupCtrl();
    this.shownByGroup.set(ctrl.getGroupID(), this.shownCountOf(ctrl) + 1);
    this.next();
  }

  private onActivitiesKnown(): void {
    this.hasActivities = true;
    this.tryStart();
  }
  private tryStart(): void {
    if (this.state !== 'waiting' || !this.hasActivities || !this.hasGameStarted) return;
    this.state = 'running';
    EventManager.Instance.off(EventEnum.ACTIVITY_INFO_INIT, this.onActivitiesKnown, this);
    this.next();
  }
  private next(): void {
    this.current?.destroy();
    const ctrl = (this.current = this.queue.shift());
    if (!ctrl) {
      this.state = 'ended';
      remindOfRestriction();
    } else if (isUsedUp(this.shownCountOf(ctrl), ctrl.getGroupLimitNum()) || isUsedUp(ctrl.getStorageCount(), ctrl.getDailyCount()))
      this.next();
    else
      ctrl.onStartCtrl(isShown => {
        if (!isShown) this.next();
        // Preloads the remaining pop-ups while the player looks at this one.
        else for (const later of this.queue) later.onPrepareCtrl();
      });
  }
  private shownCountOf(ctrl: AutoPopupBaseCtrl): number {
    return this.shownByGroup.get(ctrl.getGroupID()) ?? 0;
  }
}
provide('AutoPopupModule', () => AutoPopupModule.Instance);

const isUsedUp = (count: number, limit: number): boolean => limit > 0 && count >= limit;
