import { GameViewCtrl } from '../views/GameViewCtrl';

/** The loading overlay covers the screen for as long as the work takes, however it ends. */
export async function whileLoading<T>(work: () => Promise<T>): Promise<T> {
  void GameViewCtrl.Instance.showLoading();
  try {
    return await work();
  } finally {
    void GameViewCtrl.Instance.hideLoading();
  }
}
