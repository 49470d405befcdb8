import { languages } from '#framework/text/languages';
import { heroPage } from '#kit/heroes';
import { banner } from '#kit/scenes';

/** Stand-in until heroes wear equipment. */
export default () => heroPage([banner('forge', { grow: 1, title: '装备', subtitle: languages.common_tip_coming_soon })]);
