/*
 * Chooses the view that shows an item's details and opens it. The checks go from the record's
 * class through its type to a plain tip, and the first match returns, so their order decides for a
 * record that fits several. The caller gets whatever the chosen view's call returns.
 */
import type { Node } from '#engine/node';
import { isMonsterCard } from '#framework/util/propKinds';
import { pb } from '#protocol/pb';
import { ViewForms } from '#ui/lists/ViewForms';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { isDaemonRecord, isEquipRecord, isRuneRecord } from '../contracts';
import type { BasePropData } from '../records/BasePropData';
import { SpecialPID } from '../records/PropConst';
import type { PropItemViewConfig } from './PropItemViewConfig';

const { PROP_TYPE_CONSUME_BUFF, PROP_TYPE_CONSUME_EXCLUSIVE_EQUIP_CLIP } = pb.PROP_TYPE;

/** Whether the record is a price or possible loot. For equipment and runes, only the kind is known then. */
export const isCostOrLoot = (record: BasePropData): boolean => record.getPID() === SpecialPID.COST || record.getPID() === SpecialPID.LOOT;

/** Opens the tip for the item's kind. `propNode` is the tapped node. */
export function showTipOf(record: BasePropData, propNode: Node, config?: PropItemViewConfig | null): unknown {
  const views = GameViewCtrl.Instance;
  const propId = record.getPropID();
  const type = record.getPropType();
  const options = config ?? undefined;
  // A price or possible loot ends here with undefined and opens nothing; it doesn't fall through
  // to the plain tip at the end.
  if (isEquipRecord(record)) return isCostOrLoot(record) ? undefined : views.showEquipTipView(record, propNode, options);
  if (isRuneRecord(record)) return isCostOrLoot(record) ? undefined : views.showRuneTipView(record, propNode, options);
  if (isDaemonRecord(record)) return views.showPropDaemonTipView(record, propNode, options);
  // Only the name depends on the id, so id 7 gives `monster_prop_name_7`, while monster cards
  // share one description and one source text.
  if (isMonsterCard(type))
    return views.showPropNormalTipView({
      languageKeyName: `monster_prop_name_${propId}`,
      languageKeyDesc: 'monster_prop_desc',
      languageKeySource: 'monster_prop_source',
      propNode,
    });
  const opener = openerOf(record);
  // The opening view needs a truthy `canUse`. Without a config, even a random chest gets
  // `showChestTipView`. Calling through `views[...]` keeps `views` as the method's `this`.
  if (opener) return views[config?.canUse ? opener : 'showChestTipView'](record, propNode, options);
  if (record.isTitle()) return GameUIManager.Instance.showView(ViewForms.UserPropTitleTipView, { propId, propNode });
  if (type === PROP_TYPE_CONSUME_BUFF) return views.showPropBuffTipView(record, config?.canUse);
  if (type === PROP_TYPE_CONSUME_EXCLUSIVE_EQUIP_CLIP) return views.showPropExclusiveEquipTipView(record);
  return views.showPropNormalTipView({ propId, propNode });
}

/** The view in which this kind of chest is opened; undefined for other items. */
function openerOf(record: BasePropData) {
  if (record.isRandomChest()) return 'showRandomChestTipView';
  if (record.isChoiceChest()) return 'showChoiceChestTipView';
  return record.isAllChoiceChest() ? 'showAllChoiceChestTipView' : undefined;
}
