/*
 * Builds the popup that lists a hero's attributes in three headed sections: power, attack and life
 * side by side, then the advanced and the special attributes as lists. The base cards are laid out
 * whole, but HeroAttrInfoView receives just their value labels and the two lists, since signs and
 * names never change after building.
 */
import { languages } from '#framework/text/languages';
import { HeroAttrInfoView } from '#heroes/team/widgets/HeroAttrInfoView';
import type { AttrRow } from '#heroes/team/widgets/HeroAttrItem';
import { heading, popup } from '#kit/frames';
import { heroAttrRow } from '#kit/heroes';
import { list } from '#kit/lists';
import { column, type Picture, row } from '#kit/node';
import { label, sprite } from '#kit/show';
import { view } from '#resources/Common/view';

export default () => {
  const base = (sign: Picture, name: string) => {
    const value = label('', { look: 'count', size: 30 });
    // Returns the card for the layout together with the label inside it, which would otherwise be
    // out of reach for the view call below.
    return { root: column({ grow: 1, bg: 'well', pad: 10 }, [sprite(sign, 44), label(name, { colour: 'sky', size: 20 }), value]), value };
  };
  const power = base('icon/crossed-swords/gold', languages.hero_attr_info_power_txt);
  const attack = base('icon/broadsword/gold', languages.hero_attr_info_atk_txt);
  const life = base('icon/hearts/red', languages.hero_attr_info_hp_txt);
  // The numbers are lines to make room for, at 44 each plus 8: two lines give a height of 96, six
  // give 272. Destructuring goes by position, so swapping the numbers would swap the heights of
  // the two lists.
  const [advanceListView, specialListView] = [2, 6].map(lines => list<AttrRow>(() => heroAttrRow(), { h: lines * 44 + 8, bg: 'well' }));
  const frame = popup(languages.hero_attr_info_title, {}, [
    heading(languages.hero_attr_info_base_title, { colour: 'gold' }),
    row({ gap: 8 }, [power, attack, life]),
    heading(languages.hero_attr_info_advance_title, { colour: 'gold' }),
    advanceListView,
    heading(languages.hero_attr_info_special_title, { colour: 'gold' }),
    specialListView,
  ]);
  return view(frame, HeroAttrInfoView, {
    powerTxt: power.value,
    atkTxt: attack.value,
    hpTxt: life.value,
    advanceListView,
    specialListView,
  });
};
