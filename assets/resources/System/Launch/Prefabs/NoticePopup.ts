export { default } from '#resources/Launch/NoticePopup';
