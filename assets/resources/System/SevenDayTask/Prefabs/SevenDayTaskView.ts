export { sevenDayHoliday as default } from '#resources/Activity/SignIn/sevenDayHoliday';
