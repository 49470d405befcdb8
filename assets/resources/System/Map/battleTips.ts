import { BattleEnemyAttrItem, BattleTipsView, RISE } from '#battle/display/BattleTipsView';
import { Prefab } from '#engine/assets/prefab';
import { pin } from '#engine/layout/pin';
import { screen } from '#engine/screen';
import { languages } from '#framework/text/languages';
import { attach, column, edges, free, row, stack, wrap } from '#kit/node';
import { label, sprite } from '#kit/show';
import { divider } from '#kit/smallParts';
import { gap } from '#kit/theme';
import { MapCover } from '#ui/helpers/MapCover';
import { BothLooks } from '#ui/views/BothLooks';
import { SaveAreaComponent } from '#ui/views/SafeAreaComponent';

const PAD = 12;
const GAP = 12;
/** Half the width of the fight's display. On wide screens the tips stand to its left. */
const HALF_DISPLAY_WIDTH = 342;
/** Largest scale of the tips on wide screens. */
const MAX_SCALE = 1.3;

const enemyAttrPrefab = new Prefab(() => {
  const attrBg = sprite(null, 34);
  const attrIcon = sprite(null, 22);
  const desc = label('', { look: 'rim', size: 20 });
  return attach(row({ gap: gap.xs }, [stack({}, [attrBg, attrIcon]), desc]), BattleEnemyAttrItem, { attrBg, attrIcon, desc });
});

/**
 * Tips at the beginning of a fight, which goes on while the player reads. On a phone they lie at the left edge, `top` pixels below the
 * upper one, clear of any boss's head.
 */
export function battleTips({ heading = languages.common_enemy_add, top = 186, width = 292 } = {}): BattleTipsView {
  const room = width - 2 * PAD;
  const title = label('', { name: 'TipLabel', look: 'gold', size: 28 });
  const subTitle = label('', { name: 'SubTipLabel', look: 'rim', size: 20, w: room, wrap: true, align: 'center' });
  const enemyAttrParent = wrap({ name: 'EnemyAttrNode', w: room, gap: gap.s, lineGap: gap.xs });
  const tipOpacity = column({ name: 'TipView', w: width, bg: 'popup', pad: [10, PAD], gap: gap.xs, opacity: 0 }, [
    title,
    subTitle,
    divider(220, { name: 'Line' }),
    label(heading, { name: 'EnemyAttrDesc', look: 'rim', size: 20, colour: 'rose' }),
    enemyAttrParent,
  ]);
  tipOpacity.setAnchor(0, 1);
  // Heroes' speech bubbles keep clear of the tips.
  attach(tipOpacity, MapCover, {});
  tipOpacity.y = -RISE;
  const corner = free({ w: 0, h: 0 }, [tipOpacity]);
  const line = free({ w: 0, h: 0, pin: { top } }, [corner]);
  const root = attach(free({ pin: edges }, [line]), SaveAreaComponent, { clearsHostButton: true }).node;
  const arrange = (isWide: boolean): void => {
    pin(line, isWide ? { top: GAP, left: undefined } : { top, left: GAP });
    corner.scale = isWide ? Math.min(MAX_SCALE, (screen.width / 2 - HALF_DISPLAY_WIDTH - 2 * GAP) / width) : 1;
    corner.x = isWide ? -HALF_DISPLAY_WIDTH - GAP - width * corner.scale : 0;
  };
  attach(root, BothLooks, { arrange });
  return attach(root, BattleTipsView, { enemyAttrPrefab, enemyAttrParent, tipOpacity, title, subTitle });
}
