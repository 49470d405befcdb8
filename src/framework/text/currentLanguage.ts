import { assets } from '#engine/assets/assets';
import { system } from '#engine/host/system';
import { GamePlatform } from '#settings/GamePlatform';
import { isOverseas } from '#settings/runtime';
import { Logger } from '../log/Logger';
import { isTraditional } from './isTraditional';
import { SpriteFrameUUIDMap } from './SpriteFrameUUIDMap';

export type Language = 'zh_cn' | 'zh_tw';

const logger = new Logger('Language');

/** Maps a host's language code to a supported language: traditional Chinese if the code asks for it, else simplified. */
export function languageFor(code: string | undefined): Language {
  if (!code) {
    logger.warn('Language code is undefined or null, defaulting to zh_cn.');
    return 'zh_cn';
  }
  return isTraditional(code) ? 'zh_tw' : 'zh_cn';
}

/** The game's language, fixed at start-up. Domestic Android packages contain only simplified Chinese. */
export const currentLanguage: Language = GamePlatform.isInternalPlatform() ? 'zh_cn' : languageFor(system.language);
logger.info(`Default Language: ${currentLanguage}`);

/** Name of the text table for a language. The overseas edition has its own table for simplified Chinese. */
export function tableOf(language: Language): Language | 'zh_cn_overseas' {
  return language === 'zh_cn' && isOverseas() ? 'zh_cn_overseas' : language;
}

if (!system.isEditorPreview) {
  for (const frame of Object.values(SpriteFrameUUIDMap)) {
    const own = frame[tableOf(currentLanguage)];
    if (frame.zh_cn && own) assets.redirect(frame.zh_cn, own);
  }
}

// The terms are too long for the tables, and have a file in each script.
if (currentLanguage === 'zh_tw') {
  for (const name of ['user_agreement', 'privacy_policy']) assets.redirect(`Const/${name}.text`, `Const/zh_tw/${name}.text`);
}
