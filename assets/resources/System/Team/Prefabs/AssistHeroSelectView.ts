/*
 * Builds the popup for choosing a hero to assist another. At the top the assisting hero stands at
 * the left with an arrow to the hero who is helped; below are the attributes, the grid of
 * candidates and the assist button. heroCell makes both the large cell at the top and the cells of
 * the grid. The fields of parts are placed in the layout and then passed to the view as they are.
 */
import { languages } from '#framework/text/languages';
import { AssistHeroItem, AssistHeroSelectView } from '#heroes/team/assist/AssistHeroSelectView';
import type { HeroData } from '#heroes/team/HeroData';
import type { AttrRow } from '#heroes/team/widgets/HeroAttrItem';
import { buttonParts, iconButton } from '#kit/buttons';
import { daemonHeroCell } from '#kit/daemons';
import { popup } from '#kit/frames';
import { heroAttrRow, heroFace } from '#kit/heroes';
import { grid, list } from '#kit/lists';
import { attach, column, edges, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { stars } from '#kit/stars';
import { view } from '#resources/Common/view';
import { halo } from '#resources/System/Team/pieces';

/**
 * Makes a square cell with its markers laid over the face. The defaults suit the grid; the large
 * cell at the top uses 132 and turns isShowMask off.
 */
function heroCell(w = 108, isShowMask = true): AssistHeroItem {
  // The order of the keys is the order of drawing, since the cell takes its children from
  // Object.values: the face must stay first and the selection frame last. Stars scale with the
  // cell, so 108 gives 21.6, rounded to 22, and 132 gives 26.
  const parts = {
    face: heroFace(w),
    maskNode: stack({ bg: 'veil', pin: edges, hidden: true }, [sprite('check', 48)]),
    levelTxt: label('', { look: 'count', size: 22, pin: { right: 8, top: 4 } }),
    starListView: stars(Math.round(w * 0.2), { pin: { bottom: -4 } }),
    inBattleNode: stack({ bg: 'tagGreen', pad: [0, 6], pin: { left: -4, top: 0 }, hidden: true }, [
      label(languages.hero_is_selected_txt, { look: 'rim', size: 20 }),
    ]),
    assistHeroNode: heroFace(44, { pin: { left: -2, top: -2 }, hidden: true }),
    selectedNode: sprite('chosen', w, w, { hidden: true }).node,
  };
  // isShowMask is passed apart from parts because everything in parts becomes a child of the cell,
  // and a flag is no node.
  return attach(stack({ w, h: w }, Object.values(parts)), AssistHeroItem, { ...parts, isShowMask });
}

export default () => {
  const assist = buttonParts('main', languages.assist_btn_name, { w: 230, h: 74 });
  // Each entry here becomes a field of the view. The grid's factory wraps heroCell in a function
  // without parameters, so nothing the grid passes can replace the default size or flag.
  const parts = {
    toAssistHeroItem: daemonHeroCell(132),
    assistHeroItem: heroCell(132, false),
    targetNameTxt: label('', { look: 'title', size: 28 }),
    heroNameTxt: label('', { look: 'title', size: 28 }),
    attrListView: list<AttrRow>(() => heroAttrRow(), { h: 98, bg: 'well' }),
    heroListView: grid<HeroData>(() => heroCell(), {
      pin: { left: 8, right: 8, top: 8, bottom: 8 },
      gap: 12,
      cellGap: 10,
      selectable: true,
    }),
    emptyNode: label('还没有可以助战的英雄', { colour: 'soft' }).node,
    helpBtn: iconButton('question', { disc: 'blue', w: 52, pin: { right: 0, top: 0 } }),
  };
  // The help button is pinned to the corner, which keeps it from pushing the two heroes off
  // centre.
  const pair = row({ gap: 40, justify: 'center', pad: [8, 0, 0, 0] }, [
    column({ w: 140, gap: 10 }, [parts.assistHeroItem, parts.heroNameTxt]),
    stack({ w: 64, h: 64 }, [halo(170, 'gold'), sprite('arrowRight', 52)]),
    column({ w: 140, gap: 10 }, [parts.toAssistHeroItem, parts.targetNameTxt]),
    parts.helpBtn,
  ]);
  // The note for an empty list shares a stack with the grid, so the popup keeps its height
  // whichever of the two is shown.
  const frame = popup(languages.assist_title_name, {}, [
    pair,
    parts.attrListView,
    stack({ h: 290, bg: 'paper' }, [parts.heroListView, parts.emptyNode]),
    stack({ h: 74 }, [assist]),
  ]);
  return view(frame, AssistHeroSelectView, { ...parts, assistBtn: assist.button, assistBtnTxt: assist.caption });
};
