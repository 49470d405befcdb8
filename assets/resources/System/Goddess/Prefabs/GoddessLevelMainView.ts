/*
 * Builds the popup for raising the goddess: a banner, a sheet with base, stage and arena
 * attributes, and the cost with the upgrade button. The two base rows are fixed, while the stage
 * and arena columns start empty and are filled with rows from itemPrefab. Level and stage upgrades
 * share one button with two captions.
 */
import { GoddessLevelItemView, GoddessLevelMainView } from '#heroes/growth/goddess/GoddessLevelMainView';
import { buttonFace, clickable, costLine } from '#kit/buttons';
import { heading, popup, sheet } from '#kit/frames';
import { emptyNote } from '#kit/gear';
import { attach, column, edges, free, node, row, space, stack } from '#kit/node';
import { banner } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { darkPlate } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { view } from '#resources/Common/view';

/**
 * The striped background exists in each row and is merely hidden when isStriped is false, so a
 * view can change the striping later without rebuilding the row.
 */
function attributeRow(isStriped = false): GoddessLevelItemView {
  const bg = node({ bg: 'card', pin: edges, hidden: !isStriped });
  const attrName = label('', { colour: 'soft' });
  const attrValue = label('', { look: 'bold', w: 110 });
  const rightValue = label('', { look: 'bold' });
  // The arrow and the new value share one plate, so hiding right removes both at once when there
  // is no next value to compare.
  const right = row({ ...darkPlate, w: 130, justify: 'center' }, [sprite('arrowRight', 20), rightValue]);
  const root = row({ h: 44, pad: [0, 20], gap: gap.s }, [bg, attrName, space(), attrValue, right]);
  return attach(root, GoddessLevelItemView, { bg, attrName, attrValue, right, rightValue });
}

export default () => {
  const head = banner('goddess', { h: 200, subtitle: '女神的力量庇佑全体英雄' });
  // The result of add is kept as effectParent. The holder is only 1 by 1 and pinned 130 from the
  // left, so it serves as an anchor point for an effect and takes no room in the banner.
  const effectParent = head.root.add(free({ w: 1, h: 1, pin: { left: 130 } }));
  const baseAtkItem = attributeRow();
  // Only the second base row is striped, which makes the pair alternate.
  const baseHpItem = attributeRow(true);
  const elementParent = column({ align: 'stretch' });
  const arenaParent = column({ align: 'stretch' });
  // Both empty notes start visible beside their empty columns, so they must be hidden once rows
  // are added.
  const emptyElement = emptyNote('升阶后获得').node;
  const emptyArena = emptyNote('暂无加成').node;
  // Both captions lie in the same stack inside the button, so the view must show one and hide the
  // other.
  const [levelUpNode, stageUpNode] = ['升级', '升阶'].map(text => label(text, { look: 'button', size: 'big' }).node);
  const levelUpBtn = clickable(stack({ w: 260, h: 76, bg: buttonFace('main'), pad: [0, 0, 6, 0] }, [levelUpNode, stageUpNode]));
  levelUpBtn.isCD = false;
  const costItem = costLine({ size: 40 });
  const nextCanLevelUpText = label('', { look: 'rim', colour: 'rose', h: 40 });
  const maxTip = label('女神已达到最高等级', { look: 'gold', size: 30 }).node;
  const frame = popup('女神像', {}, [
    head,
    sheet({ gap: 8, grow: 0 }, [
      heading('基础属性'),
      column({ align: 'stretch' }, [baseAtkItem, baseHpItem]),
      heading('阶位加成'),
      elementParent,
      emptyElement,
      heading('竞技场加成'),
      arenaParent,
      emptyArena,
    ]),
    column({ gap: gap.s }, [costItem, nextCanLevelUpText, levelUpBtn, maxTip]),
  ]);
  // The banner's title doubles as the text for the stage level, so it has no wording of its own
  // here.
  return view(frame, GoddessLevelMainView, {
    stageLevelText: head.title,
    effectParent,
    baseAtkItem,
    baseHpItem,
    // Called without an argument, so new rows start unstriped. It returns the node, as a prefab
    // function must, while the two fixed rows are passed as item views.
    itemPrefab: () => attributeRow().node,
    elementParent,
    emptyElement,
    arenaParent,
    emptyArena,
    costItem,
    levelUpBtn,
    levelUpNode,
    stageUpNode,
    maxTip,
    nextCanLevelUpText,
  });
};
