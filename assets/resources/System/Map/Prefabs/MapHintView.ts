import { Clip } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { track } from '#engine/animation/track';
import { attach, edges, free, row } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { MapHintView } from '#map/core/views/MapHintView';
import { MapCover } from '#ui/helpers/MapCover';
import { BothLooks } from '#ui/views/BothLooks';
import { isShortPhone } from '#ui/views/extraHeight';
import { SaveAreaComponent } from '#ui/views/SafeAreaComponent';
import { largestWindow } from '#ui/views/WindowSize';

const passBy = new Clip({
  name: 'MapHintView_appear',
  tracks: [track('', 'scale', [0, 0.5], [0.3, 1, 'backOut']), track('', 'opacity', [0, 0], [0.15, 255], [1.7, 255], [2, 0])],
});

export default () => {
  const band = row({ w: 340, h: 38, bg: 'bandGold', justify: 'center', gap: gap.s }, [
    sprite('icon/chest/gold', 30),
    label('附近出现了宝箱！', { look: 'rim', size: 22 }),
  ]);
  // Heroes speak beside it.
  attach(band, MapCover, {});
  const itemAnimation = attach(band, ClipAnimation, { clips: [passBy], defaultClip: passBy });
  // Below the task's card: above the icons, the name of the place may be rising.
  const place = free({ w: 0, h: 0 }, [band]);
  const line = attach(free({ w: 0, h: 0, pin: { top: 397 } }, [place]), SaveAreaComponent, {});
  const root = free({ pin: edges }, [line]);
  // On a wide screen and on a short phone heroes stand at that height: there is room below the name of the place, or beside the card.
  const arrange = (isWide: boolean): void => {
    const isBeside = isShortPhone();
    band.setSize(isBeside ? 246 : 340, 38);
    place.setPosition(isBeside ? 158 : 0, isWide ? 200 : isBeside ? 64 : 0);
    place.scale = largestWindow();
  };
  attach(root, BothLooks, { arrange });
  return attach(root, MapHintView, { itemAnimation });
};
