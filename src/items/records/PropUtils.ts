import { provide } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languageRawGet } from '#framework/text/languages';
import { PropConfigManager } from './PropConfigManager';

declare module '#framework/services' {
  interface Services {
    PropUtils: typeof PropUtils;
  }
}

type Id = number | null | undefined;
type Wording = readonly [key: string | undefined, parameters: readonly string[] | undefined];

const textOf = (key: string): string => languageRawGet(key) ?? '';

/** The text for a key. `parameters` are keys, too: their texts fill the placeholders. */
function getLanguageString(prefix: string, key: string | undefined, parameters: readonly string[] = []): string {
  if (!key) return '';
  const text = textOf(prefix + key);
  return parameters.length ? Formatter.formatText(text, ...parameters.map(name => textOf(prefix + name))) : text;
}

/** Makes a function that returns an item's text and caches it. Missing texts aren't cached, since they may be loaded later. */
function texts(prefix: string, wordingOf: (id: number) => Wording): (id: Id) => string {
  const known = new Map<number, string>();
  return id => {
    if (!id) return '';
    const text = known.get(id) ?? getLanguageString(prefix, ...wordingOf(id));
    if (text) known.set(id, text);
    return text;
  };
}
const listed = (prefix: string, column: 'Name' | 'Desc' | 'Source') =>
  texts(prefix, id => {
    const row = PropConfigManager.Instance.getPropConfig(id);
    return [row?.[`${column}Key`], row?.[`${column}Params`]];
  });

/** The texts of items; empty if there are none. */
export const PropUtils = {
  getLanguageString,
  getPropName: listed('prop_name_', 'Name'),
  getPropDesc: listed('prop_desc_', 'Desc'),
  getPropSource: listed('prop_source_', 'Source'),
  getEquipPropName: texts('equip_prop_name_', id => {
    const row = PropConfigManager.Instance.getEquipmentLanguageConfig(id);
    return [row?.LanguageKey, row?.LanguageParams];
  }),
  getMonsterPropName: texts('monster_prop_name_', id => [String(id), undefined]),
  getEquipSuitName: (id: Id): string =>
    getLanguageString('equip_suit_name_', PropConfigManager.Instance.getEquipSuitConfig(id ?? 0)?.LanguageKey),
};
provide('PropUtils', () => PropUtils);
