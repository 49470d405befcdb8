import { reportFlaw } from '#engine/flaws';
import { type Drawing, registerPictures } from '#engine/picture';
import type { Shade } from '#kit/theme';
import { hash } from '../brush/chance';
import { radial } from '../brush/pen';
import { icon } from '../icons/icon';
import { type IconName, laterIcons } from '../icons/names';
import { type UiPicture, ui } from '../ui/ui';
import { placeOn, words } from './compose';
import { pickByNumber } from './members';

const emblems: readonly IconName[] = [
  'griffin-symbol',
  'lion',
  'eagle-emblem',
  'wolf-head',
  'dragon-head',
  'bear-head',
  'horse-head',
  'deer-head',
  'raven',
  'owl',
  'fleur-de-lys',
  'heraldic-sun',
];
registerPictures('System/Guild/Textures/Emblem', name => icon(pickByNumber(emblems, name), 'gold'));
/** The badges of a guild's president, vice-presidents and members. */
const officeBadges = [icon('crown', 'gold'), icon('swords-emblem', 'blue'), icon('checked-shield', 'bronze')];
registerPictures('System/Guild/Textures', name => pickByNumber(officeBadges, name));

/** An eyelid as its owner sees it: black, with a soft-edged arch cut out of the lower edge. Mirrored, it is the lower lid. */
const eyelid: Drawing = {
  width: 300,
  height: 280,
  draw(c, width, height) {
    c.translate(width / 2, height);
    c.scale(width * 0.42, height * 0.22);
    c.fillStyle = radial(c, 0, 0, 1, ['#00000000', '#00000000', '#00000000', '#00000040', '#000000ff']);
    c.fillRect(-2, -5, 4, 5);
  },
};
registerPictures('System/Novice/Textures', () => eyelid);

/** Pictures by name pattern. The first match counts. */
const knownPictures: readonly (readonly [pattern: RegExp, picture: UiPicture])[] = [
  [/panel_tips_04_1/, 'talkRight'],
  [/panel_tips|bubble/, 'talkLeft'],
  [/task_bg_0[13]/, 'cardOwn'],
  [/charts_mine|bg_self|mine_bg/, 'cardOwn'],
  [/charts_normal|bg_server/, 'card'],
];
/** Guesses for names that `knownPictures` doesn't cover. The first match counts. */
const guessedPictures: typeof knownPictures = [
  [/list_bg|item_bg|card/, 'card'],
  [/refine.*di|kuang|frame/, 'slotNight'],
  [/jineng_\d+h/, 'smallGrey'],
  [/jineng|skill_bg/, 'smallBlue'],
  [/btn|button/, 'buttonGold'],
  [/tab|tap/, 'tabOff'],
  [/load|bar|progress/, 'bar'],
  [/light|glow/, 'glow'],
  [/line/, 'line'],
  [/biaoqian|sign|tag/, 'pennantRed'],
  [/tittle|title|name|charts_0[12]$/, 'ribbon'],
  [/[Bb]g|BG|panel|di_|ditu|bg/, 'night'],
];

/** Guesses for icons, by name pattern. The first match counts. */
const guessedIcons: readonly (readonly [pattern: RegExp, outline: IconName, tone: Shade])[] = [
  [/mail_icon_02/, 'present', 'red'],
  [/mail/, 'envelope', 'paper'],
  [/chat/, 'chat-bubble', 'buttonGreen'],
  [/fund/, 'gold-stack', 'gold'],
  [/sign/, 'calendar', 'paper'],
  [/ball/, 'crystal-ball', 'purple'],
];
const iconTones: readonly Shade[] = ['gold', 'silver', 'red', 'blue', 'purple', 'amber', 'buttonGreen', 'platinum'];

/**
 * Returns the picture for a path without a recipe of its own. A picture that isn't known is guessed from its name, so that no place stays
 * empty. The guess is reported, which fails played tests.
 */
function fallbackPicture(folder: string, name: string): Drawing {
  const times = name.match(/surprised_x(\d+)/);
  if (times) return words(`×${times[1]}`, 'gold');
  const isIcon = /icon|ic_/i.test(name);
  const meant = isIcon ? undefined : knownPictures.find(([pattern]) => pattern.test(name));
  if (meant) return ui[meant[1]];
  reportFlaw(`guessed picture: ${folder}/${name}; give its folder a recipe with registerPictures`);
  if (!isIcon) {
    const piece = guessedPictures.find(([pattern]) => pattern.test(name));
    if (piece) return ui[piece[1]];
  }
  const sign = guessedIcons.find(([pattern]) => pattern.test(name));
  if (sign) return icon(sign[1], sign[2]);
  const number = hash(name);
  return placeOn(ui.disc, icon(laterIcons[number % laterIcons.length], iconTones[(number >>> 8) % iconTones.length]), 0.6);
}

for (const folder of ['System', 'Common', 'Activity', 'Main']) registerPictures(folder, name => fallbackPicture(folder, name));
