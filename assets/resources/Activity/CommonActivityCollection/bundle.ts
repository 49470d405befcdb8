/*
 * Serves the pages of all collections from one bundle, by patterns instead of fixed paths. While
 * the module loads, a loop fills `pages` with a maker for each fund, task and pack type. Entrances
 * and previews are looked up by the collection's own number through `ofCollection`, main pages by
 * the member's activity type through `pages`. In both cases nothing is built until the returned
 * maker is called.
 */
import * as views from '#activities/collection/collectionPages';
import { collections } from '#activities/collection/collections';
import type { Festival } from '#activities/collection/festivals';
import { themeOfFestival } from '#art/folders/festivals';
import type { PrefabFunction } from '#engine/assets/prefab';
import { type PatternFunction, prefabFolder } from '#engine/assets/prefabFolder';
import { festivalFundPage, packPage, taskPage } from '../Collection/business';
import { entranceList, previewCard } from '../Collection/entrance';

const tasks = { Page: views.CommonActivityCollectionTaskMainView, Row: views.CommonActivityCollectionTaskMainItemView };
const packs = { Page: views.CommonActivityCollectionPackMainView, Row: views.CommonActivityCollectionPackMainItemView, showsRenewal: true };

/** Pages by activity type. */
const pages = new Map<number, PrefabFunction>();
// Runs once at load, so `collections` must be filled by then. Each closure keeps the festival of
// its own turn of the loop. If two members had the same type, the later entry would replace the
// earlier.
for (const { festival } of collections.values()) {
  const { fund, task, pack } = festival.members;
  pages.set(fund, () => festivalFundPage(views.CommonActivityCollectionFundMainView, festival));
  pages.set(task, () => taskPage(tasks, themeOfFestival(festival)));
  pages.set(pack, () => packPage(packs, themeOfFestival(festival)));
}

/**
 * Turns a maker that needs a festival into a pattern function. The `type` from the path is
 * converted to a number first, because a Map does not match the text "7" with the key 7. An
 * unknown type gives undefined, not a maker.
 */
const ofCollection =
  (make: (festival: Festival) => ReturnType<PrefabFunction>): PatternFunction =>
  ({ type }) => {
    const collection = collections.get(Number(type));
    return collection && (() => make(collection.festival));
  };

export default prefabFolder(
  {},
  {
    'Entrance/Prefabs/{type}/EntranceView': ofCollection(festival =>
      entranceList(views.CommonActivityCollectionEntranceView, views.CommonActivityCollectionEntranceMainItem, festival),
    ),
    'Preview/Prefabs/{type}/PreviewView': ofCollection(festival => previewCard(views.CommonActivityCollectionPreviewItemView, festival)),
    'MainActivity/Prefabs/{type}/ItemView': ({ type }) => pages.get(Number(type)),
  },
);
