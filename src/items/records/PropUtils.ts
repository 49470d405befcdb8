import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { PropConfigManager } from './PropConfigManager';

const names = new Map<number, string>();

/** Texts of items. */
export const PropUtils = {
  getPropName(id: number): string {
    const known = names.get(id);
    if (known) return known;
    const row = PropConfigManager.Instance.getPropConfig(id);
    const name = row?.NameKey ? compose('prop_name_', row.NameKey, row.NameParams) : '';
    if (name) names.set(id, name);
    return name;
  },
  getMonsterPropName(id: number): string {
    return languages[`monster_prop_name_${id}`];
  },
};

/** The text of the key, its places filled with the texts of the parameters. */
function compose(prefix: string, key: string, parameters: readonly string[]): string {
  return Formatter.formatText(languages[prefix + key], ...parameters.map(name => languages[prefix + name]));
}
