/*
 * Makes a stone statue from a hero by wrapping the pieces' draw functions in a brush that
 * recolours, then taking the first moment of the idle pose. The hero's own pieces are copied, not
 * changed.
 */
import { lightness, mix } from '#art/brush/colours';
import { Figure } from '#art/figures/figure';
import { heroes } from '#art/figures/heroes';
import type { Piece, Puppet } from '#art/figures/puppet';
import { joined, lifted, type Prop, prop, put, recoloured } from '../prop';
import { building, paint } from './mason';

const carved = (colour: string) => (lightness(colour) < 0.2 ? '#6f6c80' : mix('#8c8ca4', '#fff8e8', lightness(colour)));

const plinth = prop(
  building(mason => {
    mason.shadow(60);
    mason.block([0, 0, 70, 70, 0, 14], paint.stone);
    mason.block([0, 0, 52, 52, 14, 50], paint.marble, 'stones');
  }),
);

/** A hero in stone. */
export function statue(name: keyof typeof heroes, size: number, onPlinth = false): Prop {
  const hero: Puppet = heroes[name];
  // Pieces with a `kind`, or with nothing to draw, pass through unaltered and keep their own look.
  const inStone = ({ draw, ...piece }: Piece): Piece =>
    draw && !piece.kind ? { ...piece, draw: brush => draw(recoloured(brush, carved)) } : piece;
  return joined(() => {
    const figure = new Figure({ ...hero, pieces: () => hero.pieces().map(inStone), scale: hero.scale * size }).quads('Idle', 0);
    return onPlinth ? [put(plinth), ...lifted(figure, 48)] : figure;
  });
}
