import { assets } from '#engine/assets/assets';
import { system } from '#engine/host/system';
import { GamePlatform } from '#settings/GamePlatform';
import { isOverseas } from '#settings/runtime';
import { Logger } from '../log/Logger';
import { isTraditional } from './isTraditional';
import { SpriteFrameUUIDMap } from './SpriteFrameUUIDMap';

export type Language = 'zh_cn' | 'zh_tw';

const logger = new Logger('Language');

/** The language for the host's code: simplified Chinese unless it asks for the traditional script. */
export function languageFor(code: string | undefined): Language {
  if (!code) {
    logger.warn('Language code is undefined or null, defaulting to zh_cn.');
    return 'zh_cn';
  }
  return isTraditional(code) ? 'zh_tw' : 'zh_cn';
}

/** The language of the whole run. The domestic Android packages only have the simplified script. */
export const currentLanguage: Language = GamePlatform.isInternalPlatform() ? 'zh_cn' : languageFor(system.language);
logger.info(`Default Language: ${currentLanguage}`);

/** The table of a language's texts. The overseas edition has a simplified one of its own. */
export function tableOf(language: Language): Language | 'zh_cn_overseas' {
  return language === 'zh_cn' && isOverseas() ? 'zh_cn_overseas' : language;
}

if (!system.isEditorPreview) {
  for (const frame of Object.values(SpriteFrameUUIDMap)) {
    const own = frame[tableOf(currentLanguage)];
    if (frame.zh_cn && own) assets.redirect(frame.zh_cn, own);
  }
}
