import { edges, stack } from '#kit/node';
import { label } from '#kit/show';

/** Stand-in until there are runes. */
export default () => stack({ pin: edges }, [label('敬请期待', { look: 'gold', size: 'huge' })]);
