import { BaseComponent } from '#framework/base/BaseComponent';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';

/** Hides its node until the player has claimed a story task. */
export class BubbleOpenCloseNode extends BaseComponent {
  /** Column of `ClientConstConfig` that contains the task's id. If empty, the node isn't changed. */
  configKey: keyof ConfigRow<'ClientConstConfig'> | '' = '';
  /** Called instead of showing or hiding the node. */
  toggleFunc: ((isOpen: boolean) => void) | null = null;

  override onEnable(): void {
    this.addEvent(EventEnum.MAIN_TASK_COMPLETE, this.evaluate);
    this.addEvent(EventEnum.ENTER_GAME, this.evaluate);
    this.evaluate();
  }
  override onDestroy(): void {
    super.onDestroy();
    this.toggleFunc = null;
  }

  private evaluate(): void {
    const taskID = this.configKey && ConfigModule.getConfigObj('ClientConstConfig')?.[this.configKey];
    if (typeof taskID !== 'number' || taskID <= 0) return;
    const isOpen = services.MainTaskModule.isCompleteTaskId(taskID);
    if (this.toggleFunc) this.toggleFunc(isOpen);
    else this.node.active = isOpen;
    if (isOpen) this.offEvent();
  }
}
