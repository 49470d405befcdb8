/*
 * Builds one line of an exclusive skill list, with name and description on the left and a rise
 * plate and explain button on the right.
 */
import { Sprite } from '#engine/widgets/sprite';
import { ExclusiveSkillItem } from '#equipment/exclusive/cells';
import { explainButton } from '#kit/gear';
import { attach, node, row, space } from '#kit/node';
import { label, sprite } from '#kit/show';
import { darkPlate } from '#kit/smallParts';
import { gap } from '#kit/theme';

export default () => {
  const skillRightDescText = label('', { look: 'bold', size: 20 });
  // The plate is passed as its Sprite component, while its text is a part of its own. The
  // highlight is pinned, so it takes no room in the row.
  const parts = {
    highLightBg: node({ bg: 'card', opacity: 190, pin: { left: 8, right: 8, top: 2, bottom: 4 } }),
    skillNameText: label('', { look: 'bold', size: 22, colour: 'power' }),
    skillDescText: label('', { colour: 'soft', size: 20 }),
    skillRightDescImg: row(darkPlate, [sprite('rise', 20), skillRightDescText]).need(Sprite),
    skillRightDescText,
    detailBtn: explainButton(38),
  };
  const { highLightBg, skillNameText, skillDescText, skillRightDescImg, detailBtn } = parts;
  // The highlight comes first, so that it lies behind the texts.
  const root = row({ h: 47, pad: [0, 14, 0, 18], gap: gap.m }, [
    highLightBg,
    skillNameText,
    skillDescText,
    space(),
    skillRightDescImg,
    detailBtn,
  ]);
  return attach(root, ExclusiveSkillItem, parts);
};
