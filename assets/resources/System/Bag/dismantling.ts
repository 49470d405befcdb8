/*
 * Builds the popup in which the player ticks qualities to dismantle, above a cancel and a confirm
 * button. `dismantleWindow` makes its toggles with `qualityToggle` and returns the frame next to
 * the parts, so the caller attaches its own view and decides what the ticks and buttons do.
 */
import { pictureAt } from '#engine/assets/picture';
import { Toggle } from '#engine/widgets/toggle';
import { DISMANTLE_QUALITIES } from '#equipment/dismantle/DismantleView';
import { qualityName } from '#equipment/gear/showPiece';
import { languages } from '#framework/text/languages';
import { button } from '#kit/buttons';
import { popup, sheet } from '#kit/frames';
import { attach, type Child, row, stack, wrap } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';

/**
 * The `Toggle` sits on the whole row and not on the small box. Both marks lie in one 38 by 38
 * stack, so the ticked mark appears exactly where the other one was.
 */
function qualityToggle(quality: number): Toggle {
  const offMark = sprite('checkBox', 38).node;
  const onMark = sprite('checkBoxOn', 38).node;
  const bg = pictureAt(`System/Props/Textures/Tips/AttrQuality/${quality}`);
  const root = row({ w: 182, h: 64, bg, gap: gap.m, justify: 'center' }, [
    stack({ w: 38, h: 38 }, [offMark, onMark]),
    label(qualityName(quality), { look: 'rim' }),
  ]);
  return attach(root, Toggle, { offMark, onMark, transition: 'none' });
}

/** The window in which the first `count` qualities can be ticked. */
export function dismantleWindow(count: number, above: readonly Child[]) {
  // The toggles keep the order of `DISMANTLE_QUALITIES`: the toggle at index 2 stands for the
  // quality at index 2. A `count` of 0 gives no toggles, and one beyond the list's length gives
  // just the whole list.
  const toggles = DISMANTLE_QUALITIES.slice(0, count).map(qualityToggle);
  const cancelBtn = button('other', languages.common_cancel);
  const confirmBtn = button('lose', languages.common_disment_name);
  const frame = popup('一键分解', { theme: 'forge', motto: '化旧为新' }, [
    sheet({ grow: 0, pad: 18, gap: 16 }, [
      ...above,
      wrap({ columns: 3, gap: gap.m }, toggles),
      label('佩戴中、已锁定或未鉴定的不会被分解', { colour: 'soft', size: 'small' }),
    ]),
    row({ justify: 'center', gap: 40 }, [cancelBtn, confirmBtn]),
  ]);
  return { frame, parts: { toggles, cancelBtn, confirmBtn } };
}
