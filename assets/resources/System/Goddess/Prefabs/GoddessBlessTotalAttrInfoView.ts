/*
 * Builds the popup that sums up the attributes from worn and collected blessings. Each heading is
 * followed by an empty column for rows and a note for the case without any, and the view fills the
 * columns through rowPrefab.
 */
import { GoddessBlessTotalAttrInfoView } from '#heroes/growth/goddess/GoddessBlessTotalAttrInfoView';
import { attributePair } from '#kit/attributes';
import { heading, popup, sheet } from '#kit/frames';
import { emptyNote } from '#kit/gear';
import { column } from '#kit/node';
import { view } from '#resources/Common/view';
import { COLLECTED_TITLE, WORN_TITLE } from '../blessings';

export default () => {
  const lineUpAttrParent = column({ align: 'stretch' });
  const collectAttrParent = column({ align: 'stretch' });
  // Neither note is hidden at the start, so the view has to hide a note when its column gets rows.
  const emptyLineUp = emptyNote('尚未佩戴祝福').node;
  const emptyCollect = emptyNote('合成祝福后获得').node;
  const frame = popup('属性总览', { theme: 'goddess', motto: '祝福全体英雄' }, [
    sheet({ grow: 0 }, [heading(WORN_TITLE), lineUpAttrParent, emptyLineUp, heading(COLLECTED_TITLE), collectAttrParent, emptyCollect]),
  ]);
  return view(frame, GoddessBlessTotalAttrInfoView, {
    lineUpAttrParent,
    collectAttrParent,
    emptyLineUp,
    emptyCollect,
    // Returns a new node on each call, so one prefab can serve both columns.
    rowPrefab: () => attributePair().node,
  });
};
