import { ConsoleEx } from '#framework/log/ConsoleEx';
import { CorvelSDK } from '#platform/hosts/CorvelSDK';

/** Turns off the console, on every build. */
export function silenceConsole(): void {
  for (const name of ['log', 'info', 'error', 'warn', 'debug'] as const)
    try {
      console[name] = () => {};
    } catch {
      // Some hosts don't allow their functions to be replaced.
    }
  ConsoleEx.isEnable = false;
  try {
    CorvelSDK.setDebug(false);
  } catch {
    // The SDK hasn't started yet, and the game starts without this.
  }
}
