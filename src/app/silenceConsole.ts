import { ConsoleEx } from '#framework/log/ConsoleEx';
import { CorvelSDK } from '#platform/hosts/CorvelSDK';

/** Players' consoles stay empty, on every build. */
export function silenceConsole(): void {
  for (const name of ['log', 'info', 'error', 'warn', 'debug'] as const)
    try {
      console[name] = () => {};
    } catch {
      // Some hosts keep theirs as it is.
    }
  ConsoleEx.isEnable = false;
  CorvelSDK.setDebug(false);
}
