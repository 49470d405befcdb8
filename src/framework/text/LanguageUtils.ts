/*
 * Overwrites entries of `languages` with the configured corrections for the current language, and
 * separately remembers which nodes were marked.
 */
import type { Node } from '#engine/node';
import { pb } from '#protocol/pb';
import { Singleton } from '../base/Singleton';
import { ConfigTables } from '../lists/ConfigTables';
import { services } from '../services';
import { currentLanguage } from './currentLanguage';
import { languages } from './languages';

/**
 * Held weakly, so a mark doesn't keep its node in memory.
 */
const seted = new WeakSet<Node>();

export class LanguageUtils extends Singleton<LanguageUtils>() {
  /** Applies the text corrections in the configuration tables to `languages`. Labels that already show a text aren't updated. */
  init(): void {
    const own = currentLanguage === 'zh_tw' ? pb.LANGUAGE_TYPE.LANGUAGE_TYPE_ZH_TW : pb.LANGUAGE_TYPE.LANGUAGE_TYPE_ZH_CN;
    const patches = services.ConfigModule.getConfigAry(ConfigTables.LangUpdateList) ?? [];
    for (const patch of patches) {
      // Empty corrections are skipped, so they can't blank a text. A backslash followed by "n"
      // becomes a line break.
      if (patch?.Content && patch.Lang === own) languages[patch.TextKey] = patch.Content.replaceAll('\\n', '\n');
    }
  }

  static setSeted(node: Node): void {
    seted.add(node);
  }
  /**
   * A missing node counts as marked.
   */
  static isSeted(node: Node | null | undefined): boolean {
    return !node || seted.has(node);
  }
}
