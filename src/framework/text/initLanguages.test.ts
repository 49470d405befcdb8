/*
 * Checks the choice of language, the loading of text tables, the translation of shown texts and
 * the corrections from configuration. The tables come from an asset source in memory. `languages`
 * and `translation` are shared by the tests, so the table tests reset them afterwards.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { assets } from '#engine/assets/assets';
import { Node } from '#engine/node';
import { endScene, openScene } from '#engine/scene';
import { translated, translation } from '#engine/text/translation';
import { Label } from '#engine/widgets/label';
import { replaceService } from '../services';
import { languageFor } from './currentLanguage';
import { initLanguages } from './initLanguages';
import { LanguageUtils } from './LanguageUtils';
import { languages } from './languages';

it.each([
  ['zh-Hans-TW', 'zh_cn'],
  ['zh_HK', 'zh_tw'],
  ['zh-Hant', 'zh_tw'],
  ['en-US', 'zh_cn'],
])('takes the host’s %s as %s', (code, language) => {
  expect(languageFor(code)).toBe(language);
});

describe('the tables', () => {
  // "ok" and "shared" have the same base text but different translations, "gone" has no
  // counterpart, and "empty" has no base text to translate from.
  const tables: Record<string, Record<string, string>> = {
    'Const/zh_cn.text': { ok: '确定', same: '人', empty: '', gone: '旧', shared: '确定', lines: '确定\n取消', literal_0: '第{0}名' },
    'Const/zh_tw.text': { ok: '確定', same: '人', empty: '空', shared: '確認', lines: '要\n不要', literal_0: '第{0}位' },
  };
  beforeEach(() => {
    assets.defineBundle('resources').addSource({
      load: async path =>
        tables[path] ? Object.assign(new (await import('#engine/assets/asset')).Asset(path), { tracks: [tables[path]] }) : undefined,
    });
  });
  afterEach(() => {
    translation.translate = null;
    for (const key of Object.keys(languages)) delete languages[key];
  });

  it('leave layouts alone in simplified Chinese', async () => {
    await initLanguages('zh_cn');
    expect([languages.ok, translated('确定')]).toEqual(['确定', '确定']);
  });

  // The label exists before the tables do, so only `retranslate` can change it.
  it('translate what was on screen before them', async () => {
    const early = openScene().add(new Node('early')).addComponent(Label, { string: '确定' });
    await initLanguages('zh_tw');
    expect(early.string).toBe('確認');
    endScene();
  });

  it('translate the texts of layouts', async () => {
    await initLanguages('zh_tw');
    // By key, "ok" keeps its own text. By shown text, the later entry "shared" wins. "旧" has no
    // translation, and "确定吗" merely contains a known text.
    expect([languages.ok, translated('确定'), translated('旧'), translated('确定吗')]).toEqual(['確定', '確認', '旧', '确定吗']);
  });

  it('translate joined lines one by one, unless the whole has its own text', async () => {
    await initLanguages('zh_tw');
    // A placeholder in a one-line pattern can't span line breaks; otherwise "第{0}名" would match
    // the whole first text, with everything between "第" and the last "名" as its value. The empty
    // line stays.
    expect(['第1名\n确定\n\n第2名', '确定\n取消'].map(translated)).toEqual(['第1位\n確認\n\n第2位', '要\n不要']);
  });
});

it('takes the patches for its own language', () => {
  const rows = [
    { Lang: 1, TextKey: 'a', Content: 'x\\ny' },
    { Lang: 2, TextKey: 'b', Content: 'z' },
    { Lang: 1, TextKey: 'c', Content: '' },
  ];
  const restore = replaceService('ConfigModule', { getConfigAry: vi.fn(() => rows) as never });
  LanguageUtils.Instance.init();
  // Restored before the check, so a failed expectation doesn't leave the replacement in place.
  restore();
  expect(languages).toEqual({ a: 'x\ny' });
});
