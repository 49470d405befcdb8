/*
 * Builds the tip card for a piece of equipment: a head, a scrolling body with sections and a bar
 * of actions. Alternatives such as known and unknown values, filled and empty sections or the
 * different actions are all built at once, and none is hidden here. PropEquipTipView and the
 * components of the enchant and suit sections get them by name and must switch between them.
 * Attribute lines aren't built in advance; the components receive factories for them.
 */
import type { Node } from '#engine/node';
import type { Label } from '#engine/widgets/label';
import { PropEquipTipView } from '#equipment/tip/PropEquipTipView';
import { PropEquipEnchantInfo, PropEquipSuitInfo, PropEquipSuitTipGridViewCell } from '#equipment/tip/sections';
import { languages } from '#framework/text/languages';
import { button, clickable } from '#kit/buttons';
import { heading, sheet } from '#kit/frames';
import { affixLine, emptyNote, explainButton } from '#kit/gear';
import { tipCard } from '#kit/itemTips';
import { scroll } from '#kit/lists';
import { attach, type Child, column, type Picture, row, space, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';

const lines = (): Node => column({ gap: 5, align: 'stretch' });
const section = (title: string, children: readonly Child[]): Node => column({ gap: 8, align: 'stretch' }, [heading(title), ...children]);
/**
 * Makes a new node for each call, since every hidden value needs its own placeholder in its own
 * place.
 */
const unknown = (): Node => label('? ? ?', { look: 'rim', colour: 'dim', size: 22 }).node;

/**
 * Keeps the base value and its addition in separate labels, so that the addition can have its own
 * colour and be changed alone. They share an inner row without a gap and read as one figure at the
 * right edge.
 */
function strength(icon: Picture, name: string) {
  const value = label('', { look: 'bold', size: 26 });
  const addition = label('', { look: 'bold', size: 22, colour: 'good' });
  const root = row({ w: 100, h: 54, grow: 1, bg: 'card', pad: [0, 14], gap: gap.s }, [
    sprite(icon, 32),
    label(name, { colour: 'soft', size: 22 }),
    space(),
    row({}, [value, addition]),
  ]);
  return { root, value, addition };
}

/**
 * Holds three contents under one heading: a lock note, a note for no enchantment, and the column
 * for the real lines. The component gets all three, and a factory that makes one line per call.
 */
function enchantSection(): PropEquipEnchantInfo {
  const lockNode = row({ gap: gap.s, justify: 'center' }, [sprite('lock', 26), emptyNote(languages.equip_enchant_lock)]);
  const emptyNode = emptyNote(languages.equip_none_enchant_property).node;
  const parentNode = lines();
  const root = section(languages.equip_enchant_property, [lockNode, emptyNode, parentNode]);
  return attach(root, PropEquipEnchantInfo, { lockNode, emptyNode, parentNode, attrPrefab: () => affixLine().node });
}

function suitCell(): Node {
  const titleLabel = label('', { look: 'bold' });
  const helpTipsNode = explainButton(38, { name: 'suitHelp' });
  const noneText = label('', { look: 'rim', size: 20 });
  const state = (bg: Picture, text: Label): Node => stack({ bg, pad: [2, 12] }, [text]);
  // The parts form two pairs. The suit's name or the note that it must be identified stands on the
  // left; the active or inactive tag stands on the right, with the space between them.
  const parts = {
    attrNode: row({ gap: gap.m }, [titleLabel, helpTipsNode]),
    unIdentifyNode: emptyNote('鉴定后可见').node,
    activateNode: state('tagGreen', label('已激活', { look: 'rim', size: 20 })),
    noneNode: state('tagGrey', noneText),
  };
  const root = row({ h: 54, bg: 'card', pad: [0, 14] }, [
    parts.attrNode,
    parts.unIdentifyNode,
    space(),
    parts.activateNode,
    parts.noneNode,
  ]);
  return attach(root, PropEquipSuitTipGridViewCell, { ...parts, noneText, titleLabel, helpTipsNode }).node;
}

function head() {
  // The frame and icon have no picture until the view supplies them.
  const qualityBg = sprite(null, 128);
  const propIcon = sprite(null, 84);
  const propLevelText = label('', { look: 'count', size: 24 });
  const level = row({}, [label('Lv.', { look: 'count', size: 20 }), propLevelText]);
  const nameText = label('', { look: 'graded', size: 32 });
  const scoreText = label('', { look: 'gold', size: 30 });
  const requireLevelText = label('', { look: 'rim', size: 22 });
  const unknowns = {
    level: unknown(),
    name: label(languages.equip_un_identity_name, { look: 'rim', size: 32 }).node,
    score: unknown(),
    required: unknown(),
  };
  // Takes the real value and its placeholder together, so the title stays in view whichever of
  // them is shown.
  const fact = (title: string, ...values: Child[]): Node => row({ gap: 10 }, [label(title, { colour: 'sky', size: 22 }), ...values]);
  const requireLevelRow = fact(languages.equip_wear_level, requireLevelText, unknowns.required);
  const lockNode = sprite('lock', 34).node;
  const unlockNode = sprite('lockGrey', 34, 34, { opacity: 150 }).node;
  // Both lock pictures lie on top of each other in one button, and the view shows the one that
  // fits the state.
  const lockBtn = clickable(stack({ name: 'lockBtn', w: 58, h: 58, bg: 'disc', self: 'start' }, [lockNode, unlockNode]));
  const root = row({ bg: 'night', pad: 10, gap: 18 }, [
    stack({ w: 128, h: 128 }, [qualityBg, propIcon, row({ pin: { right: 12, bottom: 6 } }, [level, unknowns.level])]),
    column({ grow: 1, gap: gap.xs, align: 'start' }, [
      nameText,
      unknowns.name,
      fact(languages.illustrated_score_title, scoreText, unknowns.score),
      requireLevelRow,
    ]),
    lockBtn,
  ]);
  // Known and unknown nodes are returned as two lists of four, so the caller can extend them and
  // have them switched as groups.
  return {
    root,
    known: [level, nameText.node, scoreText.node, requireLevelText.node],
    unknowns: Object.values(unknowns),
    parts: { qualityBg, propIcon, propLevelText, nameText, scoreText, requireLevelRow, requireLevelText, lockBtn, lockNode, unlockNode },
  };
}

export default () => {
  const top = head();
  const attack = strength('icon/broadsword/steel', '攻击');
  const hp = strength('icon/hearts/red', '生命');
  const attrAdapter = emptyNote('');
  // The attribute figures and the note beneath them form one node, which can then be swapped as a
  // whole with the unidentified note.
  const base = column({ align: 'stretch' }, [row({ gap: 8 }, [attack, hp]), attrAdapter]);
  const baseUnknown = emptyNote('鉴定后可见').node;
  const attrParent = lines();
  const attrEmptyParent = emptyNote(languages.equip_none_random_property).node;
  const suits = lines();
  const enchantInfo = enchantSection();
  // The component is attached to the whole section, heading included, but adds its cells only to
  // the inner column.
  const suitInfo = attach(section(languages.equip_suit_property, [suits]), PropEquipSuitInfo, {
    parentNode: suits,
    suitAttrPrefab: suitCell,
  });
  // The fixed height of 300 means that long equipment scrolls and doesn't push the action bar
  // down.
  const scrollView = scroll({ h: 300, gap: 14, pad: [2, 2, 6, 2], align: 'stretch', bounces: false }, [
    section('基础属性', [base, baseUnknown]),
    section(languages.illustrated_random_attr_info, [attrParent, attrEmptyParent]),
    enchantInfo,
    suitInfo,
  ]);
  // The keys have two uses: their order is the order in the bottom bar, and their names are the
  // parts that the view expects. A new action added here appears in the bar and is passed on
  // without further changes.
  const offers = {
    decomposeBtn: button('lose', languages.common_disment_name),
    pickUpBtn: button('main', languages.user_title_puton),
    identlyBtn: button('main', languages.equip_identity_single),
    notArriveLevelText: label('', { look: 'rim', colour: 'rose' }),
    pickedNode: row({ gap: gap.s }, [
      sprite('check', 30),
      label(languages.common_picking_text, { look: 'rim', size: 'big', colour: 'lime' }),
    ]),
  };
  const bottomBar = row({ justify: 'center', gap: 40 }, Object.values(offers));
  // The base figures join the head's known nodes and their note joins the unknown ones, giving two
  // groups of five. A value that identification should reveal has to be added to both.
  return view(tipCard({ w: 620 }, [top, sheet({ grow: 0 }, [scrollView]), bottomBar]), PropEquipTipView, {
    ...top.parts,
    identifiedNodes: [...top.known, base],
    unIdentlyNodes: [...top.unknowns, baseUnknown],
    atkNode: attack.root,
    attackNumText: attack.value,
    addAtkNumText: attack.addition,
    hpNode: hp.root,
    hpNumText: hp.value,
    addHpNumText: hp.addition,
    attrAdapter,
    scrollView,
    attrParent,
    attrEmptyParent,
    // The random attributes use lines with explanations turned off, unlike the enchant section,
    // which keeps the default.
    attrItemPrefab: () => affixLine({ explains: false }).node,
    enchantInfo,
    suitInfo,
    bottomBar,
    ...offers,
  });
};
