import { performanceManager } from '#framework/log/PerformanceManager';
import { DaemonDrawModule } from '#heroes/growth/daemons/DaemonDrawModule';
import { PubModule } from '#heroes/recruit/PubModule';
import { GameMapManager } from '#map/core/GameMapManager';
import { GMIds, GMPageConfig } from '../panel/GMPageConfig';
import { buttons, toggles } from './items';

const actions = ['UpdateCollision', 'UpdateOpen', 'DrawOpen', 'ShowUnitIndex', 'OpenLog', 'OpenAvg', 'PrintLog'] as const;

/** Switches the timing logs and the long shows. Three of its buttons are spare. */
export class GMDevelopConfig extends GMPageConfig {
  readonly Id = GMIds.Develop;
  override readonly Title = '研发模块';

  override start(): void {
    const shows = [
      { text: '跳过招募动画', module: PubModule.Instance },
      { text: '跳过孵化动画', module: DaemonDrawModule.Instance },
    ].map(({ text, module }) => ({ text, isOn: module.isJumpAnimation, set: (on: boolean) => (module.isJumpAnimation = on) }));
    this.List.push(...buttons(...actions.map(name => [name, this[name]] as const)), toggles(shows[0], shows[1]));
  }
  UpdateCollision(): void {}
  DrawOpen(): void {}
  ShowUnitIndex(): void {}
  UpdateOpen(): void {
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
