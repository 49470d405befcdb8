import { ConsoleEx } from '#framework/log/ConsoleEx';
import { CorvelSDK } from '#platform/hosts/CorvelSDK';

/** Players' consoles stay empty, on every build. */
export function silenceConsole(): void {
  const silent = (): void => {};
  Object.assign(console, { log: silent, info: silent, error: silent, warn: silent, debug: silent });
  ConsoleEx.isEnable = false;
  CorvelSDK.setDebug(false);
}
