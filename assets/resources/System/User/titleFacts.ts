/*
 * Lays out what is shown of a single title, for list cells and for the title being worn, and
 * returns the component that holds the parts.
 */
import type { Area } from '#kit/node';
import { attach, column, row } from '#kit/node';
import { titleBadge } from '#kit/portraits';
import { label } from '#kit/show';
import { gap } from '#kit/theme';
import { TitleFacts } from '#social/titles/TitleFacts';

/**
 * The labels are made up front, so an attribute beyond this number has no label to go to.
 */
const MOST_ATTRIBUTES = 3;

/** The badge with its source below, and the title's attributes beside them. */
export function titleFacts({ isDark = false, ...area }: Area & { isDark?: boolean } = {}): TitleFacts {
  const badge = titleBadge({ w: 190, h: 68 });
  const getTypeLabel = label('', { colour: isDark ? 'sky' : 'soft', size: 20, w: 230 });
  const attrLabels = Array.from({ length: MOST_ATTRIBUTES }, () =>
    label('', { look: 'bold', colour: isDark ? 'lime' : 'good', size: 'small' }),
  );
  // `isDark` was taken out of `area` above and doesn't reach the row. Keys in `area` come last and
  // win over those before them.
  const root = row({ gap: gap.m, ...area }, [column({}, [badge, getTypeLabel]), column({ align: 'start', gap: 2 }, attrLabels)]);
  return attach(root, TitleFacts, { badge, getTypeLabel, attrLabels });
}
