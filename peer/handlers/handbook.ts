/*
 * Keeps the player's handbook of collected things, whose entries, groups and progress levels give
 * attributes and rewards. An entry has no status until the player owns it, then becomes new, is
 * unlocked by the player, and can afterwards be stored and taken out. updateNews finds new entries
 * and sets the red dots, so it runs as time passes and again after changes. Requests check the
 * page and the group, change the Handbook part, and answer with the resulting attributes or
 * progress. Monster cards are added to the inventory here as kills are reported.
 */
import { dotOfTag, keyOf, sameTag, type Tagged } from '#heroes/growth/handbook/tags';
import type { Plain } from '#protocol/message';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import { type Entry, entriesOf, everyEntry, Handbook } from '../handbook/Handbook';
import { holdingOf } from '../handbook/holdings';
import type { Player } from '../Player';
import { ensure, refuse } from '../refuse';
import { changeHeroInfo } from '../rules/heroInfos';
import { Inventory } from '../rules/Inventory';
import { Team } from '../rules/Team';
import { rows } from '../tables';
import { ensureFeature, openFeatures } from './tasks';

const { ILLUSTRATED_STATUS: Status, ILLUSTRATED_TYPE: Type, RED_DOT_TYPE: Dot, FEATURE_UNLOCK_TYPE: F } = pb;

const wholeBook: Tagged = { IllustratedType: Type.ILLUSTRATED_TYPE_INIT, IllustratedTag: pb.ILLUSTRATED_TAG.ILLUSTRATED_TAG_INVALID };
/** Number of kills of a normal monster for each card, starting with the first kill. Other monsters drop a card every time. */
const KILLS_FOR_CARD = 10;

/**
 * The page needs a row in the unlock table. One without a row counts as locked at any team level.
 */
const isOpen = (player: Player, page: Tagged): boolean =>
  rows('IllustratedUnlock').some(unlock => sameTag(unlock, page) && unlock.UnlockTeamLevel <= player.part(Team).level);
const groupsOf = (page: Tagged) => rows('IllustratedGroup').filter(group => sameTag(group, page));

/** Marks entries that the player has obtained since the last call as new, and updates the red dots. */
function updateNews(player: Player): void {
  if (!openFeatures(player).has(F.FEATURE_UNLOCK_TYPE_ILLUSTRATED)) return;
  const book = player.part(Handbook);
  for (const entry of everyEntry())
    if (!book.statusOf(entry) && holdingOf(entry).owns(player, entry.ActiveUnitID))
      book.statuses.set(entry.IllustratedItemID, Status.ILLUSTRATED_STATUS_NEW);
  // Must follow the marking above, because the dots count entries that are new.
  const dots = tagDots(player);
  for (const { RedDotType, Count } of dots) player.setRedDot(RedDotType, Count);
  // The client doesn't derive the equipment's red dot from its tags, so it is set here.
  const hasGearNews = dots.some(({ type, Count }) => type === Type.ILLUSTRATED_TYPE_EQUIPMENT && Count);
  player.setRedDot(Dot.RED_DOT_TYPE_ILLUSTRATED_EQUIPMENT, Number(hasGearNews));
  player.setRedDot(Dot.RED_DOT_TYPE_ILLUSTRATED_TOTAL_PROGRESS, Number(!!book.dueLevel(wholeBook)));
}

function tagDots(player: Player) {
  const book = player.part(Handbook);
  // A group has news if its own bonus can be activated or if one of its entries is new.
  const hasNews = ({ IllustratedGroupID: id }: pb.IllustratedGroupRow): boolean =>
    book.canActivate(id) || entriesOf(id).some(entry => book.statusOf(entry) === Status.ILLUSTRATED_STATUS_NEW);
  return rows('IllustratedUnlock').flatMap(page => {
    const RedDotType = dotOfTag(page.IllustratedType, page.IllustratedTag);
    if (!RedDotType || !isOpen(player, page)) return [];
    // The count is 0, 1 or 2: one for news in any number of groups and one for a progress reward
    // that can be claimed. Locked pages and pages without a dot of their own are left out.
    return { type: page.IllustratedType, RedDotType, Count: Number(groupsOf(page).some(hasNews)) + Number(!!book.dueLevel(page)) };
  });
}

const itemInfo = (book: Handbook, entry: Entry) => ({
  IllustratedItemID: entry.IllustratedItemID,
  IllustratedStatus: book.statusOf(entry),
});
const groupInfo = (book: Handbook, GroupID: number) => ({
  GroupID,
  IsActivate: book.activeGroups.has(GroupID),
  IllustratedItemInfos: entriesOf(GroupID).map(entry => itemInfo(book, entry)),
});

/** Returns the handbook. Refuses the request if the page is locked or doesn't contain the group. */
function bookFor(player: Player, place: Tagged & { IllustratedGroupID: number }): Handbook {
  ensureFeature(player, F.FEATURE_UNLOCK_TYPE_ILLUSTRATED);
  ensure(isOpen(player, place) && groupsOf(place).some(group => group.IllustratedGroupID === place.IllustratedGroupID));
  return player.part(Handbook);
}
function entryAt({ IllustratedGroupID, IllustratedItemID }: pb.TakeOutIllustratedItemReq | pb.StoreIllustratedItemReq): Entry {
  return (
    entriesOf(IllustratedGroupID).find(entry => entry.IllustratedItemID === IllustratedItemID) ??
    refuse(pb.ERR_CODE.ERR_CODE_CONFIG_NOT_FOUND)
  );
}
function attributeChanges(player: Player) {
  // Callers must have changed the handbook before this, since the dots, the heroes and the
  // attributes are all read from its current state.
  updateNews(player);
  return { ChangeHeroInfo: changeHeroInfo(player), TotalAttrInfos: player.part(Handbook).attributes };
}
function claimLevel(player: Player, page: Tagged): Plain<pb.Reward>[] {
  const book = player.part(Handbook);
  const due = book.dueLevel(page);
  ensure(due);
  // Each call claims one level. Recording it before updateNews lets the red dot go out if nothing
  // else is due, and it is also what ends the loop in activateAll.
  book.claimed.set(keyOf(page), due.Level);
  updateNews(player);
  return [player.give(due.Loots)];
}
function totalProgress(player: Player) {
  const { Progress, ClaimLevel } = player.part(Handbook).progressOf(wholeBook);
  return { TotalProgress: Progress, TotalClaimLevel: ClaimLevel };
}

/** Activates all available entries and claims their rewards. */
export function activateAll(player: Player): void {
  updateNews(player);
  const book = player.part(Handbook);
  const pages = rows('IllustratedUnlock').filter(page => isOpen(player, page));
  const groups = pages.flatMap(groupsOf).map(group => group.IllustratedGroupID);
  // The order matters: entries are unlocked first, then groups are tested, then levels are
  // claimed, so that each step can count on the one before. The rewards go to the player without
  // being returned.
  for (const entry of groups.flatMap(entriesOf))
    if (book.statusOf(entry) === Status.ILLUSTRATED_STATUS_NEW)
      book.statuses.set(entry.IllustratedItemID, Status.ILLUSTRATED_STATUS_UNLOCK);
  for (const id of groups) if (book.canActivate(id)) book.activeGroups.add(id);
  // A page can have several levels due, so it is claimed until none is left. The whole book comes
  // last. If a reward brings a new entry, it is marked as new but not activated in this call.
  for (const page of [...pages, wholeBook]) while (book.dueLevel(page)) claimLevel(player, page);
  updateNews(player);
}

export default (handlers: Handlers): void => {
  handlers.onTimePassed(updateNews);
  handlers.strengthen(player => ({ attributes: player.part(Handbook).attributes }));
  // No push reports monster cards. The client fetches them when the handbook opens.
  handlers.onDeed(({ type, id, amount }, player) => {
    const card = type === pb.TASK_TYPE.TASK_TYPE_KILL_APPOINTED_MONSTER && rows('MonsterCard').find(one => one.MonsterUintID === id);
    if (!card) return;
    const kills = player.counter(`kills of ${id}`);
    // Gives the total number of cards for a total number of kills, so the difference between after
    // and before is what this deed earns, even for several kills at once. For a normal monster,
    // going from 9 to 12 kills gives 2 - 1 = 1 card, and from 1 to 10 gives none.
    const cardsFor = (count: number) => (card.Quality > pb.PROP_QUALITY.PROP_QUALITY_WHITE ? count : Math.ceil(count / KILLS_FOR_CARD));
    player.part(Inventory).add(card.MonsterCardPropID, cardsFor(kills.value + amount) - cardsFor(kills.value));
    // Raised only after the difference has been taken from the old value.
    kills.value += amount;
  });

  handlers.on(pb.GetIllustratedMainInfoReq, (_, { player }) => {
    updateNews(player);
    // Rows without a tag stand for a whole type, and the main page shows one progress for each of
    // them.
    const types = rows('IllustratedUnlock').filter(page => !page.IllustratedTag);
    return { ...totalProgress(player), IllustratedProgresses: types.map(page => player.part(Handbook).progressOf(page)) };
  });
  handlers.on(pb.GetIllustratedCollectInfoReq, (page, { player }) => {
    updateNews(player);
    const book = player.part(Handbook);
    return {
      IllustratedSetInfo: { IllustratedGroupInfos: groupsOf(page).map(group => groupInfo(book, group.IllustratedGroupID)) },
      IllustratedProgress: book.progressOf(page),
      TagRedDotInfos: tagDots(player).flatMap(({ type, ...dot }) => (type === page.IllustratedType ? dot : [])),
    };
  });
  handlers.on(pb.GetIllustratedAttrInfoReq, (_, { player }) => ({ TotalAttrInfos: player.part(Handbook).attributes }));

  handlers.on(pb.GetIllustratedProgressRewardReq, (page, { player }) => {
    ensure(isOpen(player, page));
    return { Rewards: claimLevel(player, page), IllustratedProgress: player.part(Handbook).progressOf(page) };
  });
  handlers.on(pb.GetIllustratedTotalProgressRewardReq, (_, { player }) => ({
    Rewards: claimLevel(player, wholeBook),
    ...totalProgress(player),
  }));

  handlers.on(pb.ActivateIllustratedGroupReq, (group, { player }) => {
    const book = bookFor(player, group);
    // Unlocks only the entries that are new. The group's own bonus is a separate step with
    // ActivateIllustratedGroupAttrReq.
    const newEntries = entriesOf(group.IllustratedGroupID).filter(entry => book.statusOf(entry) === Status.ILLUSTRATED_STATUS_NEW);
    ensure(newEntries.length);
    for (const entry of newEntries) book.statuses.set(entry.IllustratedItemID, Status.ILLUSTRATED_STATUS_UNLOCK);
    return { ...attributeChanges(player), IllustratedGroupInfo: groupInfo(book, group.IllustratedGroupID) };
  });
  handlers.on(pb.ActivateIllustratedGroupAttrReq, (group, { player }) => {
    const book = bookFor(player, group);
    ensure(book.canActivate(group.IllustratedGroupID));
    book.activeGroups.add(group.IllustratedGroupID);
    return attributeChanges(player);
  });

  handlers.on(pb.StoreIllustratedItemReq, (request, { player }) => {
    const book = bookFor(player, request);
    const entry = entryAt(request);
    // An entry can be stored only while active and not yet stored, so the item can't be handed in
    // twice.
    ensure(book.isActive(entry) && book.statusOf(entry) !== Status.ILLUSTRATED_STATUS_STORED);
    // The holding for this kind of entry does the exchange, and PID comes from the request. The
    // status changes afterwards, so the attributes in the reply already reflect it.
    const Rewards = holdingOf(entry).store(player, entry, request.PID);
    book.statuses.set(entry.IllustratedItemID, Status.ILLUSTRATED_STATUS_STORED);
    return { Rewards, ...attributeChanges(player), IllustratedItemInfo: itemInfo(book, entry) };
  });
  handlers.on(pb.TakeOutIllustratedItemReq, (request, { player }) => {
    const book = bookFor(player, request);
    const entry = entryAt(request);
    ensure(book.statusOf(entry) === Status.ILLUSTRATED_STATUS_STORED);
    const Rewards = holdingOf(entry).takeOut(player, entry);
    // A status of its own, distinct from a first unlock. As it isn't empty, updateNews doesn't
    // mark the entry as new again, and the entry no longer passes the check above for taking out.
    book.statuses.set(entry.IllustratedItemID, Status.ILLUSTRATED_STATUS_AFTER_STORED_UNLOCK);
    return { Rewards, ...attributeChanges(player), IllustratedItemInfo: itemInfo(book, entry) };
  });
};
