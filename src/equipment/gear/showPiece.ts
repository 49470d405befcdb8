/*
 * Fills widgets with what is known about a piece: its item view with lock and level, and its name
 * in the style of its quality.
 */
import type { Label } from '#engine/widgets/label';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { setQualityLabelWithOutLine } from '#framework/util/qualityLabels';
import type { PropItemView } from '#items/widget/PropItemView';
import type { PropItemViewConfig } from '#items/widget/PropItemViewConfig';
import type { EquipPropData } from './EquipPropData';

/** Shows a piece of equipment with its lock and level; an unidentified one has neither. Hides the widget if there is no piece. */
export function showPiece(
  view: PropItemView,
  piece: EquipPropData | null | undefined,
  config?: PropItemViewConfig,
  withLevel = true,
): void {
  view.setNodeActive(!!piece);
  // The caller's config is spread last, so it can turn the count back on.
  view.show(piece, { disableCountNum: true, ...config });
  if (!piece) return;
  if (!piece.getIsIdentify()) {
    // Returns before lock and level are touched, so neither is set for an unidentified piece.
    void view.activeUnIdentifilyEffect(true);
    return;
  }
  void view.activeLockEffect(piece.getIsLock());
  void view.activeEquipLevelLabel(withLevel, piece.getEquipmentLevel());
}

/**
 * The quality becomes part of the text's key: 3 reads `hero_quality_3`.
 */
export const qualityName = (quality: number): string => languages[`hero_quality_${quality}`];

export function showPieceName(label: Label, piece: EquipPropData): void {
  label.string = Formatter.formatText(languages.equip_tip_name, qualityName(piece.getQuailty()), piece.getPropName());
  setQualityLabelWithOutLine(label, piece.getQuailty());
}
