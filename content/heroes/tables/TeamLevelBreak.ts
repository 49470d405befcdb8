import { table } from '#content/table';
import { talentAttribute, upTo } from '../growth';

/** Caps of the team's level. Each break raises the cap to the next one. */
const levelCaps = [30, 45, 72, 100];

export default table(
  'TeamLevelBreak',
  upTo(levelCaps.length - 1).map(index => ({
    BreakIndex: index,
    BreakRange: { Min: levelCaps[index - 1], Max: levelCaps[index] },
    BreakAttrInfos: [talentAttribute('attack', 2 * index), talentAttribute('hp', 2 * index), talentAttribute('damage', index)],
  })),
  { unique: 'BreakIndex', texts: { 'BreakAttrInfos.AttrType': 'team_level_break_view_attr_extra_' } },
);
