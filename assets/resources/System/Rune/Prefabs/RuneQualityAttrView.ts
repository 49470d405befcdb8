/*
 * Builds the resonance popup with a head line and one section for each entry of RUNE_QUALITIES.
 * Each section shows the quality's icon and name beside an empty column. Those columns go to the
 * view as attrParents, to be filled there.
 */
import { RUNE_QUALITIES } from '#equipment/runes/RuneConst';
import { RuneQualityAttrView } from '#equipment/runes/RuneQualityAttrView';
import { languages } from '#framework/text/languages';
import { popup, sheet } from '#kit/frames';
import { emptyNote } from '#kit/gear';
import { column, row, space } from '#kit/node';
import { runePicture } from '#kit/runes';
import { label, sprite } from '#kit/show';
import { gap, quality, toQuality } from '#kit/theme';
import { view } from '#resources/Common/view';

export default () => {
  const qualityActiveAttrText = label('', { look: 'graded', size: 28, w: 560 });
  // The columns are made first and in the order of RUNE_QUALITIES, because sections picks them by
  // the same index. An entry at index 2 therefore has its attributes in attrParents[2].
  const attrParents = RUNE_QUALITIES.map(() => column({ w: 300, align: 'stretch' }));
  const sections = RUNE_QUALITIES.map((grade, i) =>
    row({ h: 116, bg: 'well', pad: [0, 30, 0, 18], gap: gap.m }, [
      sprite(runePicture(`QualityIcon/${grade}`), 84),
      label(languages[`hero_quality_${grade}`], { look: 'rim', size: 28, colour: quality[toQuality(grade)].light }),
      space(),
      attrParents[i],
    ]),
  );
  const head = sheet({ grow: 0, gap: gap.xs, align: 'center' }, [qualityActiveAttrText, emptyNote('以品质最低的一枚符文为准')]);
  return view(popup('符文共鸣', { gap: 8 }, [head, ...sections]), RuneQualityAttrView, { attrParents, qualityActiveAttrText });
};
