/*
 * Builds one skill row, with the level over the corner of the icon and a wrapping description
 * beside it; pictures and texts start empty for AwakeningSkillNode to fill.
 */
import { AwakeningSkillNode } from '#heroes/team/awakening/awakeningRows';
import { attach, row, stack } from '#kit/node';
import { label, rich, sprite } from '#kit/show';

export function awakeningSkill(): AwakeningSkillNode {
  const iconBg = sprite(null, 96);
  const sign = sprite(null, 84);
  const lvTxt = label('', { look: 'count', size: 24, pin: { right: 6, bottom: 2 } });
  const desc = rich('', { size: 20, colour: 'white', wrap: true, lineHeight: 27, grow: 1, w: 300 });
  const root = row({ bg: 'well', pad: 12, gap: 14 }, [stack({ w: 96, h: 96 }, [iconBg, sign, lvTxt]), desc]);
  return attach(root, AwakeningSkillNode, { iconBg, icon: sign, lvTxt, desc });
}
