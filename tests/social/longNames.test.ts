/*
 * Gives players, guilds and servers very long names and checks that the rows of several lists
 * still hold their texts and buttons. `lengthenNames` changes the peer's data before the client
 * enters. `crowdedIn` then measures the rows that are shown and returns a readable line for each
 * fault, so an empty list means that everything fits.
 */
import { afterEach, expect, it } from 'vitest';
import type { Node } from '#engine/node';
import { guildsOf } from '#peer/guild/Guilds';
import { Profile } from '#peer/handlers/player';
import type { Player } from '#peer/Player';
import { pb } from '#protocol/pb';
import { endGame, Game } from '../play/Game';
import { typeID } from '../play/steps';
import { enterWithActivities } from '../shop/play';

afterEach(endGame);

const name = '风中的狮子王之一二三';

/** Gives everybody the longest names: players, their guilds and their servers. */
function lengthenNames(player: Player): void {
  player.part(Profile).name = name;
  for (const { brief } of player.server.simulatedPlayers)
    Object.assign(brief, { Name: name, ServerName: '晨曦大陆1024服', ServerIndex: 1024 });
  for (const guild of guildsOf(player.server)) guild.name = '晨曦骑士团第一营';
}

/**
 * Climbs from the node through its parents. A node counts as within itself, and running out of
 * parents gives false.
 */
const isWithin = (node: Node | null, outer: Node): boolean => !!node && (node === outer || isWithin(node.parent, outer));

/** What lies over something else in these rows, or sticks out of them at a side. */
async function crowdedIn(rows: readonly { node: Node }[]): Promise<string[]> {
  const [{ areaOf }, { lettersOf }, { TextWidget }, { Button }] = await Promise.all([
    import('#ui/helpers/areaOf'),
    import('../play/watch/Sight'),
    import('#engine/widgets/textWidget'),
    import('#engine/widgets/button'),
  ]);
  const faults = rows.flatMap(({ node: row }) => {
    const { left, right } = areaOf(row);
    // Hidden or empty texts take no room that a player could see.
    const texts = row.getComponentsInChildren(TextWidget).filter(text => text.isRunning && text.string);
    const buttons = row.getComponentsInChildren(Button).filter(button => button.isRunning && button.node !== row);
    const things = [
      ...texts.map(text => ({ what: text.string, node: text.node, ...lettersOf(text) })),
      ...buttons.map(({ node }) => ({ what: node.name || 'button', node, ...areaOf(node) })),
    ];
    return things.flatMap((a, i) => {
      // Only later things are compared, so each pair is judged once.
      const covered = things.slice(i + 1).filter(b => {
        // The overlap is the smaller right edge minus the larger left edge. Things from 0 to 50
        // and from 40 to 90 share 50 - 40 = 10; a negative result means a gap between them.
        const width = Math.min(a.right, b.right) - Math.max(a.left, b.left);
        const height = Math.min(a.top, b.top) - Math.max(a.bottom, b.bottom);
        // Lines touch each other, since their boxes are higher than their letters.
        return width > 1 && height > 6 && !isWithin(a.node, b.node) && !isWithin(b.node, a.node);
      });
      // One unit of tolerance is left at each side. Only the sides are checked, not the top and
      // bottom of the row.
      return [...(a.left < left - 1 || a.right > right + 1 ? [`${a.what} sticks out`] : []), ...covered.map(b => `${a.what} on ${b.what}`)];
    });
  });
  // A list without rows counts as a fault; otherwise a page that failed to fill would pass. Equal
  // faults from several rows are reported once.
  return rows.length ? [...new Set(faults)] : ['no rows'];
}

it('the longest names leave everything in its row', async () => {
  const game = await enterWithActivities({ before: lengthenNames });
  const faults: Record<string, string[]> = {};
  await game.open('GuildBossRankMainView');
  // The page gets a moment to fill and lay out its rows before they are measured.
  await game.run(1);
  faults.boss = await crowdedIn(game.shown((await import('#modes/guild/boss/ranks/rankRows')).GuildBossSelfRankItemView));
  await game.close();
  await game.open('RankMainView', { rankType: pb.USER_RANK_TYPE.USER_RANK_TYPE_DRAGON_NEST });
  await game.run(1);
  faults.dragons = await crowdedIn(game.shown((await import('#social/rank/RankInfoItemView')).RankInfoItemView));
  await game.close();
  await game.open('ActivityQiXiView');
  await game.open('ActivityQiXiLeaderView');
  await game.run(1);
  const { ActivityQiXiLeaderGridViewCell } = await import('#activities/lotteries/wishes/ActivityQiXiLeaderView');
  faults.wishes = await crowdedIn(game.shown(ActivityQiXiLeaderGridViewCell));
  expect(faults).toEqual({ boss: [], dragons: [], wishes: [] });

  const { peer, storage } = game;
  // The list of a player's roles is shown before entering, so the game is started anew with the
  // same peer and storage and stops at the server choice.
  const again = await Game.start({ peer, storage });
  await typeID(again);
  await again.read('丰穗原');
  await again.tap('点击换区');
  await again.run(2);
  await again.tap('我的角色');
  await again.read(name);
  expect(await crowdedIn(again.shown((await import('#launch/servers/ServerItemViews')).ServerUserItemView))).toEqual([]);
});
