import { ExclusiveSkillItem } from '#equipment/exclusive/cells';
import { explainButton } from '#kit/gear';
import { attach, node, row, space } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';

export default () => {
  const parts = {
    highLightBg: node({ bg: 'card', opacity: 190, pin: { left: 8, right: 8, top: 2, bottom: 4 } }),
    skillNameText: label('', { look: 'bold', size: 22, colour: 'power' }),
    skillDescText: label('', { colour: 'soft', size: 20 }),
    skillRightDescImg: sprite('rise', 22),
    skillRightDescText: label('', { look: 'rim', size: 20 }),
    detailBtn: explainButton(38),
  };
  const { highLightBg, skillNameText, skillDescText, skillRightDescImg, skillRightDescText, detailBtn } = parts;
  const root = row({ h: 47, pad: [0, 14, 0, 18], gap: gap.m }, [
    highLightBg,
    skillNameText,
    skillDescText,
    space(),
    row({}, [skillRightDescImg, skillRightDescText]),
    detailBtn,
  ]);
  return attach(root, ExclusiveSkillItem, parts);
};
