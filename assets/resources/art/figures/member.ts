import { personClips } from './clips/people';
import type { Strike } from './clips/strikes';
import type { PersonLook } from './people/look';
import { person } from './people/person';
import type { Clips, Piece, Puppet } from './puppet';

/** A member of the cast: a drawing, its motions and its size on the map. Somebody new is one line. */
export interface Member extends Puppet {
  /** The look of a person, by which portraits find the face. Beasts have none. */
  readonly look?: PersonLook;
}

export const someone = (strike: Strike, look: PersonLook, size = 1): Member => {
  const scale = size * 1.1;
  return { pieces: () => person(look), clips: personClips(strike, look.stance), scale, width: 64 * scale, height: 86 * scale, look };
};

/** Everything that is not a person; width and height as drawn. */
export const beast = (pieces: () => readonly Piece[], clips: Clips, width: number, height: number, scale = 1): Member => ({
  pieces,
  clips,
  scale,
  width: width * scale,
  height: height * scale,
});
