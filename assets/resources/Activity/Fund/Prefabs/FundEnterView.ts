/*
 * Builds the screen that lists the funds, one card for each. A card reuses `fundHeader` from the
 * fund screen, with its benefit and progress as the lines between title and time left. `card` goes
 * to the list as a factory, and the cell's component fills the texts and pictures, which start
 * empty.
 */
import { FundEnterGridViewCell, FundEnterView } from '#activities/packs/funds/FundEnterView';
import type { FundInfo } from '#activities/packs/funds/FundInstance';
import { Sprite } from '#engine/widgets/sprite';
import { clickable, redDot } from '#kit/buttons';
import { fullScreen } from '#kit/frames';
import { list } from '#kit/lists';
import { attach, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';
import { fundHeader } from '../pieces';

function card(): FundEnterGridViewCell {
  const benefitLabel = label('', { look: 'rim', size: 26 });
  const progressLabel = label('', { look: 'rim', size: 22 });
  const progressIcon = sprite(null, 32);
  // The benefit and the progress stand in a single row, so they count as one line of the header.
  // The icon and its number are grouped again to keep them closer together.
  const header = fundHeader([row({ gap: gap.l }, [benefitLabel, row({ gap: gap.xs }, [progressIcon, progressLabel])])]);
  const red = redDot({ right: 8, top: 8 });
  const root = stack({ h: 162, bg: 'night' }, [header, red]);
  const parts = { red, header, progressIcon, progressLabel, benefitLabel };
  // The whole card is the button, and its root also carries the background Sprite, which the cell
  // can replace with the fund's own picture.
  return attach(root, FundEnterGridViewCell, { ...parts, clickNode: clickable(root, 0.97), shortCutSp: root.need(Sprite) });
}

export default () => {
  const fundListView = list<FundInfo>(card, { grow: 1, gap: gap.m });
  return view(fullScreen('超值基金', { theme: 'funds', topBar: true, double: true }, [fundListView]), FundEnterView, { fundListView });
};
