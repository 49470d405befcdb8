/*
 * Builds the window for a team that has fallen: the defeat crest, the ways to grow stronger, and a
 * choice between retreat and revival for gems. The crest and the two rows are built first, then
 * stacked under the veil in one column, and TeamDefeatView receives the parts that change or can
 * be pressed.
 */
import { TeamDefeatView } from '#heroes/team/teamLevel/TeamDefeatView';
import { button, buttonFace, clickable } from '#kit/buttons';
import { overTheFight, waysToGrow } from '#kit/modes';
import { attach, column, row, stack } from '#kit/node';
import { goodsFrame, label, sprite } from '#kit/show';
import { pb } from '#protocol/pb';
import { appearClip } from '#resources/Common/shows/entrance';
import { resultShow } from '#resources/Common/shows/result';
import { largeWindow } from '#resources/Common/view';
import { bubble } from '#resources/System/Team/pieces';

export default () => {
  const spine = resultShow({ lose: '全军覆没' });
  const ways = waysToGrow();
  const priceTxt = label('', { look: 'rim', size: 26 });
  const resurgenceTip = bubble('原地满血复活', { pin: { top: -62 } });
  // Put together by hand on a button's face, because it holds a caption, a gem and a price. It
  // becomes pressable through the clickable call at the end.
  const revive = row({ name: 'revive', w: 250, h: 82, bg: buttonFace('main'), pad: [0, 0, 6, 0], gap: 6, justify: 'center' }, [
    label('复活', { look: 'button', size: 28 }),
    sprite(goodsFrame(pb.PROP_ID.PROP_ID_GEM), 40),
    priceTxt,
  ]);
  const returnBtn = button('other', '撤退休整', { w: 250, h: 82 });
  // The padding of 56 and the column's gap of 24 leave 80 above the buttons, enough for the bubble
  // that starts 62 above the revive button.
  const pieces = [ways.root, row({ gap: 40, pad: [56, 0, 0, 0] }, [returnBtn, stack({}, [revive, resurgenceTip])])];
  // The crest goes in here and is not placed in the column directly; what comes back stands above
  // the rows.
  const { veil, team, head } = overTheFight(spine);
  const root = largeWindow(column({ w: 660, gap: 24 }, [veil, head, ...pieces]));
  return attach(root, TeamDefeatView, {
    spine,
    team,
    ...ways.parts,
    priceTxt,
    resurgenceTip,
    returnBtn,
    resurgenceBtn: clickable(revive),
    openingClip: appearClip(root, 'TeamDefeatView1_appear', pieces, { delay: 0.45, step: 0.15 }),
  });
};
