import { BaseComponent } from '#framework/base/BaseComponent';
import { ConfigModule, type ConfigRow } from '#framework/config/ConfigModule';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';

/** Keeps its node hidden until a story task is claimed. */
export class BubbleOpenCloseNode extends BaseComponent {
  /** The column of `ClientConstConfig` that names the task. Without one the node stays as it is. */
  configKey: keyof ConfigRow<'ClientConstConfig'> | '' = '';
  /** Set by an owner that handles the gate itself. The node is then left alone. */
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
