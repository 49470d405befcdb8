import { node } from '#kit/node';

/** Stand-in until there are developer tools: nothing is shown. */
export default () => node({ name: 'DeveloperView' });
