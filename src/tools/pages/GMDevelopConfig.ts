/*
 * Flips settings that belong to other modules: the timing logs, the current map and the recruiting
 * and hatching animations. The page keeps no state of its own, so a setting outlasts the page.
 */
import { performanceManager } from '#framework/log/PerformanceManager';
import { DaemonDrawModule } from '#heroes/growth/daemons/DaemonDrawModule';
import { PubModule } from '#heroes/recruit/PubModule';
import { GameMapManager } from '#map/GameMapManager';
import { GMIds, GMPageConfig } from '../panel/GMPageConfig';
import { buttons, type Switch, toggles } from './items';

/**
 * Each name is both the text of a button and the method it runs. The constant type lets the
 * compiler check that the class has a method for every name. Seven names make four rows.
 */
const actions = ['UpdateCollision', 'UpdateOpen', 'DrawOpen', 'ShowUnitIndex', 'OpenLog', 'OpenAvg', 'PrintLog'] as const;

/**
 * The switch shows the module's value from when the page was built and writes changes straight
 * back to it.
 */
const skipSwitch = (text: string, module: { isJumpAnimation: boolean }): Switch => ({
  text,
  isOn: module.isJumpAnimation,
  set: on => (module.isJumpAnimation = on),
});

/** The page with switches for timing logs and for skipping long animations. Four of its buttons have no effect. */
export class GMDevelopConfig extends GMPageConfig {
  readonly Id = GMIds.Develop;
  override readonly Title = '研发模块';

  override start(): void {
    this.List.push(
      ...buttons(...actions.map(name => [name, this[name]] as const)),
      toggles(skipSwitch('跳过招募动画', PubModule.Instance), skipSwitch('跳过孵化动画', DaemonDrawModule.Instance)),
    );
  }
  UpdateCollision(): void {}
  DrawOpen(): void {}
  ShowUnitIndex(): void {}
  UpdateOpen(): void {
    // Without a current map the button does nothing.
    const map = GameMapManager.Instance.CurMapManager;
    if (map) map.UpdateOpen = !map.UpdateOpen;
  }
  OpenLog(): void {
    performanceManager.setPerformanceLogOpen(!performanceManager.openLog);
  }
  OpenAvg(): void {
    performanceManager.setPerformanceAvgOpen(!performanceManager.openAvg);
  }
  PrintLog(): void {
    performanceManager.printAllAvgTimeAndClear();
  }
}
