import { GameViewCtrl } from '../views/GameViewCtrl';
import { untilLate } from './untilLate';

/** Shows the loading overlay during asynchronous work, but no longer than until a reply is late. */
export function whileLoading<T>(work: () => Promise<T>): Promise<T> {
  void GameViewCtrl.Instance.showLoading();
  return untilLate(() => void GameViewCtrl.Instance.hideLoading(), work);
}
