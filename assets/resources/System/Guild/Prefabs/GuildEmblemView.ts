/*
 * Builds the popup for choosing a guild logo: a large preview, two tabs with a grid each, and a
 * confirm button. logos() makes a grid whose cells come from logoCell(), and both grids use the
 * same cell script and data type. The preview, the tab group and the grids all go to the view,
 * which ties a choice in a grid to the preview.
 */
import { theme } from '#art/scenes/themes';
import { pictureAt } from '#engine/assets/picture';
import { languages } from '#framework/text/languages';
import { button } from '#kit/buttons';
import { popup, tabbed } from '#kit/frames';
import { closeHint } from '#kit/itemTips';
import { grid } from '#kit/lists';
import { attach, edges, node, stack } from '#kit/node';
import { scenePath } from '#kit/scenes';
import { sprite } from '#kit/show';
import { tabs } from '#kit/tabs';
import { GuildEmblemItemView, GuildEmblemView, type IGuildLogoItemData } from '#modes/guild/logo/GuildEmblemView';
import { view } from '#resources/Common/view';
import { guildLogo } from '../logo';

/**
 * The logo is 40 smaller than its cell, which leaves room for the frame and the tick: a cell of
 * 185 holds a logo of 145, one of 136 a logo of 96.
 */
function logoCell(size: number): GuildEmblemItemView {
  const logoItemView = guildLogo(size - 40);
  // Frame and tick come after the logo in the stack, so they are drawn over it once shown.
  const selectFrame = node({ pin: edges, bg: 'chosen', hidden: true });
  const tickNode = sprite('check', 40, 40, { pin: { right: 2, bottom: 2 }, hidden: true }).node;
  const root = stack({ w: size, h: size, bg: 'card' }, [logoItemView, selectFrame, tickNode]);
  return attach(root, GuildEmblemItemView, { logoItemView, selectFrame, tickNode });
}
const logos = (columns: number, size: number) =>
  grid<IGuildLogoItemData>(() => logoCell(size), { grow: 1, columns, gap: 10, cellGap: 10, selectable: true });

export default () => {
  const logoItemView = guildLogo(190);
  // The order of the tabs, style before emblem, matches the order of the two grids given to tabbed
  // below.
  const strip = tabs([languages.guild_style, languages.guild_emblem]);
  // Both grids come out nearly equal in width: three cells of 185 with two gaps of 10 take 575,
  // four cells of 136 with three gaps take 574.
  const styleListView = logos(3, 185);
  const emblemListView = logos(4, 136);
  const fixBtn = button('main', '确定', { w: 240, self: 'center' });
  const frame = popup('', { h: 930 }, [
    stack({ h: 250, bg: pictureAt(scenePath('banner', theme('hall', '#b42c34', null))) }, [
      sprite('glow', 300, 200, { tint: 'gold', opacity: 170 }),
      logoItemView,
    ]),
    tabbed(strip, {}, [styleListView, emblemListView]),
    fixBtn,
    closeHint(),
  ]);
  return view(frame, GuildEmblemView, {
    titleLabel: frame.title,
    tabGroup: strip.group,
    logoItemView,
    styleListView,
    emblemListView,
    fixBtn,
  });
};
