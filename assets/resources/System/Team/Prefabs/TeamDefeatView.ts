import { TeamDefeatView } from '#heroes/team/teamLevel/TeamDefeatView';
import { button, clickable } from '#kit/buttons';
import { heading } from '#kit/frames';
import { attach, column, type Picture, row, stack } from '#kit/node';
import { goodsFrame, label, sprite } from '#kit/show';
import { pb } from '#protocol/pb';
import { entrance } from '#resources/Common/shows/entrance';
import { resultShow } from '#resources/Common/shows/result';
import { bubble } from '#resources/System/Team/pieces';
import type { BaseButton } from '#ui/views/BaseButton';

function way(sign: Picture, text: string): BaseButton {
  const face = stack({ w: 116, h: 116 }, [sprite('glow', 150, 150, { tint: 'sky', opacity: 120, pin: {} }), sprite(sign, 92)]);
  return clickable(column({ w: 180, bg: 'well', pad: [10, 0, 14, 0], gap: 2 }, [face, label(text, { look: 'rim', size: 24 })]), 0.95);
}

export default () => {
  const spine = resultShow({ lose: '全军覆没' });
  const [upgradeBtn, pubBtn, trainingBtn] = [
    way('icon/armor-upgrade/gold', '英雄升级'),
    way('icon/beer-stein/amber', '招募英雄'),
    way('icon/muscle-up/red', '前往训练'),
  ];
  const priceTxt = label('', { look: 'rim', size: 26 });
  const resurgenceTip = bubble('原地满血复活', { pin: { top: -62 } });
  const revive = row({ name: 'revive', w: 250, h: 82, bg: 'buttonGold', pad: [0, 0, 6, 0], gap: 6, justify: 'center' }, [
    label('复活', { look: 'button', size: 28 }),
    sprite(goodsFrame(pb.PROP_ID.PROP_ID_GEM), 40),
    priceTxt,
  ]);
  const returnBtn = button('blue', '返回营地', { w: 250, h: 82 });
  const pieces = [
    column({ bg: 'popup', pad: [22, 26, 26, 26], gap: 14 }, [
      heading('变得更强，再来挑战', { colour: 'gold' }),
      row({ gap: 14 }, [upgradeBtn, pubBtn, trainingBtn]),
    ]),
    row({ gap: 40, pad: [56, 0, 0, 0] }, [returnBtn, stack({}, [revive, resurgenceTip])]),
  ];
  const root = column({ w: 660, gap: 24 }, [spine, ...pieces]);
  return attach(root, TeamDefeatView, {
    ...{ spine, upgradeBtn, pubBtn, trainingBtn, priceTxt, resurgenceTip, returnBtn, resurgenceBtn: clickable(revive) },
    openingClip: entrance(root, 'TeamDefeatView1_appear', pieces, { delay: 0.45, step: 0.15 }),
  });
};
