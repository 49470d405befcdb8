import { CommonActivityCollectionBussinessMainActivityIcon } from '#activities/collection/collectionIcons';
import { attach, stack } from '#kit/node';
import { entryParts } from '#resources/System/Menu/entry';
import type { COMMON_ACTIVITY_COLLECTION_TYPE } from '#ui/jump/COMMON_ACTIVITY_COLLECTION_TYPE';

/** A button from a lottery's view to its festival's fund, tasks and packs. */
export function businessIcon(collectionType: COMMON_ACTIVITY_COLLECTION_TYPE) {
  const { root, menuBtn, redDotItemView } = entryParts('icon/present/red', '福利');
  return attach(stack({}, [root]), CommonActivityCollectionBussinessMainActivityIcon, {
    collectionType,
    clickBtn: menuBtn,
    redDotItemView,
  });
}
