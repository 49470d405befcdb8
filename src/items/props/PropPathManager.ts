/*
 * Builds the paths of item pictures from an item's type and its ResID. The table of folders is
 * turned once into a map from type to folder, in which `getPropPathByType` looks up the folder;
 * `getPropPathById` first reads type and ResID from the item's config row. The small currency
 * pictures have one fixed folder, whatever the item's type.
 */
import { Singleton } from '#framework/base/Singleton';
import { provide } from '#framework/services';
import { pb } from '#protocol/pb';
import { PropConfigManager } from '../records/PropConfigManager';

declare module '#framework/services' {
  interface Services {
    PropPathManager: PropPathManager;
  }
}

const T = pb.PROP_TYPE;
/**
 * A type that is missing here gets no path, so a new type of item must join one of the groups. It
 * should stand in one group only: the map is filled in order, and a later group would win.
 */
const folders: readonly [folder: string, types: readonly pb.PROP_TYPE[]][] = [
  [
    'Currency',
    [
      T.PROP_TYPE_CONSUME_CURRENCY,
      T.PROP_TYPE_CONSUME_VIP,
      T.PROP_TYPE_CONSUME_TASK,
      T.PROP_TYPE_CONSUME_DUNGEON_SCROLL,
      T.PROP_TYPE_CONSUME_DUNGEON_SUMMON_STONE,
      T.PROP_TYPE_CONSUME_DAEMON_SUMMON_TICKET,
      T.PROP_TYPE_CONSUME_BUFF,
      T.PROP_TYPE_CONSUME_GUILD,
    ],
  ],
  [
    'ChestIcon',
    [T.PROP_TYPE_CONSUME_CHEST, T.PROP_TYPE_CONSUME_RANDOM_CHEST, T.PROP_TYPE_CONSUME_CHOICE_CHEST, T.PROP_TYPE_CONSUME_SELECT_ALL_CHEST],
  ],
  ['UI/HeroIcon', [T.PROP_TYPE_CONSUME_HERO_CLIP]],
  ['MonsterIcon', [T.PROP_TYPE_CONSUME_MONSTER_CARD]],
  ['DaemonIcon', [T.PROP_TYPE_ATTRIBUTE_DAEMON]],
  [
    'EquipmentIcon',
    [
      T.PROP_TYPE_ATTRIBUTE_EQUIPMENT_WEAPON,
      T.PROP_TYPE_ATTRIBUTE_EQUIPMENT_OFFHAND,
      T.PROP_TYPE_ATTRIBUTE_EQUIPMENT_CLOAK,
      T.PROP_TYPE_ATTRIBUTE_EQUIPMENT_HELMET,
      T.PROP_TYPE_ATTRIBUTE_EQUIPMENT_ARMOR,
      T.PROP_TYPE_ATTRIBUTE_EQUIPMENT_BOOTS,
      T.PROP_TYPE_ATTRIBUTE_EQUIPMENT_RING,
      T.PROP_TYPE_ATTRIBUTE_EQUIPMENT_NECKLACE,
      T.PROP_TYPE_ATTRIBUTE_EQUIPMENT_EMBLEM,
      T.PROP_TYPE_ATTRIBUTE_EQUIPMENT_ASSIGN,
    ],
  ],
  ['RuneIcon', [T.PROP_TYPE_ATTRIBUTE_RUNE]],
  ['TitleIcon', [T.PROP_TYPE_ATTRIBUTE_TITLE]],
  ['ExclusiveEquipIcon', [T.PROP_TYPE_CONSUME_EXCLUSIVE_EQUIP_CLIP]],
];
const folderOf = new Map(folders.flatMap(([folder, types]) => types.map(type => [type, folder] as const)));

/** Returns the paths of items' pictures. */
export class PropPathManager extends Singleton<PropPathManager>() {
  getPropPathByType(type: pb.PROP_TYPE, resID: number | null | undefined): string | null {
    const folder = folderOf.get(type);
    // PROP_TYPE_CONSUME_BUFF with ResID 12 gives `System/Currency/12`. A ResID of 0 or an unlisted
    // type gives null.
    return folder && resID ? `System/${folder}/${resID}` : null;
  }
  getPropPathById(id: number): string | null {
    const row = PropConfigManager.Instance.getPropConfig(id);
    return row ? this.getPropPathByType(row.PropType, row.ResID) : null;
  }
  /** The path of the small picture for counters and costs. */
  getPropCurrencyResIconPath(id: number): string | null {
    // Here only an unknown id gives null.
    const row = PropConfigManager.Instance.getPropConfig(id);
    return row ? `System/Currency/ResourceIcon/${row.ResID}` : null;
  }
}
provide('PropPathManager', () => PropPathManager.Instance);
