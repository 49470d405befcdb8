import { button } from '#kit/buttons';
import { popup, tabbed } from '#kit/frames';
import { closeHint } from '#kit/itemTips';
import { grid } from '#kit/lists';
import { attach, edges, node, stack } from '#kit/node';
import { sprite } from '#kit/show';
import { tabs } from '#kit/tabs';
import { GuildEmblemItemView, GuildEmblemView, type IGuildLogoItemData } from '#modes/guild/logo/GuildEmblemView';
import { view } from '#resources/Common/view';
import { guildLogo } from '../logo';

function logoCell(): GuildEmblemItemView {
  const logoItemView = guildLogo(96);
  const selectFrame = node({ pin: edges, bg: 'chosen', hidden: true });
  const tickNode = sprite('check', 40, 40, { pin: { right: 2, bottom: 2 }, hidden: true }).node;
  const root = stack({ w: 136, h: 136, bg: 'card' }, [logoItemView, selectFrame, tickNode]);
  return attach(root, GuildEmblemItemView, { logoItemView, selectFrame, tickNode });
}
const logos = () => grid<IGuildLogoItemData>(logoCell, { grow: 1, columns: 4, gap: 10, cellGap: 10, selectable: true });

export default () => {
  const [logoItemView, strip, styleListView, emblemListView] = [guildLogo(160), tabs(['盾面', '纹章']), logos(), logos()];
  const fixBtn = button('gold', '确定', { w: 240, self: 'center' });
  const frame = popup('', { h: 930 }, [
    stack({ h: 200, bg: 'night' }, [sprite('glow', 300, 200, { tint: 'gold', opacity: 170 }), logoItemView]),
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
