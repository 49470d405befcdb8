import { application } from '#engine/host/application';
import { native } from '#engine/host/native';
import { AudioManager } from '#framework/audio/AudioManager';
import { NetworkManager } from '#net/NetworkManager';
import { neighbour } from '../neighbours';

/** Scripts and first scene of the app load anew. What would go on in the background ends first. */
export function restartNative(): void {
  application.pause();
  neighbour('ChatManager')?.Close();
  NetworkManager.Instance.close();
  AudioManager.Instance.close();
  native.clearTouchHandlers();
  // This frame's work still ends in the old game.
  setTimeout(() => application.restart(), 0);
}
