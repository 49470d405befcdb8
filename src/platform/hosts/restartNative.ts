import { application } from '#engine/host/application';
import { native } from '#engine/host/native';
import { AudioManager } from '#framework/audio/AudioManager';
import { findService } from '#framework/services';
import { NetworkManager } from '#net/NetworkManager';

/** Loads scripts and first scene of the app anew. What would go on in the background ends first. */
export function restartNative(): void {
  application.pause();
  findService('ChatManager')?.Close();
  NetworkManager.Instance.close();
  AudioManager.Instance.close();
  native.clearTouchHandlers();
  // This frame's work still ends in the old game.
  setTimeout(() => application.restart(), 0);
}
