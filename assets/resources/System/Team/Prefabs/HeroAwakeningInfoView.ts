/*
 * Builds the popup that sums up what awakening has brought: attributes above, skills below. In
 * each section a list and a notice for the empty case lie over each other in a well of fixed
 * height. HeroAwakeningInfoView receives both lists and both notices, and neither notice is hidden
 * here, so which one shows is up to that component.
 */
import { languages } from '#framework/text/languages';
import type { AwakeningSkill } from '#heroes/team/awakening/awakeningRows';
import { HeroAwakeningInfoView } from '#heroes/team/awakening/HeroAwakeningInfoView';
import type { AttrRow } from '#heroes/team/widgets/HeroAttrItem';
import { heading, popup } from '#kit/frames';
import { heroAttrRow } from '#kit/heroes';
import { list } from '#kit/lists';
import { column, edges, stack } from '#kit/node';
import { prop } from '#kit/scenes';
import { label } from '#kit/show';
import { view } from '#resources/Common/view';
import { awakeningSkill } from '#resources/System/Team/awakeningSkill';

export default () => {
  // Pinned to the edges, the list takes its size from the well around it: 144 for attributes, 330
  // for skills. To change a list's height, change the stack.
  const attrListView = list<AttrRow>(() => heroAttrRow(), { pin: edges });
  const skillListView = list<AwakeningSkill>(awakeningSkill, { pin: edges, gap: 6 });
  // Handed over as a plain node because the wording is fixed and just its visibility changes.
  // noSkills is a plain node as well, so the view can treat the two alike.
  const noAttrs = label(languages.awakening_empty_tips, { colour: 'dim', size: 22 }).node;
  const noSkills = column({ gap: 10 }, [prop('book', 130), label('每觉醒5阶，一项技能将会蜕变', { colour: 'dim', size: 22 })]);
  const frame = popup(languages.awakening_info_title, { theme: 'awakening', motto: '潜能觉醒' }, [
    heading(languages.awakening_info_attr_title, { colour: 'gold' }),
    stack({ h: 144, bg: 'well' }, [attrListView, noAttrs]),
    heading(languages.awakening_info_skill_title, { colour: 'gold' }),
    stack({ h: 330, bg: 'well' }, [skillListView, noSkills]),
  ]);
  return view(frame, HeroAwakeningInfoView, { attrListView, skillListView, noAttrs, noSkills });
};
