import { BattleEnemyAttrItem, BattleTipsView } from '#battle/display/BattleTipsView';
import { Prefab } from '#engine/assets/prefab';
import { languages } from '#framework/text/languages';
import { attach, column, free, stack, wrap } from '#kit/node';
import { label, sprite } from '#kit/show';
import { divider } from '#kit/smallParts';
import { gap } from '#kit/theme';

const enemyAttrPrefab = new Prefab(() => {
  const [attrBg, attrIcon] = [sprite(null, 76), sprite(null, 46)];
  const desc = label('', { look: 'rim', size: 'small', w: 136 });
  return attach(column({ gap: gap.xs }, [stack({}, [attrBg, attrIcon]), desc]), BattleEnemyAttrItem, { attrBg, attrIcon, desc });
});

export function battleTips(enemyHeading = languages.common_enemy_add): BattleTipsView {
  const title = label('', { name: 'TipLabel', look: 'gold', size: 'huge', w: 600 });
  const subTitle = label('', { name: 'SubTipLabel', look: 'rim', w: 600, wrap: true, align: 'center' });
  const enemyAttrParent = wrap({ name: 'EnemyAttrNode', w: 600, gap: gap.m, lineGap: gap.m });
  const tipOpacity = column({ name: 'TipView', w: 660, bg: 'popup', pad: [28, 20], gap: gap.m, opacity: 0 }, [
    title,
    subTitle,
    divider(480, { name: 'Line' }),
    label(enemyHeading, { name: 'EnemyAttrDesc', look: 'rim', colour: 'rose' }),
    enemyAttrParent,
  ]);
  tipOpacity.y = 140;
  return attach(free({}, [tipOpacity]), BattleTipsView, { enemyAttrPrefab, enemyAttrParent, tipOpacity, title, subTitle });
}
