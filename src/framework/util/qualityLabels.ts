import type { TextWidget } from '#engine/widgets/textWidget';
import { isOverseas } from '#settings/runtime';
import { COMMON_QUALITY_COLOR, COMMON_QUALITY_OUTLINE_COLOR, QualityColor } from '../lists/qualityColours';

type MaybeLabel = TextWidget | null | undefined;

function setColour(label: MaybeLabel, colour: number | undefined): void {
  if (label && colour !== undefined) label.colour = colour;
}

/** Sets a label's colour by quality, from `COMMON_QUALITY_COLOR`. */
export function setQualityLabel(label: MaybeLabel, quality: number): void {
  setColour(label, COMMON_QUALITY_COLOR[quality]);
}
/** Sets a label's colour by quality, from `QualityColor`. */
export function setQualityLabelWithColor(label: MaybeLabel, quality: number): void {
  setColour(label, QualityColor[quality]);
}
/** Sets a label's colour by quality, and its outline's if there is one. */
export function setQualityLabelWithOutLine(label: MaybeLabel, quality: number): void {
  setColour(label, COMMON_QUALITY_COLOR[quality]);
  const rim = COMMON_QUALITY_OUTLINE_COLOR[quality];
  if (label?.outline && rim !== undefined) label.outline = { ...label.outline, colour: `#${rim.toString(16).padStart(6, '0')}` };
}

/** Sets a label in the body font with an outline, in the overseas edition only. */
export function setSystemFontAndOutline(label: MaybeLabel): void {
  if (!label || !isOverseas()) return;
  label.look = { ...label.look, face: 'body', weight: 700, rim: label.outline ?? { colour: '#000000', width: 2 } };
}
