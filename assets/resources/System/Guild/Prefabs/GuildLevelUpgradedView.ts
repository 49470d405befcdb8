/*
 * Builds the window that celebrates a new guild level: the logo in front of rays and glow, a
 * ribbon, and a panel with the old and new level and the privileges gained. The texts that depend
 * on the guild start empty and are filled through `GuildLevelUpgradedView`. The three big pieces
 * are both the content of the column and the targets of the entrance clip.
 */
import { languages } from '#framework/text/languages';
import { heading, ribbon } from '#kit/frames';
import { list } from '#kit/lists';
import { attach, column, edges, node, row, stack } from '#kit/node';
import { label, rich, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { closeLine, darkBackdrop, prizeGlow } from '#kit/triumphs';
import { GuildLevelUpgradedItem, GuildLevelUpgradedView } from '#modes/guild/levels/GuildLevelUpgradedView';
import { appearClip } from '#resources/Common/shows/entrance';
import { largeWindow, view } from '#resources/Common/view';
import { guildLogo } from '../logo';

/**
 * The band comes first in the stack, so it lies behind the text, and its pin to the edges makes it
 * as large as the row. The item gets it as a part and can switch it for each row.
 */
function privilegeRow(): GuildLevelUpgradedItem {
  const bgNode = node({ pin: edges, bg: 'band' });
  const desc = rich('', { look: 'bold', size: 28, wrap: true, w: 540, align: 'center', lineHeight: 34 });
  return attach(stack({ pad: [9, 0] }, [bgNode, desc]), GuildLevelUpgradedItem, { bgNode, desc });
}

export default () => {
  const logoItemView = guildLogo(240);
  const guildName = label('', { look: 'gold', size: 40 });
  const beforeLevel = label('', { look: 'count', size: 56 });
  const newLevel = label('', { look: 'count', size: 92, colour: 'lime' });
  // A row with one line is 34 plus twice 9, so 52 high. Three rows and two gaps of 6 make 168,
  // which fits in 188.
  const privilegeListView = list<string>(privilegeRow, { h: 188, gap: 6 });
  // Stands in the same column as the list and is not hidden here, so the view must decide which of
  // the two is seen.
  const emptyNode = label(languages.guild_level_upgraded_no_privilege, { look: 'rim' }).node;
  const pieces = [
    stack({ h: 270 }, [
      prizeGlow(),
      sprite('rays', 620, 620, { pin: {}, tint: 'gold' }),
      sprite('glow', 500, 500, { pin: {}, tint: 'gold' }),
      logoItemView,
    ]),
    ribbon(label(languages.guild_level_upgraded_title, { look: 'title', size: 44 }), { w: 480, h: 88 }),
    column({ w: 600, bg: 'popup', pad: 24, gap: gap.m, align: 'stretch' }, [
      column({ gap: gap.xs }, [guildName, row({ gap: gap.l }, [beforeLevel, sprite('arrowRight', 52), newLevel])]),
      heading(languages.guild_level_upgraded_privilege, { colour: 'gold' }),
      privilegeListView,
      emptyNode,
      label(languages.guild_level_upgraded_privilege_tips, { colour: 'dim', size: 'small' }),
    ]),
  ];
  const content = column({ gap: gap.l }, pieces);
  // Needs the same nodes that `content` holds, hence the shared `pieces` array: a piece added
  // there is both laid out and passed to the clip.
  const showAnimation = appearClip(content, 'GuildLevelUpgradeView_appear', pieces, { step: 0.15 });
  const parts = { showAnimation, logoItemView, guildName, beforeLevel, newLevel, privilegeListView, emptyNode };
  return view({ root: largeWindow(column({ gap: gap.s }, [darkBackdrop(), content, closeLine()])) }, GuildLevelUpgradedView, parts);
};
