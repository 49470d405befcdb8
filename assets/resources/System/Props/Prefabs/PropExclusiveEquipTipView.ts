/*
 * Builds the tip card for a piece of exclusive equipment: its picture with name and level beside
 * it, above a sheet of attributes. Both texts and the attribute column start out empty and are
 * handed to the view class together with the two sprites taken from the face, so the view fills
 * them by reference.
 */
import { PropExclusiveEquipTipView } from '#equipment/exclusive/PropExclusiveEquipTipView';
import { pieceFace } from '#kit/exclusive';
import { heading, sheet } from '#kit/frames';
import { tipCard } from '#kit/itemTips';
import { column, row } from '#kit/node';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';

export default () => {
  const face = pieceFace(128);
  const equipNameText = label('', { look: 'rim', size: 32 });
  const equipLevelText = label('', { colour: 'sky' });
  const attrParent = column({ h: 152, align: 'stretch' });
  const card = tipCard({}, [
    row({ gap: 18 }, [face, column({ gap: gap.s, align: 'start' }, [equipNameText, equipLevelText])]),
    sheet({ grow: 0 }, [heading('装备属性'), attrParent]),
  ]);
  return view(card, PropExclusiveEquipTipView, {
    equipQualityBg: face.qualityBg,
    equipIcon: face.icon,
    equipNameText,
    equipLevelText,
    attrParent,
  });
};
