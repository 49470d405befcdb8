/** Functions of the native app. The app's shell replaces them at start; elsewhere they do nothing. */
export const native = {
  /** Calls a static method of the app. */
  call(_className: string, _method: string, ..._args: (string | boolean)[]): unknown {
    return undefined;
  },
  /** Set by the game; the app calls it for its events. */
  onEvent: null as ((event: string, data: string) => void) | null,
  copyText(_text: string): void {},
  openUrl(_url: string): void {},
  keepScreenOn(_on: boolean): void {},
  clearTouchHandlers(): void {},
  /** Restarts the game, with its scripts and the first scene. */
  restart(): void {},
  end(): void {},
};
