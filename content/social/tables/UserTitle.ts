/*
 * Turns each title into a row, with its days as seconds: 7 days become 604,800.
 */
import { table } from '#content/table';
import { allTitles } from '../titles';

/**
 * Stands for a title without an end, which is one whose `days` is missing or 0.
 */
const FOR_GOOD = -1;

export default table(
  'UserTitle',
  allTitles.map(({ id, days, bonuses }) => ({
    PropID: id,
    IsRelease: true,
    Duration: days ? days * 86_400 : FOR_GOOD,
    ResID: id,
    TitleAttr: bonuses.map(([AttrType, Value]) => ({ AttrType, Value })),
  })),
  { unique: 'PropID', refs: { PropID: 'PropList.PropID' }, texts: { PropID: 'user_title_get_' } },
);
