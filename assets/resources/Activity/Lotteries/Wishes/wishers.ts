/*
 * Builds the pieces that show a player on the wish screens, and the button for liking one. Both
 * player layouts end in the same component with the same three parts, so code that fills a card
 * needn't know which layout it has. Texts start empty.
 */
import { LeaderLike, WisherCard } from '#activities/lotteries/wishes/leaders';
import { clickable } from '#kit/buttons';
import { attach, type Box, type Child, column, frameOf, row } from '#kit/node';
import { headIcon } from '#kit/portraits';
import { label, nameColumn, sprite } from '#kit/show';
import { gap } from '#kit/theme';

/** A player's face with name and server beside it, or with `isUpright` below. */
export function wisher(size: number, { isUpright = false, above = null as Child } = {}): WisherCard {
  const nameLabel = label('', { look: 'rim', size: 28 });
  const serverNameLabel = label('', { look: 'rim', size: 'small', colour: 'sky' });
  const face = headIcon({ w: size });
  // With the default null, `above` adds nothing over the name.
  const words = column({ align: isUpright ? 'center' : 'start' }, [above, nameLabel, serverNameLabel]);
  return attach((isUpright ? column : row)({ gap: gap.m }, [face, words]), WisherCard, { headIcon: face, nameLabel, serverNameLabel });
}
/** The same in a row of a list, where it takes the room that is left. */
export function listedWisher(size: number): WisherCard {
  const serverNameLabel = label('', { colour: 'soft', size: 'small' });
  const face = headIcon({ w: size });
  const names = nameColumn({ look: 'bold', size: 26 }, [serverNameLabel]);
  // The name label is created by the name column, so it is taken from there.
  return attach(row({ grow: 1, gap: gap.m }, [face, names]), WisherCard, { headIcon: face, nameLabel: names.nameLabel, serverNameLabel });
}

export function likeButton(box: Box = {}): LeaderLike {
  const likeSp = sprite(null, 36);
  const likeLabel = label('', { look: 'button' });
  // The caller's box is spread last, so it can override the size, the background and the rest.
  const likeNode = row({ w: 124, h: 58, bg: 'smallBlue', pad: [0, 0, 5, 0], gap: gap.s, justify: 'center', ...box }, [likeSp, likeLabel]);
  clickable(likeNode);
  // The heart starts without a picture; the two frames are kept in the order silver, red.
  return attach(likeNode, LeaderLike, {
    likeNode,
    likeSp,
    likeLabel,
    likeSps: [frameOf('icon/hearts/silver'), frameOf('icon/hearts/red')] as const,
  });
}
