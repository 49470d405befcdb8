/*
 * Links items, and kinds of things outside the item list, to the ways of getting them. The link is
 * the wording of `source`, which `waysFrom` tests against each way's patterns, so rewording a
 * source can change its ways.
 */
import { table } from '#content/table';
import { isEquipment, isRune } from '#framework/util/propKinds';
import { pb } from '#protocol/pb';
import { items } from '../items';
import { ways } from '../ways';

const { PROP_TYPE: T } = pb;

/** Kinds of things that aren't in the list of items. */
const kinds: readonly { type: number; id?: number; source: string }[] = [
  { type: T.PROP_TYPE_CONSUME_MONSTER_CARD, source: '击败怪物' },
  { type: T.PROP_TYPE_ATTRIBUTE_DAEMON, source: '守护灵召唤' },
  ...Object.values(T)
    .filter(isEquipment)
    .map(type => ({ type, source: '击败怪物、副本' })),
  ...Object.values(T)
    .filter(isRune)
    .map(type => ({ type, source: '副本' })),
];

/**
 * Cuts the `besides` words out before the test: "公会任务" becomes empty for the way 任务, so only 公会任务
 * matches. The result keeps the order of `ways`.
 */
const waysFrom = (source = '') =>
  ways
    .filter(way => way.sources?.test(source.replace(way.besides ?? '', '')))
    .map(({ type, jump, pages = {}, after }) => ({
      GetWayType: type,
      JumpType: jump,
      JumpParmas: Object.entries(pages).flatMap(([word, page]) => (source.includes(word) ? page : [])),
      UnlockTaskID: after?.id,
    }));

/**
 * Rows from `kinds` have no `PropID` and stand for a whole type. Things that no way matches get no
 * row.
 */
export default table(
  'GetWay',
  [...items, ...kinds]
    .map(({ type, id, source }) => ({ PropType: type, PropID: id, Infos: waysFrom(source) }))
    .filter(row => row.Infos.length),
  {
    refs: { PropID: 'PropList.PropID', UnlockTaskID: 'tasks', 'Infos.UnlockTaskID': 'tasks' },
    texts: { 'Infos.GetWayType': 'get_way_type_name_' },
  },
);
