import { application } from '#engine/host/application';
import { native } from '#engine/host/native';
import { AudioManager } from '#framework/audio/AudioManager';
import { findService } from '#framework/services';
import { NetworkManager } from '#net/NetworkManager';

/** Restarts the native app's scripts, after ending everything that would continue in the background. */
export function restartNative(): void {
  application.pause();
  findService('ChatManager')?.Close();
  NetworkManager.Instance.close();
  AudioManager.Instance.close();
  native.clearTouchHandlers();
  // Restart after the current frame, which still belongs to the old game.
  setTimeout(() => application.restart(), 0);
}
