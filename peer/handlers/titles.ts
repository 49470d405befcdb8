/*
 * Gives titles out as loot or by team level, and lets the player list, wear and take off what he
 * owns. All of this works on the player's Titles part: `gained` maps a title to its end time and
 * new mark, and `chosen` holds the title to wear, or 0. The title worn also feeds its attributes
 * into the heroes' strength.
 */
import { allTitles } from '#content/social/titles';
import { pb } from '#protocol/pb';
import type { Handlers } from '../Handlers';
import type { Player } from '../Player';
import { ensure } from '../refuse';
import { changeHeroInfo } from '../rules/heroInfos';
import { Team } from '../rules/Team';
import { NO_END, ownsTitle, Titles, wornTitle } from '../rules/Titles';
import { row } from '../tables';
import { ensureFeature } from './tasks';

const Status = pb.USER_TITLE_STATUS;

/** Gives a title. If it is limited in time and already owned, its time is extended. */
function grantTitle(player: Player, PropID: number, times = 1): void {
  const { Duration } = row('UserTitle', { PropID });
  const titles = player.part(Titles);
  // A title that ran out while chosen is taken off first, so that gaining it again doesn't put it
  // on by itself. This must come before `gained` gets the new end time.
  if (titles.chosen === PropID && !ownsTitle(player, PropID)) titles.chosen = 0;
  // Extends from whichever is later, now or the old end. With a Duration of 100 given twice at
  // 1000, an old end of 1500 becomes 1700, while one of 800 becomes 1200.
  const from = Math.max(player.now, titles.gained.get(PropID)?.endTime ?? 0);
  titles.gained.set(PropID, { endTime: Duration === NO_END ? NO_END : from + Duration * times, isNew: true });
}

function statusOf(player: Player, id: number): pb.USER_TITLE_STATUS {
  if (!ownsTitle(player, id)) return Status.USER_TITLE_STATUS_EXPIRED;
  return wornTitle(player) === id ? Status.USER_TITLE_STATUS_PUT_ON : Status.USER_TITLE_STATUS_UNLOCKED;
}

export default (handlers: Handlers): void => {
  handlers.onGive([pb.PROP_TYPE.PROP_TYPE_ATTRIBUTE_TITLE], (loot, _, player) => {
    grantTitle(player, loot.PropID ?? 0, loot.Value);
    player.setRedDot(pb.RED_DOT_TYPE.RED_DOT_TYPE_USER_TITLE, 1);
    return [loot];
  });
  handlers.strengthen(player => {
    const PropID = wornTitle(player);
    return PropID ? { attributes: row('UserTitle', { PropID }).TitleAttr } : undefined;
  });

  handlers.on(pb.GetUserTitleListInfoReq, (_, { player }) => {
    const { gained } = player.part(Titles);
    // Titles that come with a team level are handed out only when the list is asked for. The check
    // of `gained` keeps them from being granted again with each request.
    for (const { id, level } of allTitles) if (level && level <= player.part(Team).level && !gained.has(id)) grantTitle(player, id);
    // Built before the marks are cleared below, so a title is reported as new just once.
    const infos = [...gained].map(([PropID, { endTime, isNew }]) => ({
      PropID,
      IsNew: isNew,
      EndTime: endTime,
      Status: statusOf(player, PropID),
    }));
    for (const title of gained.values()) title.isNew = false;
    return { Titles: infos };
  });
  handlers.on(pb.UserTitlePutOnReq, ({ PropID }, { player }) => {
    ensureFeature(player, pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_USER_TITLE);
    ensure(ownsTitle(player, PropID));
    player.part(Titles).chosen = PropID;
    return { HeroPowerInfo: changeHeroInfo(player) };
  });
  handlers.on(pb.UserTitlePutOffReq, (_, { player }) => {
    player.part(Titles).chosen = 0;
    return { HeroPowerInfo: changeHeroInfo(player) };
  });
};
