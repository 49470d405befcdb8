import { GameViewCtrl } from '../views/GameViewCtrl';
import { untilLate } from './untilLate';

/** Covers the screen with the loading overlay while the work goes on, however it ends. */
export function whileLoading<T>(work: () => Promise<T>): Promise<T> {
  void GameViewCtrl.Instance.showLoading();
  return untilLate(() => void GameViewCtrl.Instance.hideLoading(), work);
}
