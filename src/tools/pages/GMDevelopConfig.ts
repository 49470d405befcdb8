import { performanceManager } from '#framework/log/PerformanceManager';
import { GameMapManager } from '#map/core/GameMapManager';
import { GMIds, GMPageConfig } from '../panel/GMPageConfig';
import { buttons } from './items';

const actions = ['UpdateCollision', 'UpdateOpen', 'DrawOpen', 'ShowUnitIndex', 'OpenLog', 'OpenAvg', 'PrintLog'] as const;

/** Switches the timing logs. Three of its buttons are spare. */
export class GMDevelopConfig extends GMPageConfig {
  readonly Id = GMIds.Develop;
  override readonly Title = '研发模块';

  override start(): void {
    this.List.push(...buttons(...actions.map(name => [name, this[name]] as const)));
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
