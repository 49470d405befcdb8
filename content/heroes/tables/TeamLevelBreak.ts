import { table } from '#content/table';
import { talentAttribute, upTo } from '../growth';

const tops = [30, 45, 72, 100];

export default table(
  'TeamLevelBreak',
  upTo(tops.length - 1).map(index => ({
    BreakIndex: index,
    BreakRange: { Min: tops[index - 1], Max: tops[index] },
    BreakAttrInfos: [talentAttribute('attack', 2 * index), talentAttribute('hp', 2 * index), talentAttribute('damage', index)],
  })),
  { unique: 'BreakIndex', texts: { 'BreakAttrInfos.AttrType': 'team_level_break_view_attr_extra_' } },
);
