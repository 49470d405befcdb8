/*
 * Builds the popup about one skill: a head with the icon, the title and two small signs, and below
 * it a list with a row for each SkillEntry. level makes such a row and attaches
 * HeroSkillDetailItem to it. Pictures and texts start blank, and the two components receive them
 * by name.
 */
import { HeroSkillDetailItem, HeroSkillDetailView } from '#heroes/team/detail/skillViews';
import type { SkillEntry } from '#heroes/team/TeamModule';
import { popup } from '#kit/frames';
import { list } from '#kit/lists';
import { attach, column, edges, row, stack } from '#kit/node';
import { label, rich, sprite } from '#kit/show';
import { view } from '#resources/Common/view';
import { halo } from '#resources/System/Team/pieces';

function level(): HeroSkillDetailItem {
  // The pin stretches the background over the whole row, so the size of 1 by 1 is just a start.
  const bg = sprite(null, 1, 1, { pin: edges });
  const levelImg = sprite(null, 44);
  // Wrapped lines are 28 high, so four take 112 of the row's 118 and a fifth would run over.
  const desc = rich('', { size: 21, wrap: true, lineHeight: 28, grow: 1, w: 300 });
  const needTxt = label('', { colour: 'power', size: 20, look: 'bold' });
  const unlockMark = sprite('check', 40).node;
  // Lock and requirement form one node, so a single switch hides both. It shares its place with
  // the check mark, and neither starts hidden.
  const lockMark = column({}, [sprite('lock', 32), needTxt]);
  const root = row({ h: 118, pad: [0, 10, 0, 16], gap: 12 }, [bg, levelImg, desc, stack({ w: 84 }, [unlockMark, lockMark])]);
  return attach(root, HeroSkillDetailItem, { bg, levelImg, desc, needTxt, unlockMark, lockMark });
}

export default () => {
  const iconBg = sprite(null, 124);
  const sign = sprite(null, 110);
  const positionImg = sprite(null, 38);
  const featureImg = sprite(null, 38);
  const titleTxt = label('', { look: 'gold', size: 42 });
  // Four rows of 118 with three gaps of 6 take 490, so four levels fit in the height of 500.
  const listView = list<SkillEntry>(level, { h: 500, gap: 6 });
  const head = row({ gap: 22, pad: [0, 10] }, [
    stack({ w: 124, h: 124 }, [halo(230, 'gold'), iconBg, sign]),
    column({ align: 'start', gap: 6 }, [titleTxt, row({ gap: 10 }, [positionImg, featureImg])]),
  ]);
  return view(popup('技能', { w: 640 }, [head, listView]), HeroSkillDetailView, {
    iconBg,
    icon: sign,
    positionImg,
    featureImg,
    titleTxt,
    listView,
  });
};
