/*
 * Builds the window that shows how a refining attempt ended, together with the rows for the
 * attributes it changed. Winning and losing share one card, and the outcome selects the show above
 * it, the colours and the title's place in the tree. The rows are not built here: the view
 * receives an empty column and a factory for filling it.
 */
import { Label } from '#engine/widgets/label';
import { RefineAttrItem } from '#equipment/refine/RefineAttrItem';
import { RefineResultView } from '#equipment/refine/RefineResultView';
import { heading } from '#kit/frames';
import { attach, column, row, space } from '#kit/node';
import { prop } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { resultShow } from '#resources/Common/shows/result';
import { view } from '#resources/Common/view';
import { celebration } from '#resources/System/Team/pieces';

export function additionRow(): RefineAttrItem {
  const nameTxt = label('', { colour: 'sky' });
  const arrow = sprite('arrowRight', 24).node;
  const oldValTxt = label('', { look: 'rim', w: 120 });
  const newValTxt = label('', { look: 'rim', w: 120 });
  // The spacer pushes the values to the right, and their fixed width of 120 keeps the arrows of
  // several rows in line.
  const root = row({ h: 48, bg: 'night', pad: [0, 20], gap: gap.s }, [nameTxt, space(), oldValTxt, arrow, newValTxt]);
  return attach(root, RefineAttrItem, { nameTxt, oldValTxt, newValTxt, arrow });
}

/** The result of refining. It has no controls, so a tap anywhere closes it. */
export function refineResult(outcome: 'win' | 'lose'): RefineResultView {
  const isWon = outcome === 'win';
  const anvil = prop('anvil', 250);
  // The same anvil goes in as hero or loser, and the matching pair of motions is chosen for
  // appearing and idling.
  const crest = isWon
    ? resultShow({ win: '', hero: anvil }, m => ({ appear: m.win, idle: m.winIdle }))
    : resultShow({ lose: '', loser: anvil }, m => ({ appear: m.lose, idle: m.loseIdle }));
  // The show's title is found through the child named after the outcome, so that name must stay
  // equal to 'win' or 'lose'. The first label inside it is taken.
  const [title] = crest.node.child(outcome)!.getComponentsInChildren(Label);
  const oldLevelTxt = label('', { look: 'count', size: 100 });
  const newLevelTxt = label('', { look: 'count', size: 100, colour: isWon ? 'lime' : 'rose' });
  // Arrow and new level share a node, so they can be hidden together.
  const newLevelNode = row({ gap: gap.l }, [sprite('arrowRight', 56), newLevelTxt]);
  const attrParent = column({ gap: gap.s, align: 'stretch' });
  const descTxt = label('', { look: 'rim', colour: 'rose' });
  const card = column({ w: 600, bg: 'popup', pad: 26, gap: gap.m, align: 'stretch' }, [
    row({ gap: gap.l, justify: 'center' }, [label('精炼等级', { look: 'rim', size: 'big' }), oldLevelTxt, newLevelNode]),
    heading('装备格加成', { colour: isWon ? 'gold' : 'dim' }),
    attrParent,
    descTxt,
  ]);
  const parts = { crest, title, oldLevelTxt, newLevelTxt, newLevelNode, attrParent, descTxt, attrItemPrefab: () => additionRow().node };
  return view({ root: celebration([crest, card]) }, RefineResultView, parts);
}
