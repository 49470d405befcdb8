import { DirectorEvent, director } from '../director';
import { native } from './native';
import { page } from './page';
import { system } from './system';

/** The running game as its host sees it. Tests call `hide` and `show` themselves. */
export const application = {
  isHidden: false,

  /** Called when the game goes to the background. */
  hide(): void {
    if (this.isHidden) return;
    this.isHidden = true;
    director.emit(DirectorEvent.Hide);
  },
  show(): void {
    if (!this.isHidden) return;
    this.isHidden = false;
    director.emit(DirectorEvent.Show);
  },

  /** Stops the frames. Time-outs and sockets go on. */
  pause(): void {
    director.paused = true;
  },
  resume(): void {
    director.paused = false;
  },
  /** Reloads the scripts and the first scene. */
  restart(): void {
    if (system.isNative) native.restart();
    else page.reload();
  },
  end(): void {
    director.paused = true;
    if (system.isNative) native.end();
  },
};

/** Hides and shows `application` together with the browser's page. Called once, by the entry point. */
export function watchPage(): void {
  const look = (): void => (document.hidden ? application.hide() : application.show());
  document.addEventListener('visibilitychange', look);
  window.addEventListener('pagehide', () => application.hide());
  window.addEventListener('pageshow', look);
}
