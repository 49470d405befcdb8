import { attach, row } from '#kit/node';
import { label, sprite } from '#kit/show';
import { HeroPowerToastItemView } from '#ui/topBar/HeroPowerToastItemView';

export default () => {
  const [before, after] = [label('', { look: 'rim', size: 30 }), label('', { look: 'rim', size: 34 })];
  const root = row({ bg: 'band', pad: [10, 80], gap: 14 }, [
    sprite('icon/crossed-swords/gold', 40),
    before,
    sprite('arrowRight', 24),
    after,
  ]);
  return attach(root, HeroPowerToastItemView, { before, after });
};
