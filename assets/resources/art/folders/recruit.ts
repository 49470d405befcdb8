import { type Drawing, registerPictures } from '#engine/picture';
import { languages } from '#framework/text/languages';
import { icon } from '../icons/icon';
import { backdropPicture, bannerPicture } from '../scenes/scenes';
import { themes } from '../scenes/themes';
import { ui } from '../ui/ui';
import { on, words } from './compose';

/** The recruitment hall. All rate-up activities look alike, whatever number their folder has. */

const pictures: Readonly<Record<string, (() => Drawing) | undefined>> = {
  'Tab/bottom_signqianchou_01': () => icon('beer-stein', 'gold'),
  'Tab/bottom_changguizhangmu_01_2': () => words('常规招募'),
  '#/tabIcon': () => icon('stars-stack', 'blue'),
  '#/tabName': () => words(languages.pub_up_recruit_title),
  '#/adorn': () => bannerPicture(themes.rateUp),
  '#/bg': () => backdropPicture(themes.rateUp),
  'bonus/bg#': () => ui.barBack,
  'bonus/bar#': () => ui.bar,
  'bonus/icon#': () => on(ui.discGold, icon('clover', 'buttonGreen'), 0.66),
};

registerPictures('System/Pub/Textures', name =>
  name.startsWith('surprised_x')
    ? words(`惊喜${name.slice('surprised_x'.length)}倍`, 'gold')
    : (pictures[name] ?? pictures[name.replace(/\d+/, '#')])?.(),
);
