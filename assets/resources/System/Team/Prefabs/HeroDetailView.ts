/*
 * Builds the hero detail screen in layers: a stage with the hero, an empty panel for pages, and
 * the pager on top, with a bar of five tabs below. sign and levelButton return their root together
 * with the parts inside, so the layout can use the one and the components the others. Two
 * components divide the nodes: HeroInfoView on the stage gets what depicts the hero, while
 * HeroDetailView gets the tabs, the panel, the pager and two of the awakening buttons.
 * HeroInfoView must be attached first, because the other receives it as a field.
 */
import { Sprite } from '#engine/widgets/sprite';
import { languages } from '#framework/text/languages';
import { HeroDetailView } from '#heroes/team/detail/HeroDetailView';
import { HeroInfoView } from '#heroes/team/detail/HeroInfoView';
import { clickable } from '#kit/buttons';
import { figure } from '#kit/figure';
import { fullScreen } from '#kit/frames';
import { heroPageHeight, powerBand } from '#kit/heroes';
import { attach, column, edges, free, node, type Picture, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { stars } from '#kit/stars';
import { footBar, tab, tabs } from '#kit/tabs';
import { view } from '#resources/Common/view';
import { halo, heroPager, sparkle } from '#resources/System/Team/pieces';
import { StageHalf } from '#ui/views/Half';

const FIGURE_SIZE = 330;

/** A round sign with a word below it. */
function sign(picture: Picture | null = null, text = '', bg: Picture = 'disc') {
  // With a null picture the sprite starts blank. The type, role and element signs are made this
  // way, and HeroInfoView gets their image and word to fill in.
  const image = sprite(picture, 40);
  const word = label(text, { look: 'rim', size: 20, pin: { bottom: -14 } });
  return { root: stack({ w: 62, h: 62, bg }, [image, word]), image, word };
}
function levelButton(picture: Picture, text: string) {
  // Just the root is kept, since picture and word are fixed for these buttons. What changes later
  // is the level in the corner, added next.
  const { root } = sign(picture, text, 'discGold');
  const level = label('', { look: 'count', size: 24, pin: { right: -4, top: -6 } });
  root.add(level.node);
  // Starts inactive, so an awakening button stays out of sight until something switches it on
  // through the button or level handed out.
  root.active = false;
  return { root, level, button: clickable(root) };
}

export default () => {
  const type = sign();
  const role = sign();
  const element = sign();
  const awakening = levelButton('icon/crystal-ball/purple', '觉醒');
  const skillAwakening = levelButton('icon/spell-book/purple', '技能觉醒');
  const elementAwakening = levelButton('icon/magic-swirl/blue', '元素觉醒');
  const power = powerBand({ pin: { bottom: 0 } });
  const body = figure(0, FIGURE_SIZE, { name: 'figure', pin: { bottom: 76 } });
  // Spread whole into HeroInfoView below, so the keys must match its fields. The type, role and
  // element signs are kept out because their parts go in under other names.
  const info = {
    pedestal: sprite(null, 380, 130, { pin: { bottom: 18 } }),
    portrait: sprite(null, 400, 500, { opacity: 26, tint: 'night', pin: { right: -50, bottom: 0 } }),
    qualityImg: sprite(null, 88),
    nameTxt: label('', { look: 'graded', size: 44 }),
    levelTxt: label('', { look: 'count', size: 30 }),
    statusTxt: label('', { look: 'rim', size: 20, colour: 'lime' }),
    ungetTxt: label('尚未获得', { look: 'rim', size: 30, colour: 'dim', pin: { bottom: 6 } }),
    starListView: stars(36),
    upgradeSpine: sparkle(560, { pin: { bottom: 230 } }),
  };
  const name = column({ align: 'start' }, [
    row({ gap: 12 }, [
      info.nameTxt,
      row({ bg: 'tag', pad: [0, 12], gap: 2 }, [label('Lv.', { look: 'count', size: 20, colour: 'gold' }), info.levelTxt]),
      info.statusTxt,
    ]),
    info.starListView,
  ]);
  const frontView = free({ pin: edges }, [
    node({ w: 560, h: 104, bg: 'band', opacity: 165, pin: { left: -90, top: -2 } }),
    row({ gap: 10, pin: { left: 0, top: 0 } }, [info.qualityImg, name]),
    column({ gap: 20, pin: { right: 2, top: 8 } }, [type, role, element]),
    column({ gap: 22, pin: { left: 12, top: 116 } }, [awakening, skillAwakening, elementAwakening]),
    power,
    info.ungetTxt,
  ]);
  const pager = heroPager({ pin: { left: 0, right: 0, bottom: 86 } });
  const light = halo(560, 'cream', { pin: { bottom: 240 }, opacity: 110 });
  // The lower edge stops 4 above the room of a hero page, which leaves that part of the screen to
  // the panel. Children go from back to front: the faint portrait and the light, then pedestal and
  // figure, then the sparkle, and the texts and signs over them.
  const stage = free({ pin: { ...edges, bottom: heroPageHeight + 4 } }, [
    info.portrait,
    light,
    info.pedestal,
    body,
    info.upgradeSpine,
    frontView,
  ]);
  // Spans the whole area, stage included, and starts empty. In the frame it stands between stage
  // and arrows, so its content covers the hero but not the pager.
  const panel = free({ pin: edges });
  // The titles come from the keys hero_tab_title_1 to hero_tab_title_5. Tab indexes start at 0, so
  // tabs[0], whose dot becomes exclusiveRedDot, is the one titled by hero_tab_title_1. Reordering
  // the numbers would put that dot on another page's tab.
  const pageTabs = tabs(
    [1, 2, 3, 4, 5].map(n => languages[`hero_tab_title_${n}`]),
    { make: (text, box) => tab(text, { ...box, w: 80, h: 70 }), gap: 4, pin: footBar },
  );
  // Has the same box as the stage, so that the pager lines up with the hero. It is a layer of its
  // own because inside the stage it would lie under the panel.
  const arrows = free({ pin: { ...edges, bottom: heroPageHeight + 4 } }, [pager]);
  // Both layers need the component: with it on one alone, the pager and the hero could end up in
  // different places.
  for (const half of [stage, arrows]) attach(half, StageHalf, {});
  const frame = fullScreen('', { theme: 'heroes', topBar: true, double: true, untitled: true, pad: [8, 14, 94, 14] }, [
    free({ grow: 1 }, [stage, panel, arrows]),
    pageTabs,
  ]);

  // Needs the finished frame, because scenery is the Sprite on the frame's backdrop child. The
  // lookup assumes that this child exists, and a frame without one would throw here. signTxts
  // follows the order type, role, element, the same as the three images.
  const heroInfoView = attach(stage, HeroInfoView, {
    ...info,
    frontView,
    figure: body,
    figureBtn: clickable(body, 1),
    powerNode: power.root,
    powerTxt: power.value,
    typeImg: type.image,
    positionImg: role.image,
    featureImg: element.image,
    signTxts: [type.word, role.word, element.word],
    elementBtn: elementAwakening.button,
    elementLevelTxt: elementAwakening.level,
    scenery: frame.root.child('backdrop')!.need(Sprite),
  });
  return view(frame, HeroDetailView, {
    closeBtn: frame.closeBtn,
    heroInfoView,
    pager,
    panel,
    tabGroup: pageTabs.group,
    exclusiveRedDot: pageTabs.tabs[0].dot,
    awakeingInfoBtn: awakening.button,
    awakeingInfoTxt: awakening.level,
    skillAwakeInfoBtn: skillAwakening.button,
    skillAwakeInfoText: skillAwakening.level,
  });
};
