/*
 * Builds the treasure page from top to bottom: a banner with the offer, a progress bar for the
 * level, the two-track ladder of rewards, and a foot with the task and claim buttons. The ladder
 * calls `level` for its rows. Pictures that the view may replace are gathered under `art`, apart
 * from the working parts.
 */
import type { Rung } from '#activities/common/Ladder';
import { AdventureTreasureItemView, AdventureTreasureMainView } from '#activities/packs/treasure/AdventureTreasureMainView';
import { Sprite } from '#engine/widgets/sprite';
import { languages } from '#framework/text/languages';
import { button, helpButton } from '#kit/buttons';
import { bar } from '#kit/controls';
import { hubPage } from '#kit/hubs';
import { ladderBoard, ladderRow } from '#kit/ladder';
import { attach, column, row, space, stack } from '#kit/node';
import { banner, writeOn } from '#kit/scenes';
import { goodsFrame, label, sprite } from '#kit/show';
import { countdown } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { pb } from '#protocol/pb';
import { HelpID } from '#ui/lists/HelpID';

/**
 * Makes one rung of the ladder. Its free ground, paid ground and plate go into `art` under the
 * names that the item view uses.
 */
function level(): AdventureTreasureItemView {
  const { root, parts, freeGround, payGround, plate } = ladderRow({ plate: { w: 64, h: 64 }, size: 28 });
  return attach(root, AdventureTreasureItemView, { ...parts, art: { diban4: freeGround, diban5: payGround, tipImg: plate } });
}

export default () => {
  const tittleImg = sprite(null, 214, 62);
  const cdTimeView = countdown();
  const payBtn = button('main', languages.adventure_treasure_unlock_high_text, { w: 230, h: 60 });
  // Has the same height as `payBtn` and follows it in the column, so one can take the other's
  // place without moving the banner's text. It starts hidden, as the page opens with the offer.
  const payimage = row({ h: 60, gap: gap.s, hidden: true }, [
    sprite('check', 36),
    label('高级宝藏已解锁', { look: 'rim', colour: 'gold' }),
  ]);
  // The percentage is fixed text, and the label is not passed to the view, so a change of the real
  // worth has to be made here too.
  const benefit = stack({ bg: 'tagRed', pad: [2, 12] }, [label('1500%', { look: 'count', size: 28, colour: 'gold' })]);
  const head = banner('dragonNest', { h: 200 });
  const words = [row({ gap: gap.s }, [tittleImg, benefit, helpButton(HelpID.ADVENTURE_TREASURE, { w: 44 })]), cdTimeView, payBtn, payimage];
  // Written on the banner's root with a left pin, which keeps the words at the side of the
  // picture.
  writeOn(head.root, column({ pin: { left: 24 }, gap: gap.s, align: 'start' }, words));

  const levelLabel = label('', { look: 'count', size: 34 });
  const exp = bar(350, { h: 28, colour: 'gold' });
  const buyLevelBtn = button('other', languages.adventure_treasure_buy_level_name, { small: true, w: 140, h: 52 });
  // The level disc, badge and bar stay at the left; `space()` moves the buy button to the right
  // edge.
  const progress = row({ h: 80, bg: 'night', pad: [0, 14], gap: gap.m }, [
    stack({ w: 64, h: 64, bg: 'discGold' }, [levelLabel]),
    sprite(goodsFrame(pb.PROP_ID.PROP_ID_ADVENTURE_BADGE), 40),
    exp,
    space(),
    buyLevelBtn,
  ]);

  // The headings follow the columns of a rung: free track, level, paid track.
  const board = ladderBoard<Rung>(level, [languages.adventure_treasure_normal_text, '等级', languages.adventure_treasure_high_text]);
  const taskBtn = button('main', languages.adventure_treasure_go_name, { small: true, w: 100 });
  const claimAllBtn = button('take', languages.mail_claim_all, { w: 220 });
  const way = label(languages.adventure_treasure_task_name, { look: 'rim', size: 22 });
  const foot = row({ h: 66, gap: gap.m, pad: [0, 8] }, [way, taskBtn, space(), claimAllBtn]);
  // `tittleBtn` is the sprite on the pay button's own node, so replacing that picture changes the
  // button's face.
  return attach(hubPage([head, progress, board, foot], { gap: gap.s }), AdventureTreasureMainView, {
    listView: board.listView,
    claimAllBtn,
    payBtn,
    payimage,
    taskBtn,
    buyLevelBtn,
    cdTimeView,
    levelLabel,
    expLabel: exp.label,
    expBar: exp.bar,
    art: { banner: head.picture, diban1: board.freeGround, diban2: board.payGround, tittleBtn: payBtn.node.need(Sprite), tittleImg },
  });
};
