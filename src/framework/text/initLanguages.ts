import { director } from '#engine/director';
import { translation } from '#engine/text/translation';
import { TextWidget } from '#engine/widgets/textWidget';
import { loadTracks } from '../util/loadTracks';
import { currentLanguage, type Language, tableOf } from './currentLanguage';
import { languages } from './languages';
import { type Texts, translatorOf } from './layoutTexts';

/**
 * Fills `languages`. Layouts are written in simplified Chinese, and from here on their texts are shown in the loaded language. Called once,
 * by the launch.
 */
export async function initLanguages(language: Language = currentLanguage): Promise<void> {
  const table = tableOf(language);
  const base = await loadTexts('zh_cn');
  const texts = table === 'zh_cn' ? base : await loadTexts(table);
  Object.assign(languages, texts);
  if (texts === base) return;
  translation.translate = translatorOf(base, texts);
  // The first screen was written before the language was loaded.
  for (const widget of director.scene?.getComponentsInChildren(TextWidget) ?? []) widget.retranslate();
}

async function loadTexts(table: string): Promise<Texts> {
  const [texts] = await loadTracks<Texts>(`Const/${table}.text`);
  return texts!;
}
