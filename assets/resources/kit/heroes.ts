import { Clip, WrapMode } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { track } from '#engine/animation/track';
import { pictureAt } from '#engine/assets/picture';
import type { Node } from '#engine/node';
import type { SpriteFrame } from '#engine/picture';
import type { Label } from '#engine/widgets/label';
import { languages } from '#framework/text/languages';
import { AssistHeroButton } from '#heroes/team/assist/AssistHeroButton';
import { HeroAtkHpView } from '#heroes/team/widgets/HeroAtkHpView';
import { AwakeningAttrItem, HeroAttrItem } from '#heroes/team/widgets/HeroAttrItem';
import { HeroItemView } from '#heroes/team/widgets/HeroItemView';
import { HeroLvProgressBarView } from '#heroes/team/widgets/HeroLvProgressBarView';
import { HeroNode } from '#heroes/team/widgets/HeroNode';
import { PanelHalf } from '#ui/views/Half';
import { clickable, iconButton, redDot } from './buttons';
import { type Area, attach, type Box, type Child, column, edges, frameOf, node, type Picture, row, shield, space, stack } from './node';
import { label, sprite } from './show';

/** Pieces that show heroes, shared by all features. */

export const heroPicture = (name: string): SpriteFrame => pictureAt(`System/Team/Textures/${name}`);

/** Moves a piece up and down for ever. */
export function bobbing(piece: Node, by = 5): Node {
  const tracks = [track('', 'y', [0, -by], [0.5, by, 'sineInOut'], [1, -by, 'sineInOut'])];
  const bob = new Clip({ name: 'bob', wrapMode: WrapMode.Loop, tracks });
  attach(piece, ClipAnimation, { clips: [bob], defaultClip: bob, playOnLoad: true });
  return piece;
}

/** A hero's face in its frame: `setData(hero)`. */
export function heroFace(w: number, box: Box = {}): HeroNode {
  const qulityImg = sprite(null, w);
  const hero = sprite(null, Math.round(w * 0.86));
  return attach(stack({ w, h: w, ...box }, [qulityImg, hero]), HeroNode, { qulityImg, hero });
}

export const tileSize = { w: 160, h: 200 } as const;

/** A hero's card with its name: `setUI(hero)`. The lowest 30 pixels are free for the owner. */
export function heroTile(box: Box = {}): HeroItemView {
  const qulityImg = sprite(null, tileSize.w, tileSize.h);
  const hero = sprite(null, 136, 136, { at: [0, 24] });
  const heroType = sprite(null, 28);
  const nameTxt = label('', { look: 'rim', size: 22 });
  const content = node(tileSize, [
    hero,
    node({ bg: 'band', w: tileSize.w - 12, h: 32, at: [0, -46] }, [nameTxt]),
    node({ w: 42, h: 42, bg: 'disc', at: [-61, 81] }, [heroType]),
  ]);
  const upgradeImg = sprite(null, 32);
  const upgradeAnim = node({ w: 1, h: 1, hidden: true }, [bobbing(upgradeImg.node, 3)]);
  const newTip = stack({ bg: 'tagRed', pad: [0, 8], pin: { left: 0, top: 44 }, hidden: true }, () => [
    label('新', { look: 'rim', size: 20 }),
  ]);
  const frame = sprite(null, 40);
  const sign = sprite(null, 32);
  const badge = node({ w: 40, h: 40, at: [54, -10], hidden: true }, [frame, sign]);
  return attach(node({ ...tileSize, ...box }, [qulityImg, content, badge, newTip, upgradeAnim]), HeroItemView, {
    qulityImg,
    hero,
    heroType,
    nameTxt,
    content,
    upgradeImg,
    upgradeAnim,
    newTip,
    exclusivePropItemView: { node: badge, frame, icon: sign },
  });
}

/** A hero's level, and its clips on a bar. */
export function heroLevelBar(w: number, box: Box = {}): HeroLvProgressBarView {
  const pro = sprite(null, w - 32, 22);
  const proVal = label('', { look: 'count', size: 20 });
  const lvlImg = sprite(null, 44, 44, { at: [20 - w / 2, 0] });
  const lvlTxt = label('', { look: 'count', size: 21 });
  lvlImg.node.add(lvlTxt.node);
  const effectParent = node({ w: 1, h: 1 });
  const root = node({ w, h: 44, ...box }, [node({ w: w - 28, h: 26, bg: 'barBack', at: [14, 0] }, [pro, effectParent, proVal]), lvlImg]);
  return attach(root, HeroLvProgressBarView, { pro, proVal, lvlImg, lvlTxt, effectParent });
}

/** Attack and HP on dark ground, with the button to all attributes. */
export function atkHp(box: Box = {}): HeroAtkHpView {
  const stat = (sign: Picture, name: string) => {
    const value = label('', { look: 'count', size: 30 });
    const more = label('', { look: 'more', size: 22 });
    const words = [sprite(sign, 36), label(name, { colour: 'sky', size: 20 }), value, more];
    return { root: row({ grow: 1, w: 100, h: 56, bg: 'well', pad: [0, 12], gap: 8 }, words), value, more };
  };
  const attack = stat('icon/broadsword/gold', languages.hero_attr_info_atk_txt);
  const life = stat('icon/hearts/red', languages.hero_attr_info_hp_txt);
  const infoBtn = iconButton('magnifier', { disc: 'blue', w: 52 });
  return attach(row({ gap: 8, ...box }, [attack, life, infoBtn]), HeroAtkHpView, {
    atkTxt: attack.value,
    atkExtTxt: attack.more,
    hpTxt: life.value,
    hpExtTxt: life.more,
    infoBtn,
  });
}

/** A row of attributes on dark ground, for a list of `attrRows(…)`. */
export function heroAttrRow(abreast: 2 | 3 = 2): HeroAttrItem {
  const bg = node({ bg: 'plain', opacity: 16, pin: edges });
  const points = abreast === 2 ? 22 : 20;
  const cells = Array.from(
    { length: abreast },
    () => [label('', { colour: 'sky', size: points }), label('', { look: 'bold', size: points })] as const,
  );
  const columns = cells.map(([name, value]) => row({ grow: 1, w: 100, pad: [0, 14] }, [name, space(), value]));
  return attach(row({ h: 44 }, [bg, ...columns]), abreast === 2 ? HeroAttrItem : AwakeningAttrItem, { bg, cells });
}

/** The place of a hero's assistant: `setData(hero)`. */
export function assistSlot(w: number): AssistHeroButton {
  const btnIcon = sprite(null, Math.round(w * 0.42));
  const assistant = heroFace(w, { hidden: true });
  const redDotItem = redDot();
  const root = stack({ name: 'assistSlot', w, h: w, bg: 'slotNight' }, [btnIcon, assistant, redDotItem]);
  const frames = { lockSpriteFrame: frameOf('lock'), addSpriteFrame: frameOf('plus') };
  return attach(root, AssistHeroButton, { btn: clickable(root), btnIcon, assistant, redDotItem, ...frames });
}

/** A team's power in gold letters. `box` is for the band behind them. */
export function powerBand(box: Area = {}): { root: Node; value: Label } {
  const value = label('', { look: 'gold', size: 36 });
  return { root: row({ bg: 'band', h: 52, pad: [0, 70], gap: 8, ...box }, [sprite('icon/crossed-swords/gold', 36), value]), value };
}

/** The height of a tab's page in the hero's window, in pixels. */
export const heroPageHeight = 520;
/**
 * A tab's page in the hero's window, at the lower edge. A page with a long list needs `heightBeside`: its height on wide screens, where it
 * stands beside the hero.
 */
export function heroPage(children: readonly Child[], heightBeside?: number): Node {
  const place = { h: heroPageHeight, pin: { left: 0, right: 0, bottom: 0 } };
  const page = column({ ...place, bg: 'popup', pad: [24, 22, 20, 22], gap: 10, align: 'stretch' }, children);
  attach(page, PanelHalf, { height: heightBeside, below: heightBeside ? 26 : 0 });
  return shield(page);
}
