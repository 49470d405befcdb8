/*
 * Builds the popup where guild boss buffs are bought, with a tip above a list of offers. Each
 * offer shows an attribute disc, a description and, at the right, one of three states. The list
 * creates rows through offer, and GuildBossBuffInfoItem receives the parts, looks and frames it
 * needs to switch a row between states.
 */
import { Sprite } from '#engine/widgets/sprite';
import { languages } from '#framework/text/languages';
import { buttonParts, costLine } from '#kit/buttons';
import { popup, sheet } from '#kit/frames';
import { closeHint } from '#kit/itemTips';
import { list } from '#kit/lists';
import { attrDisc } from '#kit/lobby';
import { attach, column, edges, frameOf, node, row, space, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap, letters } from '#kit/theme';
import type { GuildBossBuffBuyData } from '#modes/guild/boss/data/buffs';
import { GuildBossBuffInfoItem } from '#modes/guild/boss/entry/buffItems';
import { GuildBossAddBuffView } from '#modes/guild/boss/entry/GuildBossAddBuffView';
import { view } from '#resources/Common/view';

function offer(): GuildBossBuffInfoItem {
  const levelText = label('', { look: 'rim', size: 20, pin: { bottom: -8 } });
  // The level label is placed inside the disc, where its pin hangs it 8 below the bottom edge, and
  // is also passed to the item by name.
  const disc = attrDisc(80, [levelText]);
  const buffDescText = label('', { look: 'bold', size: 26, align: 'left' });
  const add = buttonParts('main', '', { small: true });
  const costItem = costLine({ size: 34 });
  // This record serves twice: its values are the stacked children and its keys are the names of
  // the item's parts. Renaming a key therefore means renaming the field in the item class too.
  // Only addNode starts visible.
  const states = {
    addNode: column({ gap: 2 }, [costItem, add]),
    lockNode: column({ hidden: true }, [sprite('lock', 40), label('更高难度解锁', { colour: 'soft', size: 'small' })]),
    maxLevelNode: stack({ bg: 'tagGold', pad: [4, 16], hidden: true }, [label(languages.guild_boss_max_level, { look: 'rim', size: 22 })]),
  };
  const bgNode = node({ bg: 'card', pin: edges });
  // The background comes first and is pinned to the edges, so it lies behind the other children.
  // The fixed width of 140 for the states keeps the right side steady, whichever of them shows.
  const root = row({ h: 120, pad: [0, 16], gap: gap.l }, [bgNode, disc, buffDescText, space(), stack({ w: 140 }, Object.values(states))]);
  // The item gets both text looks and both button frames at creation, so it can change a row's
  // appearance without building new nodes.
  return attach(root, GuildBossBuffInfoItem, {
    ...disc.parts,
    ...states,
    levelText,
    buffDescText,
    bgNode,
    costItem,
    heldLook: letters.rim,
    offeredLook: letters.bold,
    addBtn: add.button,
    addBtnText: add.caption,
    addBtnImage: add.root.need(Sprite),
    addSpriteFrame: frameOf('smallGold'),
    upgradeSpriteFrame: frameOf('smallGold'),
  });
}

export default () => {
  // offer is passed uncalled, because the list decides when it needs a row.
  const buffListView = list<GuildBossBuffBuyData>(offer, { h: 608 });
  const frame = popup(languages.guild_boss_hero_up, { theme: 'guildBoss', motto: '众志成城' }, [
    label(languages.guild_boss_add_buff_tip, { colour: 'sky', size: 22 }),
    sheet({ grow: 0 }, [buffListView]),
    closeHint(),
  ]);
  return view(frame, GuildBossAddBuffView, { buffListView });
};
