/*
 * Builds the awakening page of a hero: attack and health, a banner with the level, the list of
 * attributes and a row of actions. The three large buttons, the tip and the glow share the last
 * row, and the view decides which of them to show.
 */
import { themes } from '#art/scenes/themes';
import { languages } from '#framework/text/languages';
import { HeroAwakeningView } from '#heroes/team/awakening/HeroAwakeningView';
import type { AttrRow } from '#heroes/team/widgets/HeroAttrItem';
import { atkHp, heroAttrRow, heroPage } from '#kit/heroes';
import { list } from '#kit/lists';
import { attach, row, stack } from '#kit/node';
import { banner } from '#kit/scenes';
import { label } from '#kit/show';
import { largeButton } from '#resources/System/Team/growthPage';
import { halo } from '#resources/System/Team/pieces';

export default () => {
  const goBtn = largeButton('main', languages.go_to_awakening_btn_txt);
  // The list and the empty note lie in the same stack, so the view should show one or the other.
  const parts = {
    atkHpView: atkHp(),
    attrListView: list<AttrRow>(() => heroAttrRow(3), { pin: { left: 6, right: 6, top: 6, bottom: 6 } }),
    emptyTxt: label(languages.awakening_empty_tips, { colour: 'dim', size: 22 }).node,
    tipsTxt: label('', { look: 'rim', colour: 'rose' }),
    goBtn,
    getBtn: largeButton('main', languages.hero_upgrade_btn_get),
    elementBtn: largeButton('main', '元素觉醒'),
    awakeBtnNode: halo(130, 'gold', { pin: {}, opacity: 150 }).node,
  };
  // Stretches the round glow sideways, from 130 to 390, so that it spreads behind a wide button
  // while its height stays.
  parts.awakeBtnNode.scaleX = 3;
  // The banner has no figure, since the hero himself stands above it.
  const head = banner({ ...themes.awakening, figure: null }, { h: 150, subtitle: '唤醒沉睡的力量' });
  head.title.fontSize = 36;
  // In the bottom row the glow is the first child, so that it is drawn behind the tip and the
  // buttons.
  const root = heroPage([
    parts.atkHpView,
    head,
    stack({ grow: 1, bg: 'well' }, [parts.attrListView, parts.emptyTxt]),
    row({ h: 90, justify: 'center' }, [parts.awakeBtnNode, parts.tipsTxt, goBtn, parts.getBtn, parts.elementBtn]),
  ]);
  // levelTxt is the banner's own title label. Whatever the view writes there replaces the title of
  // the theme.
  return attach(root, HeroAwakeningView, { ...parts, levelTxt: head.title });
};
