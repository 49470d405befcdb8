import { attach, stack } from '#kit/node';
import { sprite } from '#kit/show';
import { GuildLogoItemView } from '#modes/guild/logo/GuildLogoItemView';

/** A guild's logo, `w` wide and a tenth higher. `change(style, emblem)` fills it. */
export function guildLogo(w: number): GuildLogoItemView {
  const h = Math.round(w * 1.1);
  const styleSp = sprite(null, w, h);
  const emblemSp = sprite(null, Math.round(w * 0.58), undefined, { pin: { top: Math.round(w * 0.22) } });
  return attach(stack({ w, h }, [styleSp, emblemSp]), GuildLogoItemView, { styleSp, emblemSp });
}
