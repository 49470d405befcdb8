export { default } from '../../../Launch/NoticePopup';
