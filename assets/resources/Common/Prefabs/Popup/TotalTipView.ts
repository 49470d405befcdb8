export { default } from './CommonTipView';
