/*
 * Turns a name such as `present/red` into the picture of a button. `signPicture` looks for a
 * drawing of the thing in `drawnThings` and hands it to `squareIcon`; without one, the whole path
 * goes to `iconByName`. The table holds functions of a colour, so a drawing is fetched or made
 * when its sign is asked for. Presents and the entries made by `goods` use the colour, the others
 * ignore it.
 */
import { buildings } from '#content/world';
import { type Drawing, registerPictures } from '#engine/picture';
import { type Shade, shade } from '#kit/theme';
import { iconByName } from '../icons/icon';
import type { IconName } from '../icons/names';
import { things } from '../land/things';
import { parcel, props } from '../scenes/props';
import { tokens } from '../scenes/tokens';
import { type WareShape, ware } from '../scenes/wares';
import { squareIcon } from './compose';
import { landmarkPicture } from './land';

/** Pictures for the round buttons over the map and in hubs: the thing itself if it has a drawing, or else an outline icon. */

type Thing = (colour: string) => Drawing | undefined;

/**
 * The shape is fixed when the table is built, and the colour follows with each sign.
 */
const goods =
  (shape: WareShape): Thing =>
  colour =>
    ware(shape, colour);
/**
 * The name is checked against the world's buildings by its type, and the landmark is then found by
 * the building's id.
 */
const building =
  (name: keyof typeof buildings): Thing =>
  () =>
    landmarkPicture(buildings[name].id);

/**
 * Names may share a drawing, as the three kinds of coins and gold do. An icon name that is missing
 * here is no error: it is shown as an outline.
 */
const drawnThings: Readonly<Partial<Record<IconName, Thing>>> = {
  present: colour => parcel(colour),
  'open-treasure-chest': () => things.chestGoldOpen,
  'locked-chest': () => things.chestGold,
  'swap-bag': () => things.sack,
  'two-coins': () => props.coins,
  'gold-stack': () => props.coins,
  'gold-bar': () => props.coins,
  'piggy-bank': () => props.piggy,
  'laurels-trophy': () => props.trophy,
  'beer-stein': () => props.tankard,
  'card-random': () => props.cards,
  'flying-flag': () => props.flag,
  anvil: () => props.anvil,
  'cut-diamond': goods('jewel'),
  'crystal-cluster': goods('ore'),
  'scroll-unfurled': goods('scroll'),
  'spell-book': goods('book'),
  notebook: goods('book'),
  'health-potion': goods('potion'),
  'big-egg': goods('egg'),
  ticket: goods('ticket'),
  'ribbon-medal': goods('medal'),
  'stars-stack': goods('star'),
  sun: () => tokens.sun,
  fire: () => tokens.flame,
  crown: () => tokens.crown,
  'price-tag': () => tokens.priceTag,
  balloons: () => tokens.balloons,
  calendar: () => tokens.calendar,
  hearts: () => tokens.hearts,
  'key-card': () => tokens.card,
  'crossed-swords': () => tokens.swords,
  'visored-helm': () => tokens.helm,
  'crystal-ball': () => tokens.orb,
  hourglass: () => tokens.hourglass,
  envelope: () => tokens.letter,
  backpack: () => tokens.backpack,
  clapperboard: () => tokens.screen,
  podium: () => props.trophy,
  vote: () => things.chestBlue,
  'griffin-symbol': building('guildGate'),
  shop: building('guildShop'),
  arena: building('arena'),
  'white-tower': building('tower'),
};

/** The picture for a name like "present/red". The tone colours things that come in several colours. */
export function signPicture(path: string): Drawing | undefined {
  const [name, tone = 'gold'] = path.split('/');
  // The second colour of the tone's shade is used, and gold's if the tone is unknown. A name
  // without an entry gives undefined, as does an entry that finds no drawing.
  const thing = drawnThings[name as IconName]?.((shade[tone as Shade] ?? shade.gold)[1]);
  // The path is passed on unchanged, so the default tone from above isn't part of it: `iconByName`
  // gets `anchor`, not `anchor/gold`.
  return thing ? squareIcon(thing, 1) : iconByName(path);
}

registerPictures('Sign', signPicture);
