import { ExclusiveView } from '#equipment/exclusive/ExclusiveView';
import { languages } from '#framework/text/languages';
import { assistSlot, atkHp, heroPage } from '#kit/heroes';
import { attach, column, row } from '#kit/node';
import { banner } from '#kit/scenes';
import { label } from '#kit/show';

export default () => {
  const [atkHpView, assistHeroButton] = [atkHp(), assistSlot()];
  const words = column({ align: 'start', gap: 6 }, [
    label(languages.assist_title_name, { look: 'gold', size: 32 }),
    label('请一位未上阵的英雄借出力量', { colour: 'sky', size: 22 }),
  ]);
  const root = heroPage([
    atkHpView,
    banner('guild', { h: 200, title: '并肩作战' }),
    row({ grow: 1, bg: 'well', pad: [0, 30], gap: 24 }, [assistHeroButton, words]),
  ]);
  return attach(root, ExclusiveView, { atkHpView, assistHeroButton });
};
