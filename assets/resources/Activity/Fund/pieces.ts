/*
 * Holds the pieces that fund screens share: the header words, a ladder row and the entry button.
 * Each function builds its nodes and attaches the component that drives them. Pictures and texts
 * start empty because they depend on the fund.
 */
import { FundHeader } from '#activities/packs/funds/FundHeader';
import { FundItemGridViewCell } from '#activities/packs/funds/FundItemGridViewCell';
import { SingleFundItem } from '#activities/packs/funds/fundEntries';
import { ladderRow } from '#kit/ladder';
import { attach, type Child, column, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { entryParts } from '#resources/System/Menu/entry';

/** The words at the left of a fund's picture: its title, the `lines`, the time left. */
export function fundHeader(lines: readonly Child[], beside?: Child): FundHeader {
  // The title is a picture, as is the index beside it, which stays hidden unless the component has
  // one to show. `beside` comes last on that line and may be left out.
  const titleImg = sprite(null, 214, 62);
  const indexTypeSp = sprite(null, 92, 36, { hidden: true });
  const leftTimeLabel = label('', { look: 'rim', size: 21, colour: 'lime' });
  const root = column({ pin: { left: 24 }, gap: gap.xs, align: 'start' }, [
    row({ gap: gap.s }, [titleImg, indexTypeSp, beside]),
    ...lines,
    leftTimeLabel,
  ]);
  return attach(root, FundHeader, { titleImg, indexTypeSp, leftTimeLabel });
}

export function fundLevel(): FundItemGridViewCell {
  // Made here so that the same sprite can be placed in the row and handed to the cell as `iconSp`.
  const iconSp = sprite(null, 44);
  const { root, parts } = ladderRow({ icon: iconSp });
  return attach(root, FundItemGridViewCell, { ...parts, iconSp });
}

/** A button that opens a fund from another screen. */
export function fundEntry(activityTypeName?: SingleFundItem['activityTypeName']): SingleFundItem {
  const { root, menuBtn, redDotItemView } = entryParts('icon/gold-stack/gold', '基金');
  const parts = { clickNode: menuBtn, targetNode: root, red: redDotItemView };
  // The component sits on an outer stack, so `targetNode` can be hidden while the node that
  // carries the component stays active. Without a name the key is left out altogether, not passed
  // as undefined; an empty text counts as no name too.
  return attach(stack({}, [root]), SingleFundItem, { ...parts, ...(activityTypeName && { activityTypeName }) });
}
