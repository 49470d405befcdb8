/*
 * Finds out how the player came into the game. On WeChat the host's launch scene decides;
 * elsewhere `CorvelSDK` supplies a text that `readLaunchSource` parses. Whatever can't be
 * recognised becomes `Undefined`, so callers get a pair in each case.
 */
import { UserSourceEnum } from '#framework/lists/MainConst';
import { Logger } from '#framework/log/Logger';
import { GAME_PLATFORM } from '#settings/GAME_PLATFORM';
import { GamePlatform } from '#settings/GamePlatform';
import { RUNTIME_PLATFORM } from '#settings/runtime';
import { CorvelSDK } from './CorvelSDK';
import { hostObject } from './MiniGamePlatform';

/** How the game was started, with the id of the card or feed scene. */
export type LaunchSource = [kind: UserSourceEnum, id: number];

/** WeChat's launch scenes for a start from the player's list of mini programs. */
export const WX_LAUNCH = { MY_MINI_GAME: 1104, MY_MINI_GAME_1: 1103 } as const;

const logger = new Logger('LaunchSource');
const unknownSource: LaunchSource = [UserSourceEnum.Undefined, 0];
/**
 * Text that doesn't start with a number gives NaN, which becomes 0 here.
 */
const wholeNumber = (value: unknown): number => Number.parseInt(String(value), 10) || 0;

export function isFromOwnList(scene: number | undefined): boolean {
  return scene === WX_LAUNCH.MY_MINI_GAME || scene === WX_LAUNCH.MY_MINI_GAME_1;
}

export function getLaunchSource(): LaunchSource {
  // A desktop browser has a source to read only if the page defines `CorvelSDK`.
  if (RUNTIME_PLATFORM === GAME_PLATFORM.DESKTOP_BROWSER && !('CorvelSDK' in globalThis)) return unknownSource;
  if (GamePlatform.isWXPlatform()) {
    const { scene } = hostObject('wx')?.getEnterOptionsSync?.() ?? {};
    return isFromOwnList(scene) ? [UserSourceEnum.MyMiniProgram, 0] : unknownSource;
  }
  return readLaunchSource(CorvelSDK.getUserSource());
}

/** Parses "GameCard_9250", or "FeedGame_7_" followed by JSON that contains the scene. */
export function readLaunchSource(text: unknown): LaunchSource {
  if (typeof text !== 'string' || !text.includes('_')) return unknownSource;
  // "GameCard_9250" gives the kind `GameCard` and 9250. "FeedGame_7_%7B%22scene%22%3A5%7D" decodes
  // to {"scene":5} and gives 5 instead of 7.
  const [name, id, feed] = text.split('_');
  const kind = KINDS[name] ?? UserSourceEnum.Undefined;
  return [kind, kind === UserSourceEnum.FeedGame ? feedScene(feed, wholeNumber(id)) : wholeNumber(id)];
}

/**
 * Without a prototype, a name such as "constructor" finds nothing and counts as unknown.
 */
const KINDS: Readonly<Record<string, UserSourceEnum>> = Object.assign(Object.create(null), {
  DesktopShortcut: UserSourceEnum.DesktopShortcut,
  MyMiniProgram: UserSourceEnum.MyMiniProgram,
  GameCard: UserSourceEnum.GameCard,
  FeedGame: UserSourceEnum.FeedGame,
  TapTap: UserSourceEnum.TapTap,
});

function feedScene(text: string | undefined, otherwise: number): number {
  try {
    // Quotes may arrive with a backslash, which `JSON.parse` would reject. JSON without a scene
    // gives 0; only an error leads to `otherwise`.
    return wholeNumber(JSON.parse(unescapeText(text ?? '').replaceAll('\\"', '"')).scene);
  } catch (error) {
    logger.warn('launch source without a feed scene:', error);
    return otherwise;
  }
}

/** Decodes %XX and, for other scripts, %uXXXX. */
function unescapeText(text: string): string {
  // One pass handles both forms, so decoded text isn't decoded again.
  return text.replace(/%u([\da-f]{4})|%([\da-f]{2})/gi, (_, wide, narrow) => String.fromCharCode(Number.parseInt(wide ?? narrow, 16)));
}
