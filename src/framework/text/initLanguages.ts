import { director } from '#engine/director';
import { translation } from '#engine/text/translation';
import { TextWidget } from '#engine/widgets/textWidget';
import { loadTracks } from '../util/loadTracks';
import { currentLanguage, type Language, tableOf } from './currentLanguage';
import { languages } from './languages';
import { type Texts, translatorOf } from './layoutTexts';

/** Loads the texts into `languages`. Prefabs contain simplified Chinese, and are translated from here on. Called once, by the launch. */
export async function initLanguages(language: Language = currentLanguage): Promise<void> {
  const table = tableOf(language);
  const base = await loadTexts('zh_cn');
  const texts = table === 'zh_cn' ? base : await loadTexts(table);
  Object.assign(languages, texts);
  if (texts === base) return;
  translation.translate = translatorOf(base, texts);
  // Translates the first screen, which was shown before the texts were loaded.
  for (const widget of director.scene?.getComponentsInChildren(TextWidget) ?? []) widget.retranslate();
}

async function loadTexts(table: string): Promise<Texts> {
  const [texts] = await loadTracks<Texts>(`Const/${table}.text`);
  return texts!;
}
