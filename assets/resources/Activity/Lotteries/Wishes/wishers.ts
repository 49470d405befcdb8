import { LeaderLike, WisherCard } from '#activities/lotteries/wishes/leaders';
import { clickable } from '#kit/buttons';
import { attach, type Box, type Child, column, frameOf, row } from '#kit/node';
import { headIcon } from '#kit/portraits';
import { label, sprite, type Text } from '#kit/show';
import { gap } from '#kit/theme';

const onDark: readonly [Text, Text] = [
  { look: 'rim', size: 28 },
  { look: 'rim', size: 'small', colour: 'sky' },
];
const onPaper: readonly [Text, Text] = [
  { look: 'bold', size: 26 },
  { colour: 'soft', size: 'small' },
];

/** A player's face with name and server beside it, or with `isUpright` below. */
export function wisher(size: number, { isUpright = false, isOnPaper = false, above = null as Child } = {}): WisherCard {
  const [nameLabel, serverNameLabel] = (isOnPaper ? onPaper : onDark).map(text => label('', text));
  const face = headIcon({ w: size });
  const words = column({ align: isUpright ? 'center' : 'start' }, [above, nameLabel, serverNameLabel]);
  return attach((isUpright ? column : row)({ gap: gap.m }, [face, words]), WisherCard, { headIcon: face, nameLabel, serverNameLabel });
}

export function likeButton(box: Box = {}): LeaderLike {
  const likeSp = sprite(null, 36);
  const likeLabel = label('', { look: 'button' });
  const likeNode = row({ w: 124, h: 58, bg: 'smallBlue', pad: [0, 0, 5, 0], gap: gap.s, justify: 'center', ...box }, [likeSp, likeLabel]);
  clickable(likeNode);
  return attach(likeNode, LeaderLike, {
    likeNode,
    likeSp,
    likeLabel,
    likeSps: [frameOf('icon/hearts/silver'), frameOf('icon/hearts/red')] as const,
  });
}
