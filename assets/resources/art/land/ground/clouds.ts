import { down } from '#art/brush/pen';
import { painted } from '../prop';
import { billow } from '../scenery/plants';
import { forms } from './marks';

/** Billows that catch the light above and melt away below, so that one runs into the next. */
export const clouds = forms(4, random => {
  const outlines = [billow(-8, -14, 92, 56, 9, random), billow(random() * 60 - 30, 26, 72, 38, 8, random)];
  return painted({ left: -124, top: -92, right: 124, bottom: 84 }, c => {
    for (const { path, top, bottom } of outlines) {
      c.fillStyle = down(c, ['#eef1fc', '#d9dff4', '#c3cbeaf0', '#b4bee200'], top, bottom);
      c.fill(path);
    }
  });
});
