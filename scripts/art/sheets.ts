/** The contact sheets. */
import '#art/folders/all';
import { figureOf, puppetByName } from '#art/figures/cast';
import { boundsOf, paintQuads } from '#art/figures/flatten';
import { heroes } from '#art/figures/heroes';
import { monsters } from '#art/figures/monsters';
import { nature } from '#art/figures/nature/nature';
import { portrait } from '#art/figures/portrait';
import type { Puppet } from '#art/figures/puppet';
import { icon } from '#art/icons/icon';
import { commonIcons } from '#art/icons/names';
import { landmarkQuads, landmarks } from '#art/land/landmarks/landmarks';
import { joined } from '#art/land/prop';
import { sceneryNames, sceneryOf, sceneryQuads } from '#art/land/scenery/scenery';
import { things } from '#art/land/things';
import { crestPieces } from '#art/scenes/crests';
import { props } from '#art/scenes/props';
import { sceneries } from '#art/scenes/sceneries';
import { backdropPicture, bannerPicture } from '#art/scenes/scenes';
import { themes } from '#art/scenes/themes';
import { ui } from '#art/ui/ui';
import { areas } from '#content/battle/looks/areas';
import { bullets } from '#content/battle/looks/bullets';
import { effects } from '#content/battle/looks/effects';
import funds from '#content/funds/texts';
import texts from '#content/menu/texts';
import { type Drawing, findPicture, type Quad } from '#engine/picture';
import { languages } from '#framework/text/languages';

// Some pictures contain texts.
Object.assign(languages, texts, funds);

/**
 * Width and height are a size to show the drawing at, apart from its own: `large` triples it,
 * `byPath` shrinks big pictures to fit.
 */
export interface Entry {
  name: string;
  drawing: Drawing;
  width?: number;
  height?: number;
}
export interface Sheet {
  name: string;
  entries: Entry[];
  ground?: string;
  /** True to leave out the names below the pictures. */
  bare?: boolean;
}

const named = (drawings: Readonly<Record<string, Drawing>>): Entry[] =>
  Object.entries(drawings).map(([name, drawing]) => ({ name, drawing }));

/** Entries of sliced pictures, enlarged as windows use them. */
const stretched = (entries: Entry[]): Entry[] =>
  entries.map(entry => (entry.drawing.inset ? { ...entry, width: entry.drawing.width * 1.6, height: entry.drawing.height * 1.15 } : entry));

/** A frame of a figure. The picture has room for everything that the clip moves. */
function frame(puppet: Puppet, clip: string, time: number): Drawing {
  // Nine moments from the first frame to the last, both included: a clip of 40 frames is measured
  // at 0, 5, 10 and so on to 40. The box around them all doesn't depend on `time`, so the pictures
  // of one strip have the same size and the figure keeps its place between them.
  const moments = Array.from({ length: 9 }, (_, i) => figureOf(puppet).quads(clip, Math.round((puppet.clips[clip].frames * i) / 8)));
  const { left, top, right, bottom } = boundsOf(moments.flat());
  return {
    width: right - left,
    height: bottom - top,
    draw(c) {
      // Moves the box's top left corner to the origin, since the bounds of a figure may begin at
      // negative coordinates.
      c.translate(-left, -top);
      paintQuads(c, figureOf(puppet).quads(clip, time));
    },
  };
}
const grown = ({ width, height }: Drawing, times: number) => ({ width: width * times, height: height * times });
/**
 * `share` is a fraction of the clip's length, so clips of different lengths are shown at a
 * comparable moment: 0.3 of 40 frames is frame 12, of 20 frames it is frame 6.
 */
const frames = (puppets: Readonly<Record<string, Puppet>>, clip: string, share: number): Entry[] =>
  Object.entries(puppets).map(([name, puppet]) => ({ name, drawing: frame(puppet, clip, Math.round(puppet.clips[clip].frames * share)) }));

/** All frames of a clip, side by side. */
const strip = (name: string, puppet: Puppet, clip: string, count = 9): Entry[] =>
  Array.from({ length: count }, (_, i) => {
    // A loop ends where it starts, so its last frame is left out; other clips are shown to their
    // end. With 9 pictures of 36 frames, a loop gives 0, 4, 8 up to 32, and another clip 0, 5, 9
    // up to 36. A clip that doesn't loop needs a `count` of at least 2, or the division is by
    // zero.
    const time = Math.round((puppet.clips[clip].frames * i) / (puppet.clips[clip].loop ? count : count - 1));
    return { name: `${name}.${clip} ${time}`, drawing: frame(puppet, clip, time) };
  });

/**
 * Draws a picture on a transparent canvas of its own, as the engine does. Some drawings depend on what is below: the break of a ruin is
 * drawn only over existing paint.
 */
const isolated = ({ width, height, draw }: Drawing): Drawing => ({
  width,
  height,
  draw(c) {
    const own = new OffscreenCanvas(2 * width, 2 * height).getContext('2d')!;
    own.scale(2, 2);
    draw(own, width, height);
    c.drawImage(own.canvas, 0, 0, width, height);
  },
});

/** Everything that the player can open, with a hero in front for scale. */
const besideHero = (motion: 'Idle' | 'Lock'): Entry[] =>
  [...landmarks].map(([id, landmark]) => {
    // Corners alternate between x and y, so the remainder of the index tells which offset applies:
    // a corner at 0, 0 moves to 130, -90, which is to the right and up.
    const hero = figureOf(heroes.knight)
      .quads('Idle', 0)
      .map(quad => ({ ...quad, corners: quad.corners.map((value, i) => value + (i % 2 ? -90 : 130)) }));
    return { name: `${id}`, drawing: isolated(joined(() => [...landmarkQuads(landmark, motion, 3), ...hero]).drawing) };
  });

/** Each picture of the looks once, at the given fractions of its duration. */
const moments = (looks: readonly { picture: string }[], ...shares: number[]): Entry[] =>
  [...new Set(looks.map(look => look.picture))].flatMap(name =>
    shares.flatMap(share => frames({ [name]: puppetByName(name)! }, 'Play', share)),
  );
/**
 * Takes the ids of one block of 10000: from 20000, it includes 29999 but not 30000. Effects that
 * share a picture give it once per share, since `moments` removes duplicates.
 */
const effectsFrom = (first: number, ...shares: number[]) =>
  moments(
    Object.values(effects).filter(({ id }) => id >= first && id < first + 10000),
    ...shares,
  );

const tones = ['gold', 'silver', 'red', 'blue', 'buttonGreen', 'purple', 'paper'] as const;

/**
 * Quads are placed around the middle of the lower edge: in a picture of 100 by 80, their origin
 * lies at 50, 80. `quads` is called at each drawing, not when the entry is made.
 */
const flat = (width: number, height: number, quads: () => readonly Quad[]): Drawing => ({
  width,
  height,
  draw(c) {
    c.translate(width / 2, height);
    paintQuads(c, quads());
  },
});

/** Pictures that the game finds by path. */
function byPath(folder: string, names: readonly (string | number)[]): Entry[] {
  return names.map(name => {
    const picture = findPicture(`${folder}/${name}`);
    // A wrong path ends the whole sheet with an error that names it, instead of leaving a gap that
    // is easily overlooked.
    if (!picture) throw new Error(`no picture ${folder}/${name}`);
    const { width, height } = picture;
    const drawing = 'quads' in picture ? flat(width, height, picture.quads) : picture;
    // Fits the longer side into 150 and keeps the proportions: 300 by 200 is scaled by 0.5, to 150
    // by 100. The 1 keeps smaller pictures from being enlarged.
    const shown = Math.min(1, 150 / width, 150 / height);
    // Labels keep the last folder and the last 16 characters of the name, so
    // `85001/Animation/Attack/02/Hero85001_Attack02_6` in `Main/Unit/Textures/Hero` becomes
    // `Hero/85001_Attack02_6`.
    return {
      name: `${folder.slice(folder.lastIndexOf('/') + 1)}/${`${name}`.slice(-16)}`,
      drawing,
      width: width * shown,
      height: height * shown,
    };
  });
}
/**
 * Consecutive numbers, where the second argument is the first number and not the last: `upTo(7,
 * 86001)` gives 86001 to 86007.
 */
const upTo = (count: number, from = 1) => Array.from({ length: count }, (_, i) => i + from);

const ground = '#7db24e';

/**
 * Each sheet is a function, so that its pictures are looked up and measured only when it is asked
 * for, and a path without a picture stops only its own sheet. The key and the sheet's `name` are
 * the same word throughout.
 */
export const sheets: Record<string, () => Sheet> = {
  ui: () => ({ name: 'ui', entries: stretched(named(ui)) }),
  icons: () => ({ name: 'icons', entries: commonIcons.map((name, i) => ({ name, drawing: icon(name, tones[i % tones.length]) })) }),
  cast: () => ({
    name: 'cast',
    entries: [...frames(heroes, 'Idle', 0), ...frames(monsters, 'Idle', 0), ...frames(nature, 'Idle', 0)],
    ground,
  }),
  /** Heroes as their pages show them. */
  large: () => ({
    name: 'large',
    entries: frames(heroes, 'Stance', 0).map(entry => ({ ...entry, ...grown(entry.drawing, 3) })),
    ground: '#3a4a72',
  }),
  // Each name gets a record of its own, which keeps the order of this list. The cast lets misspelt
  // names through the type check; they would fail in `frames`, where the clips of an undefined
  // puppet are read.
  bosses: () => ({
    name: 'bosses',
    entries: ['stone-king', 'wolf-lord', 'titan', 'dragon', 'dragon-frost', 'dragon-venom'].flatMap(name =>
      frames({ [name]: monsters[name as keyof typeof monsters] }, 'Idle', 0),
    ),
    ground,
  }),
  portraits: () => ({
    name: 'portraits',
    entries: Object.entries({ ...heroes, ...monsters }).map(([name, member]) => ({ name, drawing: portrait(member) })),
  }),
  effects: () => ({
    name: 'effects',
    entries: [
      ...moments(Object.values(bullets), 0),
      ...effectsFrom(20000, 0.2, 0.5),
      ...effectsFrom(30000, 0.3),
      ...moments(Object.values(areas), 0.3),
    ],
    ground,
  }),
  spells: () => ({ name: 'spells', entries: [...effectsFrom(10000, 0.2, 0.5), ...effectsFrom(40000, 0.5)], ground }),
  // Clips and heroes are paired by position: `Sweep` goes with the first hero, `Thrust` with the
  // fifth. An entry added to or moved in one list needs the same change in the other.
  feats: () => ({
    name: 'feats',
    entries: [
      ...(['Sweep', 'Whirl', 'Bash', 'Dash', 'Thrust', 'Throw', 'Invoke'] as const).flatMap((clip, i) =>
        strip(
          clip,
          [heroes.militia, heroes.berserker, heroes.knight, heroes.rogue, heroes.militia, heroes.herder, heroes.priest][i],
          clip,
          8,
        ),
      ),
      ...(['spider', 'serpent', 'treant', 'ghost'] as const).flatMap(name =>
        ['Attack', 'Die'].flatMap(clip => strip(name, monsters[name], clip, 5)),
      ),
      ...['Move', 'Attack', 'Leap', 'Rally'].flatMap(clip => strip('dragon', monsters.dragon, clip, 3)),
    ],
    ground,
  }),
  clips: () => ({
    name: 'clips',
    entries: [
      ...(['Move', 'Attack', 'Hit', 'Die', 'GatherOre'] as const).flatMap(clip => strip('knight', heroes.knight, clip)),
      ...(['archer', 'mage', 'rogue', 'dragon-king', 'moon-goddess'] as const).flatMap(name => strip(name, heroes[name], 'Attack')),
      ...(['wolf', 'slime', 'bat', 'golem'] as const).flatMap(name => strip(name, monsters[name], 'Attack')),
      ...strip('oak', nature.oak, 'Die'),
      ...strip('dragon', monsters.dragon, 'Breath', 6),
    ],
    ground,
  }),
  scenery: () => ({
    name: 'scenery',
    entries: [...sceneryNames.map(name => ({ name, drawing: joined(() => sceneryQuads(sceneryOf(name), 3)).drawing })), ...named(things)],
    ground,
  }),
  landmarks: () => ({ name: 'landmarks', entries: besideHero('Idle'), ground }),
  ruins: () => ({ name: 'ruins', entries: besideHero('Lock'), ground }),
  banners: () => ({ name: 'banners', entries: Object.entries(themes).map(([name, look]) => ({ name, drawing: bannerPicture(look) })) }),
  backdrops: () => ({
    name: 'backdrops',
    entries: Object.keys(sceneries).map(name => {
      // Several themes may use the same scenery, and the first one found stands for them. A
      // scenery needs at least one theme here, since the result is taken as defined.
      const look = Object.values(themes).find(({ scenery }) => scenery === name)!;
      return { name, drawing: backdropPicture(look), width: 360, height: 640 };
    }),
  }),
  goods: () => ({
    name: 'goods',
    entries: byPath('System/Currency', [...upTo(70), 88, 99, 102, 114, 116, 201, 203, 204, 10004, 30001, 30002, 40001]),
  }),
  crests: () => ({
    name: 'crests',
    entries: byPath('Scene/emblem', ['wing/0', 'shield/0', ...Object.keys(crestPieces).map(name => `${name}/0`)]),
  }),
  props: () => ({ name: 'props', entries: named(props) }),
  // Equipment numbers are built from two nested lists: family 1 at position 1 gives 1100, family 6
  // at position 9 gives 6900, 54 pictures in all.
  folders: () => ({
    name: 'folders',
    entries: [
      ...byPath('System/UI/HeroIcon', [81001, 82001, 85001, ...upTo(7, 86001)]),
      ...byPath('System/MonsterIcon', [8100101, 8403302, ...upTo(8, 8100700)]),
      ...byPath('System/DaemonIcon', upTo(10)),
      ...byPath('System/Props/Textures/Quality', upTo(7)),
      ...byPath('System/ChestIcon', upTo(6, 20001)),
      ...byPath(
        'System/EquipmentIcon',
        upTo(6).flatMap(family => upTo(9).map(position => 1000 * family + 100 * position)),
      ),
      ...byPath('System/EquipmentDefaultIcon/1', upTo(9, 201)),
      ...byPath('System/RuneIcon', ['1/1', '3/2', '4/3', '5/1', '6/2', '7/3', 'qualityBg']),
      ...byPath('System/RuneIcon/Icon', upTo(24)),
    ],
  }),
  // Names such as `x/y` and `some/other` are looked up like the rest, so their folder has to
  // answer them with a picture too, or `byPath` throws.
  windows: () => ({
    name: 'windows',
    entries: [
      ...byPath('System/SkillIcon', [...upTo(5, 3070), ...upTo(5, 3080), ...upTo(5, 3090), ...upTo(5, 4110), ...upTo(5, 5120)]),
      ...byPath('System/UI/HeroTypeIcon', upTo(3)),
      ...byPath('System/BuildingIcon', upTo(15, 4000001)),
      ...byPath('System/BottomIcon/Icon/Activity', [2, 5, 9, 14, 20, 31, 45, 61, 3071, 3084, 3095, 3104]),
      ...byPath('System/BottomIcon/Name/Activity', [2, 5, 9, 14, 20, 31, 45, 61, 3071, 3084, 3095, 3104]),
      ...byPath('System/BottomIcon/Icon/Shop', upTo(9)),
      ...byPath('System/BottomIcon/Name/Shop', upTo(9)),
      ...byPath('System/UI/Frame', upTo(8)),
      ...byPath('System/UI/Tittle', upTo(4)),
      ...byPath('System/Guild/Textures/Style', ['guild_style1', 'guild_style2', 'guild_style3']),
      ...byPath(
        'System/Guild/Textures/Emblem',
        upTo(12).map(n => `guild_emblem${n}`),
      ),
      ...byPath('System/Pub/Textures', ['cardbgs/5', 'cardbgs/6', 'quality/hotel_base_04', 'light/light_6', 'heros/84001', 'surprised_x5']),
      ...byPath('System/Rank/Textures', ['charts_bg_di_03', 'charts_mine_3', 'charts_normal_3', 'charts_title_1']),
      ...byPath('Activity/Fund/Textures', ['Common/fund_icon_01', 'Common/fund_title_02', 'x/y', 'some/other']),
      ...byPath(
        'Main/Unit/Textures/Hero',
        [3, 5, 7, 9].map(n => `85001/Animation/Attack/02/Hero85001_Attack02_${n * 2}`),
      ),
      ...byPath('Main/Unit/Textures/Bullet', upTo(6)),
      ...byPath('Main/Unit/Textures/Loot', upTo(4)),
    ],
  }),
};
