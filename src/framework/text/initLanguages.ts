import { translation } from '#engine/text/translation';
import { loadTracks } from '../util/loadTracks';
import { currentLanguage, type Language, tableOf } from './currentLanguage';
import { languages } from './languages';
import { type Texts, translatorOf } from './layoutTexts';

/**
 * Fills `languages`. Layouts are written in simplified Chinese: from here on their texts are shown in the language that was loaded.
 * Called once, by the launch.
 */
export async function initLanguages(language: Language = currentLanguage): Promise<void> {
  const table = tableOf(language);
  const base = await loadTexts('zh_cn');
  const texts = table === 'zh_cn' ? base : await loadTexts(table);
  Object.assign(languages, texts);
  if (texts !== base) translation.translate = translatorOf(base, texts);
}

async function loadTexts(table: string): Promise<Texts> {
  const [texts] = await loadTracks<Texts>(`Const/${table}.text`);
  return texts!;
}
