/*
 * Builds the hero page for exclusive equipment: attack and health at the top, an attribute list in
 * the middle, and a strip with three slots at the bottom. pieceSlot builds the exclusive equipment
 * slot as a component of its own, and the default export sets it beside the daemon and assist
 * slots. The nodes then go to ExclusiveView under its field names. Labels start without text and
 * some nodes start hidden, so the page says little until that component fills it.
 */
import { ExclusiveEquipmentButton } from '#equipment/exclusive/ExclusiveEquipmentButton';
import { ExclusiveView } from '#equipment/exclusive/ExclusiveView';
import { languages } from '#framework/text/languages';
import type { AttrRow } from '#heroes/team/widgets/HeroAttrItem';
import { button, clickable, redDot } from '#kit/buttons';
import { daemonButton } from '#kit/daemons';
import { pieceFace, pieceGrades } from '#kit/exclusive';
import { assistSlot, atkHp, heroAttrRow, heroPage } from '#kit/heroes';
import { list } from '#kit/lists';
import { attach, type Child, column, row, stack } from '#kit/node';
import { prop } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';

/**
 * Shared by the slots and by the boxes of the examples above them, so a change here moves both
 * rows together.
 */
const SLOT_SIZE = 120;
/**
 * Also shared by both rows. Neighbouring centres lie 120 + 70 = 190 apart in each, as long as no
 * caption widens its slot's column.
 */
const SLOT_GAP = 70;

const captioned = (slot: Child, text: string) => column({ gap: gap.xs }, [slot, label(text, { look: 'rim', size: 22 })]);

function pieceSlot(): ExclusiveEquipmentButton {
  const addNode = sprite('plus', 50).node;
  const lockNode = sprite('lock', 50).node;
  const grades = pieceGrades();
  const redDotItem = redDot();
  const wornItem = pieceFace(SLOT_SIZE, grades.marks, { hidden: true });
  // Order is depth: the worn piece, once shown, covers the plus and the lock, and the red dot
  // stays above them.
  const root = stack({ name: 'exclusiveSlot', w: SLOT_SIZE, h: SLOT_SIZE, bg: 'slotNight' }, [addNode, lockNode, wornItem, redDotItem]);
  return attach(root, ExclusiveEquipmentButton, {
    clickBtn: clickable(root),
    addNode,
    lockNode,
    wornItem,
    levelText: grades.level,
    stageText: grades.stage,
    redDotItem,
  });
}

export default () => {
  const atkHpView = atkHp();
  const daemonBtn = daemonButton(SLOT_SIZE);
  const assistBtn = assistSlot(SLOT_SIZE);
  const exclusiveEquipBtn = pieceSlot();
  // The daemon button goes in bare, while the other two slots are wrapped in a column with their
  // caption. The component still gets the bare slots, not the columns.
  const functionBtnNode = row({ gap: SLOT_GAP }, [
    daemonBtn,
    captioned(assistBtn, languages.assist_btn_name),
    captioned(exclusiveEquipBtn, languages.exclusive_equip_btn_name),
  ]);
  // Lies in the same 160 high stack as the slots, so it starts hidden to keep from covering them.
  const getBtn = button('main', languages.hero_upgrade_btn_get, { w: 240, hidden: true });
  const attrListView = list<AttrRow>(() => heroAttrRow(), { grow: 1 });
  const emptyTips = label('', { colour: 'dim', size: 22, pin: { bottom: 28 }, hidden: true });
  // Each example stands above the slot that it is for.
  const examples = [prop('egg', 116), prop('flag', 136), prop('anvil', 104)].map(example =>
    row({ w: SLOT_SIZE, justify: 'center' }, [example]),
  );
  // As children of the label, the examples appear and vanish with emptyTips and need no switch of
  // their own.
  emptyTips.node.add(row({ gap: SLOT_GAP, align: 'end', pin: { bottom: 44 } }, examples));
  const root = heroPage([
    atkHpView,
    column({ grow: 1, bg: 'well', pad: 8, align: 'stretch' }, [attrListView, emptyTips]),
    stack({ h: 160 }, [functionBtnNode, getBtn]),
  ]);
  return attach(root, ExclusiveView, {
    atkHpView,
    functionBtnNode,
    daemonBtn,
    assistBtn,
    exclusiveEquipBtn,
    getBtn,
    attrListView,
    emptyTips,
  });
};
